#pragma once

#include "rawdecoder/frame/SampleBuffer.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace rawdecoder {

/// A raw file's pixels as the sensor gave them: unpacked, linear, repaired, not yet developed.
///
/// Samples are stored for the whole frame, masked borders included; everything else (pattern, black) counts from the
/// corner of the active area. Developing needs nothing but this, and so does a caller who develops by other means.
struct RawFrame
{
    struct Area
    {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
    };

    int width = 0;
    int height = 0;
    /// 1: a mosaic, or a sensor without colours. 3 or 4: each pixel has all its colours.
    int samplesPerPixel = 1;
    SampleBuffer samples;
    Area active;

    /// 0: no mosaic. 1: the 16x16 pattern of one maker's backs. 9: xtrans. Else 16 cells of 2 bits, see patternColor();
    /// red 0, green 1 (both greens), blue 2, a fourth colour 3.
    std::uint32_t pattern = 0;
    std::array<std::array<std::uint8_t, 6>, 6> xtrans = {};
    int colors = 3;

    /// Level of no light: black[((row % blackRows) * blackColumns + column % blackColumns) * samplesPerPixel + sample].
    int blackRows = 1;
    int blackColumns = 1;
    std::vector<float> black = {0};
    float white = 65535;

    /// As the camera measured the light; red, green, blue and the fourth colour or second green.
    std::optional<std::array<float, 4>> cameraMultipliers;
    std::array<float, 4> daylightMultipliers = {1, 1, 1, 1};
    /// Row: camera colour. None: the colours are delivered as they are.
    std::optional<std::array<std::array<double, 3>, 4>> cameraFromXyz;
    std::array<std::array<float, 4>, 3> rgbFromCamera = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};

    /// Sensors whose cells lie at 45 degrees: width of the picture's diagonal (0: an ordinary sensor), stored by rows or not.
    int diagonalWidth = 0;
    int diagonalLayout = 0;
    /// Width of a pixel relative to its height.
    double pixelAspect = 1.0;
    /// 0-7: bit 0 mirrors left to right, bit 1 turns upside down, bit 2 swaps rows and columns first.
    int flip = 0;
    bool mixedGreen = false;

    /// Places where the file was damaged or ended early; the picture holds what was there.
    int dataErrors = 0;

    std::span<std::uint16_t> row(int y) { return {samples.data() + std::size_t(y) * width * samplesPerPixel, std::size_t(width) * samplesPerPixel}; }
    std::span<const std::uint16_t> row(int y) const { return {samples.data() + std::size_t(y) * width * samplesPerPixel, std::size_t(width) * samplesPerPixel}; }
    float blackAt(int activeRow, int activeColumn, int sample = 0) const
    {
        return black[(std::size_t(activeRow % blackRows) * blackColumns + activeColumn % blackColumns) * samplesPerPixel + sample];
    }
};

}
