/*
 * Collects tiles and their pictures in a map on construction and answers each single lookup from
 * that map, so a picture that a tile replaces meanwhile doesn't change what the caller sees.
 * Positions in pixels are first reduced to a cell, and a lookup that finds no entry throws.
 */
#include "Pipe/core/TileMapper.h"

#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"

TileMapper::TileMapper(const QList<AssetPtr<StackTile>> &tiles, int mip) : m_mip(mip)
{
    for (const AssetPtr<StackTile> &tile : tiles)
        add(tile.get());
}

TileMapper::TileMapper(const QList<BaseAssetPtr> &assets, int mip) : m_mip(mip)
{
    for (const BaseAssetPtr &asset : assets)
        add(asset.tile());
}

void TileMapper::add(StackTile *tile)
{
    if (!tile)
        return;
    const PipeSettings &pipe = tile->stack()->pipeSettings;
    m_tileSize = pipe.tileSize;
    // The picture is fetched once and held here, because a later call of image() may return
    // another one. A tile that is listed twice takes a single entry.
    m_tiles.insert_or_assign({tile->col, tile->row, tile->step, pipe.mip}, Entry{AssetPtr<StackTile>(tile), tile->image()});
}

const TileMapper::Entry &TileMapper::at(int col, int row, int step, int mip) const
{
    const auto found = m_tiles.find({col, row, step, mip == -1 ? m_mip : mip});
    if (found == m_tiles.end())
        throw BError(QStringLiteral("Old tile list"), BError::StaleTileList);
    return found->second;
}

QPoint TileMapper::cellOf(int x, int y) const
{
    // Without any tile the size is still empty. Cell 0, 0 then avoids a division by zero, and at()
    // throws because the map is empty.
    return m_tileSize.isEmpty() ? QPoint() : QPoint(x / m_tileSize.width(), y / m_tileSize.height());
}

AssetPtr<StackTile> TileMapper::tileAt(int col, int row, int step, int mip) const { return at(col, row, step, mip).tile; }

AssetPtr<StackTile> TileMapper::tileAtXY(int x, int y, int step, int mip) const
{
    return tileAt(cellOf(x, y).x(), cellOf(x, y).y(), step, mip);
}

BImage *TileMapper::imageAt(int col, int row, int step, int mip) const
{
    BImage *image = at(col, row, step, mip).image.get();
    if (!image)
        throw BError(QStringLiteral("Old tile list"), BError::StaleTileList);
    return image;
}

BImage *TileMapper::imageAtXY(int x, int y, int step, int mip) const
{
    return imageAt(cellOf(x, y).x(), cellOf(x, y).y(), step, mip);
}

QList<AssetPtr<StackTile>> TileMapper::tilesIn(const QRect &, int, int) const
{
    qCritical("You are not allowed to look up tiles by ROI when running");
    return {};
}
