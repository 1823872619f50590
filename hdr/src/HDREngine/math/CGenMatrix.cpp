/*
 * Implements dense matrices of doubles: arithmetic, inverse, determinant and decompositions. Both
 * decompositions turn pairs of columns with the same Rotation, sweep after sweep, until nothing is
 * left to turn, and then share sortColumns() and diagonal(). The pseudo-inverse is built on svd(),
 * and the cofactors on getDeterminant(). Shapes and values that a method can't handle are reported
 * by exceptions.
 */
#include "HDREngine/math/CGenMatrix.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

namespace HDREngine {

namespace {

// An absolute limit, not one relative to the size of the elements. getInverse() applies it to
// whole rows and to pivots.
constexpr double smallestPivot = 1e-20;
constexpr int mostSweeps = 60; // usually, less than ten are needed

/// The rotation that changes the off-diagonal element of a symmetric 2 x 2 matrix to 0.
struct Rotation
{
    double cosine;
    double sine;

    // `between` must not be 0; the callers skip such pairs. The tangent is the smaller of two
    // solutions, so the angle is at most 45 degrees. For 1, 4 and 2 between them, the ratio is
    // 0.75 and the tangent 1 / (0.75 + 1.25) = 0.5, which turns the diagonal into 0 and 5.
    Rotation(double first, double second, double between)
    {
        const double ratio = (second - first) / (2 * between);
        const double tangent = std::copysign(1 / (std::abs(ratio) + std::hypot(1, ratio)), ratio);
        cosine = 1 / std::hypot(1, tangent);
        sine = cosine * tangent;
    }

