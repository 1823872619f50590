#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QRect>

#include <memory>

class BImage;
class StackTile;
class TileMapper;
class TileStack;

/// The pixels around a tile, as they enter its step, copied into one picture. So a filter reads its neighbourhood without
/// knowing about tiles and edges:
///
///     prerequisites():  return SourceWindow::tiles(tile, step, area);     // waits for them
///     run():            const SourceWindow source(tile, step, area);
///                       const quint16 *red = source.at(0, x, y);          // and on to the right, up to the area's edge
class SourceWindow
{
public:
    /// What lies beyond the picture: its last pixels over and over, or the picture itself, mirrored.
    enum Edge { Repeated, Mirrored };

    /// The tile with its padding, in its step's picture.
    static QRect areaOf(const StackTile &tile);
    /// The tiles that hold the area, which may reach beyond the picture.
    static QList<BaseAssetPtr> tiles(const StackTile &tile, int step, const QRect &area);

    /// From those tiles, which have to be among the tile's prerequisites.
    SourceWindow(const StackTile &tile, int step, const QRect &area, Edge edge = Repeated);
    /// From any tiles of the step before, for those who gather them without a tile of their own.
    SourceWindow(const TileStack &stack, int step, const TileMapper &tiles, const QRect &area, Edge edge = Repeated);
    /// From a picture of the tile alone, with `reach` pixels more than its padding.
    SourceWindow(const StackTile &tile, const BImage &picture, int reach, Edge edge = Mirrored);
    ~SourceWindow();

    const QRect area; ///< in the coordinates of the picture that enters the step

    /// Of a pixel in the area; those behind it in the row follow.
    const quint16 *at(int channel, int x, int y) const;
    int rowLength() const; ///< from one row to the next, in samples

private:
    const std::unique_ptr<BImage> m_pixels;
};
