#include "core/image/filters/SharpenKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>

#define ALWAYS_INLINE inline __attribute__((always_inline))

namespace SharpenKernels {

namespace {

// Long enough for vector instructions, short enough for the first-level cache.
constexpr int chunk = 512;

ALWAYS_INLINE int toSample(int value) { return value < 0 ? 0 : value > 65535 ? 65535 : value; }

ALWAYS_INLINE int rounded(float value)
{
#if __has_builtin(__builtin_irintf) // only GCC has it, and is slower without it if the processor lacks SSE4
    return __builtin_irintf(value);
#else
    return int(std::rint(value));
#endif
}

ALWAYS_INLINE int difference(int sample, int blur, const Strength &strength)
{
    const int d = int(float(sample - blur) * strength.amount);
    const int size = d < 0 ? -d : d;
    // Integers of this size can be divided exactly in double precision, for which there are vector instructions.
    const double soft = double(d > 0 ? d - strength.half : d + strength.half) * size / std::max(strength.half, 1);
    const int held = size < strength.half ? 0 : int(soft);
    const int response = (size >= strength.threshold ? d : held) >> strength.mip;
    return response + (strength.boosted ? response / 2 : 0);
}

template<int Step>
ALWAYS_INLINE void blur5x5Of(const quint16 *const *rows, int *__restrict blur, int pixels)
{
    // The outer rows of the kernel have the weights 1 1 2 1 1, the others multiples of 1 2 4 2 1.
    int outer[chunk + 4], inner[chunk + 4];
    for (int first = 0; first < pixels; first += chunk) {
        const int count = std::min(chunk, pixels - first);
        const int offset = (first - 2) * Step;
        const quint16 *r0 = rows[0] + offset, *r1 = rows[1] + offset, *r2 = rows[2] + offset, *r3 = rows[3] + offset, *r4 = rows[4] + offset;
        for (int i = 0; i < count + 4; ++i) {
            outer[i] = r0[i * Step] + r4[i * Step];
            inner[i] = r1[i * Step] + r3[i * Step] + 2 * r2[i * Step];
        }
        for (int i = 0; i < count; ++i) {
            const int sum = outer[i] + outer[i + 1] + 2 * outer[i + 2] + outer[i + 3] + outer[i + 4]
                + inner[i] + 2 * inner[i + 1] + 4 * inner[i + 2] + 2 * inner[i + 3] + inner[i + 4];
            blur[first + i] = sum / 52;
        }
    }
}

template<int Step>
ALWAYS_INLINE void blur3x3Of(const quint16 *r0, const quint16 *r1, const quint16 *r2, int *__restrict blur, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        const int left = r0[(i - 1) * Step] + 2 * r1[(i - 1) * Step] + r2[(i - 1) * Step];
        const int middle = r0[i * Step] + 2 * r1[i * Step] + r2[i * Step];
        const int right = r0[(i + 1) * Step] + 2 * r1[(i + 1) * Step] + r2[(i + 1) * Step];
        blur[i] = (left + 2 * middle + right) >> 4;
    }
}

}

GLINTMARK_ROW_CLONES
void blur3x3(const quint16 *const *rows, int step, int *blur, int pixels)
{
    if (step == 1)
        blur3x3Of<1>(rows[1], rows[2], rows[3], blur, pixels);
    else
        blur3x3Of<3>(rows[1], rows[2], rows[3], blur, pixels);
}

GLINTMARK_ROW_CLONES
void blur5x5(const quint16 *const *rows, int step, int *blur, int pixels)
{
    if (step == 1)
        blur5x5Of<1>(rows, blur, pixels);
    else
        blur5x5Of<3>(rows, blur, pixels);
}

GLINTMARK_ROW_CLONES
void sharpen(const quint16 *__restrict from, const int *__restrict blur, int step, quint16 *__restrict to, int pixels, const Strength &given)
{
    const Strength strength = given;
    if (step == 1) {
        for (int i = 0; i < pixels; ++i)
            to[i] = quint16(toSample(from[i] + difference(from[i], blur[i], strength)));
        return;
    }
    for (int i = 0; i < pixels; ++i)
        to[i * step] = quint16(toSample(from[i * step] + difference(from[i * step], blur[i], strength)));
}

GLINTMARK_ROW_CLONES
void mixMasked(const quint16 *__restrict from, const quint16 *__restrict mask, quint16 *__restrict to, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        const quint32 weight = mask[i], old = to[i];
        const quint32 mixed = ((65535 - weight) * old + weight * from[i]) >> 16;
        to[i] = quint16(weight ? mixed : old);
    }
}

GLINTMARK_ROW_CLONES
void sharpenByPower(const quint16 *__restrict from, const int *__restrict blur, quint16 *__restrict to, int pixels, int exponent)
{
    const int up = std::max(exponent, 0), down = std::min(std::max(-exponent, 0), 31);
    for (int i = 0; i < pixels; ++i)
        to[i] = quint16(toSample(from[i] + (((from[i] - blur[i]) * (1 << up)) >> down)));
}

GLINTMARK_ROW_CLONES
void sharpenPaddedRow(const quint16 *const *rows, quint16 *__restrict to, int pixels, const Strength &strength)
{
    const quint16 *r0 = rows[0], *r1 = rows[1], *r2 = rows[2], *r3 = rows[3], *r4 = rows[4];
    const float amount = strength.amount, threshold = float(strength.threshold), half = float(strength.half);
    const float perHalf = strength.half ? float(1.0 / strength.half) : 0;
    const int mip = std::min(strength.mip, 31);
    const bool boosted = strength.boosted;

    int columns[chunk + 4]; // column sums, beginning two columns before the chunk
    for (int first = 0; first < pixels; first += chunk) {
        const int count = std::min(chunk, pixels - first);
        const int begin = std::max(first - 2, 0), end = std::min(first + count + 2, pixels);
        const int shift = 2 - first;
        for (int x = begin; x < end; ++x)
            columns[x + shift] = r0[x] + r4[x] + 2 * (r1[x] + r3[x]) + 4 * r2[x];
        for (int x = first - 2; x < begin; ++x)
            columns[x + shift] = columns[std::min(-x, pixels - 1) + shift];
        for (int x = end; x < first + count + 2; ++x)
            columns[x + shift] = columns[std::max(2 * pixels - 2 - x, begin) + shift];

        for (int i = 0; i < count; ++i) {
            const int sum = columns[i] + columns[i + 4] + 2 * (columns[i + 1] + columns[i + 3]) + 4 * columns[i + 2];
            const int sample = r2[first + i];
            const float change = (float(sample) - float(sum) * 0.01f) * amount;
            const float size = std::fabs(change);
            const float soft = size < half ? 0 : (size - half) * change * perHalf;
            const int response = rounded(size < threshold ? soft : change) >> mip;
            to[first + i] = quint16(toSample(sample + response + (boosted ? response >> 1 : 0)));
        }
    }
}

}
