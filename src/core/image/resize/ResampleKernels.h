#pragma once

#include <QtGlobal>

namespace ResampleKernels {

/// sums = row * weight, and sums += row * weight.
void weigh(const quint16 *row, float weight, float *sums, int samples);
void addWeighed(const quint16 *row, float weight, float *sums, int samples);
/// sums = a * weightA + b * weightB.
void weighTwo(const quint16 *a, float weightA, const quint16 *b, float weightB, float *sums, int samples);

/// to[i] = the `taps` samples from first[i] on, each by its weight, plus `rounding`; weights lie tap by tap, `samples` apart.
void combine(const float *from, const int *first, const float *weights, int taps, float rounding, quint16 *to, int samples);

void reverse(const quint16 *from, quint16 *to, int samples);

}
