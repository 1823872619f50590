#pragma once

#include "tasks/assets/Allocator.h"
#include "tasks/assets/AssetPtr.h"

#include <QObject>

#include <atomic>
#include <mutex>
#include <vector>

/// Keeps its assets in one list, the most recently used first. Assets behind the purge line, that is beyond the limit,
/// lose their data as soon as they aren't in use. Assets before the cache line are kept alive by a reference that the
/// allocator holds; only a CachingAllocator has a cache.
class AnonAllocator : public QObject, public Allocator
{
    Q_OBJECT

public:
    static constexpr unsigned Unlimited = 2147483647;

    /// `limit`: how many assets keep their data at a memory budget of 1. `slot`: receives the allocator unless null.
    AnonAllocator(Allocator **slot, unsigned limit, bool lightweight, const QString &name);

    QString caption() override { return m_name; }
    QString status() override;
    void sizeFactorChanged() override {}
    void registerAsset(Asset *asset) override;
    void unregisterAsset(Asset *asset) override;
    bool easyDelete() override { return true; }
    bool preDelete(Asset *) override { return true; }
    void doDelete(Asset *asset) override;
    void touchAsset(Asset *asset) override;
    void untouchAsset(Asset *asset) override;
    void purgedChanged(Asset *asset, bool purged) override;
    bool lightweightAssets() override { return m_lightweight; }

    int count() const;
    int limit() const;
    int cacheSize() const;
    /// Releases all cached assets. Called at shutdown.
    void dropCache();
    /// True if the list, its two lines and the flags of the assets are consistent.
    bool inOrder() const;

protected:
    // For subclasses that add assets to the list themselves. Call these functions with `listLock` locked.
    void pushLinkTail(Asset *asset);
    void newItemPurgeTail() { settle(); }
    void removeLink(Asset *asset);
    void testPurgeDown(Asset *) { settle(); }
    void setLimit(int limit);
    void setCacheSize(int size);
    std::vector<BaseAssetPtr> behindPurgeLine() const;
    Asset *head() const { return m_head; }
    static Asset *next(const Asset *asset);

    mutable std::recursive_mutex listLock;

private:
    void settle();
    void link(Asset *asset, bool atHead);
    void unlink(Asset *asset);
    void purgeLater(Asset *asset);
    static bool isBeyondPurgeLine(const Asset *asset);
    bool orderMatters() const;

    const bool m_lightweight;
    const QString m_name;
    std::atomic<int> m_limit; // like m_cacheSize, also read without the lock
    std::atomic<int> m_cacheSize{0};
    int m_count = 0;
    std::atomic<Asset *> m_head{nullptr}; // also read without the lock
    Asset *m_tail = nullptr;
    int m_beforePurgeLine = 0;
    Asset *m_purgeLine = nullptr; // the first asset behind the purge line
    int m_cached = 0;
    Asset *m_cacheLine = nullptr; // the last cached asset
};
