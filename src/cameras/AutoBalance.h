#pragma once

#include <array>

namespace rawdecoder {
struct RawFrame;
}

/// Returns multipliers for red, green, blue and the second green of a Bayer mosaic, for cameras that don't store any.
/// They are the mean of those that make the average neutral, and those that make the brightest cells neutral. A colour
/// without light gets a multiplier of 1.
std::array<float, 4> calculateAutoWB(const rawdecoder::RawFrame &frame);
