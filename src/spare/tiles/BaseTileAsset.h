#pragma once

#include "tasks/assets/Asset.h"

#include <QList>
#include <QRect>

class BaseTiledImageAsset;
class BImage;

/// How a tile's pixels are found in its source.
enum BInterpMethod { NearestSample = 0 };

/// One rectangle of a tiled image. It is computed by its image when somebody asks for it, and again after a purge.
class BaseTileAsset : public Asset
{
public:
    BaseTileAsset(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                  int bytesPerChannel, bool planar, int pad);

    TMReturnStatus run() override;
    bool valid() override { return m_valid; }
    QString caption() override;

    /// What the tile is computed from. Null tiles are left out.
    void setSrcTileAsset(const QList<AssetPtr<BaseTileAsset>> &tiles);
    void setSrcTileAsset(const AssetPtr<BaseTileAsset> &tile);
    QList<AssetPtr<BaseTileAsset>> sourceTiles() const;

    /// Fills the tile from an image, or from the tiled image to which its source tiles belong. The whole rectangle becomes
    /// the whole tile. False if it can't be done.
    virtual bool scale(const BImage *source, const QRect &rect, BInterpMethod method);
    virtual bool scale(const QRect &rect, BInterpMethod method, bool padded);

    BaseTiledImageAsset *parentImage() const;
    /// Called by whoever computed the tile, or with its wait list locked.
    void setValid(bool valid) { m_valid = valid; }

    // In the image, without padding
    const int x;
    const int y;
    const int width;
    const int height;
    const int channels;
    const int bytesPerChannel;
    const bool planar;
    const int pad;

private:
    std::atomic<bool> m_valid{false};
    QList<AssetPtr<BaseTileAsset>> m_sourceTiles; // under the data lock
};
