#pragma once

#include <QRgb>

/// Along rows of pixels that are drawn on the screen. Fractions are in 128ths.
namespace ViewKernels {

static constexpr int one = 128;

/// Between two rows, times 128.
void mixRows(const quint16 *upper, const quint16 *lower, int lowerPart, quint32 *to, int count);
/// Takes a pixel between column[i] and the next one, of each of the mixed rows.
void sampleRow(const quint32 *red, const quint32 *green, const quint32 *blue, const int *column, const int *fraction,
               QRgb *to, int count);

}
