#pragma once

#include "core/values/BString.h"
#include "tasks/allocators/AssetFinder.h"
#include "tasks/allocators/CachingAllocator.h"

#include <map>
#include <mutex>

class IoAsset;

/// A caching allocator that finds its assets by the folder in which they lie and their name, and by their own id. So there
/// is one asset for each file or folder of a catalog.
class PathNamedAllocator : public CachingAllocator, public AssetFinder
{
public:
    using CachingAllocator::CachingAllocator;

    /// The living asset, or a new one. Null only if there can't be any.
    BaseAssetPtr findAsset(const BString &name, const DbID &folder);
    BaseAssetPtr findAsset(DbID id) override = 0;
    /// The asset if it is in memory, else null.
    BaseAssetPtr livingAsset(const BString &name, const DbID &folder) const;
    BaseAssetPtr livingAsset(const DbID &id) const;

    /// The asset stands for another file from now on, or has got its id. Whatever was found there before stays alive, but
    /// isn't found any more.
    void rekey(IoAsset *asset, const BString &name, const DbID &folder);
    void reid(IoAsset *asset, const DbID &id);
    /// Like reid(), but only for an asset that has no id yet.
    void setFirstId(IoAsset *asset, const DbID &id);

    void registerAsset(Asset *) override {} // that is registerAssetNamed()'s work, once the asset has its name
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override;

protected:
    /// Makes the asset and returns what registerAssetNamed() makes of it. Called without a lock.
    virtual Asset *create(const BString &name, const DbID &folder) = 0;
    /// If another thread was faster, its asset is returned and this one dropped.
    Asset *registerAssetNamed(IoAsset *asset);

private:
    using Name = std::pair<DbID, BString>;
    static Name nameOf(const IoAsset *asset);
    template <class Map, class Key> static void take(Map &map, const Key &key, const Asset *asset);

    mutable std::mutex m_namedLock;
    std::map<Name, Asset *> m_byName;
    std::map<DbID, Asset *> m_byId;

public:
    // --- Neither program uses what follows

    bool assetExists(const BString &name, const DbID &folder) const { return bool(livingAsset(name, folder)); }
};
