/*
 * Fits a surface by least squares and searches it for level points. Adding a point updates running
 * sums and drops the coefficients; the points themselves aren't kept. The next prediction, quality
 * measure or search makes `fit` solve the equations, and the coefficients then stay until another
 * point arrives. `expand` must run before `sumOfTerms`, as it leaves the terms or their
 * derivatives in `m_terms`.
 */
#include "HDREngine/math/Regression.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

namespace {

int threeToThe(int power)
{
    return power == 0 ? 1 : 3 * threeToThe(power - 1);
}

}

// Three variables give 7 terms if additive, and 27 with products. The vectors are sized by
// `m_termCount`, so it must stay declared before them.
CMultipleLinearRegression::CMultipleLinearRegression(int variables, FunctionType type)
    : m_variables(variables)
    , m_type(type)
    , m_termCount(type == Additive ? 2 * variables + 1 : threeToThe(variables))
    , m_normal(std::size_t(m_termCount) * std::size_t(m_termCount))
    , m_right(std::size_t(m_termCount))
    , m_terms(std::size_t(m_termCount))
{
}

/// Calculates the terms at a point, or their first or second derivatives by one variable. Legendre polynomials describe
/// the same surfaces as powers, but keep the precision of the equations.
void CMultipleLinearRegression::expand(const double *place, int derivedVariable, int derivative)
{
    // With products, this 1 is the seed that the factors multiply, and a derivative gets its zeros
    // from them. The additive constant isn't multiplied, so its derivative is set here.
    m_terms[0] = m_type == Additive && derivative > 0 ? 0 : 1;
    std::size_t count = 1;
    for (int variable = 0; variable < m_variables; ++variable) {
        const double u = 2 * place[variable] - 1;
        // `u` changes twice as fast as the place, so each derivative brings a factor of 2: 1.5 * u
        // * u - 0.5 becomes 3 * u * 2 = 6 * u, and then 12.
        const double factors[3][3] = {{1, u, 1.5 * u * u - 0.5}, {0, 2, 6 * u}, {0, 0, 12}};
        const double *factor = factors[variable == derivedVariable ? derivative : 0];
        if (m_type == Additive) {
            const bool counts = derivative == 0 || variable == derivedVariable;
            m_terms[count++] = counts ? factor[1] : 0;
            m_terms[count++] = counts ? factor[2] : 0;
            continue;
        }
        // The block for power 0 holds the terms being multiplied, so it must come last: with 3
        // terms, 6 to 8 are written first, then 3 to 5, then 0 to 2.
        for (int power = 2; power >= 0; --power) {
            for (std::size_t i = 0; i < count; ++i)
                m_terms[std::size_t(power) * count + i] = m_terms[i] * factor[power];
        }
        count *= 3;
    }
}

double CMultipleLinearRegression::sumOfTerms() const
{
    double sum = 0;
    for (std::size_t i = 0; i < m_terms.size(); ++i)
        sum += m_terms[i] * m_coefficients[i];
    return sum;
}

void CMultipleLinearRegression::AddNewPoint(double value, const double *place)
{
    m_coefficients.clear();
    m_squares += value * value;
    expand(place, -1, 0);
    const std::size_t count = m_terms.size();
    for (std::size_t i = 0; i < count; ++i) {
        const double term = m_terms[i];
        double *row = m_normal.data() + i * count;
        for (std::size_t j = i; j < count; ++j)
            row[j] += term * m_terms[j];
        m_right[i] += value * term;
    }
}

/// Solves the normal equations by Cholesky decomposition.
bool CMultipleLinearRegression::fit()
{
    if (!m_coefficients.empty())
        return true;
    const std::size_t count = m_terms.size();
    std::vector<double> upper = m_normal;
    for (std::size_t i = 0; i < count; ++i) {
        double *row = upper.data() + i * count;
        // Compares what elimination has left of the diagonal with its original value. Almost
        // nothing is left if the points don't determine this term. The negated form also rejects
        // NaN.
        if (!(row[i] > 1e-12 * m_normal[i * count + i]))
            return false;
        const double root = std::sqrt(row[i]);
        for (std::size_t j = i; j < count; ++j)
            row[j] /= root;
        for (std::size_t below = i + 1; below < count; ++below) {
            const double factor = row[below];
            double *other = upper.data() + below * count;
            for (std::size_t j = below; j < count; ++j)
                other[j] -= factor * row[j];
        }
    }
    // Solves for the transposed triangle from the top down, and then for the triangle itself from
    // the bottom up.
    std::vector<double> x = m_right;
    for (std::size_t i = 0; i < count; ++i) {
        x[i] /= upper[i * count + i];
        for (std::size_t j = i + 1; j < count; ++j)
            x[j] -= upper[i * count + j] * x[i];
    }
    for (std::size_t i = count; i-- > 0;) {
        for (std::size_t j = i + 1; j < count; ++j)
            x[i] -= upper[i * count + j] * x[j];
        x[i] /= upper[i * count + i];
    }
    m_coefficients = std::move(x);
    return true;
}

double CMultipleLinearRegression::PredictDV(const double *place)
{
    if (!fit())
        return std::nan("");
    expand(place, -1, 0);
    return sumOfTerms();
}

double CMultipleLinearRegression::GetR2()
{
    if (!fit())
        return std::nan("");
    // The first term is always 1, so its sums are the number of points and the sum of their values
    const double variance = m_squares - m_right[0] * m_right[0] / m_normal[0];
    // At the least squares solution, the squared errors add up to this difference, so the points
    // aren't needed.
    double unexplained = m_squares;
    for (std::size_t i = 0; i < m_right.size(); ++i)
        unexplained -= m_coefficients[i] * m_right[i];
    return variance < 1e-10 ? 1 : 1 - unexplained / variance;
}

double CMultipleLinearRegression::GetAdjustedR2()
{
    const double points = m_normal[0];
    return 1 - (points - 1) * (1 - GetR2()) / (points - m_termCount);
}

// Takes a Newton step for each variable on its own, without mixed derivatives: a slope of 2 and a
// bend of 4 move it by -0.5. The level point may be a minimum, a maximum or a saddle, and may lie
// outside the range from 0 to 1. `result` is overwritten even on failure.
bool CMultipleLinearRegression::FindLocalMinMax(const double *start, double *result, double divergenceLimit, double tolerance)
{
    std::copy_n(start, m_variables, result);
    if (!fit())
        return false;
    std::vector<double> steps(static_cast<std::size_t>(m_variables));
    for (int sweep = 0; sweep < 100; ++sweep) {
        double largest = 0;
        for (int variable = 0; variable < m_variables; ++variable) {
            expand(result, variable, 1);
            const double slope = sumOfTerms();
            expand(result, variable, 2);
            const double bend = sumOfTerms();
            if (bend == 0)
                return false;
            steps[std::size_t(variable)] = -slope / bend;
            largest = std::max(largest, std::abs(slope / bend));
        }
        // The steps are applied together, so that all slopes of a sweep belong to the same place.
        for (int variable = 0; variable < m_variables; ++variable)
            result[variable] += steps[std::size_t(variable)];
        if (largest <= tolerance)
            return true;
        if (!(largest < divergenceLimit))
            return false;
    }
    return false;
}

}
