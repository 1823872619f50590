// What the search for the best of many parameters needs: random places, and the smooth surface through what was found there.
#pragma once

#include "core/math/CRandomMinStd.h"

#include <vector>

namespace HDREngine {

using ::CRandomMinStd;

/// The polynomial with the least squares of its distances to given points. It has powers up to 2 of several variables, which
/// run from 0 to 1.
class CMultipleLinearRegression
{
public:
    enum FunctionType {
        Additive, ///< each variable counts on its own
        Products  ///< all products of their powers
    };

    explicit CMultipleLinearRegression(int variables, FunctionType type = Products);

    /// Fewer points don't determine the surface.
    int GetMinimumPointCount() const { return m_termCount; }
    void AddNewPoint(double value, const double *place);

    /// Looks from `start` for a place where the surface is level. False when it finds none near by.
    bool FindLocalMinMax(const double *start, double *result, double divergenceLimit, double tolerance);

private:
    void expand(const double *place, int derivedVariable, int derivative);
    double sumOfTerms() const;
    bool fit();

    const int m_variables;
    const FunctionType m_type;
    const int m_termCount;
    double m_squares = 0; ///< of all values
    std::vector<double> m_normal; ///< upper triangle by rows
    std::vector<double> m_right;
    std::vector<double> m_terms;
    std::vector<double> m_coefficients; ///< empty until they are asked for

public:
    // --- Neither program uses what follows

    double PredictDV(const double *place);
    /// Which share of the values' variance the surface explains; 1 when they are all the same.
    double GetR2();
    /// The same, less what any surface of so many terms would explain.
    double GetAdjustedR2();
};

}
