#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "catalog/jobs/Workie.h"
#include "core/values/DbID.h"

#include <QList>
#include <QObject>
#include <QSet>

class WorkQueue;

/// Works through a queue of the root database: for each entry an asset does what is to be done. What is left at the end of the
/// program goes on at the next start. Belongs to the GUI thread, except itemAdded().
class QueueRunner : public QObject, public AssetRequestor, public Workie
{
    Q_OBJECT

public:
    /// Starts what is left from the last run, and later what waits for a catalog that is opened only then.
    virtual void init();

    int remaining() const override { return m_remaining; }
    int completed() const override { return m_completed; }

    void assetComplete(const BaseAssetPtr &worker, int status) override;

    /// These go before all others, such as what the user has on the screen. For each that doesn't wait here, or no longer, comes
    /// nothingComes().
    void serveFirst(const QList<DbID> &entries);

public slots:
    /// There are new entries.
    virtual void itemAdded();

signals:
    /// The entry's work has failed, or nobody has asked for any.
    void nothingComes(const DbID &entry);

protected:
    /// `batch` entries or so are taken from the queue, and deleted from it, in one go.
    QueueRunner(int atOnce, int batch);

    virtual WorkQueue &queue() const = 0;
    /// Null as long as nobody can do the work.
    virtual BaseAssetPtr makeWorker(const DbID &entry) = 0;
    /// What the user reads of entries that couldn't be done. On the io resource.
    virtual QString complaint(const QList<DbID> &) { return {}; }
    /// Names the disk that the work on an entry needs. On a worker.
    virtual QString diskOf(const DbID &) { return {}; }
    /// The work on an entry is done but for the disk: the next one can begin, unless it needs the same disk.
    void onlyWaits(const DbID &entry);
    /// Gives up what waits.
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
    std::function<void()> m_removal; ///< of all that waits, once the refill under way has ended
    QMap<BaseAssetPtr, DbID> m_running;
    QSet<DbID> m_waiting;   ///< those of m_running that only wait for the disk
    QList<DbID> m_urgent;   ///< to be taken out of turn
    QList<DbID> m_taken;    ///< taken from the queue, and to be begun next
    QHash<DbID, QString> m_disks; ///< that m_running and m_taken need, as far as diskOf() names any
    QList<DbID> m_finished; ///< done, but still in the queue
    QList<DbID> m_postponed; ///< to wait for the next start, and still in the queue
    QList<DbID> m_lost;     ///< in flight until their catalog is back, or the next start
    QList<DbID> m_failed;
    int m_remaining = 0;
    int m_completed = 0;
};
