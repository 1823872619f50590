#pragma once

#include "Asset/version/VersionAsset.h"

/// Loads a version with its settings and the metadata of its file. While this asset exists, IptcDataDisplay returns the
/// version's values at once. It is much faster to load than a LoadedPhoto, as it needs no picture.
class LoadedMetadata : public Asset
{
public:
    explicit LoadedMetadata(const DbID &id) : Asset({}, s_allocator), id(id) {}

    const DbID id;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("LoadedMetadata"); }

    /// Call it only when the asset is valid.
    AssetPtr<VersionAsset> version() const { return m_version; }

private:
    std::atomic<bool> m_valid{false};
    bool m_hasNoFile = false; ///< the file's metadata was never read, and it is missing now
    AssetPtr<VersionAsset> m_version;
    AutoUser m_used;
};
