/*
 * Computes the tiles of an image from those of its source. allocate() leads to newImage(), which
 * makes a grid of empty slots; tileAt() fills a slot through newTile() and associateTile(), and
 * runTile() later copies or resamples the pixels. associateTile() and runTile() both rely on
 * mappingOf(), so the source tiles chosen at creation cover what is read afterwards only while the
 * formats stay the same. The last methods drop tiles that only the grid still holds.
 */
#include "spare/tiles/BTiledImageAsset.h"

#include "core/image/BImage.h"
#include "spare/tiles/BImageTileAsset.h"
#include "tasks/assets/EndRun.h"

#include <QDebug>

// The base class takes the same data lock again, so that lock has to be recursive. It must set the
// format first, because the number of slots follows from it: 1000 x 600 pixels in tiles of 256
// need 4 x 3 slots, all null until tileAt() fills them.
bool BTiledImageAsset::newImage(int width, int height, int channels, int bytesPerChannel, bool planar, int tileSize, int pad)
{
    const std::lock_guard lock(*dataLock());
    BaseTiledImageAsset::newImage(width, height, channels, bytesPerChannel, planar, tileSize, pad);
    m_tiles.clear();
    m_tiles.resize(size_t(m_format.columns()) * m_format.rows());
    for (ChildAssetPtr<BaseTileAsset> &tile : m_tiles)
        tile.setParent(this);
    return true;
}

bool BTiledImageAsset::allocate()
{
    const AssetPtr<BaseTiledImageAsset> source = getSourceImage();
    if (!source)
        return false;
    {
        // Doesn't wait for the source, but fails if it isn't complete yet. The lock is released
        // before the base class goes on.
        const std::lock_guard lock(*source->waitList());
        if (!source->valid())
            return false;
    }
    return BaseTiledImageAsset::allocate();
}

BaseTileAsset *BTiledImageAsset::newTile(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                                         int bytesPerChannel, bool planar, int pad) const
{
    // runTile() and getPixel() depend on this type, as they cast the tiles to it.
    return new BImageTileAsset(parent, allocator, x, y, width, height, channels, bytesPerChannel, planar, pad);
}

/// Returns the place of a tile and its padding in the source.
BTiledImageAsset::Mapping BTiledImageAsset::mappingOf(const BaseTileAsset &tile, const BaseTiledImageAsset &source) const
{
    const TiledImageFormat own = format(), from = source.format();
    // The steps are source pixels per own pixel. If 500 columns show 1000 of the source, stepX is
    // 2, and the tile at x = 256 with a padding of 4 starts at (256 - 4) * 2 = 504. For the first
    // tile the result is negative, -8.
    const double stepX = double(own.sourceRect.width()) / own.width, stepY = double(own.sourceRect.height()) / own.height;
    const bool sameGrid = own.width == from.width && own.height == from.height && own.tileWidth == from.tileWidth
        && own.tileHeight == from.tileHeight && own.pad == from.pad && own.channels == from.channels
        && own.bytesPerChannel == from.bytesPerChannel && own.planar == from.planar;
    return {own.sourceRect.left() + (tile.x - own.pad) * stepX, own.sourceRect.top() + (tile.y - own.pad) * stepY, stepX, stepY,
            sameGrid && own.sourceRect == QRect(0, 0, from.width, from.height)};
}

bool BTiledImageAsset::associateTile(BaseTileAsset *tile)
{
    const AssetPtr<BaseTiledImageAsset> source = getSourceImage();
    if (!source)
        return false;
    const Mapping mapping = mappingOf(*tile, *source);
    if (mapping.copies) {
        // Both grids are the same here, so one pixel is enough to find the single tile at the same
        // place.
        tile->setSrcTileAsset(source->tilesIn(QRect(tile->x, tile->y, 1, 1)));
        return true;
    }
    // The padding shows what is around the tile, so it needs the neighbours, too, and the edge for everything beyond.
    const TiledImageFormat from = source->format();
    const auto place = [](double position, int size) { return std::clamp(int(position), 0, size - 1); };
    // Counts the steps from the first to the last padded pixel. In a tile 244 wide with a padding
    // of 4 these are 251, so with stepX 2 and left 504 the last position is 1006. In a source 1000
    // wide it is clamped to 999, which selects the tile columns 1 to 3.
    const int columns = tile->width + 2 * tile->pad - 1, rows = tile->height + 2 * tile->pad - 1;
    tile->setSrcTileAsset(source->tilesIn(QRect(
        QPoint(place(mapping.left, from.width), place(mapping.top, from.height)),
        QPoint(place(mapping.left + columns * mapping.stepX, from.width), place(mapping.top + rows * mapping.stepY, from.height)))));
    return true;
}

