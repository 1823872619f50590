#pragma once

#include <QtGlobal>

/// Rows of pictures on their way out.
namespace OutputKernels {

/// Weighted sums: out[x] from the samples at first[x] and the ones after it. Tap t of x weighs weights[t * stride + x].
void resampleRow(const quint16 *row, const int *first, const float *weights, int taps, int stride, quint16 *out, int count);
/// out[x] from the same place in each row.
void mixRows(const quint16 *const *rows, const float *weights, int taps, quint16 *out, int count);
/// Adds how much a sample differs from its blurred surroundings, which are mixed from rows that are blurred already. Small
/// differences fade out below `threshold`.
void sharpenRow(quint16 *row, const quint16 *const *rows, const float *weights, int taps, float amount, int threshold, int count);

}
