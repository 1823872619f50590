#pragma once

#include "Asset/container/PathNamedAllocator.h"

class PathAsset;

/// Finds the folders of all catalogs. None is ever purged.
class PathAllocator : public PathNamedAllocator
{
public:
    using PathNamedAllocator::PathNamedAllocator;

    static PathAllocator *instance();

    using PathNamedAllocator::findAsset;
    /// Null when no folder has that id.
    BaseAssetPtr findAsset(DbID id) override;
    /// By the path that the catalog stores. What is missing of it gets its rows. Null for an empty path, and if the rows
    /// can't be written.
    AssetPtr<PathAsset> findAsset(const BString &path, DbIndex catalog);
    /// The rows of a folder on the disk, which needn't be read for one that is in memory. There may be several: photos that were merged into
    /// a folder are found there by a movable path, those that were there before by the plain one.
    QList<DbID> knownFolders(const QString &folder, DbIndex catalog) const;

protected:
    Asset *create(const BString &, const DbID &) override { return nullptr; }

private:
    BaseAssetPtr livingFolder(const BString &path, DbIndex catalog) const;
};
