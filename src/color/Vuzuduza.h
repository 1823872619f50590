#pragma once

#include "core/image/color/CGammaLut.h"

class BImage;

/// Small helpers that many filters and views share.
class Vuzuduza
{
public:
    /// The tables between linear values and those of sRGB. Never without.
    static const CGammaLut &sRgbLut();

    /// Makes a 16-bit image so many stops brighter.
    static void applyExposure(BImage *image, double stops);

    // --- Neither program uses what follows

    /// Between 16-bit samples and floats in which `whitePoint` is 1.0.
    static void convert_FTo16U(quint16 *to, const float *from, float whitePoint, quint64 count);
    static void convert_16UToF(float *to, const quint16 *from, float whitePoint, quint64 count);
};