    void apply(double &first, double &second) const
    {
        // The second line still needs the old value of `first`.
        const double before = first;
        first = cosine * before - sine * second;
        second = sine * before + cosine * second;
    }
    void applyToColumns(CGenMatrix &matrix, int p, int q) const
    {
        for (int row = 0; row < matrix.getNRows(); ++row)
            apply(matrix(row, p), matrix(row, q));
    }
};

CGenMatrix diagonal(const std::vector<double> &values)
{
    CGenMatrix matrix(int(values.size()), int(values.size()));
    for (int i = 0; i < matrix.getNRows(); ++i)
        matrix(i, i) = values[i];
    return matrix;
}

}

CGenMatrix::CGenMatrix(int rows, int columns, std::vector<double> elements)
    : m_rows(rows), m_columns(columns), m_elements(std::move(elements))
{
    // Missing elements become 0 and surplus ones are dropped. diagonal() and the products rely on
    // these zeros.
    m_elements.resize(std::size_t(rows) * columns);
}

CGenMatrix CGenMatrix::identity(int size)
{
    return diagonal(std::vector<double>(size, 1));
}

void CGenMatrix::requireSquare() const
{
    if (!isSquare())
        throw NonSquareMatrix();
}

// The decompositions call this first. NaN fails every comparison, so it would never count as
// negligible, and the rotations would spread it to other elements.
void CGenMatrix::requireFinite() const
{
    if (!std::all_of(m_elements.begin(), m_elements.end(), [](double element) { return std::isfinite(element); }))
        throw InvalidArgumentException(QStringLiteral("The matrix holds what isn't a number."));
}

CGenMatrix &CGenMatrix::operator+=(const CGenMatrix &other)
{
    if (m_rows != other.m_rows || m_columns != other.m_columns)
        throw IncompatibleMatrix();
    std::transform(m_elements.begin(), m_elements.end(), other.m_elements.begin(), m_elements.begin(), std::plus());
    return *this;
}

CGenMatrix &CGenMatrix::operator-=(const CGenMatrix &other)
{
    // The check of the sizes is left to operator+=.
    return *this += other * -1;
}

CGenMatrix &CGenMatrix::operator*=(double factor)
{
    for (double &element : m_elements)
        element *= factor;
    return *this;
}

CGenMatrix CGenMatrix::operator*(const CGenMatrix &right) const
{
    if (m_columns != right.m_rows)
        throw IncompatibleMatrix();
    CGenMatrix product(m_rows, right.m_columns);
    for (int row = 0; row < m_rows; ++row) {
        for (int i = 0; i < m_columns; ++i) {
            for (int column = 0; column < right.m_columns; ++column)
                product(row, column) += (*this)(row, i) * right(i, column);
        }
    }
    return product;
}

// The matrix must have an element, as there is nothing to dereference otherwise. isSymmetric() and
// evd() check this before they ask for an extreme.
double CGenMatrix::getMaxElement() const
{
    return *std::max_element(m_elements.begin(), m_elements.end());
}

double CGenMatrix::getMinElement() const
{
    return *std::min_element(m_elements.begin(), m_elements.end());
}

double CGenMatrix::getMaxAbsElement() const
{
    // The largest magnitude is at one of the two extremes: for -7 to 3, it's 7.
    return std::max(std::abs(getMaxElement()), std::abs(getMinElement()));
}

double CGenMatrix::getMinAbsElement() const
{
    // The smallest magnitude can lie between the extremes, as 1 does in -5, 1, 3, so the
    // comparison itself has to use magnitudes.
    return std::abs(*std::min_element(m_elements.begin(), m_elements.end(), [](double a, double b) { return std::abs(a) < std::abs(b); }));
}

double CGenMatrix::getTrace() const
{
    requireSquare();
    double sum = 0;
    for (int i = 0; i < m_rows; ++i)
        sum += (*this)(i, i);
    return sum;
}

bool CGenMatrix::isDiagonal(double tolerance) const
{
    bool diagonal = isSquare();
    for (int row = 0; row < m_rows; ++row) {
        for (int column = 0; column < m_columns; ++column)
            diagonal &= row == column || std::abs((*this)(row, column)) <= tolerance;
    }
    return diagonal;
}

bool CGenMatrix::isSymmetric(double tolerance) const
{
    // The order of the conditions matters: the subtraction would throw for a matrix that isn't
    // square, and an empty one has no largest element.
    return isSquare() && (m_elements.empty() || (*this - getTranspose()).getMaxAbsElement() <= tolerance);
}

CGenMatrix CGenMatrix::getTranspose() const
{
    CGenMatrix result(m_columns, m_rows);
    for (int row = 0; row < m_rows; ++row) {
        for (int column = 0; column < m_columns; ++column)
            result(column, row) = (*this)(row, column);
    }
    return result;
}

/// Gauss-Jordan elimination. The next row is always the one whose pivot is largest in relation to its other elements.
CGenMatrix CGenMatrix::getInverse() const
{
    requireSquare();
    // The steps that reduce `rest` to the identity turn `result` from the identity into the
    // inverse.
    CGenMatrix rest = *this, result = identity(m_rows);
    std::vector<double> scales;
    for (int row = 0; row < m_rows; ++row) {
        scales.push_back(0);
        for (int column = 0; column < m_columns; ++column)
            scales[row] = std::max(scales[row], std::abs(rest(row, column)));
        if (!(scales[row] >= smallestPivot))
            throw SingularMatrix();
    }
    for (int i = 0; i < m_rows; ++i) {
        int best = i;
        for (int row = i + 1; row < m_rows; ++row) {
            // Dividing by the scale keeps a row from winning just because its numbers are large.
            // Of the rows (1, 1000) and (1, 1), the second is taken, as 1 is more than 0.001.
            if (std::abs(rest(row, i)) / scales[row] > std::abs(rest(best, i)) / scales[best])
                best = row;
        }
        // A copy, because the loop below overwrites this element while it still divides by it.
        const double pivot = rest(best, i);
        // Written as a negation so that a pivot that is NaN is refused too.
        if (!(std::abs(pivot) >= smallestPivot))
            throw SingularMatrix();
        // The scales must move with their rows, or later columns would compare with the wrong
        // ones.
        std::swap(scales[i], scales[best]);
        for (CGenMatrix *matrix : {&rest, &result}) {
            for (int column = 0; column < m_columns; ++column) {
                std::swap((*matrix)(i, column), (*matrix)(best, column));
                (*matrix)(i, column) /= pivot;
            }
        }
        for (int row = 0; row < m_rows; ++row) {
            // Read before the loop, which changes rest(row, i) as soon as it reaches column i. The
            // factor 0 leaves the pivot row itself alone.
            const double factor = row == i ? 0 : rest(row, i);
            for (int column = 0; column < m_columns; ++column) {
                rest(row, column) -= factor * rest(i, column);
                result(row, column) -= factor * result(i, column);
            }
        }
    }
    return result;
}

// If the matrix is u * s * v transposed, the result is v * inverted s * u transposed, which also
// works for matrices that aren't square. A singular value of 0 stays 0 and isn't inverted.
CGenMatrix CGenMatrix::getPseudoInverse() const
{
    CGenMatrix u, s, v;
    svd(u, s, v);
    for (int i = 0; i < s.m_rows; ++i) {
        const bool counts = s(i, i) > s(0, 0) * std::max(m_rows, m_columns) * std::numeric_limits<double>::epsilon();
        s(i, i) = counts ? 1 / s(i, i) : 0;
    }
    return v * s * u.getTranspose();
}

// Eliminates the elements below the diagonal, which leaves the determinant unchanged, and
// multiplies the pivots.
double CGenMatrix::getDeterminant() const
{
    requireSquare();
    if (m_rows == 0)
        return 0;
    CGenMatrix rest = *this;
    double determinant = 1;
    for (int i = 0; i < m_rows; ++i) {
        int best = i;
        for (int row = i + 1; row < m_rows; ++row) {
            if (std::abs(rest(row, i)) > std::abs(rest(best, i)))
                best = row;
        }
        // The largest candidate is 0, so the column has no pivot at all and the matrix is
        // singular.
        if (rest(best, i) == 0)
            return 0;
        // Each exchange of two rows changes the sign. For the rows (0, 1) and (1, 0), the first
        // pivot counts as -1 and the second as 1, which gives -1.
        determinant *= best == i ? rest(best, i) : -rest(best, i);
        // The columns before i aren't read again, so they needn't be exchanged.
        for (int column = i; column < m_columns; ++column)
            std::swap(rest(i, column), rest(best, column));
        for (int row = i + 1; row < m_rows; ++row) {
            const double factor = rest(row, i) / rest(i, i);
            for (int column = i; column < m_columns; ++column)
                rest(row, column) -= factor * rest(i, column);
        }
    }
    return determinant;
}

CGenMatrix CGenMatrix::getCofactor() const
{
    requireSquare();
    // A 1 x 1 matrix has the cofactor 1, but getDeterminant() returns 0 for the empty minor, so
    // this case can't go through the loop.
    if (m_rows < 2)
        return identity(m_rows);
    CGenMatrix result(m_rows, m_columns);
    for (int i = 0; i < m_rows; ++i) {
        for (int j = 0; j < m_columns; ++j) {
            CGenMatrix minor(m_rows - 1, m_columns - 1);
            for (int row = 0; row < minor.m_rows; ++row) {
                // The comparisons add 1 from the omitted row and column on: without row 1, the
                // rows 0 and 1 of the minor come from 0 and 2.
                for (int column = 0; column < minor.m_columns; ++column)
                    minor(row, column) = (*this)(row + (row >= i), column + (column >= j));
            }
            result(i, j) = (i + j) % 2 ? -minor.getDeterminant() : minor.getDeterminant();
        }
    }
    return result;
}

/// Sorts the values in descending order, and the columns with them.
void CGenMatrix::sortColumns(std::vector<double> &values, CGenMatrix *other)
{
    std::vector<int> order(values.size());
    std::iota(order.begin(), order.end(), 0);
    // Holds the old column for each new place: the values 2, 5, 3 give the order 1, 2, 0. Equal
    // values keep their order.
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return values[a] > values[b]; });
    const std::vector<double> unsortedValues = values;
    for (CGenMatrix *matrix : {this, other}) {
        // Columns are overwritten in turn, so they are read from a copy. For a null `other` the
        // copy has no rows, and the pointer isn't used.
        const CGenMatrix unsorted = matrix ? *matrix : CGenMatrix();
        for (int i = 0; i < int(order.size()); ++i) {
            values[i] = unsortedValues[order[i]];
            for (int row = 0; row < unsorted.m_rows; ++row)
                (*matrix)(row, i) = unsorted(row, order[i]);
        }
    }
}

