#include "core/image/ResampleKernels.h"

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

GLINTMARK_ROW_CLONES
void combine(const float *__restrict from, const int *__restrict first, const float *__restrict weights, int taps, float rounding,
             quint16 *__restrict to, int samples)
{
    constexpr int chunk = 512;
    float sums[chunk];
    for (int begin = 0; begin < samples; begin += chunk) {
        const int count = std::min(chunk, samples - begin);
        for (int i = 0; i < count; ++i)
            sums[i] = rounding;
        for (int tap = 0; tap < taps; ++tap) {
            const float *const weight = weights + qsizetype(tap) * samples + begin;
            for (int i = 0; i < count; ++i)
                sums[i] += from[first[begin + i] + tap] * weight[i];
        }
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
