/*
 * Provides the 3 by 3 matrices with which the coordinators are built. Scaling and translation put
 * their own matrix to the left of the given one, so a chain of calls is applied in the order in
 * which it is made. The inverse is assembled from the minors, and boxes are found by mapping their
 * corners.
 */
#include "HDREngine/warp/CMatrix.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

Matrix3 MatrixMultiply(const Matrix3 &left, const Matrix3 &right)
{
    // Must start at 0, because the loop adds to it.
    Matrix3 result = {};
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            for (int k = 0; k < 3; ++k)
                result[i][j] += left[i][k] * right[k][j];
    return result;
}

Matrix3 MatrixRotate(double radians)
{
    const double c = std::cos(radians), s = std::sin(radians);
    // With y pointing down, positive angles turn clockwise: 90 degrees maps (1, 0) to (0, 1),
    // which is below the origin.
    return {{{c, -s, 0}, {s, c, 0}, {0, 0, 1}}};
}

Matrix3 MatrixScale(const Matrix3 &matrix, double x, double y)
{
    return MatrixMultiply({{{x, 0, 0}, {0, y, 0}, {0, 0, 1}}}, matrix);
}

Matrix3 MatrixTranslate(const Matrix3 &matrix, double x, double y)
{
    return MatrixMultiply({{{1, 0, x}, {0, 1, y}, {0, 0, 1}}}, matrix);
}

Matrix3 MatrixGetTranspose(const Matrix3 &m)
{
    return {{{m[0][0], m[1][0], m[2][0]}, {m[0][1], m[1][1], m[2][1]}, {m[0][2], m[1][2], m[2][2]}}};
}

Matrix3 MatrixGetAdjoint(const Matrix3 &m)
{
    Matrix3 minors;
    for (int i = 0; i < 3; ++i) {
        for (int j = 0; j < 3; ++j) {
            // The two rows and columns that remain: 1 and 2 for index 0, 0 and 2 for 1, 0 and 1
            // for 2.
            const int above = i == 0, below = i == 2 ? 1 : 2, left = j == 0, right = j == 2 ? 1 : 2;
            minors[i][j] = m[above][left] * m[below][right] - m[above][right] * m[below][left];
        }
    }
    return minors;
}

Matrix3 MatrixInverse(const Matrix3 &m)
{
    const Matrix3 minors = MatrixGetAdjoint(m);
    // The middle term is subtracted because the minors have no alternating signs.
    const double determinant = m[0][0] * minors[0][0] - m[0][1] * minors[0][1] + m[0][2] * minors[0][2];
    // Negated so that a NaN also leads to the identity.
    if (!(std::abs(determinant) >= 1e-32))
        return kmIdentity;
    Matrix3 result = MatrixGetTranspose(minors);
    // Supplies the missing signs by negating the divisor where i + j is odd.
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            result[i][j] /= (i + j) % 2 ? -determinant : determinant;
    return result;
}

bool MatrixIsEqual(const Matrix3 &a, const Matrix3 &b)
{
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            if (!(std::abs(a[i][j] - b[i][j]) < 1e-6))
                return false;
    return true;
}

HDRPoint<double> mapped(const Matrix3 &m, const HDRPoint<double> &p)
{
    // Stays 1 for rotations, scalings and translations. Other matrices mustn't make it 0 for the
    // point.
    const double w = m[2][0] * p.x + m[2][1] * p.y + m[2][2];
    return {(m[0][0] * p.x + m[0][1] * p.y + m[0][2]) / w, (m[1][0] * p.x + m[1][1] * p.y + m[1][2]) / w};
}

std::array<HDRPoint<double>, 4> RectToPolygon(const HDRRect<double> &rect)
{
    return {{{rect.left, rect.top}, {rect.right, rect.top}, {rect.right, rect.bottom}, {rect.left, rect.bottom}}};
}

HDRRect<double> mappedBox(const Matrix3 &matrix, const HDRRect<double> &rect)
{
    const HDRPoint<double> first = mapped(matrix, {rect.left, rect.top});
    // Begins at a real corner; starting from 0 would draw the origin into the box.
    HDRRect<double> box{first.x, first.y, first.x, first.y};
    for (const HDRPoint<double> &corner : RectToPolygon(rect)) {
        const HDRPoint<double> p = mapped(matrix, corner);
        box = {std::min(box.left, p.x), std::min(box.top, p.y), std::max(box.right, p.x), std::max(box.bottom, p.y)};
    }
    return box;
}

}
