/*
 * Holds the inner loops for weighted sums of 16-bit samples. Source rows are first blended into
 * one row of floats, and combine() then blends along that row and converts to 16 bits. A blend
 * must begin with weigh() or weighTwo(), which overwrite `sums`, since addWeighed() adds to what
 * is already there. Inputs and outputs are declared __restrict and must not overlap.
 */
#include "core/image/resize/ResampleKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>

namespace ResampleKernels {

GLINTMARK_ROW_CLONES
void weigh(const quint16 *__restrict row, float weight, float *__restrict sums, int samples)
{
    for (int i = 0; i < samples; ++i)
        sums[i] = float(row[i]) * weight;
}

GLINTMARK_ROW_CLONES
void addWeighed(const quint16 *__restrict row, float weight, float *__restrict sums, int samples)
{
    for (int i = 0; i < samples; ++i)
        sums[i] += float(row[i]) * weight;
}

GLINTMARK_ROW_CLONES
void weighTwo(const quint16 *__restrict a, float weightA, const quint16 *__restrict b, float weightB, float *__restrict sums, int samples)
{
    for (int i = 0; i < samples; ++i)
        sums[i] = float(a[i]) * weightA + float(b[i]) * weightB;
}

namespace {

// A `Taps` above 0 fixes the length of the inner loop at compile time, and 0 takes it from `taps`.
template<int Taps>
inline __attribute__((always_inline)) void gatherSums(const float *from, const int *first, const float *weights, int taps, qsizetype tapStep,
                                                      float rounding, float *sums, int samples)
{
    const int count = Taps ? Taps : taps;
    for (int i = 0; i < samples; ++i) {
        const float *samplesFrom = from + first[i];
        float sum = rounding;
        // The weights of one sample lie `tapStep` apart: with 100 samples per row, tap 1 of sample
        // 5 is at index 105.
        for (int tap = 0; tap < count; ++tap)
            sum += samplesFrom[tap] * weights[tap * tapStep + i];
#ifdef __x86_64__
        asm("" : "+x"(sum)); // prevents gather instructions, which take 1.5 times as long
#endif
        sums[i] = sum;
    }
}

}

GLINTMARK_ROW_CLONES
void combine(const float *__restrict from, const int *__restrict first, const float *__restrict weights, int taps, float rounding,
             quint16 *__restrict to, int samples)
{
    // Working in chunks keeps `sums` small and on the stack: 1300 samples are done as 512, 512 and
    // 276. The step between taps remains the full `samples`, whatever the chunk.
    constexpr int chunk = 512;
    float sums[chunk];
    for (int begin = 0; begin < samples; begin += chunk) {
        const int count = std::min(chunk, samples - begin);
        if (taps == 2)
            gatherSums<2>(from, first + begin, weights + begin, taps, samples, rounding, sums, count);
        else if (taps == 3)
            gatherSums<3>(from, first + begin, weights + begin, taps, samples, rounding, sums, count);
        else
            gatherSums<0>(from, first + begin, weights + begin, taps, samples, rounding, sums, count);
        // Cubic weights can push sums below 0 or above 65535. Without the limits, the cast to 16
        // bits would wrap, turning 70000 into 4464.
        for (int i = 0; i < count; ++i)
            to[begin + i] = quint16(int(std::min(std::max(sums[i], 0.0f), 65535.0f)));
    }
}

GLINTMARK_ROW_CLONES
void reverse(const quint16 *__restrict from, quint16 *__restrict to, int samples)
{
    for (int i = 0; i < samples; ++i)
        to[i] = from[samples - 1 - i];
}

}
