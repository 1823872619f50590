#pragma once

#include "tasks/assets/Asset.h"

#include <QList>
#include <QRect>

class BaseTiledImageAsset;
class BImage;

/// How a tile's pixels are read from its source.
enum BInterpMethod { NearestSample = 0 };

/// A rectangle of a tiled image. The image computes it on request, and again after a purge.
class BaseTileAsset : public Asset
{
public:
    BaseTileAsset(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                  int bytesPerChannel, bool planar, int pad);

    TMReturnStatus run() override;
    bool valid() override { return m_valid; }
    QString caption() override;

    /// Sets the tiles that this one is computed from. Ignores null tiles.
    void setSrcTileAsset(const QList<AssetPtr<BaseTileAsset>> &tiles);
    void setSrcTileAsset(const AssetPtr<BaseTileAsset> &tile);
    QList<AssetPtr<BaseTileAsset>> sourceTiles() const;

    /// Fills the tile from an image, or from the tiled image that its source tiles belong to. The rectangle is scaled
    /// to the whole tile. Returns false after a failure.
    virtual bool scale(const BImage *source, const QRect &rect, BInterpMethod method);
    virtual bool scale(const QRect &rect, BInterpMethod method, bool padded);

    BaseTiledImageAsset *parentImage() const;
    /// Call it after computing the tile, or with its wait list locked.
    void setValid(bool valid) { m_valid = valid; }

    // Relative to the image, without padding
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
    QList<AssetPtr<BaseTileAsset>> m_sourceTiles; // guarded by the data lock
};
