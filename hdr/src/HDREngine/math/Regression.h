// Tools for optimising many parameters: random points, and a smooth surface through the results.
#pragma once

#include "core/math/CRandomMinStd.h"

#include <vector>

namespace HDREngine {

using ::CRandomMinStd;

/// Fits a polynomial to points by least squares. It has powers up to 2 of several variables, which are from 0 to 1.
class CMultipleLinearRegression
{
public:
    enum FunctionType {
        Additive, ///< without products of different variables
        Products  ///< with all products of their powers
    };

    explicit CMultipleLinearRegression(int variables, FunctionType type = Products);

    /// The surface is undetermined with fewer points.
    int GetMinimumPointCount() const { return m_termCount; }
    void AddNewPoint(double value, const double *place);

    /// Searches from `start` for a point where the surface is level. Returns false if there is none nearby.
    bool FindLocalMinMax(const double *start, double *result, double divergenceLimit, double tolerance);

private:
    void expand(const double *place, int derivedVariable, int derivative);
    double sumOfTerms() const;
    bool fit();

    const int m_variables;
    const FunctionType m_type;
    const int m_termCount;
    double m_squares = 0; ///< sum of the squares of all values
    std::vector<double> m_normal; ///< upper triangle, row by row
    std::vector<double> m_right;
    std::vector<double> m_terms;
    std::vector<double> m_coefficients; ///< empty until they are needed

public:
    // --- Neither program uses what follows

    double PredictDV(const double *place);
    /// Returns the share of the variance that the surface explains, or 1 if all values are equal.
    double GetR2();
    /// The same, corrected for the number of terms.
    double GetAdjustedR2();
};

}
