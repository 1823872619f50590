#pragma once

#include "Asset/version/VersionAsset.h"

/// All that a window needs of a version, loaded: its row and master, settings with their history, camera reader, preview and the
/// tile stack of full size. As long as somebody holds this asset, nothing that the GUI thread asks of the version waits.
///
///     const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(id));
///     requestor.addAsset(photo, 0);
///     requestor.startAsset(photo);                 // assetComplete() follows; with an error there is no such photo
class LoadedPhoto : public Asset
{
public:
    explicit LoadedPhoto(const DbID &id) : Asset({}, s_allocator), id(id) {}
    ~LoadedPhoto() override;

    const DbID id;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("LoadedPhoto"); }

    // Ask once the asset is valid
    AssetPtr<VersionAsset> version() const { return m_version; }
    /// Without it there are only the preview and what the catalog knows.
    bool hasFile() const;
    bool isRaw() const;

private:
    void want(const BaseAssetPtr &input, AutoUser &user);

    std::atomic<bool> m_valid{false};
    AssetPtr<VersionAsset> m_version;
    QList<BaseAssetPtr> m_failed; ///< inputs that aren't to be had
    AutoUser m_used;
};
