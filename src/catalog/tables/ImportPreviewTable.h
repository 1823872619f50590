#pragma once

#include "catalog/tables/WorkQueue.h"

#include <QUuid>

/// Versions that wait for their preview images.
class ImportPreviewTable : public WorkQueue
{
public:
    ImportPreviewTable() : WorkQueue("ImportPreview", "jobUid TEXT, ", "tmp DESC, jobUid, id") {}

    /// All or none, but one that waits already is no failure.
    bool addVersions(const QList<DbID> &versions, bool tmp) { return addAll(versions, tmp); }
    /// Takes up to so many, which then are in flight.
    QList<DbID> grabNextVersions(int limit) { return grab(limit); }
    bool removeVersion(const DbID &version) { return removeVersions({version}); }
    /// All or none.
    bool removeVersions(const QList<DbID> &versions) { return removeAllOf(versions); }

    /// For a version whose pictures somebody else is about to write: it waits from the next start on, unless he releases it before.
    bool reserve(const DbID &version, bool tmp);
    bool release(const DbID &version);

    /// What is reserved belongs to edits: it is kept whatever the user says about imports.
    void cleanUp(bool keep) override;

    // --- Neither program uses what follows

    /// `tmp` is served first. False when the version waits already.
    bool addVersion(const DbID &version, const QUuid &jobUid, bool tmp);
    DbID grabNextVersion();
    /// What waits for a job.
    bool removeAll(const QUuid &jobUid);
    bool containVersion(const DbID &version) const;
};
