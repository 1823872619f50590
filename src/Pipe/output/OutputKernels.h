#pragma once

#include <QtGlobal>

/// Scale and sharpen rows of pictures for output.
namespace OutputKernels {

/// Calculates weighted sums: out[x] from the samples from first[x] on. Tap t has the weight weights[t * stride + x].
void resampleRow(const quint16 *row, const int *first, const float *weights, int taps, int stride, quint16 *out, int count);
/// Calculates out[x] from column x of each row.
void mixRows(const quint16 *const *rows, const float *weights, int taps, quint16 *out, int count);
/// Adds the difference between each sample and its blurred surroundings. These are calculated from `rows`, which are
/// already blurred in one direction. Small differences fade out below `threshold`.
void sharpenRow(quint16 *row, const quint16 *const *rows, const float *weights, int taps, float amount, int threshold, int count);

}
