#pragma once

#include "Pipe/core/TileStack.h"

#include <QHash>

class ViewTile;

/// The picture that a view shows of a version: which tile stack, at which size and rotation.
struct ViewFrameSpec
{
    /// Means the stored preview instead of a computed level.
    static constexpr int previewMip = 4;

    int mip = 0;
    int quality = 0;     ///< number of levels coarser than the screen could show; 0 is best
    int orientation = 0; ///< quarter turns to the left
    double zoom = 1.0;   ///< screen pixels per pixel of the photo

    bool operator==(const ViewFrameSpec &) const = default;
};

/// Maps the pixels on the screen to those of a tile stack.
struct ViewPlacement
{
    AssetPtr<TileStack> source;
    QSize sourceSize;
    int sourceRevision = 0; ///< the view only shows these settings
    QSize outputSize;       ///< of the whole picture on the screen, after the rotation
    int orientation = 0;

    bool isOutdated() const { return source->revision() != sourceRevision; }
    /// Returns the rectangle in the picture before its rotation, still in screen pixels.
    QRect unturned(const QRect &rect) const;
    /// Returns the stack's tiles that a part of the screen shows.
    QList<AssetPtr<StackTile>> sourceTiles(const QRect &rect) const;
};

/// One way to show a version, divided into square tiles. Frames share the tiles. GUI thread only.
class ViewTileList
{
public:
    static constexpr int tileSize = 256;

    /// `size` is that of the whole photo on the screen before the rotation. Without a source, there are no tiles.
    ViewTileList(const ViewFrameSpec &spec, const AssetPtr<TileStack> &source, QSize size);
    ~ViewTileList();

    const ViewFrameSpec spec;
    const ViewPlacement placement;

    bool hasSource() const { return bool(placement.source); }
    QSize outputSize() const { return placement.outputSize; }
    int tilesAcross() const { return (outputSize().width() + tileSize - 1) / tileSize; }

    /// `index`: counted row by row.
    AssetPtr<ViewTile> grabTile(int index);
    /// Releases tiles that no frame holds any more.
    void dropUnused();

private:
    QHash<int, AssetPtr<ViewTile>> m_tiles;
};
