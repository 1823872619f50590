#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

#include <array>
#include <vector>

namespace HDREngine {

/// The strength of noise at each brightness from 0 to 255; -1 if it wasn't measured.
using NoiseCurve = std::array<float, 256>;
/// Indexed by channel (luma and two colour differences) and band of detail (fine, medium, coarse).
using NoiseCurves = std::array<std::array<NoiseCurve, 3>, 3>;

struct NoiseLevels
{
    NoiseCurves residual;    ///< of the detail itself
    NoiseCurves directional; ///< of the detail after averaging along a line
};

/// The scales that separate the bands of detail.
inline constexpr std::array<double, 3> noiseBandSigmas = {1.3, 4.0, 8.0};

/// Returns the centres of the flattest squares of an image, each with a different brightness.
template<class T>
std::vector<HDRPoint<int>> iAutoSamplesAllocation(const BaseData<const T> &source, int count, int window, ProgressDelegate *delegate);

/// Measures the noise in squares of this size around the points.
template<class T>
NoiseLevels getDeviationArraysFromSamples(const BaseData<const T> &source, const std::vector<HDRPoint<int>> &points, int side,
                                          const ProgressDelegate *delegate = nullptr);

/// Fills the gaps of a curve from the nearest measured values.
void completeNoiseCurve(NoiseCurve &curve);

}
