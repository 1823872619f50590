#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QRect>

#include <map>
#include <memory>
#include <tuple>

class BImage;
class StackTile;

/// Finds neighbouring tiles among a tile's prerequisites, by cell, step and mip level. Holds these tiles and their
/// pictures, so the results are valid as long as this object exists.
///
///     const TileMapper tiles(tile.prerequisites(), pipe.mip);
///     const BImage *left = tiles.imageAt(tile.col - 1, tile.row, step - 1);
///
/// If a tile is missing, the settings have changed meanwhile: throws BError::StaleTileList, and the tile is computed
/// again.
class TileMapper
{
public:
    TileMapper(const QList<AssetPtr<StackTile>> &tiles, int mip);
    /// Ignores assets that aren't tiles.
    TileMapper(const QList<BaseAssetPtr> &assets, int mip);

    // A mip level of -1 means the mapper's own.
    AssetPtr<StackTile> tileAt(int col, int row, int step, int mip = -1) const;
    AssetPtr<StackTile> tileAtXY(int x, int y, int step, int mip = -1) const;
    BImage *imageAt(int col, int row, int step, int mip = -1) const;
    BImage *imageAtXY(int x, int y, int step, int mip = -1) const;
    /// Logs an error and returns nothing: prerequisites name each tile, so tiles can't be found by area during a run.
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
