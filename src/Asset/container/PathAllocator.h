#pragma once

#include "Asset/container/PathNamedAllocator.h"

class PathAsset;

/// Finds the folders of all catalogs. They stay in memory until the program ends.
class PathAllocator : public PathNamedAllocator
{
public:
    using PathNamedAllocator::PathNamedAllocator;

    static PathAllocator *instance();

    using PathNamedAllocator::findAsset;
    /// Null if no folder has that id.
    BaseAssetPtr findAsset(DbID id) override;
    /// Finds a folder by its stored path. Creates missing rows. Null if the path is empty or the rows can't be written.
    AssetPtr<PathAsset> findAsset(const BString &path, DbIndex catalog);
    /// Returns the rows of a folder on the disk, without reading the catalog if they are in memory. There may be
    /// several: photos that were merged into a folder are stored with a movable path, earlier ones with the plain path.
    QList<DbID> knownFolders(const QString &folder, DbIndex catalog) const;

protected:
    Asset *create(const BString &, const DbID &) override { return nullptr; }

private:
    BaseAssetPtr livingFolder(const BString &path, DbIndex catalog) const;
};
