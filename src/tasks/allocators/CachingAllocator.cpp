/*
 * Sizes the cache of an allocator when it is constructed and reports how full its cache and limit
 * are.
 */
#include "tasks/allocators/CachingAllocator.h"

#include "tasks/allocators/MemoryManager.h"

CachingAllocator::CachingAllocator(Allocator **slot, unsigned limit, unsigned cacheSize, unsigned minCache, bool lightweight,
                                   const QString &name)
    : AnonAllocator(slot, limit, lightweight, name)
{
    // The budget scales `cacheSize` but not `minCache`: with a budget of 2 and a preference of
    // 0.5, 300 and 400 give max(300, 400) = 400.
    const int size = std::max(MemoryManager::scaled(cacheSize, MemoryManager::s_cachePreference),
                              int(std::min(minCache, Unlimited)));
    setCacheSize(size);
}

QString CachingAllocator::status()
{
    // Read once, so that all figures describe the same number of assets.
    const int assets = count();
    return QStringLiteral("%1 assets, %2 cached (%4%), %3 purged (%5%)")
        .arg(assets)
        .arg(std::min(assets, cacheSize()))
        .arg(std::max(assets - limit(), 0))
        .arg(assets < cacheSize() ? assets * 100.0 / cacheSize() : 100.0)
        .arg(limit() ? assets * 100.0 / limit() : 100.0);
}
