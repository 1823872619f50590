#pragma once

#include "core/values/BString.h"
#include "tasks/assets/Asset.h"

class IoAssetManager;
class PathAsset;

/// The base of assets that read or write files and catalog rows. They run on the io resource, whose few threads keep that
/// traffic from competing with computations. One may stand for a file in a catalog folder.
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
    /// The folder's asset, looked up when first asked for. Include PathAsset.h to call it.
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

/// The base of those whose runs only read a few rows of a catalog: they have a thread of their own, so that no slow file holds
/// them up.
class RowAsset : public IoAsset
{
public:
    using IoAsset::IoAsset;
    TMResource *resource() const override;
};
