#include "rawdecoder/develop/Develop.h"

#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/develop/Demosaic.h"
#include "rawdecoder/develop/Denoise.h"
#include "rawdecoder/develop/Geometry.h"
#include "rawdecoder/develop/Highlights.h"
#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/develop/Neighbours.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <cmath>

namespace rawdecoder {

/// Returns a picture with one pixel for each 2x2 cells.
static Picture halved(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads)
{
    Picture result((mosaic.width + 1) / 2, (mosaic.height + 1) / 2, colours);
    inBands(result.height(), rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            for (int x = 0; x < result.width(); ++x) {
                const auto means = meansAround(mosaic, pattern, colours, 2 * y, 2 * x, 2);
                for (int colour = 0; colour < colours; ++colour)
                    result.planes[colour].row(y)[x] = means[colour];
            }
        }
    }, threads);
    return result;
}

static void mixGreens(Picture &picture, int threads)
{
    inBands(picture.height(), rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            std::uint16_t *green = picture.planes[1].row(y);
            const std::uint16_t *other = picture.planes[3].row(y);
            for (int x = 0; x < picture.width(); ++x)
                green[x] = std::uint16_t((green[x] + other[x]) >> 1);
        }
    }, threads);
    picture.planes.pop_back();
}

static Picture demosaic(const RawFrame &frame, Picture mosaic, const DevelopSettings &settings)
{
    const bool apart = settings.greensApart && frame.colors == 3 && frame.pattern > 999;
    const ColourPattern pattern = ColourPattern::of(frame, apart);
    const int colours = apart ? 4 : std::clamp(frame.colors, 3, 4);
    const Plane &plane = mosaic.planes[0];
    const int threads = settings.threads;
    if (settings.halfSize)
        return halved(plane, ColourPattern::of(frame), std::clamp(frame.colors, 3, 4), threads);

    Picture picture;
    if (settings.demosaicing == DevelopSettings::Demosaicing::Fast)
        picture = lin_interpolate(plane, pattern, colours, threads);
    else if (colours == 3 && pattern.isBayer())
        picture = ahd_interpolate(plane, pattern, frame.rgbFromCamera, threads);
    else
        picture = vng_interpolate(plane, pattern, colours, threads);
    if (apart || (frame.mixedGreen && colours == 4))
        mixGreens(picture, threads);
    return picture;
}

/// Returns the row in which the diamond of a sensor with cells at 45 degrees touches the left edge.
static int cornerRow(int diagonalWidth, bool halved) { return halved ? diagonalWidth / 2 : diagonalWidth - 1; }

Developed develop(const RawFrame &frame, const DevelopSettings &settings, const std::function<void(Stage)> &reached)
{
    const auto report = [&](Stage stage) {
        if (reached)
            reached(stage);
    };
    const int threads = settings.threads;
    const bool mosaic = frame.pattern != 0 && frame.samplesPerPixel == 1;
    const int colours = mosaic ? (frame.pattern > 999 ? 4 : frame.colors) : frame.samplesPerPixel;

    Developed result;
    Levels levels(frame);
    for (float &black : levels.black)
        black += settings.shadowOffset;
    if (settings.white)
        levels.white = *settings.white;
    Picture raw;
    if (frame.diagonalWidth || settings.noiseThreshold > 0)
        raw = activeArea(frame, threads);
    result.balance = chooseBalance(frame, raw, levels, settings.balance, threads);
    if (settings.noiseThreshold > 0)
        wavelet_denoise(raw, frame, levels, result.balance.multipliers, settings.noiseThreshold, threads);
    normalise(result.balance, colours, settings.highlights != 0);
    result.range = levels.white - levels.lowestBlack();
    raw = scale_colors(frame, std::move(raw), levels, result.balance.multipliers, threads);
    report(Stage::Scale);
    report(Stage::Prepare);

    result.picture = mosaic ? demosaic(frame, std::move(raw), settings) : std::move(raw);
    if (mosaic && settings.noiseThreshold > 0 && !ColourPattern::of(frame).isBayer())
        denoisePlanes(result.picture, settings.noiseThreshold, threads);
    report(Stage::Demosaic);

    const bool halved = mosaic && settings.halfSize;
    if (settings.highlights == 2)
        blend_highlights(result.picture, result.balance.multipliers, threads);
    else if (settings.highlights > 2 && result.picture.colours() > 1)
        recover_highlights(result.picture, result.balance.multipliers, settings.highlights, halved ? 2 : 4, threads);

    if (frame.diagonalWidth)
        result.picture = fuji_rotate(result.picture, cornerRow(frame.diagonalWidth, halved), threads);
    result.srgbFromCamera = frame.rgbFromCamera;
    if (frame.pixelAspect != 1 && !frame.diagonalWidth) {
        convert_to_rgb(result, threads);
        result.picture = stretch(result.picture, frame.pixelAspect, threads);
    }
    if (result.picture.width() <= 0 || result.picture.height() <= 0)
        throw RawError(Result::BadData, "no pixels");
    report(Stage::Convert);
    return result;
}

PictureSize developedSize(int width, int height, bool mosaic, bool halfSize, int diagonalWidth, double pixelAspect)
{
    const int shift = mosaic && halfSize ? 1 : 0;
    width = (width + shift) >> shift;
    height = (height + shift) >> shift;
    if (diagonalWidth) {
        const double step = std::sqrt(0.5);
        const int corner = cornerRow(diagonalWidth, shift != 0);
        return {int(corner / step), int((height - corner) / step)};
    }
    if (pixelAspect < 1)
        height = int(height / pixelAspect + 0.5);
    else if (pixelAspect > 1)
        width = int(width * pixelAspect + 0.5);
    return {width, height};
}

bool needsDevelopedFrame(const RawFrame &frame) { return frame.diagonalWidth || frame.colors > 3 || frame.pattern == 1; }

RawFrame developedFrame(const RawFrame &frame)
{
    Developed developed = develop(frame);
    convert_to_rgb(developed);
    const Picture &picture = developed.picture;

    RawFrame result;
    result.width = picture.width();
    result.height = picture.height();
    result.active = {0, 0, result.width, result.height};
    result.samplesPerPixel = 3;
    result.samples = SampleBuffer(std::size_t(result.width) * result.height * 3);
    result.black = {0, 0, 0};
    result.flip = frame.flip;
    result.dataErrors = frame.dataErrors;
    result.cameraMultipliers = {1, 1, 1, 1};
    inBands(result.height, rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            std::uint16_t *out = result.row(y).data();
            for (int i = 0; i < 3; ++i) {
                const std::uint16_t *in = picture.planes[picture.colours() == 1 ? 0 : i].row(y);
                for (int x = 0; x < result.width; ++x)
                    out[3 * x + i] = in[x];
            }
        }
    });

    // Treats the picture as one of a camera whose colours are linear sRGB.
    CameraRows srgb{};
    for (int i = 0; i < 3; ++i)
        srgb[i] = xyzFromSrgb[i];
    const CameraRows transposedInverse = pseudoinverse(srgb, 3);
    result.cameraFromXyz.emplace();
    for (int i = 0; i < 3; ++i) {
        for (int j = 0; j < 3; ++j)
            (*result.cameraFromXyz)[i][j] = transposedInverse[j][i];
    }
    return result;
}

}
