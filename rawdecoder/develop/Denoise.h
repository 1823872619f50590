#pragma once

#include "rawdecoder/develop/Balance.h"
#include "rawdecoder/develop/Picture.h"
#include "rawdecoder/frame/RawFrame.h"

#include <array>

namespace rawdecoder {

/// Wavelet noise reduction of the undeveloped picture (see activeArea()). Details below `threshold` count as noise, in
/// the five finest scales. They are compared after a transformation that makes noise equal in light and shadow. Also
/// equalises the two greens of a Bayer mosaic. Stretches samples and levels to 16 bits. Doesn't change other mosaics:
/// use denoisePlanes() for them after interpolation.
void wavelet_denoise(Picture &picture, const RawFrame &frame, Levels &levels, const std::array<float, 4> &multipliers, float threshold, int threads);

/// Denoises each plane of a picture that has all its colours.
void denoisePlanes(Picture &picture, float threshold, int threads);

}
