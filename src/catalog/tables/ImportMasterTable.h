#pragma once

#include "catalog/tables/ImportJobTable.h"

#include <QMap>
#include <QPair>

#include <mutex>

/// The files of import jobs, and how far each has got. They are stored in the catalog into which the job imports. All
/// files in one call have to belong to the same job.
class ImportMasterTable : public AssetDB
{
public:
    /// Indexed files are in the catalog, but other work is left, such as previews, or deleting a moved original.
    enum State { Listed = 0, Added = 1, Indexed = 2, Done = 3 };

    struct ImportMaster
    {
        QUuid jobUid;
        BString path;
        quint64 id = 0; ///< the master that was created for the file
        State state = Listed;
    };

    ImportMasterTable() : AssetDB("ImportMaster") {}

    bool initialize(DbIndex db) override;
    /// Deletes the files of jobs that were deleted at the start.
    void opened(DbIndex db) override;

    /// Returns the catalog of a job. 0 if the job is gone or its catalog isn't open.
    DbIndex jobToDbIndex(const QUuid &jobUid);
    /// Adds all files or none. Skips those that are already listed.
    bool addMasters(const QList<ImportMaster> &masters);
    /// Updates all files or none.
    bool updateMaster(const QList<ImportMaster> &masters);
    bool updateMaster(const ImportMaster &master) { return updateMaster(QList<ImportMaster>{master}); }
    bool removeMasters(const QUuid &jobUid);
    /// Returns up to `limit` files in the order of their paths, or all if it is 0.
    QList<ImportMaster> getMasters(const QUuid &jobUid, State state, int limit);
    /// Returns how many files are done, and how many there are.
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
