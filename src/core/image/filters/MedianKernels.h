#pragma once

#include <QtGlobal>

/// Compute the median of the neighbourhood of each pixel in a row. rows[radius] is the row itself.
namespace MedianKernels {

void square3(const quint16 *const *rows, quint16 *to, int pixels);
void diamond13(const quint16 *const *rows, quint16 *to, int pixels);
void diamond25(const quint16 *const *rows, quint16 *to, int pixels);

/// Computes the median of 5, 7 or 9 rows at each column.
void acrossRows(int count, const quint16 *const *rows, quint16 *to, int pixels);

}
