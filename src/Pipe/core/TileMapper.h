#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QRect>

#include <map>
#include <memory>
#include <tuple>

class BImage;
class StackTile;

/// Finds neighbours among a tile's prerequisites, by cell, step and mip level. It holds them and their pictures, so that
/// what it returns lasts as long as it does.
///
///     const TileMapper tiles(tile.prerequisites(), pipe.mip);
///     const BImage *left = tiles.imageAt(tile.col - 1, tile.row, step - 1);
///
/// A tile that isn't there means that the settings have changed meanwhile: that is BError::StaleTileList, and the tile is
/// computed anew.
class TileMapper
{
public:
    TileMapper(const QList<AssetPtr<StackTile>> &tiles, int mip);
    /// What isn't a tile is left out.
    TileMapper(const QList<BaseAssetPtr> &assets, int mip);

    // A mip level of -1 means the mapper's own.
    AssetPtr<StackTile> tileAt(int col, int row, int step, int mip = -1) const;
    AssetPtr<StackTile> tileAtXY(int x, int y, int step, int mip = -1) const;
    BImage *imageAt(int col, int row, int step, int mip = -1) const;
    BImage *imageAtXY(int x, int y, int step, int mip = -1) const;
    /// Tiles can't be looked up by area during a run, as prerequisites name every tile: logs the mistake, and returns none.
    QList<AssetPtr<StackTile>> tilesIn(const QRect &rect, int step, int mip = -1) const;

private:
    struct Entry
    {
        AssetPtr<StackTile> tile;
        std::shared_ptr<BImage> image;
    };
    using Key = std::tuple<int, int, int, int>; // column, row, step, mip

    void add(StackTile *tile);
    const Entry &at(int col, int row, int step, int mip) const;
    QPoint cellOf(int x, int y) const;

    std::map<Key, Entry> m_tiles;
    QSize m_tileSize;
    const int m_mip;
};
