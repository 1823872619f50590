#pragma once

#include <QtGlobal>

/// Blur the neighbourhood of each pixel in a row. `step`: samples from one pixel to the next.
namespace SmoothKernels {

/// Computes the weighted sum of `size` x `size` samples for each pixel. `weights` are stored row by row.
void convolve(const quint16 *const *rows, int step, const int *weights, int size, int *sums, int pixels);
/// Replaces samples with their blur. Each step of `shift` halves the change.
void blend(const quint16 *from, const int *sums, int divisor, int shift, int step, quint16 *to, int pixels);

/// Blurs along one axis. samples[k] are the values for weight k: shifted columns, or other rows.
void weighedSum(const quint16 *const *samples, const float *weights, int count, quint16 *to, int pixels);

}
