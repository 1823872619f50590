#pragma once

#include <QtGlobal>

/// Unsharp masking, one row at a time. `rows` are five neighbouring rows, of which the middle one is sharpened.
namespace SharpenKernels {

struct Strength
{
    float amount;
    int threshold;  ///< smaller differences are reduced
    int half;       ///< smaller differences are ignored
    int mip;
    bool boosted;   ///< 1.5 times the effect, for reduced images
};

/// Blur with a 3x3 or a 5x5 kernel. `step`: samples from one pixel to the next in `rows`. `blur` has one per pixel.
void blur3x3(const quint16 *const *rows, int step, int *blur, int pixels);
void blur5x5(const quint16 *const *rows, int step, int *blur, int pixels);

void sharpen(const quint16 *from, const int *blur, int step, quint16 *to, int pixels, const Strength &strength);
/// Blends samples into `to` as the mask says.
void mixMasked(const quint16 *from, const quint16 *mask, quint16 *to, int pixels);
/// Adds the difference to the blur, times 2^exponent.
void sharpenByPower(const quint16 *from, const int *blur, quint16 *to, int pixels, int exponent);

/// Sharpens a whole row with its padding, using a separable blur. Beyond its ends, the row is mirrored.
void sharpenPaddedRow(const quint16 *const *rows, quint16 *to, int pixels, const Strength &strength);

}
