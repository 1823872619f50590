#pragma once

#include <QtGlobal>

#include <functional>

/// Runs `work(first, end)` over all rows of an image: in one go where the work is small, as for a tile, else in bands
/// on all processors. `bytesPerRow` is what a row reads and writes.
void inRowBands(int rows, qsizetype bytesPerRow, const std::function<void(int first, int end)> &work);

/// How many rows such a band has at the least.
int rowsPerBand(int rows, qsizetype bytesPerRow);
