#pragma once

#include "HDREngine/merge/CwRecoverHDRI.h"

namespace HDREngine {

/// How many stops lie between neighbouring exposures of a bracket. 1 when they show nothing in common.
struct ExposureSteps
{
    std::vector<float> each;
    float usual = 1;
};

/// As the pictures show it, the darkest first.
template<typename T>
ExposureSteps exposureSteps(const std::vector<BaseData<const T>> &exposures, const CwRecoverHDRI &recovery, ProgressDelegate *delegate);
}
