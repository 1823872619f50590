#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

/// The asset manager's interface to the catalogs. CatalogAssets implements it, as this room can't access catalogs.
class AssetCatalog
{
public:
    enum Kind { None = 0, MasterFile = 1, Version = 2, SettingsRow = 3, Container = 4, Folder = 7, MetaDataNode = 8 };

    virtual ~AssetCatalog() = default;

    virtual int kindOf(const DbID &id) = 0;
    /// Returns the folder that a container shows, or an invalid id. `path` receives the path of the folder.
    virtual DbID folderOfContainer(const DbID &container, BString *path) = 0;
    virtual BString metaDataPath(const DbID &node) = 0;

    /// These functions create an asset, or return null if there is no such row.
    virtual Asset *newContainer(const DbID &id) = 0;
    virtual Asset *newFolder(const DbID &id) = 0;
    /// `type` is "container", "path" or "metadata". Returns null for any other.
    virtual Asset *newNamed(const BString &name, const char *type, const DbID &id) = 0;

    /// Returns the master of a file in a folder.
    virtual BaseAssetPtr master(const BString &file, const DbID &folder) = 0;
    /// Returns the live query container that an entry belongs to.
    virtual BaseAssetPtr liveContainer(const HID &entry) = 0;
};
