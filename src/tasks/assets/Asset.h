#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"
#include "tasks/assets/AutoUser.h"
#include "tasks/scheduler/TmTask.h"

class Allocator;
class AssetRequestor;
struct ContainerChildItem;

/// Everything the program computes: a task that makes its data when somebody asks for it. References keep an asset alive,
/// uses keep its data; without uses its allocator may purge the data, and it is computed again when asked for.
///
///     TMReturnStatus ThumbAsset::run()
///     {
///         AutoUser user;
///         m_master->need(user);                    // parks, and begins anew when the master has come
///         QImage image = ...;                      // the work
///         std::unique_lock lock(*waitList());
///         m_image = image;                         // valid() from here on
///         waitList()->setError(0);
///         return {1, lock.release()};
///     }
///
/// Whoever makes an asset invalid holds its wait list. Nothing is deleted or purged under a caller's locks, but a moment
/// later by the Sweeper.
class Asset : public TmTask
{
public:
    /// The parent is held for the asset's whole life.
    Asset(const BaseAssetPtr &parent, Allocator *allocator);
    ~Asset() override;

    /// Whether the data is there. Called with the wait list locked.
    virtual bool valid() = 0;
    virtual bool isPurged() { return !valid(); }
    /// Frees the data. Called with the wait list and the data lock held, and never while somebody uses the asset. Take no
    /// lock here under which others begin to use assets.
    virtual void purge() {}
    virtual QString caption();

    TMResource *resource() const override;
    void queued() override;
    void dequeued() override;
    Asset *asAsset() final { return this; }
    bool isOfStep(const TMWaitList *list) const final { return list != &m_waitList; }

    // --- Waiting for this asset

    /// In a run: goes on if the asset is valid, else parks the run until it is. Ends the run if an input has failed.
    void need(AutoUser &user);
    /// Queues the asset unless it is valid or queued already. Returns the wait list locked: ask valid(), then unlock it
    /// or park on it.
    TMWaitList *waitRedispatch();
    /// The same if the list is locked already.
    TMWaitList *waitRedispatchLocked();
    /// Queues the asset even if it is valid.
    TMWaitList *redispatchIfNotActive();
    /// Queues it likewise; true if there is nothing to wait for.
    bool validate();
    /// Sleeps until the asset has been computed, and adds it to `user`. Returns 0, the error of the run, TaskError::Unwanted if the
    /// program ends, or TaskError::CircularWait if the asset waits for this very task. In gui tasks it returns at once: ask valid().
    /// Hold no lock that the asset's run may want. An empty locker comes back with the data lock.
    int waitBlock(AutoUser &user, BMutexLocker *locker = nullptr);

    TMWaitList *waitList() const { return &m_waitList; }
    BMutex *dataLock() const { return &m_dataLock; }

    // Counting. Allowed under any lock.
    int refs() const { return references(m_counts); }
    int uses() const;
    /// References from outside the asset's own family.
    int effectiveRefs() const;
    int addReference() final;
    /// False, with nothing done, once the last one has gone: then the asset only waits to be deleted.
    bool addReferenceIfAlive() final;
    int removeReference() final;
    int addUse();
    int removeUse() final;

    /// Only the asset's own children hold it any more: let go of them. Called by the sweeper, perhaps repeatedly: don't
    /// return early because the child count is what it was.
    virtual void effectiveZeroRefs();
    /// One reference beyond its children's is left of `child`, likely this asset's own. Called by the sweeper.
    virtual void singleRefChild(Asset *child);

    /// Makes the asset the most recently used of its allocator.
    void touch();
    /// Purges the data now, unless somebody uses or locks the asset.
    bool doPurge();

    /// The stored form is out of date.
    bool isDirty() const { return m_dirty.load(); }
    void setDirty(bool dirty) { m_dirty.store(dirty); }

    /// The catalog row for which the asset stands. Set before others see the asset.
    DbID dbId() const { return m_dbId; }
    void setDbId(const DbID &id) { m_dbId = id; }

    const BaseAssetPtr &parentAsset() const { return m_parent; }
    Allocator *allocator() const { return m_allocator; }

    // News for the asset's requestors, delivered on the GUI thread. Each is defined with what it sends.
    bool isFollowed() const;
    void sendAssetChanged();
    void sendChildrenAdded(QList<ContainerChildItem> &items);
    void sendChildrenRemoved(QList<ContainerChildItem> &items);
    /// Called once all whom a ReadyWait had to ask have answered.
    virtual void requestorsReady(int level);

    static Allocator *s_allocator;      ///< "Asset", for what is cheap to keep
    static Allocator *s_heavyAllocator; ///< "Heavy Asset"

private:
    friend class AnonAllocator;
    friend class CachingAllocator;
    friend class GuiRequestor;
    friend class Scheduler;
    friend class Sweeper;
    friend class TileStack;
    friend void countChildReference(Asset *parent, int change);

    enum ListMark { BeyondPurgeLine = 1, Cached = 2, Linked = 4, HoldsCacheReference = 8, Touched = 16 };

    int waitBlockPrivate(AutoUser &user, BMutexLocker *locker);
    int waitAtGuiPriority(AutoUser &user, BMutexLocker *locker);
    void waitForPurge();

    mutable TMWaitList m_waitList;
    mutable BMutex m_dataLock;
    Allocator *const m_allocator;
    DbID m_dbId;
    std::atomic<bool> m_dirty{false};

    /// References, and in the upper half how many of them are children's: who compares the two sees one moment.
    std::atomic<quint64> m_counts{1};
    static constexpr quint64 s_childReference = quint64(1) << 32;
    static int references(quint64 counts) { return int(counts % s_childReference); }
    std::atomic<bool> m_floating{true}; // the first reference belongs to whoever first takes one
    std::atomic<int> m_uses{0};
    BaseAssetPtr m_parent;

    // The allocator's, under its listLock; others only read the marks
    Asset *lruPrev = nullptr;
    Asset *lruNext = nullptr;
    std::atomic<int> lruFlags{0};

    // The sweeper's
    std::atomic<int> m_releasing{0}; // threads inside removeReference()
    std::atomic<bool> m_beingTold{false};
    std::atomic<bool> m_inBin{false};
    std::atomic<bool> m_purgeWaits{false};
    bool m_condemned = false;
    Asset *m_nextInBin = nullptr;
    Asset *m_nextToPurge = nullptr;

public:
    // --- Neither program uses what follows, but for write()

    virtual bool read(const BaseAssetPtr &);
    /// Of a master, VSettingsWriterAsset calls it to have the sidecar written.
    virtual bool write(const BaseAssetPtr &);
    virtual void remove();
    int childRefs() const { return int(m_counts / s_childReference); }
    /// One more reference without adopting the first one.
    int addCacheReference();
    /// Gives up a pointer; if it was the last one, the asset is the first to be purged.
    void tryRelease(BaseAssetPtr &pointer);
};
