#pragma once

#include "images/previews/JpegSource.h"

#include <QImage>

#include <functional>

class StackTile;
class VersionThumbAsset;

/// A version's thumbnail in the monitor's colours, at the time when the asset is first computed. To get a newer one,
/// create another asset.
class ThumbQImageAsset : public Asset
{
public:
    explicit ThumbQImageAsset(const AssetPtr<VersionAsset> &version);
    ~ThumbQImageAsset() override;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override { return QStringLiteral("ThumbQImage"); }

    /// Not rotated. Null if there is no picture.
    QImage image() const;
    /// Called once on any thread when there is nothing more to wait for, at the latest when the asset is deleted. Set
    /// it before the asset is started.
    std::function<void()> thumbComplete;

private:
    QImage decoded(const JpegSource::Choice &choice) const;
    QImage live(AutoUser &user);
    void tellComplete();
    void dropTiles();

    const AssetPtr<VersionAsset> m_version;
    const AssetPtr<VersionThumbAsset> m_thumb;
    std::atomic<bool> m_valid{false};
    QImage m_image; // protected by the wait list
    QList<AssetPtr<StackTile>> m_tiles; ///< those being computed
};
