#pragma once

#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/colour/Tetra.h"

#include <initializer_list>

namespace HDREngine::ColorUtils {

/// Places the nodes of one axis, as many as it has: at both ends, at the levels given, and evenly between the lowest and the
/// highest of these. Evenly in code values, or, with a colour space, in lightness, so that nodes stand where the eye
/// looks closely.
template<typename T>
void BuildTetraSamples(TetraSamples<T> &samples, int axis, std::initializer_list<T> levels, const SColorSpecRGB *spec = nullptr);

}
