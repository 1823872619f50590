#pragma once

#include "Asset/container/PathNamedAllocator.h"

class ImageMasterAsset;

/// Finds masters by folder and file name, and by their id.
class ImageMasterAllocator : public PathNamedAllocator
{
public:
    using PathNamedAllocator::PathNamedAllocator;

    static ImageMasterAllocator *instance();

    using PathNamedAllocator::findAsset;
    /// Null if there is no such master.
    BaseAssetPtr findAsset(DbID id) override;
    /// Looks again for missing files, as an interrupted network causes no event when it is back.
    void lookForMissing() const;

protected:
    Asset *create(const BString &name, const DbID &folder) override;
};

/// Null if the master isn't in memory.
AssetPtr<ImageMasterAsset> livingMaster(const DbID &id);
