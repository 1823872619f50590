#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

#include <array>
#include <vector>

namespace HDREngine {

/// How strong noise is at each brightness from 0 to 255; -1 where nobody has measured.
using NoiseCurve = std::array<float, 256>;
/// By channel (luma and two colour differences) and band of detail (fine, medium, coarse).
using NoiseCurves = std::array<std::array<NoiseCurve, 3>, 3>;

struct NoiseLevels
{
    NoiseCurves residual;    ///< of the detail itself
    NoiseCurves directional; ///< of what is left after a mean along a line
};

/// The scales at which detail falls into bands.
inline constexpr std::array<double, 3> noiseBandSigmas = {1.3, 4.0, 8.0};

/// The middles of the flattest squares of a picture, each of another brightness.
template<class T>
std::vector<HDRPoint<int>> iAutoSamplesAllocation(const BaseData<const T> &source, int count, int window, ProgressDelegate *delegate);

/// Measures squares of this size around the points.
template<class T>
NoiseLevels getDeviationArraysFromSamples(const BaseData<const T> &source, const std::vector<HDRPoint<int>> &points, int side,
                                          const ProgressDelegate *delegate = nullptr);

/// Gives every brightness a value, from those measured nearby.
void completeNoiseCurve(NoiseCurve &curve);

}
