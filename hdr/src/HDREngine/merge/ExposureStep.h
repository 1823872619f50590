#pragma once

#include "HDREngine/merge/CwRecoverHDRI.h"

namespace HDREngine {

/// How many stops lie between neighbouring exposures of a bracket, the darkest first, where no photo tells its time. 1 when they
/// show nothing in common.
template<typename T>
float exposureStep(const std::vector<BaseData<const T>> &exposures, const CwRecoverHDRI &recovery, ProgressDelegate *delegate);

}
