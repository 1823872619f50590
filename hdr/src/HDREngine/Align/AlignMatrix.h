// How the exposures of a scene lie relative to each other, and the pictures that come of it.
#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <optional>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Where a point of the reference lies in another exposure: the row (x, y, 1) times this matrix, by rows, divided by its
/// last element.
using AlignMatrix = std::array<double, 9>;

inline constexpr AlignMatrix identityMatrix = {1, 0, 0, 0, 1, 0, 0, 0, 1};

/// First one, then the other.
AlignMatrix operator*(const AlignMatrix &first, const AlignMatrix &then);
inline HDRPoint<double> mapPoint(const AlignMatrix &m, double x, double y)
{
    const double w = m[2] * x + m[5] * y + m[8];
    return {(m[0] * x + m[3] * y + m[6]) / w, (m[1] * x + m[4] * y + m[7]) / w};
}

/// A shift in pixels, a turn about the centre in radians, and two terms of perspective.
using ModelCoefficients = std::array<double, 5>;
AlignMatrix modelCoeffsToMatrix(const ModelCoefficients &coefficients, int width, int height);

/// Finds how each exposure lies relative to the first one, by how well their edges cover each other: shifted, and turned by
/// a few of the angles at which hands hold a camera. Shifts are whole pixels, so what isn't turned stays sharp. The delegate
/// may be null.
template<class T>
std::vector<AlignMatrix> alignByEdge(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

/// Finds how each exposure lies relative to the middle one, by its most marked places: also turned or tilted ones. An
/// exposure without any, all white or black, stays where it is. The delegate may be null.
template<class T>
std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

/// Fills the target with the part of the aligned exposure that begins at (left, top). Samples are 0 where the exposure doesn't
/// reach, and nowhere else.
template<class T>
void warpImage(const BaseData<const T> &exposure, const AlignMatrix &matrix, int left, int top, const BaseData<T> &target,
               ProgressDelegate *delegate);

/// The largest rectangle that all exposures cover wholly; nothing when there is none.
std::optional<HDRRect<int>> getAutoCropRect(const std::vector<AlignMatrix> &matrices, int width, int height);

// --- Neither program uses what follows

/// What comes nearest to any matrix.
ModelCoefficients matrixToModelCoeffs(const AlignMatrix &matrix, int width, int height);

}
