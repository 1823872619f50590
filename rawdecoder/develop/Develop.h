#pragma once

#include "rawdecoder/develop/Balance.h"
#include "rawdecoder/develop/Picture.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/source/Result.h"

#include <array>
#include <functional>
#include <optional>

namespace rawdecoder {

/// How a frame is to be developed. The defaults give the best picture of the camera's own balance.
struct DevelopSettings
{
    enum class Demosaicing { Fast, Quality };

    Demosaicing demosaicing = Demosaicing::Quality;
    /// One pixel for each 2x2 cells of a mosaic.
    bool halfSize = false;
    BalanceWish balance = {};
    /// Threads to work on; 0: one for each core.
    int threads = 0;

    // --- Neither program sets what follows

    /// Interpolate the two greens of a Bayer mosaic apart, and mix them afterwards: against patterns where they differ.
    bool greensApart = false;
    /// 0 cuts clipped highlights to white, 2 blends them into it, 3, 6 and 9 rebuild them ever more boldly.
    int highlights = 0;
    /// Other levels than the frame's: a white level, and what is added to black.
    std::optional<float> white = {};
    float shadowOffset = 0;
    /// Strength of the noise reduction; 0: none.
    float noiseThreshold = 0;
};

/// A developed picture in linear light, not yet turned: in the colours of the camera until `srgbFromCamera` is applied,
/// which deliver() does on the way.
struct Developed
{
    Picture picture;
    std::array<std::array<float, 4>, 3> srgbFromCamera = {};
    /// The balance that was applied.
    Balance balance;
    /// The white level above black, in raw samples.
    float range = 0;
};

/// From the undeveloped frame to a linear picture. `reached` is told of each stage and may throw to end the work.
Developed develop(const RawFrame &frame, const DevelopSettings &settings = {}, const std::function<void(Stage)> &reached = {});

/// The size that develop() gives a frame of this kind, before it is turned.
struct PictureSize
{
    int width = 0;
    int height = 0;
};
PictureSize developedSize(int width, int height, bool mosaic, bool halfSize, int diagonalWidth, double pixelAspect);

/// Whether the frame comes from a sensor that callers who develop Bayer, X-Trans and full-colour frames on their own can't
/// know: cells at 45 degrees, or four colours.
bool needsDevelopedFrame(const RawFrame &frame);

/// For those callers: the same picture as a full-colour frame, already balanced, in linear sRGB.
RawFrame developedFrame(const RawFrame &frame);

}
