#include "core/image/filters/SmoothKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>

namespace SmoothKernels {

GLINTMARK_ROW_CLONES
void convolve(const quint16 *const *rows, int step, const int *weights, int size, int *__restrict sums, int pixels)
{
    std::fill_n(sums, pixels, 0);
    for (int k = 0; k < size * size; ++k) {
        const int weight = weights[k];
        if (!weight)
            continue;
        const quint16 *const from = rows[k / size] + (k % size - size / 2) * step;
        if (step == 1)
            for (int i = 0; i < pixels; ++i)
                sums[i] += weight * from[i];
        else
            for (int i = 0; i < pixels; ++i)
                sums[i] += weight * from[i * step];
    }
}

GLINTMARK_ROW_CLONES
void blend(const quint16 *__restrict from, const int *__restrict sums, int divisor, int shift, int step, quint16 *__restrict to, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        const int sample = from[i * step];
        to[i * step] = quint16(std::min(sample + ((sums[i] / divisor - sample) >> shift), 65535));
    }
}

GLINTMARK_ROW_CLONES
void weighedSum(const quint16 *const *samples, const float *weights, int count, quint16 *__restrict to, int pixels)
{
    constexpr int chunk = 512;
    float sums[chunk];
    for (int first = 0; first < pixels; first += chunk) {
        const int length = std::min(chunk, pixels - first);
        std::fill_n(sums, length, 0.5f);
        for (int k = 0; k < count; ++k) {
            const quint16 *const from = samples[k] + first;
            const float weight = weights[k];
            for (int i = 0; i < length; ++i)
                sums[i] += weight * float(from[i]);
        }
        for (int i = 0; i < length; ++i)
            to[first + i] = quint16(int(std::min(sums[i], 65535.0f)));
    }
}

}