/// Rotates pairs of columns until all are orthogonal. Their lengths are the singular values then.
void CGenMatrix::svd(CGenMatrix &u, CGenMatrix &s, CGenMatrix &v) const
{
    requireFinite();
    // Transposing a wide matrix exchanges the roles of u and v, so the rest can assume at least as
    // many rows as columns.
    if (m_rows < m_columns)
        return getTranspose().svd(v, s, u);
    // Both get the same rotations, so `left` remains the original matrix times `right`.
    CGenMatrix left = *this, right = identity(m_columns);
    const auto product = [&left](int p, int q) {
        double sum = 0;
        for (int row = 0; row < left.m_rows; ++row)
            sum += left(row, p) * left(row, q);
        return sum;
    };
    // Turning one pair can disturb pairs that were orthogonal already, so the sweeps go on until
    // one of them changes nothing.
    bool turned = true;
    for (int sweep = 0; turned && sweep < mostSweeps; ++sweep) {
        turned = false;
        for (int p = 0; p < m_columns; ++p) {
            for (int q = p + 1; q < m_columns; ++q) {
                const double pp = product(p, p), qq = product(q, q), pq = product(p, q);
                // Compares the cosine of the angle between the columns with 1e-15, whatever their
                // lengths. Equality counts, so a column of zeros is skipped and Rotation never
                // divides by 0 for it.
                if (std::abs(pq) <= 1e-15 * std::sqrt(pp * qq))
                    continue;
                turned = true;
                const Rotation rotation(pp, qq, pq);
                rotation.applyToColumns(left, p, q);
                rotation.applyToColumns(right, p, q);
            }
        }
    }
    std::vector<double> values;
    for (int column = 0; column < m_columns; ++column) {
        values.push_back(std::sqrt(product(column, column)));
        // Scales the columns of u to length 1. A column of length 0 is left as zeros, which avoids
        // 0 / 0.
        for (int row = 0; row < m_rows && values.back() > 0; ++row)
            left(row, column) /= values.back();
    }
    left.sortColumns(values, &right);
    // The outputs are assigned only after the last use of this matrix, so one of them may be this
    // matrix itself.
    u = std::move(left);
    s = diagonal(values);
    v = std::move(right);
}

