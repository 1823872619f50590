#pragma once

#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/colour/Tetra.h"

#include <initializer_list>

namespace HDREngine::ColorUtils {

/// Distributes the nodes of an axis, without changing their number: at both ends, at the given levels, and evenly
/// between the lowest and highest of these. With a colour space, the distribution is even in lightness instead of
/// values, so that more nodes are where the eye is sensitive.
template<typename T>
void BuildTetraSamples(TetraSamples<T> &samples, int axis, std::initializer_list<T> levels, const SColorSpecRGB *spec = nullptr);

}
