#pragma once

#include "base/HDRException.h"

#include <cstddef>
#include <vector>

namespace HDREngine {

/// A matrix of any size, for small systems of equations.
class CGenMatrix
{
public:
    struct NonSquareMatrix : HDRException
    {
        NonSquareMatrix() : HDRException(QStringLiteral("The matrix isn't square.")) {}
    };
    struct SingularMatrix : HDRException
    {
        SingularMatrix() : HDRException(QStringLiteral("The matrix has no inverse.")) {}
    };
    struct IncompatibleMatrix : HDRException
    {
        IncompatibleMatrix() : HDRException(QStringLiteral("The matrices don't fit together.")) {}
    };

    /// `elements`: row by row. Missing ones are 0.
    CGenMatrix(int rows = 0, int columns = 0, std::vector<double> elements = {});
    static CGenMatrix identity(int size);

    int getNRows() const { return m_rows; }
    bool isSquare() const { return m_rows == m_columns; }
    double &operator()(int row, int column) { return m_elements[std::size_t(row) * m_columns + column]; }
    double operator()(int row, int column) const { return m_elements[std::size_t(row) * m_columns + column]; }

    CGenMatrix &operator+=(const CGenMatrix &other);
    CGenMatrix &operator-=(const CGenMatrix &other);
    CGenMatrix &operator*=(double factor);
    friend CGenMatrix operator+(CGenMatrix left, const CGenMatrix &right) { return left += right; }
    friend CGenMatrix operator-(CGenMatrix left, const CGenMatrix &right) { return left -= right; }
    friend CGenMatrix operator*(CGenMatrix matrix, double factor) { return matrix *= factor; }
    CGenMatrix operator*(const CGenMatrix &right) const;

    CGenMatrix getInverse() const;
    CGenMatrix getTranspose() const;

private:
    void requireSquare() const;
    void requireFinite() const;
    void sortColumns(std::vector<double> &values, CGenMatrix *other);

    int m_rows;
    int m_columns;
    std::vector<double> m_elements; ///< row by row

public:
    // --- Neither program uses what follows

    int getNColumns() const { return m_columns; }

    double getMaxElement() const;
    double getMinElement() const;
    double getMaxAbsElement() const;
    double getMinAbsElement() const;
    double getTrace() const;
    bool isDiagonal(double tolerance) const;
    bool isSymmetric(double tolerance) const;

    /// Solves equations that have no exact solution, or many, by the method of least squares.
    CGenMatrix getPseudoInverse() const;
    double getDeterminant() const;
    CGenMatrix getCofactor() const;
    CGenMatrix getAdjugate() const { return getCofactor().getTranspose(); }

    /// The matrix is u * s * the transpose of v. u and v have orthonormal columns. s is diagonal, in descending order.
    void svd(CGenMatrix &u, CGenMatrix &s, CGenMatrix &v) const;
    /// For symmetric matrices. The eigenvalues are on the diagonal, in descending order. The eigenvectors are columns.
    void evd(CGenMatrix &eigenvalues, CGenMatrix &eigenvectors) const;
    /// Rows are observations. Returns a row of means, and the covariance of the columns.
    void covariance(CGenMatrix &mean, CGenMatrix &covariance) const;
};

}
