#pragma once

#include <array>

namespace rawdecoder {
struct RawFrame;
}

/// Multipliers for red, green, blue and the second green of a Bayer mosaic whose camera kept no record of its own: half-way
/// between those that make the mean neutral and those that make the brightest cells so. 1 for a colour without light.
std::array<float, 4> calculateAutoWB(const rawdecoder::RawFrame &frame);
