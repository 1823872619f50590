#pragma once

#include "core/parallel/ParallelLoop.h"

#include <QtGlobal>

#include <algorithm>

/// How many rows are worth another thread, when the work reads and writes so many bytes a row: waking a thread takes
/// as long as copying some 100 KB. A tile is one piece.
inline int rowsWorthAThread(qsizetype bytesPerRow)
{
    return int((qsizetype(1) << 20) / std::max<qsizetype>(bytesPerRow, 1)) + 1;
}
