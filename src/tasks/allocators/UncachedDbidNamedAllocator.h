#pragma once

#include "tasks/allocators/AnonAllocator.h"
#include "tasks/allocators/AssetFinder.h"
#include "tasks/allocators/AssetIndex.h"

/// Finds its assets by their catalog id, or makes them, and keeps none that nobody holds.
class UncachedDbidNamedAllocator : public AnonAllocator, public AssetFinder
{
    Q_OBJECT

public:
    using AnonAllocator::AnonAllocator;

    void registerAsset(Asset *) override {}
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override;

    BaseAssetPtr findAsset(DbID id) override;
    /// As in DbidNamedAllocator.
    virtual Asset *create(DbID id) = 0;
    virtual Asset *registerAssetNamed(Asset *asset);

protected:
    AssetIndex<DbID> m_index;
};
