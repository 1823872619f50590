#pragma once

#include "spare/tiles/BaseTileAsset.h"

#include <vector>

/// The size and format of a tiled image, and how it is cut into tiles.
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
    QRect sourceRect{0, 0, 0, 0}; ///< what the image shows of its source

    int columns() const { return (width + tileWidth - 1) / tileWidth; }
    int rows() const { return (height + tileHeight - 1) / tileHeight; }
};

/// An image of any size as a grid of tiles, which are computed and purged one by one. The image itself holds no pixels. It
/// may have a source, another tiled image, from whose tiles its own are made.
///
/// Tiles come into being when somebody asks for them, and go when nobody holds them any more.
class BaseTiledImageAsset : public Asset
{
public:
    explicit BaseTiledImageAsset(const BaseAssetPtr &parent, Allocator *allocator = nullptr);

    /// Sets size and format. Here that is all, and the answer false; BTiledImageAsset begins a new grid.
    virtual bool newImage(int width, int height, int channels, int bytesPerChannel, bool planar, int tileSize, int pad);
    /// Takes size and format from the source.
    virtual bool allocate();
    /// Null is refused.
    virtual bool setSourceImage(const BaseAssetPtr &image);
    virtual bool setSourceImage(const ImageAssetPtr &image);
    // Only before there is a grid
    virtual bool setSize(int width, int height);
    virtual void setTileSize(int width, int height);
    /// Computes a tile: its `run`.
    virtual TMReturnStatus runTile(BaseTileAsset *tile);
    /// Tells a new tile from which tiles it is made.
    virtual bool associateTile(BaseTileAsset *tile);

    TiledImageFormat format() const;
    AssetPtr<BaseTiledImageAsset> getSourceImage() const;

    /// By row, then by column; null outside the grid.
    AssetPtr<BaseTileAsset> tileAt(int index);
    /// The tiles that meet a rectangle, row by row.
    QList<AssetPtr<BaseTileAsset>> tilesIn(const QRect &rect);

    static Allocator *s_allocator;     ///< "BTiledImage"
    static Allocator *s_tileAllocator; ///< "BImageTile"

protected:
    /// Makes a tile for the grid. Null: there is none.
    virtual BaseTileAsset *newTile(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                                   int bytesPerChannel, bool planar, int pad) const;

    void setSourceRect(const QRect &rect);
    /// Ends a tile's run: with an error, and with its wait list handed over.
    static TMReturnStatus finish(BaseTileAsset *tile, int error);

    Allocator *m_tileAllocator;
    std::atomic<bool> m_complete{false}; ///< the image can be used

    // Under the data lock
    TiledImageFormat m_format;
    AssetPtr<BaseTiledImageAsset> m_sourceImage;
    std::vector<ChildAssetPtr<BaseTileAsset>> m_tiles;
};
