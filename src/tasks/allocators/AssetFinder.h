#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

/// The interface of allocators that find their assets by catalog id. named() returns them by the name of the allocator.
class AssetFinder
{
public:
    virtual ~AssetFinder() = default;

    /// Returns the existing asset of an id, or creates it. Null if it can't be created.
    virtual BaseAssetPtr findAsset(DbID id) = 0;
    /// Like findAsset(), but also returns assets of removed rows.
    virtual BaseAssetPtr findDeadAsset(DbID id) { return findAsset(id); }

    /// Returns the allocator of that name, or null if there is none or it isn't an AssetFinder.
    static AssetFinder *named(const char *allocator);
};
