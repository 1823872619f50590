#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>
#include <QUuid>

#include <functional>

/// The imports of this installation, so that one can go on after a restart. A job's files stand in ImportMasterTable.
class ImportJobTable : public AssetDB
{
public:
    struct ImportJob
    {
        QUuid uid;
        int state = 0; ///< 1 once all files are listed
        QUuid db;      ///< the catalog
        bool tmp = false; ///< doesn't outlive the run
        BString data;  ///< the import's settings
        bool isOfBatch = false; ///< it stays after a crash, whatever the user says then: batches do so, too
    };

    ImportJobTable() : AssetDB("ImportJob") {}

    bool initialize(DbIndex db = 0) override;
    bool isRootDbTable() const override { return true; }

    /// Stores the job under `uid`, whatever the record says, and tells the import manager. Answers with what is stored.
    ImportJob createJob(const ImportJob &job, const QUuid &uid);
    /// An empty record when there is none.
    ImportJob job(const QUuid &uid) const;
    /// Those in one state, or all for -1. Jobs of catalogs that aren't mounted now are passed over; those of catalogs that
    /// this installation no longer knows are deleted.
    QList<ImportJob> jobs(int state);
    bool updateJobState(const ImportJob &job, int state);
    bool removeJob(const ImportJob &job);
    /// Deletes the temporary jobs, or all but those of batches.
    void cleanUp(bool keep) override;
    /// Those that cleanUp() deleted: their files are still listed in the catalogs.
    const QStringList &deletedJobs() const { return m_deletedJobs; }

    /// Told, on any thread, that a job waits. Set by the import manager.
    static std::function<void()> s_jobAdded;

private:
    QStringList m_deletedJobs;

public:
    // --- Neither program uses what follows

    bool updateJobData(const ImportJob &job, const BString &data);
};
