#pragma once

#include <QtGlobal>

/// Medians of a row's neighbourhood. rows[radius] is the row itself.
namespace MedianKernels {

void square3(const quint16 *const *rows, quint16 *to, int pixels);
void diamond13(const quint16 *const *rows, quint16 *to, int pixels);
void diamond25(const quint16 *const *rows, quint16 *to, int pixels);

/// The median of 5, 7 or 9 rows at the same place.
void acrossRows(int count, const quint16 *const *rows, quint16 *to, int pixels);

}
