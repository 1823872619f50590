#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

/// What the asset manager wants to know of catalog rows. The rooms that read catalogs fill it in.
class AssetCatalog
{
public:
    enum Kind { None = 0, MasterFile = 1, Version = 2, SettingsRow = 3, Container = 4, Folder = 7, MetaDataNode = 8 };

    virtual ~AssetCatalog() = default;

    virtual int kindOf(const DbID &id) = 0;
    /// The folder that a container shows, or null. Its path goes to the log.
    virtual DbID folderOfContainer(const DbID &container, BString *path) = 0;
    virtual BString metaDataPath(const DbID &node) = 0;

    /// New assets; null if there is no such row.
    virtual Asset *newContainer(const DbID &id) = 0;
    virtual Asset *newFolder(const DbID &id) = 0;
    /// `type` is "container", "path" or "metadata"; null for any other.
    virtual Asset *newNamed(const BString &name, const char *type, const DbID &id) = 0;

    /// The master of a file in a folder.
    virtual BaseAssetPtr master(const BString &file, const DbID &folder) = 0;
    /// The live query container in which an entry stands.
    virtual BaseAssetPtr liveContainer(const HID &entry) = 0;
};
