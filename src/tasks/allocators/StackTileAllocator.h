#pragma once

#include "tasks/allocators/AnonAllocator.h"

/// The allocator of pipeline tiles. Large raw buffers share its budget: they pin as many places as they fill.
class StackTileAllocator : public AnonAllocator
{
    Q_OBJECT

public:
    StackTileAllocator(Allocator **slot, unsigned limit, bool lightweight, const QString &name);

    /// Takes places away from the tiles, but leaves them 600. Give back exactly what you took.
    void pin(int count);
    void unpin(int count);

    /// The blocks of the image pool, to whose double the limit is cut; 0: not cut. Set before the memory manager is made.
    static int s_poolBlocks;

public slots:
    /// Writes the state of the list to the log, and ends the program if it is broken.
    void audit();

private:
    int m_pinned = 0;
    int m_pinRequested = 0;
};
