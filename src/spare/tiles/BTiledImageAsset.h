#pragma once

#include "spare/tiles/BaseTiledImageAsset.h"

/// A tiled image with pixels. Its tiles are copied or resampled from those of its source; subclasses compute them otherwise.
class BTiledImageAsset : public BaseTiledImageAsset
{
public:
    using BaseTiledImageAsset::BaseTiledImageAsset;

    /// Drops all tiles and begins a new grid.
    bool newImage(int width, int height, int channels, int bytesPerChannel, bool planar, int tileSize, int pad) override;
    bool allocate() override;
    TMReturnStatus runTile(BaseTileAsset *tile) override;
    bool associateTile(BaseTileAsset *tile) override;
    /// A tile lost its pixels. Called with the tile's locks held.
    virtual void tilePurged() {}

    /// The address of a pixel's first sample, of one or two bytes, and how many samples lead to the next pixel, channel and
    /// row. Beyond the edges, the nearest pixel. The caller uses the tile.
    void *getPixel(int x, int y, int &step, int &planeStep, int &rowStep);

    void effectiveZeroRefs() override;
    void singleRefChild(Asset *child) override;

protected:
    BaseTileAsset *newTile(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                           int bytesPerChannel, bool planar, int pad) const override;

private:
    struct Mapping { double left, top, stepX, stepY; bool copies; };
    Mapping mappingOf(const BaseTileAsset &tile, const BaseTiledImageAsset &source) const;
};

/// A copy of its source in another size.
class BSimpleImageAsset : public BTiledImageAsset
{
public:
    using BTiledImageAsset::BTiledImageAsset;

    TMReturnStatus run() override;
    bool valid() override { return m_complete; }
};
