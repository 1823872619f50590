#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>
#include <QUuid>

#include <functional>

/// The unfinished imports of this installation, to be continued after a restart. ImportMasterTable has their files.
class ImportJobTable : public AssetDB
{
public:
    struct ImportJob
    {
        QUuid uid;
        int state = 0; ///< 1 when all files are listed
        QUuid db;      ///< the catalog
        bool tmp = false; ///< deleted at the next start
        BString data;  ///< the import's settings
        bool isOfBatch = false; ///< belongs to a batch, and is continued after a crash in any case
    };

    ImportJobTable() : AssetDB("ImportJob") {}

    bool initialize(DbIndex db = 0) override;
    bool isRootDbTable() const override { return true; }

    /// Stores the job with the id `uid`, ignoring `job.uid`, and notifies the import manager. Returns the stored job.
    ImportJob createJob(const ImportJob &job, const QUuid &uid);
    /// Returns an empty job if there is none.
    ImportJob job(const QUuid &uid) const;
    /// Returns the jobs in one state, or all for -1, except those of unmounted catalogs. Deletes jobs whose catalog
    /// this installation no longer knows.
    QList<ImportJob> jobs(int state);
    bool updateJobState(const ImportJob &job, int state);
    bool removeJob(const ImportJob &job);
    /// Deletes the temporary jobs. If `keep` is false, deletes all jobs except those of batches.
    void cleanUp(bool keep) override;
    /// The jobs that cleanUp() has deleted. Their files are still listed in the catalogs.
    const QStringList &deletedJobs() const { return m_deletedJobs; }

    /// Called on any thread when a job was added. Set by the import manager.
    static std::function<void()> s_jobAdded;

private:
    QStringList m_deletedJobs;

public:
    // --- Neither program uses what follows

    bool updateJobData(const ImportJob &job, const BString &data);
};
