#pragma once

#include "HDREngine/merge/CwRecoverHDRI.h"

namespace HDREngine {

/// The differences between neighbouring exposures of a bracket, in stops. 1 if they have nothing in common.
struct ExposureSteps
{
    std::vector<float> each;
    float usual = 1;
};

/// Measures the steps in the images. The darkest must be first.
template<typename T>
ExposureSteps exposureSteps(const std::vector<BaseData<const T>> &exposures, const CwRecoverHDRI &recovery, ProgressDelegate *delegate);
}
