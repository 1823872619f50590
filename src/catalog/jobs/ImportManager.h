#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "catalog/tables/ImportJobTable.h"

#include <QMap>
#include <QObject>
#include <QSet>

/// Runs the import jobs in the root database, each as one asset. All run at the same time, but at most two of those
/// that read browsed folders into the cache. When a job has ended, its rows are deleted. If its catalog becomes
/// unavailable, the job continues when the catalog is open again. GUI thread only, except jobAdded().
class ImportManager : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static ImportManager *instance();
    static void destroy();

    /// Starts the jobs that are left from the last run, and from then on also new ones.
    void init();
    void jobAdded();
    /// Gives the job that the user waits for the highest priority, even if it starts later.
    void setTopJob(const QUuid &job);
    /// Returns false if the job hadn't started. Then its end isn't reported.
    bool cancelJob(const QUuid &job);
    /// Keeps a job from starting. This isn't stored: at each start of the program, call this function before init().
    void setResting(const QUuid &job, bool rests);
    /// True if photos are being imported into the user's catalogs, not only into the cache.
    bool isImporting() const;

    void assetComplete(const BaseAssetPtr &import, int status) override;

public slots:
    void doJobAdded();

signals:
    void fireJob();

private:
    template <class> friend class Sole;
    struct Running
    {
        BaseAssetPtr import; ///< null when it has ended
        bool tmp = false;
        bool lostCatalog = false;
    };

    ImportManager() = default;
    void startJobs(const QList<ImportJobTable::ImportJob> &jobs);
    void jobRemoved();

    CatalogChores m_chores;
    QMap<QUuid, Running> m_running;
    QSet<QUuid> m_cancelled, m_resting;
    int m_removed = 0; ///< the number of removed jobs
    QUuid m_topJob;
};
