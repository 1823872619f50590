#pragma once

#include <array>
#include <optional>

using Vector3 = std::array<double, 3>;
/// Row by row.
using Matrix3 = std::array<Vector3, 3>;

/// The white of profile connection spaces.
inline constexpr Vector3 whiteD50{0.9642, 1.0, 0.8249};

Vector3 operator*(const Matrix3 &matrix, const Vector3 &vector);
Matrix3 operator*(const Matrix3 &a, const Matrix3 &b);
Matrix3 diagonal(const Vector3 &values);
/// No value if the matrix can't be inverted.
std::optional<Matrix3> inverse(const Matrix3 &matrix);
/// Converts colours from one white to another, by Bradford's cone responses.
Matrix3 adaptation(const Vector3 &fromWhite, const Vector3 &toWhite);
