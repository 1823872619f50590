#pragma once

#include "tasks/assets/Allocator.h"
#include "tasks/assets/AssetPtr.h"

#include <QObject>

#include <atomic>
#include <mutex>
#include <vector>

/// Keeps its assets in one list, the most recently used first. Those behind the purge line, that is beyond the limit,
/// lose their data as soon as nobody uses them. Those before the cache line are kept alive by a reference of the
/// allocator's own; only CachingAllocator has any.
class AnonAllocator : public QObject, public Allocator
{
    Q_OBJECT

public:
    static constexpr unsigned Unlimited = 2147483647;

    /// The limit is a count at a memory budget of 1. The allocator stores itself in `slot`.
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
    /// Stops keeping assets alive. For the shut-down.
    void dropCache();
    /// Whether the list, its lines and the assets' marks agree.
    bool inOrder() const;

protected:
    // For allocators that enter their assets themselves. All under listLock.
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
    std::atomic<int> m_limit; // these two are also read without the lock
    std::atomic<int> m_cacheSize{0};
    int m_count = 0;
    std::atomic<Asset *> m_head{nullptr}; // also read without the lock
    Asset *m_tail = nullptr;
    int m_beforePurgeLine = 0;
    Asset *m_purgeLine = nullptr; // the first asset behind the line
    int m_cached = 0;
    Asset *m_cacheLine = nullptr; // the last cached asset
};
