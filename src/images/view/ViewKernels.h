#pragma once

#include <QRgb>

/// Calculate rows of pixels for the screen. Fractions are in 1/128.
namespace ViewKernels {

static constexpr int one = 128;

/// Interpolates between two rows. The result is multiplied by 128.
void mixRows(const quint16 *upper, const quint16 *lower, int lowerPart, quint32 *to, int count);
/// Interpolates between column[i] and the next one, in each of the mixed rows.
void sampleRow(const quint32 *red, const quint32 *green, const quint32 *blue, const int *column, const int *fraction,
               QRgb *to, int count);

}
