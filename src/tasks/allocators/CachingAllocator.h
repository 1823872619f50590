#pragma once

#include "tasks/allocators/AnonAllocator.h"

/// Also keeps the assets used last alive, by a reference of its own to each.
class CachingAllocator : public AnonAllocator
{
    Q_OBJECT

public:
    CachingAllocator(Allocator **slot, unsigned limit, unsigned cacheSize, unsigned minCache, bool lightweight,
                     const QString &name);

    QString status() override;
    int cacheSize() const { return m_cacheSize; }
    /// Lets go of all assets, and keeps none from now on. For the shut-down.
    void dropCache();

protected:
    void newItemCacheTail();
    void testCacheDown(Asset *asset);
    void settle() override;
    void forgetMarks(Asset *asset) override;
    bool linesInOrder() const override;

private:
    int m_cacheSize;
    int m_cached = 0;
    Asset *m_cacheLine = nullptr; // the last cached one
};
