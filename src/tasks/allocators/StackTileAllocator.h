#pragma once

#include "core/image/BImagePool.h"
#include "tasks/allocators/AnonAllocator.h"

/// The allocator of pipeline tiles. Large buffers share its budget: they reserve ("pin") one place per strip.
class StackTileAllocator : public AnonAllocator
{
    Q_OBJECT

public:
    /// Reduces the limit to at most twice the number of blocks in the image pool, which therefore has to exist.
    StackTileAllocator(Allocator **slot, unsigned limit, bool lightweight, const QString &name,
                       size_t poolBlocks = BImagePool::instance()->blockCount());

    /// Reserves places for a buffer, but leaves at least 600 to the tiles. Call unpin() with the same count afterwards.
    void pin(int count);
    void unpin(int count);

public slots:
    /// Logs the state of the list every 4 seconds, and aborts the program if the list is inconsistent.
    void audit();

private:
    int m_pinned = 0;
    int m_pinRequested = 0;
};
