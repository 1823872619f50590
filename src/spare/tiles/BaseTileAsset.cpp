/*
 * Holds what tiles have in common: their place in the image, their format and the tiles they are
 * computed from. A tile doesn't compute itself, as run() passes it to the parent image's
 * runTile(), which reads the list of source tiles back.
 */
#include "spare/tiles/BaseTileAsset.h"

#include "spare/tiles/BaseTiledImageAsset.h"

BaseTileAsset::BaseTileAsset(BaseTiledImageAsset *parent, Allocator *allocator, int x, int y, int width, int height, int channels,
                             int bytesPerChannel, bool planar, int pad)
    : Asset(BaseAssetPtr(parent), allocator)
    , x(x)
    , y(y)
    , width(width)
    , height(height)
    , channels(channels)
    , bytesPerChannel(bytesPerChannel)
    , planar(planar)
    , pad(pad)
{
}

BaseTiledImageAsset *BaseTileAsset::parentImage() const
{
    // The cast is unchecked, but the constructor accepts no other type of parent.
    return static_cast<BaseTiledImageAsset *>(parentAsset().get());
}

TMReturnStatus BaseTileAsset::run()
{
    return parentImage()->runTile(this);
}

QString BaseTileAsset::caption()
{
    return QStringLiteral("%1 (tile @ %2, %3)").arg(parentImage()->caption(), QString::number(x), QString::number(y));
}

void BaseTileAsset::setSrcTileAsset(const QList<AssetPtr<BaseTileAsset>> &tiles)
{
    // Filtered before locking, to hold the lock only briefly. If all are null, the list is empty,
    // and BTiledImageAsset::runTile() reports an error.
    QList<AssetPtr<BaseTileAsset>> held;
    for (const auto &tile : tiles)
        if (tile)
            held.append(tile);
    const std::lock_guard lock(*dataLock());
    m_sourceTiles = held;
}

void BaseTileAsset::setSrcTileAsset(const AssetPtr<BaseTileAsset> &tile)
{
    setSrcTileAsset(QList<AssetPtr<BaseTileAsset>>{tile});
}

QList<AssetPtr<BaseTileAsset>> BaseTileAsset::sourceTiles() const
{
    const std::lock_guard lock(*dataLock());
    // Returns a copy, so callers can go through it without the lock.
    return m_sourceTiles;
}

bool BaseTileAsset::scale(const BImage *, const QRect &, BInterpMethod) { return true; }
bool BaseTileAsset::scale(const QRect &, BInterpMethod, bool) { return true; }
