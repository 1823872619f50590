#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>

namespace HDREngine {

/// Three rows that act on columns (x, y, 1). The mapped point is divided by the third element.
using Matrix3 = std::array<std::array<double, 3>, 3>;

inline constexpr Matrix3 kmIdentity = {{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};

/// First the right one, then the left.
Matrix3 MatrixMultiply(const Matrix3 &left, const Matrix3 &right);
Matrix3 MatrixRotate(double radians);
/// What the matrix does, and then a scaling or a move.
Matrix3 MatrixScale(const Matrix3 &matrix, double x, double y);
Matrix3 MatrixTranslate(const Matrix3 &matrix, double x, double y);
Matrix3 MatrixGetTranspose(const Matrix3 &matrix);
/// For each element the determinant of what is left without its row and column.
Matrix3 MatrixGetAdjoint(const Matrix3 &matrix);
/// The identity for a matrix that has no inverse.
Matrix3 MatrixInverse(const Matrix3 &matrix);

/// The corners, clockwise from the upper left one.
std::array<HDRPoint<double>, 4> RectToPolygon(const HDRRect<double> &rect);
HDRPoint<double> mapped(const Matrix3 &matrix, const HDRPoint<double> &point);
/// The smallest upright rectangle that holds all corners of a mapped one.
HDRRect<double> mappedBox(const Matrix3 &matrix, const HDRRect<double> &rect);

// --- Neither program uses what follows

/// To a millionth.
bool MatrixIsEqual(const Matrix3 &a, const Matrix3 &b);

}
