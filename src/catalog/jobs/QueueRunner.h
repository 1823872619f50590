#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "catalog/jobs/Workie.h"
#include "core/values/DbID.h"

#include <QList>
#include <QObject>
#include <QSet>

class WorkQueue;

/// Processes a queue of the root database, with one asset for each entry. Entries that are left when the program ends
/// are processed after the next start. GUI thread only, except itemAdded().
class QueueRunner : public QObject, public AssetRequestor, public Workie
{
    Q_OBJECT

public:
    /// Starts with the entries from the last run. Those of closed catalogs follow when the catalogs are opened.
    virtual void init();

    int remaining() const override { return m_remaining; }
    int completed() const override { return m_completed; }

    void assetComplete(const BaseAssetPtr &worker, int status) override;

    /// Processes these entries before all others, for example because they are on the screen. Emits noResultExpected()
    /// for each one that isn't in the queue.
    void serveFirst(const QList<DbID> &entries);

public slots:
    /// Call it when entries were added to the queue. Thread-safe.
    virtual void itemAdded();

signals:
    /// Emitted if the work on an entry has failed, or if the entry isn't in the queue.
    void noResultExpected(const DbID &entry);

protected:
    /// `atOnce`: how many workers may run. `batch`: about how many entries are read or deleted at a time.
    QueueRunner(int atOnce, int batch);

    virtual WorkQueue &queue() const = 0;
    /// Creates the asset that processes an entry.
    virtual BaseAssetPtr makeWorker(const DbID &entry) = 0;
    /// Returns the message to the user about entries that have failed. Called on a worker.
    virtual QString complaint(const QList<DbID> &) { return {}; }
    /// Returns the disk that the work on an entry needs, or an empty text. Called on a worker.
    virtual QString diskOf(const DbID &) { return {}; }
    /// Call it if the work on an entry only waits for its disk: entries that need other disks can start then.
    void onlyWaits(const DbID &entry);
    /// Drops the waiting entries. `removeEntries` deletes them from the queue; it is called on a worker.
    void dropWaiting(std::function<void()> removeEntries);
    virtual void newRound() {}

private:
    void refill();
    bool canBegin(const DbID &entry) const;
    void startNext();
    void report(int remaining);

    const int m_atOnce;
    const int m_batch;
    CatalogChores m_chores;
    bool m_refilling = false;
    bool m_refillAgain = false;
    std::function<void()> m_removal; ///< deletes all waiting entries, when the current refill has ended
    QMap<BaseAssetPtr, DbID> m_running;
    QSet<DbID> m_waiting;   ///< the entries in m_running that only wait for their disk
    QList<DbID> m_urgent;   ///< to be processed before all others
    QList<DbID> m_taken;    ///< taken from the queue, but not started yet
    QHash<DbID, QString> m_disks; ///< which m_running and m_taken need, if diskOf() has returned any
    QList<DbID> m_finished; ///< done, but not deleted from the queue yet
    QList<DbID> m_postponed; ///< to be processed after the next start, but not marked in the queue yet
    QList<DbID> m_interrupted; ///< in flight until their catalog is available again, or until the next start
    QList<DbID> m_failed;
    int m_remaining = 0;
    int m_completed = 0;
};
