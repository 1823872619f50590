#pragma once

#include "Asset/version/VersionAsset.h"
#include "images/previews/JpegSource.h"

/// The source of a version's thumbnail: the catalog or the camera, or the version's own tiles while the user edits it.
/// Classes that show thumbnails observe this asset, and create a ThumbQImageAsset when it has changed.
class VersionThumbAsset : public JpegSource
{
public:
    static constexpr int s_side = 512; ///< length of the longer side

    explicit VersionThumbAsset(VersionAsset *version);

    QString caption() override { return QStringLiteral("VersionThumb"); }
    /// Thread-safe. Notifies observers if their current picture is no longer valid.
    void reset(VersionAsset::ThumbChangeType change);
    /// Returns the first mip level whose longer side is at most `s_side`, but no more than 4.
    static int mipFor(QSize size);

protected:
    Candidates candidates() const override;
    bool wantsLive() override;
};
