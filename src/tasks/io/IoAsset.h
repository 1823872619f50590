#pragma once

#include "core/values/BString.h"
#include "tasks/assets/Asset.h"

class IoAssetManager;
class PathAsset;

/// The base of assets that read or write files and catalog rows. They run on the io resource, which has few threads, so
/// that file access doesn't slow down computations. An IoAsset may represent a file in a catalog folder.
class IoAsset : public Asset
{
public:
    IoAsset(const BaseAssetPtr &parent, Allocator *allocator) : Asset(parent, allocator) {}

    TMResource *resource() const override;
    bool valid() override { return false; }
    TMReturnStatus run() override;

    void setFileName(const BString &name);
    BString fileName() const;
    void setPath(DbID folder);
    DbID path() const;
    /// Returns the folder's asset, which is looked up on the first call. Include PathAsset.h to call this function.
    template <class Path = PathAsset> AssetPtr<Path> pathAsset() { return AssetPtr<Path>(folderAsset()); }

private:
    BaseAssetPtr folderAsset();

    DbID m_path;
    BString m_fileName;
    BaseAssetPtr m_folder;

public:
    // --- Neither program uses what follows

    IoAssetManager *manager() const;
};

/// The base of assets that only read a few catalog rows. They run on the rows resource, so slow files don't delay them.
class RowAsset : public IoAsset
{
public:
    using IoAsset::IoAsset;
    TMResource *resource() const override;
};
