#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

class QUuid;
struct DbSpec;

/// The functions of later rooms that src/catalog needs. Implemented in src/Asset.
class LaterRooms
{
public:
    virtual ~LaterRooms() = default;

    /// Null until it is set.
    static LaterRooms *instance() { return s_the; }
    static void set(LaterRooms *rooms) { s_the = rooms; }

    /// Creates the asset that runs an import job.
    virtual BaseAssetPtr makeImport(const QUuid &job) = 0;
    /// Asks an import to stop.
    virtual void cancelImport(const BaseAssetPtr &import) = 0;
    /// Creates the asset that writes a master's sidecar. `ownFormat`: the program's own sidecar, else a standard one.
    virtual BaseAssetPtr makeSidecarWriter(const DbID &master, bool ownFormat) = 0;
    /// Called when a node was added to the metadata tree.
    virtual void metadataAdded(const BString &path, DbIndex catalog) = 0;
    /// Removes old folders from the cache, if a clean-up is due. Returns true if any photo was removed.
    virtual bool reduceCache(const DbSpec &cache) = 0;

private:
    static inline LaterRooms *s_the = nullptr;
};
