#pragma once

#include "spare/tiles/BaseTiledImageAsset.h"

/// A tiled image with pixels. Copies or resamples its tiles from its source. Subclasses can compute them differently.
class BTiledImageAsset : public BaseTiledImageAsset
{
public:
    using BaseTiledImageAsset::BaseTiledImageAsset;

    /// Removes all tiles, and creates a new grid.
    bool newImage(int width, int height, int channels, int bytesPerChannel, bool planar, int tileSize, int pad) override;
    bool allocate() override;
    TMReturnStatus runTile(BaseTileAsset *tile) override;
    bool associateTile(BaseTileAsset *tile) override;
    /// Called when a tile has lost its pixels, with the tile's locks held.
    virtual void tilePurged() {}

    /// Returns the address of a pixel's first sample, which has one or two bytes, and the distances to the next pixel,
    /// channel and row in samples. Beyond the edges, returns the nearest pixel. The caller has to keep the tile in use.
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
