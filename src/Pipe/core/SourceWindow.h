#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QRect>

#include <functional>
#include <memory>

class BImage;
class StackTile;
class TileMapper;
class TileStack;
struct PixelRow;

/// The pixels around a tile, as they enter its step, row by row. So a filter reads its neighbourhood without knowing about
/// tiles and edges:
///
///     prerequisites():  return SourceRows::tiles(tile, step, area);     // waits for them
///     run():            SourceRows(tile, step, area).forRows([](const PixelRow &row) { … });
class SourceRows
{
public:
    /// What lies beyond the picture: its last pixels over and over, or the picture itself, mirrored.
    enum Edge { Repeated, Mirrored };

    /// The tile with its padding, in its step's picture.
    static QRect areaOf(const StackTile &tile);
    /// The tiles that hold the area, which may reach beyond the picture.
    static QList<BaseAssetPtr> tiles(const StackTile &tile, int step, const QRect &area);

    /// From those tiles, which have to be among the tile's prerequisites.
    SourceRows(const StackTile &tile, int step, const QRect &area, Edge edge = Repeated);
    /// From any tiles of the step before, for those who gather them without a tile of their own.
    SourceRows(const TileStack &stack, int step, const TileMapper &tiles, const QRect &area, Edge edge = Repeated);
    /// From a picture of the tile alone, with `reach` pixels more than its padding. The picture has to last.
    SourceRows(const StackTile &tile, const BImage &picture, int reach, Edge edge = Mirrored);

    const QRect area; ///< in the coordinates of the picture that enters the step

    /// Shows each row of the area, from top to bottom, in a copy that is gone after it.
    void forRows(const std::function<void(const PixelRow &)> &look) const;

    /// What makes one channel of three.
    using Mix = void (*)(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);
    /// Takes a row of the area, as wide as that. Faster than a copy of all channels.
    void readMixed(int y, Mix mix, quint16 *to) const;

protected:
    /// Takes a row of the area into three channels that lie `plane` samples apart.
    void read(int y, quint16 *to, qsizetype plane) const;

private:
    /// Pixels that lie together in an image whose channels are `plane` samples apart.
    using Take = std::function<void(const quint16 *from, qsizetype plane, int count, quint16 *to)>;
    void read(int y, const Take &take, int channels, quint16 *to, qsizetype plane) const;

    const Edge m_edge;
    const QSize m_picture;
    const QRect m_part;    ///< of the picture, that can be had
    const QPoint m_origin; ///< of the picture, in the coordinates of the area
    std::function<void(int x, int y, int count, const Take &take, quint16 *to)> m_forPieces; ///< of a row of the part
};

/// The same pixels, all at once and in any order:
///
///     const SourceWindow source(tile, step, area);
///     const quint16 *red = source.at(0, x, y);          // and on to the right, up to the area's edge
class SourceWindow : public SourceRows
{
public:
    template<class... Arguments> explicit SourceWindow(const Arguments &...arguments) : SourceRows(arguments...), m_pixels(readAll()) {}

    /// Of a pixel in the area; those behind it in the row follow.
    const quint16 *at(int channel, int x, int y) const;
    int rowLength() const { return area.width(); } ///< from one row to the next, in samples

private:
    std::shared_ptr<const quint16[]> readAll() const;

    const std::shared_ptr<const quint16[]> m_pixels; ///< one channel after the other, and one row more that may be read
};
