#pragma once

#include "tasks/manager/AssetCatalog.h"

/// Reads catalog rows for the asset manager, and creates the assets of these rows.
class CatalogAssets : public AssetCatalog
{
public:
    /// Called once at startup. Connects the asset manager with the catalogs, and implements LaterRooms for src/catalog.
    static void install();

    int kindOf(const DbID &id) override;
    DbID folderOfContainer(const DbID &container, BString *path) override;
    BString metaDataPath(const DbID &node) override;
    Asset *newContainer(const DbID &id) override;
    Asset *newFolder(const DbID &id) override;
    Asset *newNamed(const BString &name, const char *type, const DbID &id) override;
    BaseAssetPtr master(const BString &file, const DbID &folder) override;
    BaseAssetPtr liveContainer(const HID &entry) override;
};
