#pragma once

#include "rawdecoder/develop/Balance.h"
#include "rawdecoder/develop/Picture.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/source/Result.h"

#include <array>
#include <functional>
#include <optional>

namespace rawdecoder {

/// Settings for developing a frame. The defaults give the best quality, with the camera's own white balance.
struct DevelopSettings
{
    enum class Demosaicing { Fast, Quality };

    Demosaicing demosaicing = Demosaicing::Quality;
    /// Makes one pixel from each 2x2 cells of a mosaic.
    bool halfSize = false;
    BalanceWish balance = {};
    /// Number of threads. 0: one per core.
    int threads = 0;

    // --- Neither program sets what follows

    /// Interpolates the two greens of a Bayer mosaic separately, then averages them. Avoids artefacts if they differ.
    bool greensApart = false;
    /// 0 clips highlights to white, 2 fades them to white, 3, 6 and 9 reconstruct them with increasing strength.
    int highlights = 0;
    /// Replaces the frame's white level. `shadowOffset` is added to its black level.
    std::optional<float> white = {};
    float shadowOffset = 0;
    /// Strength of the noise reduction. 0: off.
    float noiseThreshold = 0;
};

/// A developed picture in linear light, not yet rotated. Its colours are those of the camera,
/// until deliver() applies `srgbFromCamera` to them.
struct Developed
{
    Picture picture;
    std::array<std::array<float, 4>, 3> srgbFromCamera = {};
    /// The white balance that was applied.
    Balance balance;
    /// The difference between white and black level, in raw samples.
    float range = 0;
};

/// Develops a frame to a linear picture. Calls `reached` after each stage, which may throw to cancel the work.
Developed develop(const RawFrame &frame, const DevelopSettings &settings = {}, const std::function<void(Stage)> &reached = {});

/// The size of the picture that develop() returns for a frame, before rotation.
struct PictureSize
{
    int width = 0;
    int height = 0;
};
PictureSize developedSize(int width, int height, bool mosaic, bool halfSize, int diagonalWidth, double pixelAspect);

/// True if the sensor has cells at 45 degrees or four colours. Callers that develop Bayer, X-Trans and full-colour
/// frames themselves then need developedFrame().
bool needsDevelopedFrame(const RawFrame &frame);

/// Returns the developed picture as a full-colour frame in linear sRGB, with the white balance applied.
RawFrame developedFrame(const RawFrame &frame);

}
