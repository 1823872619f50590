#pragma once

#include "core/values/BString.h"
#include "tasks/allocators/AssetFinder.h"
#include "tasks/allocators/CachingAllocator.h"

#include <map>
#include <mutex>

class IoAsset;

/// A caching allocator that finds assets by folder and name, or by id. Each file or folder of a catalog has only one.
class PathNamedAllocator : public CachingAllocator, public AssetFinder
{
public:
    using CachingAllocator::CachingAllocator;

    /// Returns the asset in memory, or creates it. Null only if it can't be created.
    BaseAssetPtr findAsset(const BString &name, const DbID &folder);
    BaseAssetPtr findAsset(DbID id) override = 0;
    /// Returns the asset if it is in memory, else null.
    BaseAssetPtr livingAsset(const BString &name, const DbID &folder) const;
    BaseAssetPtr livingAsset(const DbID &id) const;

    /// Give an asset another file or id. An asset that was found there before stays alive, but isn't found any more.
    void rekey(IoAsset *asset, const BString &name, const DbID &folder);
    void reid(IoAsset *asset, const DbID &id);
    /// Like reid(), but does nothing if the asset has an id.
    void setFirstId(IoAsset *asset, const DbID &id);

    void registerAsset(Asset *) override {} // done by registerAssetNamed(), as the asset has no name yet
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override;

protected:
    /// Creates the asset, and returns the result of registerAssetNamed(). Called without a lock.
    virtual Asset *create(const BString &name, const DbID &folder) = 0;
    /// Registers a new asset. If another thread has registered the same one first, returns that and deletes `asset`.
    Asset *registerAssetNamed(IoAsset *asset);

    mutable std::mutex m_namedLock;
    std::map<DbID, Asset *> m_byId;

private:
    using Name = std::pair<DbID, BString>;
    static Name nameOf(const IoAsset *asset);
    template <class Map, class Key> static void take(Map &map, const Key &key, const Asset *asset);

    std::map<Name, Asset *> m_byName;

public:
    // --- Neither program uses what follows

    bool assetExists(const BString &name, const DbID &folder) const { return bool(livingAsset(name, folder)); }
};