/// Rotates pairs of axes until only the diagonal is left.
void CGenMatrix::evd(CGenMatrix &eigenvalues, CGenMatrix &eigenvectors) const
{
    requireSquare();
    requireFinite();
    // The matrix must be symmetric, because the angle is computed from rest(p, q) alone and has to
    // remove rest(q, p) as well.
    CGenMatrix rest = *this, vectors = identity(m_rows);
    const double negligible = m_rows ? 1e-15 * getMaxAbsElement() : 0;
    bool turned = true;
    for (int sweep = 0; turned && sweep < mostSweeps; ++sweep) {
        turned = false;
        for (int p = 0; p < m_rows; ++p) {
            for (int q = p + 1; q < m_rows; ++q) {
                if (std::abs(rest(p, q)) <= negligible)
                    continue;
                turned = true;
                const Rotation rotation(rest(p, p), rest(q, q), rest(p, q));
                rotation.applyToColumns(rest, p, q);
                // Turning the rows after the columns keeps the matrix symmetric and its
                // eigenvalues the same; turning the columns alone would change them.
                for (int column = 0; column < m_columns; ++column)
                    rotation.apply(rest(p, column), rest(q, column));
                rotation.applyToColumns(vectors, p, q);
            }
        }
    }
    std::vector<double> values;
    for (int i = 0; i < m_rows; ++i)
        values.push_back(rest(i, i));
    // Sorted by signed value, not by magnitude: -9 comes after 1.
    vectors.sortColumns(values, nullptr);
    eigenvalues = diagonal(values);
    eigenvectors = std::move(vectors);
}

// Each row is an observation and each column a variable. For one column with 1 and 3, the mean is
// 2, the centred values are -1 and 1, and the covariance is 2 / 1 = 2.
void CGenMatrix::covariance(CGenMatrix &mean, CGenMatrix &covariance) const
{
    // The sum is divided by one less than the number of rows, so a single row would mean a
    // division by 0.
    if (m_rows < 2)
        throw IncompatibleMatrix();
    const CGenMatrix ones(m_rows, 1, std::vector<double>(m_rows, 1));
    const CGenMatrix means = ones.getTranspose() * *this * (1.0 / m_rows);
    // Multiplying the column of ones by the row of means repeats that row for every observation.
    const CGenMatrix centred = *this - ones * means;
    covariance = centred.getTranspose() * centred * (1.0 / (m_rows - 1));
    mean = means;
}

}
