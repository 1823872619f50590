#pragma once

#include "rawdecoder/develop/Picture.h"

#include <array>

namespace rawdecoder {

/// Fades clipped highlights smoothly to white: reduces the saturation of a clipped pixel to what it would be if all
/// colours were clipped at the same level. `multipliers`: those that the picture was scaled by, the largest being 1.
void blend_highlights(Picture &picture, const std::array<float, 4> &multipliers, int threads);

/// Reconstructs clipped colours from the one that clips last, using the ratio of both in the
/// surroundings. `strength` (3, 6 or 9): how far ratios spread into clipped areas. `blockSide`: size of
/// the blocks in pixels, 4, or 2 for pictures of half size.
void recover_highlights(Picture &picture, const std::array<float, 4> &multipliers, int strength, int blockSide, int threads);

}
