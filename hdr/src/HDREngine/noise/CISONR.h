#pragma once

#include "HDREngine/noise/NoiseLevels.h"

namespace HDREngine {

/// The parameters of the noise filter.
struct NoiseFilter
{
    NoiseLevels noise; ///< complete, and scaled by how much detail is to be removed

    /// For each band, the share of detail to keep, indexed by the ratio of noise to detail.
    std::array<NoiseCurve, 3> weightCurves;
    /// The gain of sharpening, indexed by the remaining detail from -256 to 255.
    std::array<float, 512> gains;
    float blending; ///< share of the filtered image in the result

    /// All values are from 0 to 1. `detail`: how much to remove in the fine, medium and coarse bands.
    NoiseFilter(const NoiseLevels &measured, const std::array<double, 3> &detail, double blending, double sharpening);
};

/// Removes noise: splits each channel into bands of detail, smooths each band along the edges in the image, and
/// attenuates it where it isn't stronger than the noise. Works in tiles, whose borders are invisible. The delegate can
/// only cancel the work.
template<class T>
void iISONoiseRemovalTiled(const BaseData<const T> &source, const BaseData<T> &result, const NoiseFilter &filter, ProgressDelegate *delegate);

}
