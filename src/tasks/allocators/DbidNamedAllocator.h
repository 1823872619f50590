#pragma once

#include "tasks/allocators/AssetFinder.h"
#include "tasks/allocators/AssetIndex.h"
#include "tasks/allocators/CachingAllocator.h"

/// An allocator that finds its assets by their catalog id, or makes them.
template <class Base>
class AllocatorById : public Base, public AssetFinder
{
public:
    using Base::Base;

    void registerAsset(Asset *) override {} // that is registerAssetNamed()'s work, once the asset has its id
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override { return m_index.leave(asset->dbId(), asset); }

    BaseAssetPtr findAsset(DbID id) override
    {
        if (BaseAssetPtr found = m_index.find(id))
            return found;
        FoundAssetKeeper keeper;
        return BaseAssetPtr(create(id));
    }

    /// Makes the asset of an id, gives it the id, and returns what registerAssetNamed() makes of it. May return null.
    virtual Asset *create(DbID id) = 0;

    /// Makes an asset findable. If another thread was faster, its asset is returned and this one dropped.
    virtual Asset *registerAssetNamed(Asset *asset)
    {
        Asset *const first = m_index.enter(asset->dbId(), asset);
        if (first != asset) {
            BaseAssetPtr drop(asset);
            return first;
        }
        std::lock_guard lock(this->listLock);
        this->pushLinkTail(asset);
        this->newItemPurgeTail();
        return asset;
    }

protected:
    AssetIndex<DbID> m_index;
};

/// Keeps the assets used last alive.
using DbidNamedAllocator = AllocatorById<CachingAllocator>;
/// Keeps no assets alive by itself.
using UncachedDbidNamedAllocator = AllocatorById<AnonAllocator>;
