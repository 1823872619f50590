/*
 * Manages the format, the source and the grid of a tiled image, and leaves the pixels to
 * subclasses. tileAt() is the centre: it creates a missing tile with newTile() and lets
 * associateTile() link it to the source, whose tiles are created in the same way. Format, source
 * and grid share the data lock, which is taken again in nested calls and so must be recursive.
 * Size and tile size can be set only before the grid exists.
 */
#include "spare/tiles/BaseTiledImageAsset.h"

#include "tasks/allocators/AnonAllocator.h"
#include "tasks/allocators/MemoryManager.h"

#include <QDebug>

Allocator *BaseTiledImageAsset::s_allocator = nullptr;
Allocator *BaseTiledImageAsset::s_tileAllocator = nullptr;

static const AllocatorRegistration tiledImageAllocators{
    [] { return static_cast<Allocator *>(new AnonAllocator(&BaseTiledImageAsset::s_tileAllocator, 600, false, QStringLiteral("BImageTile"))); },
    [] { return static_cast<Allocator *>(new AnonAllocator(&BaseTiledImageAsset::s_allocator, AnonAllocator::Unlimited, false, QStringLiteral("BTiledImage"))); },
    [] { return static_cast<Allocator *>(new AnonAllocator(nullptr, 1000, false, QStringLiteral("RegionImageTile"))); },
};

static Allocator *tiledImageAllocator()
{
    MemoryManager::instance(); // creates the allocators
    return BaseTiledImageAsset::s_allocator;
}

BaseTiledImageAsset::BaseTiledImageAsset(const BaseAssetPtr &parent, Allocator *allocator)
    : Asset(parent, allocator ? allocator : tiledImageAllocator()), m_tileAllocator(s_tileAllocator)
{
}

TiledImageFormat BaseTiledImageAsset::format() const
{
    // Returning a copy gives callers values that belong together, even if the format changes
    // afterwards.
    const std::lock_guard lock(*dataLock());
    return m_format;
}

AssetPtr<BaseTiledImageAsset> BaseTiledImageAsset::getSourceImage() const
{
    const std::lock_guard lock(*dataLock());
    return m_sourceImage;
}

void BaseTiledImageAsset::setSourceRect(const QRect &rect)
{
    const std::lock_guard lock(*dataLock());
    m_format.sourceRect = rect;
}

bool BaseTiledImageAsset::newImage(int width, int height, int channels, int bytesPerChannel, bool planar, int tileSize, int pad)
{
    const std::lock_guard lock(*dataLock());
    // The source rectangle is carried over, so it can be set before the grid is made.
    m_format = {width, height, channels, bytesPerChannel, planar, tileSize, tileSize, pad, m_format.sourceRect};
    return false;
}

bool BaseTiledImageAsset::allocate()
{
    const AssetPtr<BaseTiledImageAsset> source = getSourceImage();
    if (!source)
        return false;
    const TiledImageFormat from = source->format();
    TiledImageFormat wanted = format();
    // A size set before is kept, and only a missing one comes from the source. With 1500 x 1000
    // set, an empty rectangle and a source of 6000 x 4000, the rectangle becomes the whole source,
    // which is shown at a quarter of its size.
    const bool hasSize = wanted.width != 0 && wanted.height != 0;
    if (!hasSize || wanted.sourceRect.isEmpty())
        setSourceRect(QRect(0, 0, from.width, from.height));
    if (!hasSize)
        wanted = from;
    // Whatever the source's format, the result has three planar channels of two bytes. The call is
    // virtual, so a subclass creates its grid here.
    return newImage(wanted.width, wanted.height, 3, 2, true, 256, 4);
}

bool BaseTiledImageAsset::setSourceImage(const BaseAssetPtr &image)
{
    // An asset that isn't a tiled image becomes null in the cast and is refused by the other
    // overload.
    return setSourceImage(ImageAssetPtr(dynamic_cast<BaseTiledImageAsset *>(image.get())));
}

