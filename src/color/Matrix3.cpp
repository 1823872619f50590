/*
 * Arithmetic with 3 x 3 matrices and column vectors, so a product applies its right factor first.
 * inverse() divides cofactors by the determinant, and adaptation() uses it to return from cone
 * responses to XYZ.
 */
#include "color/Matrix3.h"

#include <cmath>

Vector3 operator*(const Matrix3 &matrix, const Vector3 &vector)
{
    Vector3 result{};
    for (int i = 0; i < 3; ++i)
        result[i] = matrix[i][0] * vector[0] + matrix[i][1] * vector[1] + matrix[i][2] * vector[2];
    return result;
}

Matrix3 operator*(const Matrix3 &a, const Matrix3 &b)
{
    Matrix3 result{};
    for (int i = 0; i < 3; ++i) {
        for (int j = 0; j < 3; ++j)
            result[i][j] = a[i][0] * b[0][j] + a[i][1] * b[1][j] + a[i][2] * b[2][j];
    }
    return result;
}

Matrix3 diagonal(const Vector3 &values)
{
    return {{{values[0], 0, 0}, {0, values[1], 0}, {0, 0, values[2]}}};
}

std::optional<Matrix3> inverse(const Matrix3 &m)
{
    // The cyclic indices already include the cofactor's sign: (0, 1) gives m[1][2] * m[2][0] -
    // m[1][0] * m[2][2].
    const auto minor = [&](int row, int column) {
        const int r1 = (row + 1) % 3, r2 = (row + 2) % 3, c1 = (column + 1) % 3, c2 = (column + 2) % 3;
        return m[r1][c1] * m[r2][c2] - m[r1][c2] * m[r2][c1];
    };
    const double determinant = m[0][0] * minor(0, 0) + m[0][1] * minor(0, 1) + m[0][2] * minor(0, 2);
    // Written as a negation so that a NaN determinant is rejected too.
    if (!(std::abs(determinant) > 1e-12))
        return std::nullopt;
    Matrix3 result{};
    for (int i = 0; i < 3; ++i) {
        // minor() gets row and column swapped, as the inverse needs the transposed cofactors.
        for (int j = 0; j < 3; ++j)
            result[i][j] = minor(j, i) / determinant;
    }
    return result;
}

Matrix3 adaptation(const Vector3 &fromWhite, const Vector3 &toWhite)
{
    static constexpr Matrix3 cones{{{0.8951, 0.2664, -0.1614}, {-0.7502, 1.7135, 0.0367}, {0.0389, -0.0685, 1.0296}}};
    const Vector3 from = cones * fromWhite;
    const Vector3 to = cones * toWhite;
    // The constant matrix is invertible, so the optional has a value.
    return *inverse(cones) * diagonal({to[0] / from[0], to[1] / from[1], to[2] / from[2]}) * cones;
}
