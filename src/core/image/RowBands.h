#pragma once

#include "core/parallel/ParallelLoop.h"

#include <QtGlobal>

#include <algorithm>

/// Returns how many rows justify another thread, if the work reads and writes this number of bytes per row. Waking a
/// thread takes as long as copying some 100 KB. A tile is processed in one piece.
inline int rowsWorthAThread(qsizetype bytesPerRow)
{
    return int((qsizetype(1) << 20) / std::max<qsizetype>(bytesPerRow, 1)) + 1;
}
