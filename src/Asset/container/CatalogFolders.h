#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

class ContainerAsset;
class PathAsset;
namespace MasterRows { struct EntryChanges; }

/// The folders that a catalog shows. Each is a container with a path inside the catalog's own folder. If photos stay
/// outside the catalog, it has a folder of the same path for them, which refers to the real one.
namespace CatalogFolders {

/// Returns the loaded container of a stored path such as "__CATALOG_ROOT__/assets/2010". Creates missing rows, and
/// missing folders on the disk. `reference`: photos in new folders stay outside the catalog. Null after a failure.
AssetPtr<ContainerAsset> make(const QString &path, DbIndex catalog, bool reference);
AssetPtr<ContainerAsset> make(const AssetPtr<PathAsset> &folder, bool reference);

/// Stores the real folder of the photos for a folder created with `reference`, and does the same for the parents.
void linkToSource(const AssetPtr<PathAsset> &folder, const AssetPtr<PathAsset> &source);

/// Returns the container in the cache for a folder on the disk, even if no other catalog has it. Null after a failure.
AssetPtr<ContainerAsset> ofDisk(const QString &path);

/// Updates the containers in memory after MasterRows has removed or moved their entries.
void entriesChanged(const MasterRows::EntryChanges &changes);

}
