#pragma once

#include "tasks/allocators/AnonAllocator.h"

/// An AnonAllocator that also keeps the most recently used assets alive when nothing else holds them.
class CachingAllocator : public AnonAllocator
{
    Q_OBJECT

public:
    CachingAllocator(Allocator **slot, unsigned limit, unsigned cacheSize, unsigned minCache, bool lightweight,
                     const QString &name);

    QString status() override;

protected:
    void newItemCacheTail() { newItemPurgeTail(); }
    void testCacheDown(Asset *asset) { testPurgeDown(asset); }
};