TMReturnStatus BTiledImageAsset::runTile(BaseTileAsset *baseTile)
{
    auto *tile = dynamic_cast<BImageTileAsset *>(baseTile);
    if (!tile) {
        qDebug("BTiledImageAsset::runTile() - no tile)");
        return finish(baseTile, 1);
    }
    const QList<AssetPtr<BaseTileAsset>> sourceTiles = tile->sourceTiles();
    if (sourceTiles.isEmpty()) {
        qDebug("BTiledImageAsset::runTile() - no src tiles in the list");
        return finish(tile, 1);
    }
    AutoUser user;
    user.use(tile);
    // All source tiles are started before the first one is waited for, so that they can be
    // computed side by side.
    for (const AssetPtr<BaseTileAsset> &source : sourceTiles) {
        user.use(source);
        tile->startPrerequisite(source);
    }
    for (const AssetPtr<BaseTileAsset> &source : sourceTiles)
        source->need(user);
    // Taken from the tiles and not from getSourceImage(), since setSourceImage() may have set
    // another source after they were chosen.
    const AssetPtr<BaseTiledImageAsset> sourceImage(sourceTiles.first()->parentImage());
    sourceImage->need(user);

    // The memory for the pixels is allocated last, so that waiting tiles use none.
    const Mapping mapping = mappingOf(*tile, *sourceImage);
    auto *first = dynamic_cast<BImageTileAsset *>(sourceTiles.first().get());
    const bool made = mapping.copies && first ? tile->image()->copy(first->image())
                                              : tile->sample(mapping.left, mapping.top, mapping.stepX, mapping.stepY);
    if (!made)
        return finish(tile, 1);
    tile->touch();
    return finish(tile, 0);
}

void *BTiledImageAsset::getPixel(int x, int y, int &step, int &planeStep, int &rowStep)
{
    static quint16 outside[3] = {};
    const TiledImageFormat own = format();
    x = std::clamp(x, 0, std::max(own.width - 1, 0));
    y = std::clamp(y, 0, std::max(own.height - 1, 0));
    const AssetPtr<BImageTileAsset> tile(tileAt(x / own.tileWidth + y / own.tileHeight * own.columns()));
    if (!tile) {
        // Without a tile, as in an empty grid, steps of 0 keep the caller on the same three zero
        // samples wherever it moves.
        step = rowStep = 0;
        planeStep = 1;
        return outside;
    }
    const BImage *image = tile->image();
    step = image->nextPixel;
    planeStep = int(image->planeBytes / image->bytesPerChannel);
    rowStep = image->rowBytes / image->bytesPerChannel;
    return image->scanlines[y - tile->y] + qsizetype(x - tile->x) * step * image->bytesPerChannel;
}

// The image and its tiles reference each other. If nothing else references them, the image releases the tiles.

void BTiledImageAsset::effectiveZeroRefs()
{
    const std::lock_guard lock(*dataLock());
    for (ChildAssetPtr<BaseTileAsset> &tile : m_tiles)
        if (tile && tile->refs() == 1)
            tile.clear();
}

void BTiledImageAsset::singleRefChild(Asset *child)
{
    // tileAt() hands out tiles under the same lock, so it can't add a reference between the check
    // and the clearing.
    const std::lock_guard lock(*dataLock());
    if (child->effectiveRefs() != 1 || effectiveRefs() > 1)
        return;
    for (ChildAssetPtr<BaseTileAsset> &tile : m_tiles)
        if (tile == child)
            tile.clear();
}

TMReturnStatus BSimpleImageAsset::run()
{
    const AssetPtr<BaseTiledImageAsset> source = getSourceImage();
    if (!source) {
        qDebug("BSimpleImageAsset::run() - no src image");
        return endRun(this, 1);
    }
    AutoUser user;
    source->need(user);
    const TiledImageFormat from = source->format();
    // Always shows the whole source. A size chosen with setSize() is kept by allocate(), and the
    // tiles are then resampled to it; otherwise the image gets the source's size.
    setSourceRect(QRect(0, 0, from.width, from.height));
    allocate();
    touch();
    std::unique_lock list(*waitList());
    // Set after the allocation and under the wait list's lock, because allocate() of an image that
    // uses this one reads valid() under that lock.
    m_complete = true;
    return endRun(list);
}
