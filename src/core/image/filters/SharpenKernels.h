#pragma once

#include <QtGlobal>

/// Unsharp masking, one row at a time. Rows are pointers into five neighbouring rows, the one to sharpen in the middle.
namespace SharpenKernels {

struct Strength
{
    float amount;
    int threshold;  ///< smaller differences are held back …
    int half;       ///< … and those below this one dropped
    int mip;
    bool boosted;   ///< half as much again for reduced images
};

/// Blurs by the small and the wide kernel. `step` leads from one pixel to the next, in source and row alike; the blur
/// lies close together.
void blur3x3(const quint16 *const *rows, int step, int *blur, int pixels);
void blur5x5(const quint16 *const *rows, int step, int *blur, int pixels);

void sharpen(const quint16 *from, const int *blur, int step, quint16 *to, int pixels, const Strength &strength);
/// Mixes samples with those in `to`, as far as the mask says.
void mixMasked(const quint16 *from, const quint16 *mask, quint16 *to, int pixels);
/// Adds the difference to the blur times 2^exponent.
void sharpenByPower(const quint16 *from, const int *blur, quint16 *to, int pixels, int exponent);

/// A whole padded row with a separable blur; beyond its ends the row is mirrored.
void sharpenPaddedRow(const quint16 *const *rows, quint16 *to, int pixels, const Strength &strength);

}
