#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"
#include "tasks/assets/AutoUser.h"
#include "tasks/scheduler/TmTask.h"

class Allocator;
class AssetRequestor;
struct ContainerChildItem;

/// The base of everything that the program computes: a task that computes its data on request. References keep an asset
/// alive, uses keep its data. An allocator may purge the data of an asset without uses; the next request computes it
/// again.
///
///     TMReturnStatus ThumbAsset::run()
///     {
///         AutoUser user;
///         m_master->need(user);                    // parks this run until the master is valid, then restarts it
///         QImage image = ...;                      // computes the data
///         std::unique_lock lock(*waitList());
///         m_image = image;                         // valid() returns true from here on
///         waitList()->setError(0);
///         return {1, lock.release()};
///     }
///
/// Lock an asset's wait list before you make the asset invalid. References and uses may be released under any lock,
/// because the Sweeper deletes and purges assets later, on its own thread.
class Asset : public TmTask
{
public:
    /// Holds a reference to `parent` until the asset is deleted.
    Asset(const BaseAssetPtr &parent, Allocator *allocator);
    ~Asset() override;

    /// True if the data is available. Called with the wait list locked.
    virtual bool valid() = 0;
    virtual bool isPurged() { return !valid(); }
    /// Frees the data. Called with the wait list and the data lock locked, and never while the asset is in use.
    /// Overrides must not take a lock under which other threads call addUse(), which waits for the end of the purge.
    virtual void purge() {}
    virtual QString caption();

    TMResource *resource() const override;
    void queued() override;
    void dequeued() override;
    Asset *asAsset() final { return this; }
    bool isOfStep(const TMWaitList *list) const final { return list != &m_waitList; }

    // --- Waiting for this asset

    /// Makes sure that this asset is valid, for a run that needs its data, and adds the asset to `user`. If the asset
    /// isn't valid, throws a TMReturnStatus that parks the run until it is, or ends the run if the asset couldn't be
    /// computed. Blocks if the calling thread runs no task.
    void need(AutoUser &user);
    /// Queues the asset unless it is valid or already queued. Returns the wait list locked: check valid(), then either
    /// unlock the list or park on it.
    TMWaitList *waitRedispatch();
    /// Like waitRedispatch(), if the caller has already locked the wait list.
    TMWaitList *waitRedispatchLocked();
    /// Like waitRedispatch(), but queues the asset even if it is valid.
    TMWaitList *redispatchIfNotActive();
    /// Like waitRedispatch(), but returns with the wait list unlocked. True if there is nothing to wait for.
    bool validate();
    /// Adds the asset to `user` and blocks until it has been computed. Returns 0, the error of the run,
    /// TaskError::Outdated if the result is already invalid again, TaskError::Unwanted at shutdown, or
    /// TaskError::CircularWait if the asset waits for the calling task. In gui tasks, returns at once: check valid().
    /// Don't hold a lock that the asset's run may need. An empty `locker` locks the asset's data lock.
    int waitBlock(AutoUser &user, BMutexLocker *locker = nullptr);

    TMWaitList *waitList() const { return &m_waitList; }
    BMutex *dataLock() const { return &m_dataLock; }

    // Reference counting. These functions may be called under any lock.
    int refs() const { return references(m_counts); }
    int uses() const;
    /// The number of references without those that the asset's own children hold.
    int effectiveRefs() const;
    int addReference() final;
    /// Returns false and does nothing if the asset has no references left and is about to be deleted.
    bool addReferenceIfAlive() final;
    int removeReference() final;
    int addUse();
    int removeUse() final;

    /// Called by the Sweeper when only the asset's own children hold it. Overrides release these children. May be
    /// called repeatedly: release them each time, even if the number of children hasn't changed.
    virtual void effectiveZeroRefs();
    /// Called by the Sweeper when `child` has only one reference left, apart from those of its own children. Probably
    /// this asset holds it, and can release the child.
    virtual void singleRefChild(Asset *child);

    /// Makes the asset the most recently used one of its allocator.
    void touch();
    /// Purges the data unless the asset is in use. Returns false if the asset is locked: try again later.
    bool doPurge();

    /// True if what is stored of the asset, such as its catalog row or sidecar, is out of date.
    bool isDirty() const { return m_dirty.load(); }
    void setDirty(bool dirty) { m_dirty.store(dirty); }

    /// The catalog row that the asset represents. Set it before other threads can find the asset.
    DbID dbId() const { return m_dbId; }
    void setDbId(const DbID &id) { m_dbId = id; }

    const BaseAssetPtr &parentAsset() const { return m_parent; }
    Allocator *allocator() const { return m_allocator; }

    // Notifications for the asset's requestors, on the GUI thread. Each is implemented beside the class that it sends.
    bool isFollowed() const;
    void sendAssetChanged();
    void sendChildrenAdded(QList<ContainerChildItem> &items);
    void sendChildrenRemoved(QList<ContainerChildItem> &items);
    /// Called when the requestors that a ReadyWait has asked are ready for a change of the asset.
    virtual void requestorsReady(int level);

    static Allocator *s_allocator;      ///< "Asset", for assets that need little memory
    static Allocator *s_heavyAllocator; ///< "Heavy Asset", for all others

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

    /// The number of references, and in the upper 32 bits how many of them children hold: both are read at once.
    std::atomic<quint64> m_counts{1};
    static constexpr quint64 s_childReference = quint64(1) << 32;
    static int references(quint64 counts) { return int(counts % s_childReference); }
    std::atomic<bool> m_floating{true}; // the first reference has no owner until the first call of addReference()
    std::atomic<int> m_uses{0};
    BaseAssetPtr m_parent;

    // Used by the allocator under its `listLock`. Other classes only read the flags.
    Asset *lruPrev = nullptr;
    Asset *lruNext = nullptr;
    std::atomic<int> lruFlags{0};

    // Used by the Sweeper
    std::atomic<int> m_releasing{0}; // threads inside removeReference()
    std::atomic<bool> m_isBeingNotified{false};
    std::atomic<bool> m_inBin{false};
    std::atomic<bool> m_purgeWaits{false};
    bool m_condemned = false;
    Asset *m_nextInBin = nullptr;
    Asset *m_nextToPurge = nullptr;

public:
    // --- Neither program uses what follows, except write()

    virtual bool read(const BaseAssetPtr &);
    /// VSettingsWriterAsset calls this function of a master to have the sidecar written.
    virtual bool write(const BaseAssetPtr &);
    virtual void remove();
    int childRefs() const { return int(m_counts / s_childReference); }
    /// Adds a reference, but doesn't take over the first one as addReference() does.
    int addCacheReference();
    /// Clears a pointer. If it held the last reference, the asset becomes the first one to be purged.
    void tryRelease(BaseAssetPtr &pointer);
};
