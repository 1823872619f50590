#pragma once

#include "core/image/BImagePool.h"
#include "tasks/allocators/AnonAllocator.h"

/// The allocator of pipeline tiles. Large raw buffers share its budget: they pin as many places as they fill.
class StackTileAllocator : public AnonAllocator
{
    Q_OBJECT

public:
    /// The limit is cut to twice the blocks of the image pool: make the pool first.
    StackTileAllocator(Allocator **slot, unsigned limit, bool lightweight, const QString &name,
                       size_t poolBlocks = BImagePool::instance()->blockCount());

    /// Takes places away from the tiles, but leaves them 600. Give back exactly what you took.
    void pin(int count);
    void unpin(int count);

public slots:
    /// Writes the state of the list to the log, and ends the program if it is broken.
    void audit();

private:
    int m_pinned = 0;
    int m_pinRequested = 0;
};
