#pragma once

#include "spare/tiles/BaseTileAsset.h"

#include <vector>

/// The size and format of a tiled image, and how it is divided into tiles.
struct TiledImageFormat
{
    int width = 0;
    int height = 0;
    int channels = 0;
    int bytesPerChannel = 0;
    bool planar = false;
    int tileWidth = 256;
    int tileHeight = 256;
    int pad = 0;
    QRect sourceRect{0, 0, 0, 0}; ///< the part of the source that the image shows

    int columns() const { return (width + tileWidth - 1) / tileWidth; }
    int rows() const { return (height + tileHeight - 1) / tileHeight; }
};

/// An image of any size as a grid of tiles, which are computed and purged one by one. The image itself has no pixels.
/// It may have a source, which is another tiled image whose tiles it uses.
///
/// Tiles are created on request, and deleted when nothing references them any more.
class BaseTiledImageAsset : public Asset
{
public:
    explicit BaseTiledImageAsset(const BaseAssetPtr &parent, Allocator *allocator = nullptr);

    /// Sets size and format. Always returns false. BTiledImageAsset's version also creates a new grid.
    virtual bool newImage(int width, int height, int channels, int bytesPerChannel, bool planar, int tileSize, int pad);
    /// Sets size and format from the source.
    virtual bool allocate();
    /// Returns false for null.
    virtual bool setSourceImage(const BaseAssetPtr &image);
    virtual bool setSourceImage(const ImageAssetPtr &image);
    // Only valid before there is a grid
    virtual bool setSize(int width, int height);
    virtual void setTileSize(int width, int height);
    /// Computes a tile. Called by the tile's run().
    virtual TMReturnStatus runTile(BaseTileAsset *tile);
    /// Sets the source tiles of a new tile.
    virtual bool associateTile(BaseTileAsset *tile);

    TiledImageFormat format() const;
    AssetPtr<BaseTiledImageAsset> getSourceImage() const;

    /// Returns a tile by its index, which counts row by row. Null outside the grid.
    AssetPtr<BaseTileAsset> tileAt(int index);
    /// Returns the tiles that intersect a rectangle, row by row.
    QList<AssetPtr<BaseTileAsset>> tilesIn(const QRect &rect);

    static Allocator *s_allocator;     ///< "BTiledImage"
    static Allocator *s_tileAllocator; ///< "BImageTile"

protected:
    /// Creates a tile for the grid. May return null.
    virtual BaseTileAsset *newTile(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                                   int bytesPerChannel, bool planar, int pad) const;

    void setSourceRect(const QRect &rect);
    /// Ends a tile's run with an error code, and returns its locked wait list.
    static TMReturnStatus finish(BaseTileAsset *tile, int error);

    Allocator *m_tileAllocator;
    std::atomic<bool> m_complete{false}; ///< true if the image can be used

    // Guarded by the data lock
    TiledImageFormat m_format;
    AssetPtr<BaseTiledImageAsset> m_sourceImage;
    std::vector<ChildAssetPtr<BaseTileAsset>> m_tiles;
};
