#pragma once

#include "Asset/version/VersionAsset.h"

/// A version with its settings and the metadata of its file, loaded. As long as somebody holds this asset, IptcDataDisplay answers
/// for the version at once. It is much quicker there than a LoadedPhoto, as it needs no picture.
class LoadedMetadata : public Asset
{
public:
    explicit LoadedMetadata(const DbID &id) : Asset({}, s_allocator), id(id) {}

    const DbID id;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("LoadedMetadata"); }

    /// Ask once the asset is valid.
    AssetPtr<VersionAsset> version() const { return m_version; }

private:
    std::atomic<bool> m_valid{false};
    bool m_hasNoFile = false; ///< nobody has ever read its metadata, and now it is away
    AssetPtr<VersionAsset> m_version;
    AutoUser m_used;
};
