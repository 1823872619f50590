#include "images/view/ViewTileList.h"

#include "images/view/ViewTile.h"

QRect ViewPlacement::unturned(const QRect &rect) const
{
    const int right = outputSize.width() - rect.x() - rect.width(), below = outputSize.height() - rect.y() - rect.height();
    switch (orientation) {
    case 1: return {below, rect.x(), rect.height(), rect.width()};
    case 2: return {right, below, rect.width(), rect.height()};
    case 3: return {rect.y(), right, rect.height(), rect.width()};
    default: return rect;
    }
}

QList<AssetPtr<StackTile>> ViewPlacement::sourceTiles(const QRect &rect) const
{
    const QSize whole = orientation % 2 ? outputSize.transposed() : outputSize;
    const QRect part = unturned(rect);
    const double across = double(sourceSize.width()) / whole.width(), down = double(sourceSize.height()) / whole.height();
    // Adds a pixel on each side, because those on the screen are between them.
    const QPoint first(int(part.x() * across) - 1, int(part.y() * down) - 1);
    const QPoint last(int((part.x() + part.width()) * across) + 1, int((part.y() + part.height()) * down) + 1);
    return source->tilesIn(QRect(first, last) & QRect(QPoint(), sourceSize));
}

static ViewPlacement place(const ViewFrameSpec &spec, const AssetPtr<TileStack> &source, QSize size)
{
    ViewPlacement placement;
    placement.source = source;
    placement.orientation = spec.orientation & 3;
    placement.outputSize = placement.orientation % 2 ? size.transposed() : size;
    if (source) {
        placement.sourceRevision = source->revision(); // read first: any later change makes the placement outdated
        placement.sourceSize = source->size();
    }
    return placement;
}

ViewTileList::ViewTileList(const ViewFrameSpec &spec, const AssetPtr<TileStack> &source, QSize size)
    : spec(spec), placement(place(spec, source, size))
{
}

ViewTileList::~ViewTileList() = default;

AssetPtr<ViewTile> ViewTileList::grabTile(int index)
{
    AssetPtr<ViewTile> &tile = m_tiles[index];
    if (!tile)
        tile = new ViewTile(placement, QPoint(index % tilesAcross(), index / tilesAcross()) * tileSize);
    return tile;
}

void ViewTileList::dropUnused()
{
    m_tiles.removeIf([](const auto &entry) { return entry.value()->refs() == 1; });
}
