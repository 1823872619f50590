#pragma once

#include <QtGlobal>

/// Rows of brightness, and what sharpening and local contrast make of them.
namespace DetailKernels {

/// (2 red + 5 green + blue) / 8, or a level more.
void luma(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);
/// The brightness of linear pixels.
void luminance(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);

struct Sharpness
{
    float amount;
    int threshold; ///< differences of that size count in full, of half of it not at all
    int mip;
};
/// Lets pixels stand out from the 24 around each. The five rows of luma begin two pixels earlier.
void sharpen(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *const luma[5], const Sharpness &sharpness);

// A wide blur: means with weights that fall evenly from the middle to `reach` pixels on either side. Whole numbers, so that
// the results don't depend on where they begin.
/// `rows` rows, from rows + 2 * reach ones of the same length.
void blurColumns(const quint16 *from, int length, int rows, int reach, quint16 *to);
/// `count` pixels, from count + 2 * reach ones.
void blurRow(const quint16 *from, int count, int reach, quint16 *to);

/// Moves the luminance of pixels away from a blurred one, by that part of their distance.
void spread(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *blurred, float strength);

}
