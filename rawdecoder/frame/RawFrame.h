#pragma once

#include "rawdecoder/frame/SampleBuffer.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace rawdecoder {

/// The pixels of a raw file as measured by the sensor: unpacked, linear, repaired, not yet developed.
///
/// Samples are stored for the whole frame, including masked borders. Everything else (pattern, black) counts from the
/// corner of the active area. A frame contains all that is needed to develop it.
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
    /// 1 for a mosaic or a monochrome sensor. 3 or 4 if each pixel has all its colours.
    int samplesPerPixel = 1;
    SampleBuffer samples;
    Area active;

    /// 0: no mosaic. 1: the 16x16 pattern of one maker's digital backs. 9: the pattern in `xtrans`. Otherwise 16 cells
    /// of 2 bits, see patternColor(): red 0, green 1 (both greens), blue 2, a fourth colour 3.
    std::uint32_t pattern = 0;
    std::array<std::array<std::uint8_t, 6>, 6> xtrans = {};
    int colors = 3;

    /// Black level: black[((row % blackRows) * blackColumns + column % blackColumns) * samplesPerPixel + sample].
    int blackRows = 1;
    int blackColumns = 1;
    std::vector<float> black = {0};
    float white = 65535;

    /// The camera's white balance: red, green, blue, and the fourth colour or second green.
    std::optional<std::array<float, 4>> cameraMultipliers;
    std::array<float, 4> daylightMultipliers = {1, 1, 1, 1};
    /// One row per camera colour. If missing, the colours aren't converted.
    std::optional<std::array<std::array<double, 3>, 4>> cameraFromXyz;
    std::array<std::array<float, 4>, 3> rgbFromCamera = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};

    /// Width of the picture's diagonal if the cells lie at 45 degrees, else
    /// 0. `diagonalLayout`: how it is stored (0 or 1).
    int diagonalWidth = 0;
    int diagonalLayout = 0;
    /// Width of a pixel relative to its height.
    double pixelAspect = 1.0;
    /// 0-7: bit 0 mirrors horizontally, bit 1 mirrors vertically, bit 2 swaps rows and columns first.
    int flip = 0;
    bool mixedGreen = false;

    /// Number of places where the file is damaged or ends early. The picture contains all data that could be read.
    int dataErrors = 0;

    std::span<std::uint16_t> row(int y) { return {samples.data() + std::size_t(y) * width * samplesPerPixel, std::size_t(width) * samplesPerPixel}; }
    std::span<const std::uint16_t> row(int y) const { return {samples.data() + std::size_t(y) * width * samplesPerPixel, std::size_t(width) * samplesPerPixel}; }
    float blackAt(int activeRow, int activeColumn, int sample = 0) const
    {
        return black[(std::size_t(activeRow % blackRows) * blackColumns + activeColumn % blackColumns) * samplesPerPixel + sample];
    }
};

}
