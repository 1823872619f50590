#pragma once

#include "HDREngine/noise/NoiseLevels.h"

namespace HDREngine {

/// What the noise filter goes by.
struct NoiseFilter
{
    NoiseLevels noise; ///< complete, and scaled by how much detail shall go

    /// For each band the share of detail that stays, by how many times stronger the noise is than the detail.
    std::array<NoiseCurve, 3> weightCurves;
    /// What sharpening adds, by the detail that is left, from -256 to 255.
    std::array<float, 512> gains;
    float blending; ///< the share of the filtered picture in the result

    /// All from 0 to 1: detail for the fine, medium and coarse bands, blending, sharpening.
    NoiseFilter(const NoiseLevels &measured, const std::array<double, 3> &detail, double blending, double sharpening);
};

/// Removes noise: splits each channel into bands of detail, smooths each along the picture's edges and weighs it down where
/// it isn't stronger than the noise. Works in tiles, which don't show; the delegate is only asked for cancel.
template<class T>
void iISONoiseRemovalTiled(const BaseData<const T> &source, const BaseData<T> &result, const NoiseFilter &filter, ProgressDelegate *delegate);

}
