#pragma once

#include "tasks/manager/AssetCatalog.h"

#include <functional>

/// Tells the asset manager what stands in the catalogs, and makes the assets of their rows.
class CatalogAssets : public AssetCatalog
{
public:
    /// Called once by the start-up: gives the asset manager one of these, and the catalogs what they ask of assets.
    static void install();

    int kindOf(const DbID &id) override;
    DbID folderOfContainer(const DbID &container, BString *path) override;
    BString metaDataPath(const DbID &node) override;
    Asset *newContainer(const DbID &id) override;
    Asset *newFolder(const DbID &id) override;
    Asset *newNamed(const BString &name, const char *type, const DbID &id) override;
    BaseAssetPtr master(const BString &file, const DbID &folder) override;
    BaseAssetPtr liveContainer(const HID &entry) override;

    /// Makes the assets of containers and of metadata nodes. Each is set by its own room; null where it isn't there.
    static std::function<Asset *(const DbID &id)> s_newContainer;
    static std::function<Asset *(const BString &name, const char *type, const DbID &id)> s_newNamed;
    static std::function<BaseAssetPtr(const HID &entry)> s_liveContainer;
};
