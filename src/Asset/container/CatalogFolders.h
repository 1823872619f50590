#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

class ContainerAsset;
class PathAsset;
namespace MasterRows { struct Deported; }

/// The folders that a catalog shows. Each is a container with a path, which lies in the catalog's own folder: for photos that
/// stay where they are, a catalog folder of the same path stands there in their place, and refers to the real one.
namespace CatalogFolders {

/// The container of a stored path such as "__CATALOG_ROOT__/assets/2010", loaded. What is missing of the path gets its rows,
/// and its folders on the disk. `reference`: photos in new folders stay outside the catalog. Null after a failure.
AssetPtr<ContainerAsset> make(const QString &path, DbIndex catalog, bool reference);
AssetPtr<ContainerAsset> make(const AssetPtr<PathAsset> &folder, bool reference);

/// Notes for a folder made with `reference` where its photos really are. Likewise the folders above it get those above the
/// real one.
void linkToSource(const AssetPtr<PathAsset> &folder, const AssetPtr<PathAsset> &source);

/// The container that stands in the cache for a folder of the disk. No other catalog has to know that folder. Null after a failure.
AssetPtr<ContainerAsset> ofDisk(const QString &path);

/// Has containers in memory follow when masters have left the catalog.
void entriesDeported(const MasterRows::Deported &changes);

}
