#pragma once

#include <QtGlobal>

/// Operations of colour filters and conversions on the 16-bit samples of a row, in place.
namespace RowKernels {

/// Nine factors, row by row. Input samples above the limit count as white. Results are rounded and clipped.
struct ColorMatrix
{
    float factor[9];
    float inputLimit;
};

void multiply(quint16 *red, quint16 *green, quint16 *blue, int pixels, const ColorMatrix &matrix);
/// Multiplies each sample by the factor, and rounds it.
void scale(quint16 *samples, int count, float factor);

/// Factors for red and blue.
struct Balance
{
    float red, blue;
    /// While the smallest channel is between these limits, the factors approach 1, as overexposed light has no colour.
    float nearlyFull, full;
    /// Limits blue to this multiple of the larger one of red and green, unless it is at most doubled.
    float bluest;
};
/// Rounds down. `lift`: the factor by which the limits are higher at each pixel.
void balance(quint16 *red, const quint16 *green, quint16 *blue, const float *lift, int count, const Balance &balance);

/// Subtracts `low` from each sample, and then does the same as scale().
void stretch(quint16 *samples, int count, float low, float factor);
/// `table` has 65536 entries.
void lookUp(quint16 *samples, int count, const quint16 *table);

void toSamples(quint16 *to, const float *from, float factor, quint64 count);
void toFloats(float *to, const quint16 *from, float factor, quint64 count);

}
