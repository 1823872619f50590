#pragma once

#include "rawdecoder/develop/Develop.h"

#include <cstdint>
#include <functional>

namespace rawdecoder {

struct DeliverySettings
{
    /// Makes the picture brighter by this factor before the transfer curve, which clips what becomes too bright.
    float brightness = 1;
    /// Lets the brightest hundredth of the picture be white, rather than the sensor's white.
    bool automaticWhite = false;
    /// 0-7: bit 0 mirrors left to right, bit 1 turns upside down, bit 2 swaps rows and columns first.
    int flip = 0;
    bool blueFirst = false;
    int threads = 0;
};

/// Applies the matrix: what is left is linear sRGB (or grey).
void convert_to_rgb(Developed &developed, int threads = 0);

/// The size after turning.
PictureSize deliveredSize(const Developed &developed, int flip);

/// Colour matrix, transfer curve and turn in one pass. Each row, three samples a pixel, goes to `row` in order, on the
/// calling thread; false ends the delivery. A developed picture can be delivered any number of times, with other settings.
/// Returns the mean of all samples.
double deliver(const Developed &developed, const DeliverySettings &settings,
               const std::function<bool(int y, const std::uint16_t *samples)> &row);

}
