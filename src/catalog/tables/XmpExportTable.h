#pragma once

#include "catalog/tables/WorkQueue.h"

/// Masters whose sidecar files are to be written. There is one such queue for standard sidecars and one for the program's
/// own. The newest come first: what the user has just done isn't held up by thousands from before.
class XmpExportTable : public WorkQueue
{
public:
    explicit XmpExportTable(const char *name) : WorkQueue(name, "", newestFirst) {}

    /// All or none; `tmp` for masters of the cache catalog.
    bool addMasters(const QList<DbID> &masters, bool tmp) { return addAll(masters, tmp); }
    bool addMaster(const DbID &master, bool tmp) { return addMasters({master}, tmp); }
    /// All or none.
    bool removeMasters(const QList<DbID> &masters) { return removeAllOf(masters); }
    /// What waits. Those in flight stay until they are done.
    bool removeAll();
    /// These are edits: they are kept whatever the user says about imports.
    void cleanUp(bool) override { resetInFlight(); }

    // --- Neither program uses what follows

    /// 0:0 when none waits.
    DbID grabNextMaster() { return grab(1).value(0); }
    bool removeMaster(const DbID &master) { return removeMasters({master}); }
};