bool BaseTiledImageAsset::setSourceImage(const ImageAssetPtr &image)
{
    const AssetPtr<BaseTiledImageAsset> source(image);
    if (!source)
        return false;
    const std::lock_guard lock(*dataLock());
    // Tiles that exist already keep the source tiles they were given.
    m_sourceImage = source;
    return true;
}

bool BaseTiledImageAsset::setSize(int width, int height)
{
    const std::lock_guard lock(*dataLock());
    // The number of slots and the positions of the tiles follow from the size, so it can't change
    // under an existing grid.
    if (!m_tiles.empty())
        return false;
    m_format.width = width;
    m_format.height = height;
    return true;
}

void BaseTiledImageAsset::setTileSize(int width, int height)
{
    const std::lock_guard lock(*dataLock());
    if (!m_tiles.empty())
        return;
    m_format.tileWidth = width;
    m_format.tileHeight = height;
}

TMReturnStatus BaseTiledImageAsset::runTile(BaseTileAsset *tile)
{
    qDebug("BaseTiledImageAsset::runTile()");
    return finish(tile, 1);
}

bool BaseTiledImageAsset::associateTile(BaseTileAsset *) { return false; }

BaseTileAsset *BaseTiledImageAsset::newTile(BaseTiledImageAsset *, Allocator *, int, int, int, int, int, int, bool, int) const
{
    return nullptr;
}

TMReturnStatus BaseTiledImageAsset::finish(BaseTileAsset *tile, int error)
{
    TMWaitList *list = tile->waitList();
    // The lock isn't released here but handed on with the result. Error and validity change under
    // it together, so whoever holds it never sees one without the other. A failure leaves the
    // valid flag as it was.
    list->lock();
    list->setError(error);
    if (!error)
        tile->setValid(true);
    return {TMReturnStatus::Done, list};
}

AssetPtr<BaseTileAsset> BaseTiledImageAsset::tileAt(int index)
{
    const std::lock_guard lock(*dataLock());
    if (index < 0 || index >= int(m_tiles.size()))
        return nullptr;
    ChildAssetPtr<BaseTileAsset> &tile = m_tiles[index];
    if (!tile) {
        // In an image of 1000 x 600 with 4 columns of 256, index 7 is at x = 768, y = 256. Its
        // width is cut to the remaining 232, while its height stays 256.
        const int x = index % m_format.columns() * m_format.tileWidth, y = index / m_format.columns() * m_format.tileHeight;
        tile = newTile(this, m_tileAllocator, x, y, std::min(m_format.tileWidth, m_format.width - x),
                       std::min(m_format.tileHeight, m_format.height - y), m_format.channels, m_format.bytesPerChannel, m_format.planar,
                       m_format.pad);
        // If newTile() returned null, the slot stays empty and the next call tries again.
        if (tile)
            associateTile(tile.get());
    }
    return tile;
}

QList<AssetPtr<BaseTileAsset>> BaseTiledImageAsset::tilesIn(const QRect &rect)
{
    // Held throughout, so the grid can't be replaced between two calls of tileAt().
    const std::lock_guard lock(*dataLock());
    QList<AssetPtr<BaseTileAsset>> tiles;
    const int firstColumn = std::max(rect.left() / m_format.tileWidth, 0), firstRow = std::max(rect.top() / m_format.tileHeight, 0);
    // QRect's right() and bottom() are the last pixels inside. A rectangle from 250 with a width
    // of 10 ends at 259 and needs columns 0 and 1. An empty grid gives -1 here, and so an empty
    // list.
    const int lastColumn = std::min(rect.right() / m_format.tileWidth, m_format.columns() - 1);
    const int lastRow = std::min(rect.bottom() / m_format.tileHeight, m_format.rows() - 1);
    for (int row = firstRow; row <= lastRow; ++row)
        for (int column = firstColumn; column <= lastColumn; ++column)
            if (const AssetPtr<BaseTileAsset> tile = tileAt(column + row * m_format.columns()))
                tiles.append(tile);
    return tiles;
}
