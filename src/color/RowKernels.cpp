/*
 * Loops over rows of samples that keep no state between calls. multiply(), scale(), stretch() and
 * toSamples() pass their results through rounded(), which also clips them, while balance()
 * truncates and lookUp() copies table entries. Ranges marked `__restrict` must not overlap, so
 * these loops need the channels in separate planes.
 */
#include "color/RowKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <bit>

namespace RowKernels {

/// Rounds to the nearest whole number, or to the even one of two equally near ones. Adding 2^23 removes the fraction,
/// and leaves the number in the lowest bits.
static inline __attribute__((always_inline)) quint16 rounded(float value)
{
    const float inRange = std::min(std::max(value, 0.0f), 65535.0f);
    // The conversion to 16 bits drops the exponent and keeps the number: 2.5 becomes 2, and 3.5
    // becomes 4.
    return quint16(std::bit_cast<quint32>(inRange + 8388608.0f));
}

GLINTMARK_ROW_CLONES
void multiply(quint16 *__restrict red, quint16 *__restrict green, quint16 *__restrict blue, int pixels, const ColorMatrix &matrix)
{
    const float m0 = matrix.factor[0], m1 = matrix.factor[1], m2 = matrix.factor[2];
    const float m3 = matrix.factor[3], m4 = matrix.factor[4], m5 = matrix.factor[5];
    const float m6 = matrix.factor[6], m7 = matrix.factor[7], m8 = matrix.factor[8];
    const float limit = matrix.inputLimit;
    for (int i = 0; i < pixels; ++i) {
        const float r = std::min(float(red[i]), limit);
        const float g = std::min(float(green[i]), limit);
        const float b = std::min(float(blue[i]), limit);
        red[i] = rounded(m0 * r + m1 * g + m2 * b);
        green[i] = rounded(m3 * r + m4 * g + m5 * b);
        blue[i] = rounded(m6 * r + m7 * g + m8 * b);
    }
}

GLINTMARK_ROW_CLONES
void scale(quint16 *samples, int count, float factor)
{
    for (int i = 0; i < count; ++i)
        samples[i] = rounded(float(samples[i]) * factor);
}

GLINTMARK_ROW_CLONES
void balance(quint16 *__restrict red, const quint16 *__restrict green, quint16 *__restrict blue, const float *__restrict lift, int count, const Balance &balance)
{
    const float redFactor = balance.red, blueFactor = balance.blue, from = balance.nearlyFull, bluest = balance.bluest;
    const float range = 1 / (balance.full - from);
    for (int i = 0; i < count; ++i) {
        const float r = red[i], g = green[i], b = blue[i];
        // Goes from 0 at `nearlyFull` to 1 at `full`, both multiplied by the lift. With limits of
        // 40000 and 60000, a lift of 1 and a smallest channel of 50000, it is 0.5, and a red
        // factor of 2 becomes 1.5 below. The two limits must differ, and the lift can't be 0.
        const float unknown = std::min(std::max(std::min(std::min(r, g), b) - from * lift[i], 0.0f) * range / lift[i], 1.0f);
        const float newRed = r * (redFactor + (1 - redFactor) * unknown);
        const float newBlue = b * (blueFactor + (1 - blueFactor) * unknown);
        // The 1 keeps the limit above 0 where red and green are black. Twice the old blue is
        // allowed in any case.
        const float most = std::max(bluest * std::max(std::max(newRed, g), 1.0f), 2 * b);
        // Clips only at the upper end, so the factors must not be negative.
        red[i] = quint16(int(std::min(newRed, 65535.0f)));
        blue[i] = quint16(int(std::min(std::min(newBlue, most), 65535.0f)));
    }
}

GLINTMARK_ROW_CLONES
void stretch(quint16 *samples, int count, float low, float factor)
{
    // Samples below `low` become negative and are clipped to 0. With a `low` of 1000 and a factor
    // of 2, 3000 becomes 4000.
    for (int i = 0; i < count; ++i)
        samples[i] = rounded((float(samples[i]) - low) * factor);
}

void lookUp(quint16 *__restrict samples, int count, const quint16 *__restrict table)
{
    // Needs no range check, as a 16-bit sample can't exceed the last index.
    for (int i = 0; i < count; ++i)
        samples[i] = table[samples[i]];
}

GLINTMARK_ROW_CLONES
void toSamples(quint16 *__restrict to, const float *__restrict from, float factor, quint64 count)
{
    for (quint64 i = 0; i < count; ++i)
        to[i] = rounded(from[i] * factor);
}

GLINTMARK_ROW_CLONES
void toFloats(float *__restrict to, const quint16 *__restrict from, float factor, quint64 count)
{
    for (quint64 i = 0; i < count; ++i)
        to[i] = float(from[i]) * factor;
}

}
