#pragma once

#include "catalog/tables/WorkQueue.h"

/// Masters whose sidecars have to be written. There is one such queue for standard sidecars, and one for the program's
/// own. The newest entries are taken first, so that the user's last edits don't wait behind thousands of others.
class XmpExportTable : public WorkQueue
{
public:
    explicit XmpExportTable(const char *name) : WorkQueue(name, "", newestFirst) {}

    /// Adds all masters or none. `tmp`: they are in the cache.
    bool addMasters(const QList<DbID> &masters, bool tmp) { return addAll(masters, tmp); }
    bool addMaster(const DbID &master, bool tmp) { return addMasters({master}, tmp); }
    /// Removes all masters or none.
    bool removeMasters(const QList<DbID> &masters) { return removeAllOf(masters); }
    /// Removes the waiting entries. Those in flight remain until they are done.
    bool removeAll();
    /// Always keeps the entries, even if the user discards imports, because they belong to edits.
    void cleanUp(bool) override { resetInFlight(); }

    // --- Neither program uses what follows

    /// Returns 0:0 if no entry is waiting.
    DbID grabNextMaster() { return grab(1).value(0); }
    bool removeMaster(const DbID &master) { return removeMasters({master}); }
};
