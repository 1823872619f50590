#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

/// An allocator that finds its assets by their catalog ids. The asset manager and others reach it by the allocator's name.
class AssetFinder
{
public:
    virtual ~AssetFinder() = default;

    /// The living asset of the id, or a new one; null if there can't be any.
    virtual BaseAssetPtr findAsset(DbID id) = 0;
    /// The same, also for a row that was removed.
    virtual BaseAssetPtr findDeadAsset(DbID id) { return findAsset(id); }

    /// The finder among the memory manager's allocators, or null.
    static AssetFinder *named(const char *allocator);
};
