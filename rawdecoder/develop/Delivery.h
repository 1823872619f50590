#pragma once

#include "rawdecoder/develop/Develop.h"

#include <cstdint>
#include <functional>

namespace rawdecoder {

struct DeliverySettings
{
    /// Factor applied before the transfer curve. Values that become too bright are clipped.
    float brightness = 1;
    /// Makes the brightest hundredth of the picture white, instead of the sensor's white level.
    bool automaticWhite = false;
    /// 0-7: bit 0 mirrors horizontally, bit 1 mirrors vertically, bit 2 swaps rows and columns first.
    int flip = 0;
    bool blueFirst = false;
    int threads = 0;
};

/// Applies the colour matrix. The result is linear sRGB, or grey.
void convert_to_rgb(Developed &developed, int threads = 0);

/// Returns the size after rotation.
PictureSize deliveredSize(const Developed &developed, int flip);

/// Applies colour matrix, transfer curve and orientation in one pass. Calls `row` for each row in order, with three
/// samples per pixel, on the calling thread. If `row` returns false, the delivery ends. A developed picture can be
/// delivered several times with different settings. Returns the mean of all samples.
double deliver(const Developed &developed, const DeliverySettings &settings,
               const std::function<bool(int y, const std::uint16_t *samples)> &row);

}
