#pragma once

#include "images/previews/JpegSource.h"

#include <QImage>

#include <functional>

class StackTile;
class VersionThumbAsset;

/// A version's thumbnail in the monitor's colours, as it is when the asset is first computed. For the next picture make another.
class ThumbQImageAsset : public Asset
{
public:
    explicit ThumbQImageAsset(const AssetPtr<VersionAsset> &version);
    ~ThumbQImageAsset() override;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override { return QStringLiteral("ThumbQImage"); }

    /// Not turned. Null if there is no picture.
    QImage image() const;
    /// Called once when there is nothing more to wait for, on any thread, and at the latest when the asset dies. Set before the
    /// asset is started.
    std::function<void()> thumbComplete;

private:
    QImage decoded(const JpegSource::Choice &choice) const;
    QImage live(AutoUser &user);
    void tellComplete();
    void dropTiles();

    const AssetPtr<VersionAsset> m_version;
    const AssetPtr<VersionThumbAsset> m_thumb;
    std::atomic<bool> m_valid{false};
    QImage m_image; // with the wait list locked
    QList<AssetPtr<StackTile>> m_tiles; ///< that are being computed
};
