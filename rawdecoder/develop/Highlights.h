#pragma once

#include "rawdecoder/develop/Picture.h"

#include <array>

namespace rawdecoder {

/// Where a colour is clipped, makes the pixel as colourful as it would be if all were clipped there: a smooth way to white.
/// `multipliers` are those that the picture was scaled by, the largest 1.
void blend_highlights(Picture &picture, const std::array<float, 4> &multipliers, int threads);

/// Rebuilds clipped colours from the one that clips last, by the ratio that both have nearby. `strength` is 3, 6 or 9: how
/// far ratios spread into clipped areas. Blocks are `blockSide` pixels wide and high: 4, or 2 in pictures of half the size.
void recover_highlights(Picture &picture, const std::array<float, 4> &multipliers, int strength, int blockSide, int threads);

}
