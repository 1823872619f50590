#pragma once

#include "tasks/assets/AssetPtr.h"
#include "tasks/assets/AutoUser.h"

#include <QList>
#include <QMap>
#include <QPair>
#include <QRect>

#include <limits>

/// Finds the tiles around the one that a filter computes, by any of their pixels. None of them is purged while this
/// object exists. `Tile`: an asset with the position `x`, `y` of its first pixel.
template<typename Tile>
class TileRect
{
public:
    /// Ignores assets that aren't tiles.
    TileRect(const QList<BaseAssetPtr> &tiles, QSize tileSize, int pad) : TileRect(tileSize, pad) { gather(tiles); }
    TileRect(const QList<AssetPtr<Tile>> &tiles, QSize tileSize, int pad) : TileRect(tileSize, pad) { gather(tiles); }
    virtual ~TileRect() = default;
    TileRect(const TileRect &) = delete;
    TileRect &operator=(const TileRect &) = delete;

    /// Returns the tile that contains a pixel, or null.
    AssetPtr<Tile> tileAtXY(int x, int y) const
    {
        return m_tiles.value({std::max(x, 0) / tileSize.width() * tileSize.width(), y / tileSize.height() * tileSize.height()});
    }

    const QSize tileSize;
    const int pad;
    QRect bounds{0, 0, 0, 0}; ///< of all tiles, without padding

private:
    TileRect(QSize tileSize, int pad) : tileSize(tileSize), pad(pad) {}

    template<typename Pointer>
    void gather(const QList<Pointer> &tiles)
    {
        QPoint first(std::numeric_limits<int>::max(), std::numeric_limits<int>::max());
        QPoint last(std::numeric_limits<int>::min(), std::numeric_limits<int>::min());
        for (const Pointer &asset : tiles) {
            const AssetPtr<Tile> tile(asset);
            if (!tile)
                continue;
            m_uses.use(tile);
            m_tiles.insert({tile->x, tile->y}, tile);
            first = {std::min(first.x(), tile->x), std::min(first.y(), tile->y)};
            last = {std::max(last.x(), tile->x), std::max(last.y(), tile->y)};
        }
        bounds = QRect(first, last + QPoint(tileSize.width() - 1, tileSize.height() - 1));
    }

    QMap<QPair<int, int>, AssetPtr<Tile>> m_tiles;
    AutoUser m_uses;
};

/// For the tiles of the pipeline. Include their header to use it.
using TileProcessingRect = TileRect<StackTile>;
