#pragma once

#include <QtGlobal>

/// What colour filters and conversions do to the 16-bit samples of a row, in place.
namespace RowKernels {

/// Nine factors, row by row, and the input above which samples count as white. Results are rounded and kept in range.
struct ColorMatrix
{
    float factor[9];
    float inputLimit;
};

void multiply(quint16 *red, quint16 *green, quint16 *blue, int pixels, const ColorMatrix &matrix);
/// Each sample times the factor, rounded.
void scale(quint16 *samples, int count, float factor);

/// Factors for red and blue.
struct Balance
{
    float red, blue;
    /// Where even the smallest channel is nearly full, between these limits, the factors go back to 1: burnt-out light has no colour.
    float nearlyFull, full;
    /// No more than so many times as much blue as red or green, unless it has only doubled.
    float bluest;
};
/// Fractions are cut off. `lift` says by how much the limits are higher at each pixel.
void balance(quint16 *red, const quint16 *green, quint16 *blue, const float *lift, int count, const Balance &balance);

/// Like scale(), after `low` has been taken off.
void stretch(quint16 *samples, int count, float low, float factor);
/// Tables have 65536 entries.
void lookUp(quint16 *samples, int count, const quint16 *table);

void toSamples(quint16 *to, const float *from, float factor, quint64 count);
void toFloats(float *to, const quint16 *from, float factor, quint64 count);

}
