#pragma once

#include <QtGlobal>

#include <array>

/// Reduces cells of 2x2 samples, `step` columns apart, to pixels. `rows` are those from 2 above the first cell's red sample
/// to 3 below it; `column` is the first red one's. Reads from 2 columns before a cell to 3 behind it.
void binBayerRow(const std::array<const quint16 *, 6> &rows, int column, int step, int count, quint16 *red, quint16 *green,
                 quint16 *blue);

/// Looks raw samples up, those of even and odd columns in tables of their own. Samples beyond the last entry count as it.
void lookUpRow(const quint16 *raw, int count, const quint16 *even, const quint16 *odd, int entries, quint16 *result);
