// What the search for the best of many parameters needs: random places, and the smooth surface through what was found there.
#pragma once

#include <cstdint>
#include <vector>

namespace HDREngine {

/// Multiplies by 16807 modulo 2^31 - 1: the same numbers for the same seed everywhere.
class CRandomMinStd
{
public:
    explicit CRandomMinStd(std::uint32_t seed) : m_seed(seed) {}

    std::uint32_t Get() { return m_seed = std::uint32_t(std::uint64_t(m_seed) * 16807 % 2147483647); }
    /// Between the two, without them.
    double Get(double a, double b) { return Get() / 2147483647.0 * (b - a) + a; }

private:
    std::uint32_t m_seed;
};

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
