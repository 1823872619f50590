#pragma once

#include "tasks/allocators/AssetFinder.h"
#include "tasks/allocators/AssetIndex.h"
#include "tasks/allocators/CachingAllocator.h"

/// A caching allocator that finds its assets by their catalog id, or makes them.
class DbidNamedAllocator : public CachingAllocator, public AssetFinder
{
    Q_OBJECT

public:
    using CachingAllocator::CachingAllocator;

    void registerAsset(Asset *) override {} // that is registerAssetNamed()'s work, once the asset has its id
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override;

    BaseAssetPtr findAsset(DbID id) override;
    /// Makes the asset of an id, gives it the id, and returns what registerAssetNamed() makes of it. May return null.
    virtual Asset *create(DbID id) = 0;
    /// Makes an asset findable. If another thread was faster, its asset is returned and this one dropped.
    virtual Asset *registerAssetNamed(Asset *asset);

protected:
    AssetIndex<DbID> m_index;
};
