#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>

namespace HDREngine {

/// Three rows, which are applied to column vectors (x, y, 1). The mapped point is divided by its third element.
using Matrix3 = std::array<std::array<double, 3>, 3>;

inline constexpr Matrix3 kmIdentity = {{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};

/// Applies `right` first, and then `left`.
Matrix3 MatrixMultiply(const Matrix3 &left, const Matrix3 &right);
Matrix3 MatrixRotate(double radians);
/// Apply the matrix first, and then a scaling or translation.
Matrix3 MatrixScale(const Matrix3 &matrix, double x, double y);
Matrix3 MatrixTranslate(const Matrix3 &matrix, double x, double y);
Matrix3 MatrixGetTranspose(const Matrix3 &matrix);
/// Returns, for each element, the determinant of the matrix without its row and column. The signs aren't alternated.
Matrix3 MatrixGetAdjoint(const Matrix3 &matrix);
/// Returns the identity if the matrix has no inverse.
Matrix3 MatrixInverse(const Matrix3 &matrix);

/// Returns the corners, clockwise from the upper left one.
std::array<HDRPoint<double>, 4> RectToPolygon(const HDRRect<double> &rect);
HDRPoint<double> mapped(const Matrix3 &matrix, const HDRPoint<double> &point);
/// Returns the smallest upright rectangle that contains all corners of the mapped one.
HDRRect<double> mappedBox(const Matrix3 &matrix, const HDRRect<double> &rect);

// --- Neither program uses what follows

/// With a tolerance of a millionth.
bool MatrixIsEqual(const Matrix3 &a, const Matrix3 &b);

}
