#include "Pipe/output/OutputKernels.h"

#include "core/image/RowClones.h"

static inline quint16 sample(float value) { return quint16(value < 0 ? 0 : value > 65535 ? 65535 : value); }

// Work in blocks, so that the sums stay in registers or in the fastest cache
static constexpr int s_block = 256;

static inline __attribute__((always_inline)) void mixBlock(const quint16 *const *rows, const float *weights, int taps, int start,
                                                           int count, float *sums)
{
#pragma GCC ivdep
    for (int x = 0; x < count; ++x)
        sums[x] = 0;
    for (int t = 0; t < taps; ++t) {
        const quint16 *row = rows[t] + start;
        const float weight = weights[t];
#pragma GCC ivdep
        for (int x = 0; x < count; ++x)
            sums[x] += weight * float(row[x]);
    }
}

namespace OutputKernels {

GLINTMARK_ROW_CLONES
void resampleRow(const quint16 *row, const int *first, const float *weights, int taps, int stride, quint16 *out, int count)
{
    float sums[s_block];
    for (int start = 0; start < count; start += s_block) {
        const int n = count - start < s_block ? count - start : s_block;
#pragma GCC ivdep
        for (int x = 0; x < n; ++x)
            sums[x] = 0;
        for (int t = 0; t < taps; ++t) {
            const float *weight = weights + t * stride + start;
            const int *from = first + start;
#pragma GCC ivdep
            for (int x = 0; x < n; ++x)
                sums[x] += weight[x] * float(row[from[x] + t]);
        }
#pragma GCC ivdep
        for (int x = 0; x < n; ++x)
            out[start + x] = sample(sums[x]);
    }
}

GLINTMARK_ROW_CLONES
void mixRows(const quint16 *const *rows, const float *weights, int taps, quint16 *out, int count)
{
    float sums[s_block];
    for (int start = 0; start < count; start += s_block) {
        const int n = count - start < s_block ? count - start : s_block;
        mixBlock(rows, weights, taps, start, n, sums);
#pragma GCC ivdep
        for (int x = 0; x < n; ++x)
            out[start + x] = sample(sums[x]);
    }
}

GLINTMARK_ROW_CLONES
void sharpenRow(quint16 *row, const quint16 *const *rows, const float *weights, int taps, float amount, int threshold, int count)
{
    const int half = threshold >> 1;
    const double divisor = half ? half : 1;
    float sums[s_block];
    for (int start = 0; start < count; start += s_block, row += s_block) {
        const int n = count - start < s_block ? count - start : s_block;
        mixBlock(rows, weights, taps, start, n, sums);
#pragma GCC ivdep
        for (int x = 0; x < n; ++x) {
            const int difference = int((sums[x] > 65535 ? 65535 : sums[x]) - float(row[x]));
            const int size = difference < 0 ? -difference : difference;
            const int faded = int(double(size - half) * size / divisor);
            const int strength = size >= threshold ? size : size < half ? 0 : faded;
            const int change = int(float(difference < 0 ? -strength : strength) * amount);
            const int value = row[x] - change;
            row[x] = quint16(value < 0 ? 0 : value > 65535 ? 65535 : value);
        }
    }
}

}
