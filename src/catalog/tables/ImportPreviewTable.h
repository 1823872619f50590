#pragma once

#include "catalog/tables/WorkQueue.h"

#include <QUuid>

/// Versions that wait for their preview images.
class ImportPreviewTable : public WorkQueue
{
public:
    ImportPreviewTable() : WorkQueue("ImportPreview", "jobUid TEXT, ", "tmp DESC, jobUid, id") {}

    /// Adds all versions or none. Skips those that are already waiting.
    bool addVersions(const QList<DbID> &versions, bool tmp) { return addAll(versions, tmp); }
    /// Takes up to `limit` versions, which are in flight then.
    QList<DbID> grabNextVersions(int limit) { return grab(limit); }
    bool removeVersion(const DbID &version) { return removeVersions({version}); }
    /// Removes all versions or none.
    bool removeVersions(const QList<DbID> &versions) { return removeAllOf(versions); }

    /// Adds a version whose pictures will be written without this queue. Unless release() is called, it waits here
    /// after the next start of the program.
    bool reserve(const DbID &version, bool tmp);
    bool release(const DbID &version);

    /// Always keeps reserved versions, even if the user discards imports, because they belong to edits.
    void cleanUp(bool keep) override;

    // --- Neither program uses what follows

    /// `tmp`: the version is taken before others. Returns false if it is already waiting.
    bool addVersion(const DbID &version, const QUuid &jobUid, bool tmp);
    DbID grabNextVersion();
    /// Removes the waiting versions of a job.
    bool removeAll(const QUuid &jobUid);
    bool containVersion(const DbID &version) const;
};
