#pragma once

#include "core/image/color/CGammaLut.h"

class BImage;

/// Small functions that many filters and views use.
class Vuzuduza
{
public:
    /// The tables between linear values and those of sRGB. Always valid.
    static const CGammaLut &sRgbLut();

    /// Makes a 16-bit image brighter by this number of stops.
    static void applyExposure(BImage *image, double stops);

    // --- Neither program uses what follows

    /// Convert between 16-bit samples and floats in which `whitePoint` is 1.0.
    static void convert_FTo16U(quint16 *to, const float *from, float whitePoint, quint64 count);
    static void convert_16UToF(float *to, const quint16 *from, float whitePoint, quint64 count);
};
