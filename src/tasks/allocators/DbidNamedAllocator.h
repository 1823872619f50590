#pragma once

#include "tasks/allocators/AssetFinder.h"
#include "tasks/allocators/AssetIndex.h"
#include "tasks/allocators/CachingAllocator.h"

/// An allocator that finds its assets by catalog id, or creates them.
template <class Base>
class AllocatorById : public Base, public AssetFinder
{
public:
    using Base::Base;

    void registerAsset(Asset *) override {} // registerAssetNamed() does this when the asset has its id
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override { return m_index.leave(asset->dbId(), asset); }

    BaseAssetPtr findAsset(DbID id) override
    {
        if (BaseAssetPtr found = m_index.find(id))
            return found;
        FoundAssetKeeper keeper;
        return BaseAssetPtr(create(id));
    }

    /// Creates the asset of an id, sets its id, and returns the result of registerAssetNamed(). May return null.
    virtual Asset *create(DbID id) = 0;

    /// Adds an asset to the index and returns it. If the id has one already, releases the new one and returns that.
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

/// Keeps the most recently used assets alive.
using DbidNamedAllocator = AllocatorById<CachingAllocator>;
/// Keeps no assets alive by itself.
using UncachedDbidNamedAllocator = AllocatorById<AnonAllocator>;
