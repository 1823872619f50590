// The relative positions of a scene's exposures, and functions that align their images.
#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <optional>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Maps a point of the reference to another exposure: the row vector (x, y, 1) times this matrix, which is stored row
/// by row, divided by the last element of the result.
using AlignMatrix = std::array<double, 9>;

inline constexpr AlignMatrix identityMatrix = {1, 0, 0, 0, 1, 0, 0, 0, 1};

/// Applies `first`, and then the other.
AlignMatrix operator*(const AlignMatrix &first, const AlignMatrix &then);
inline HDRPoint<double> mapPoint(const AlignMatrix &m, double x, double y)
{
    const double w = m[2] * x + m[5] * y + m[8];
    return {(m[0] * x + m[3] * y + m[6]) / w, (m[1] * x + m[4] * y + m[7]) / w};
}

/// A shift in pixels, a rotation about the centre in radians, and two perspective terms.
using ModelCoefficients = std::array<double, 5>;
AlignMatrix modelCoeffsToMatrix(const ModelCoefficients &coefficients, int width, int height);

/// Aligns each exposure with the first one by comparing their edges: finds a shift, and a rotation by one of the angles
/// that are typical for handheld cameras. Then refines the result: see RefinedAlignment.h. The delegate may be null.
template<class T>
std::vector<AlignMatrix> alignByEdge(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

/// Aligns each exposure with the middle one by comparing their most distinctive points, including rotation and tilt. An
/// exposure without such points, which is all white or black, stays in place. The delegate may be null.
template<class T>
std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

/// Fills the target with the part of the aligned exposure that begins at (left, top). Samples are 0 where the exposure
/// has no pixels, and only there.
template<class T>
void warpImage(const BaseData<const T> &exposure, const AlignMatrix &matrix, int left, int top, const BaseData<T> &target,
               ProgressDelegate *delegate);

/// Returns the largest rectangle that all exposures cover completely, or nothing if there is none.
std::optional<HDRRect<int>> getAutoCropRect(const std::vector<AlignMatrix> &matrices, int width, int height);

// --- Neither program uses what follows

/// Returns the closest approximation of any matrix.
ModelCoefficients matrixToModelCoeffs(const AlignMatrix &matrix, int width, int height);

}
