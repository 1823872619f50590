#pragma once

#include <QtGlobal>

/// Blurs of a row's neighbourhood. `step` leads from one pixel to the next.
namespace SmoothKernels {

/// sums = the samples of `size` rows and columns, times the weights, which lie row by row.
void convolve(const quint16 *const *rows, int step, const int *weights, int size, int *sums, int pixels);
/// Moves samples to their blur, or a part of the way: half for each step of `shift`.
void blend(const quint16 *from, const int *sums, int divisor, int shift, int step, quint16 *to, int pixels);

/// One axis of a blur: taps lie `samples[k]` apart, which may be columns or rows.
void weighedSum(const quint16 *const *samples, const float *weights, int count, quint16 *to, int pixels);

}
