#pragma once

#include "Asset/version/VersionAsset.h"
#include "images/previews/JpegSource.h"

/// Where a version's thumbnail comes from: the catalog or the camera, and while the user edits the version, its own tiles.
/// Whoever shows thumbnails follows this asset, and makes a ThumbQImageAsset when it has changed.
class VersionThumbAsset : public JpegSource
{
public:
    static constexpr int s_side = 512; ///< of the longer side

    explicit VersionThumbAsset(VersionAsset *version);

    QString caption() override { return QStringLiteral("VersionThumb"); }
    /// Any thread. Followers hear of it where the picture they have is no good any more.
    void reset(VersionAsset::ThumbChangeType change);
    /// The smallest mip level of at least that quality: 0 to 4.
    static int mipFor(QSize size);

protected:
    Candidates candidates() const override;
    bool wantsLive() override;
};
