#pragma once

#include <QtGlobal>

namespace ResampleKernels {

/// sums = row * weight, and sums += row * weight.
void weigh(const quint16 *row, float weight, float *sums, int samples);
void addWeighed(const quint16 *row, float weight, float *sums, int samples);
/// sums = a * weightA + b * weightB.
void weighTwo(const quint16 *a, float weightA, const quint16 *b, float weightB, float *sums, int samples);

/// Computes to[i] as the weighted sum of the `taps` samples from first[i] on, plus `rounding`. The weights are stored
/// tap by tap, with `samples` values each.
void combine(const float *from, const int *first, const float *weights, int taps, float rounding, quint16 *to, int samples);

void reverse(const quint16 *from, quint16 *to, int samples);

}
