#pragma once

#include "tasks/manager/AssetCatalog.h"

/// Tells the asset manager what stands in the catalogs, and makes the assets of their rows.
class CatalogAssets : public AssetCatalog
{
public:
    /// Called once by the start-up: gives the asset manager one of these, and the catalogs what they ask of assets: imports,
    /// writers of sidecars, and whom to tell of new metadata nodes.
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
