#pragma once

#include "Asset/version/VersionAsset.h"

/// Loads all that a window needs of a version: its row and master, settings with their history, camera reader, preview,
/// and the tile stack of full size. While this asset is held, the GUI thread can use the version without blocking.
///
///     const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(id));
///     requestor.addAsset(photo, 0);
///     requestor.startAsset(photo);  // calls assetComplete(); an error means that there is no such photo
class LoadedPhoto : public Asset
{
public:
    explicit LoadedPhoto(const DbID &id) : Asset({}, s_allocator), id(id) {}
    ~LoadedPhoto() override;

    const DbID id;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("LoadedPhoto"); }

    // Only call these when the asset is valid
    AssetPtr<VersionAsset> version() const { return m_version; }
    /// Without the file, only the preview and the data in the catalog are available.
    bool hasFile() const;
    bool isRaw() const;

private:
    void needOptional(const BaseAssetPtr &input, AutoUser &user);

    std::atomic<bool> m_valid{false};
    AssetPtr<VersionAsset> m_version;
    QList<BaseAssetPtr> m_failed; ///< inputs that aren't available
    AutoUser m_used;
};
