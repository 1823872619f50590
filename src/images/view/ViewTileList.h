#pragma once

#include "Pipe/core/TileStack.h"

#include <QHash>

class ViewTile;

/// What a view shows of a version: which of its tile stacks, how large, and how turned.
struct ViewFrameSpec
{
    /// The stored preview, in place of a level that is computed.
    static constexpr int previewMip = 4;

    int mip = 0;
    int quality = 0;     ///< levels coarser than the screen could show; 0 is best
    int orientation = 0; ///< quarter turns to the left
    double zoom = 1.0;   ///< screen pixels per pixel of the photo

    bool operator==(const ViewFrameSpec &) const = default;
};

/// How the pixels on the screen lie in those of a tile stack.
struct ViewPlacement
{
    AssetPtr<TileStack> source;
    QSize sourceSize;
    int sourceRevision = 0; ///< the view is of these settings only
    QSize outputSize;       ///< of the whole picture on the screen, turned
    int orientation = 0;

    bool isOutdated() const { return source->revision() != sourceRevision; }
    /// The rectangle as it lies in the picture before it is turned, still in screen pixels.
    QRect unturned(const QRect &rect) const;
    /// The tiles of the stack that a part of the screen shows.
    QList<AssetPtr<StackTile>> sourceTiles(const QRect &rect) const;
};

/// One way of looking at a version, cut into square tiles. The tiles that frames hold are shared by them. Belongs to the GUI
/// thread.
class ViewTileList
{
public:
    static constexpr int tileSize = 256;

    /// The size is the whole photo's on the screen, before it is turned. Without a source there are no tiles.
    ViewTileList(const ViewFrameSpec &spec, const AssetPtr<TileStack> &source, QSize size);
    ~ViewTileList();

    const ViewFrameSpec spec;
    const ViewPlacement placement;

    bool hasSource() const { return bool(placement.source); }
    QSize outputSize() const { return placement.outputSize; }
    int tilesAcross() const { return (outputSize().width() + tileSize - 1) / tileSize; }

    /// Counted row by row.
    AssetPtr<ViewTile> grabTile(int index);
    /// Lets go of tiles that no frame holds any more.
    void dropUnused();

private:
    QHash<int, AssetPtr<ViewTile>> m_tiles;
};
