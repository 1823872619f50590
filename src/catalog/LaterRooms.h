#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

class QUuid;
struct DbSpec;

/// What the catalog's room needs done by later rooms. `Asset` implements it.
class LaterRooms
{
public:
    virtual ~LaterRooms() = default;

    /// Null until it is set.
    static LaterRooms *instance() { return s_the; }
    static void set(LaterRooms *rooms) { s_the = rooms; }

    /// The asset that runs an import job; null if nobody can.
    virtual BaseAssetPtr makeImport(const QUuid &job) = 0;
    /// Asks it to stop.
    virtual void cancelImport(const BaseAssetPtr &import) = 0;
    /// The asset that writes the sidecar of a master: the program's own, or a standard one.
    virtual BaseAssetPtr makeSidecarWriter(const DbID &master, bool ownFormat) = 0;
    /// A node has come into the tree of metadata.
    virtual void metadataAdded(const BString &path, DbIndex catalog) = 0;
    /// Trims the cache catalog where that is due. True when rows were marked as removed.
    virtual bool reduceCache(const DbSpec &cache) = 0;

private:
    static inline LaterRooms *s_the = nullptr;
};
