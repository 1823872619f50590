#pragma once

#include <QtGlobal>

#include <array>

/// Reduces cells of 2x2 samples, which are `step` columns apart, to pixels. `rows`: from 2 rows above the first cell's
/// red sample to 3 below it. `column`: that of the first red sample. Reads from 2 columns before a cell to 3 behind it.
void binBayerRow(const std::array<const quint16 *, 6> &rows, int column, int step, int count, quint16 *red, quint16 *green,
                 quint16 *blue);

/// Looks up raw samples in one table for even columns and one for odd columns. Larger samples use the last entry.
void lookUpRow(const quint16 *raw, int count, const quint16 *even, const quint16 *odd, int entries, quint16 *result);
