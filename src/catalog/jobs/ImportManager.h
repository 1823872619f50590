#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "catalog/tables/ImportJobTable.h"

#include <QMap>
#include <QObject>
#include <QSet>

/// Runs the import jobs of the root database, each as one asset: all at once, but at most two of those that bring browsed
/// folders into the cache. When one has ended its rows go, unless its catalog failed it: then it goes on when that is opened again.
/// Belongs to the GUI thread, except jobAdded().
class ImportManager : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static ImportManager *instance();
    static void destroy();

    /// Starts what is left from the last run, and from then on what is added.
    void init();
    void jobAdded();
    /// The job that the user waits for goes first, also if it starts only later.
    void setTopJob(const QUuid &job);
    /// False if it hadn't begun: then nobody hears of its end.
    bool cancelJob(const QUuid &job);
    /// A job that rests isn't begun, also at later starts, as long as its owner says so before init().
    void setResting(const QUuid &job, bool rests);
    /// Whether photos are coming into a catalog of the user's.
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
        BaseAssetPtr import; ///< null once it has ended
        bool tmp = false;
        bool lostCatalog = false;
    };

    ImportManager() = default;
    void startJobs(const QList<ImportJobTable::ImportJob> &jobs);
    void jobRemoved();

    CatalogChores m_chores;
    QMap<QUuid, Running> m_running;
    QSet<QUuid> m_cancelled, m_resting;
    int m_removed = 0; ///< how many jobs
    QUuid m_topJob;
};
