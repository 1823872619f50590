#pragma once

#include "rawdecoder/develop/Balance.h"
#include "rawdecoder/develop/Picture.h"
#include "rawdecoder/frame/RawFrame.h"

#include <array>

namespace rawdecoder {

/// Wavelet noise reduction of the undeveloped picture (see activeArea()): noise is what stays below `threshold` in the
/// details of the first five sizes, in a scale in which noise is equal in light and shadow. Also evens out the two greens
/// of a Bayer mosaic. Samples and levels come out stretched to 16 bits. Other mosaics are left alone here: give their
/// picture to denoisePlanes().
void wavelet_denoise(Picture &picture, const RawFrame &frame, Levels &levels, const std::array<float, 4> &multipliers, float threshold, int threads);

/// The same for each plane of a picture that has all its colours.
void denoisePlanes(Picture &picture, float threshold, int threads);

}
