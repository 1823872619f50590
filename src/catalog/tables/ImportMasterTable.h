#pragma once

#include "catalog/tables/ImportJobTable.h"

#include <QMap>
#include <QPair>

#include <mutex>

/// The files of import jobs, with how far each has come. They stand in the catalog that the job imports into. The records
/// of one call belong to one job.
class ImportMasterTable : public AssetDB
{
public:
    /// Indexed files are in the catalog, but something outside it is still to be done: previews, the moved original.
    enum State { Listed = 0, Added = 1, Indexed = 2, Done = 3 };

    struct ImportMaster
    {
        QUuid jobUid;
        BString path;
        quint64 id = 0; ///< the master that the file became
        State state = Listed;
    };

    ImportMasterTable() : AssetDB("ImportMaster") {}

    bool initialize(DbIndex db) override;
    /// Forgets the files of jobs that were deleted at the start.
    void opened(DbIndex db) override;

    /// 0 when the job is gone or its catalog isn't open.
    DbIndex jobToDbIndex(const QUuid &jobUid);
    /// All or none, but a file that is listed already is no failure.
    bool addMasters(const QList<ImportMaster> &masters);
    /// All or none.
    bool updateMaster(const QList<ImportMaster> &masters);
    bool updateMaster(const ImportMaster &master) { return updateMaster(QList<ImportMaster>{master}); }
    bool removeMasters(const QUuid &jobUid);
    /// In the order of their paths; all for a limit of 0.
    QList<ImportMaster> getMasters(const QUuid &jobUid, State state, int limit);
    /// How many are done, and how many there are.
    QPair<int, int> getProgress(const QUuid &jobUid);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    bool forEach(const QList<ImportMaster> &masters, const QString &sql, const std::function<QVariantList(const ImportMaster &)> &values);

    std::mutex m_mutex;
    QMap<QUuid, QUuid> m_catalogOfJob;

public:
    // --- Neither program uses what follows

    QList<BString> getActiveJobs(DbIndex db) const;
    bool removeMasters(const QList<ImportMaster> &masters);
    bool removeMaster(const ImportMaster &master) { return removeMasters(QList<ImportMaster>{master}); }
};
