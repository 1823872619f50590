#include "core/image/RowBands.h"

#include "rawdecoder/frame/Bands.h"

#include <algorithm>

// Waking a thread takes as long as copying some 100 KB.
static constexpr qsizetype bytesPerBand = qsizetype(1) << 20;

int rowsPerBand(int rows, qsizetype bytesPerRow)
{
    return int(std::clamp<qsizetype>(bytesPerBand / std::max<qsizetype>(bytesPerRow, 1), 1, std::max(rows, 1)));
}

void inRowBands(int rows, qsizetype bytesPerRow, const std::function<void(int first, int end)> &work)
{
    if (rows <= 0)
        return;
    if (rows * bytesPerRow < 2 * bytesPerBand)
        work(0, rows);
    else
        rawdecoder::inBands(rows, rowsPerBand(rows, bytesPerRow), work);
}
