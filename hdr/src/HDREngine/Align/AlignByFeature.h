#pragma once

#include "HDREngine/Align/AlignMatrix.h"

namespace HDREngine {

/// Finds how each exposure lies relative to the middle one, by its most marked places: also turned or tilted ones. An
/// exposure without any, all white or black, stays where it is. The delegate may be null.
template<class T>
std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

}
