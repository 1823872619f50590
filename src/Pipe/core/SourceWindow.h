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

/// The pixels around a tile as they enter its step, row by row. With this class, a filter reads the neighbourhood of
/// its pixels without having to know about tiles and edges:
///
///     prerequisites():  return SourceRows::tiles(tile, step, area);     // waits for them
///     run():            SourceRows(tile, step, area).forRows([](const PixelRow &row) { … });
class SourceRows
{
public:
    /// What is read outside the picture: the pixels at its edge, or the mirrored picture.
    enum Edge { Repeated, Mirrored };

    /// Returns the area of the tile, with its padding, in its step's picture.
    static QRect areaOf(const StackTile &tile);
    /// Returns the tiles that contain the area, which may extend beyond the picture.
    static QList<BaseAssetPtr> tiles(const StackTile &tile, int step, const QRect &area);

    /// Reads these tiles, which must be prerequisites of `tile`.
    SourceRows(const StackTile &tile, int step, const QRect &area, Edge edge = Repeated);
    /// Reads tiles of the previous step, for callers that collect them without having a tile of their own.
    SourceRows(const TileStack &stack, int step, const TileMapper &tiles, const QRect &area, Edge edge = Repeated);
    /// Reads only one tile's picture and padding, extended by `reach` pixels. The picture must outlive this object.
    SourceRows(const StackTile &tile, const BImage &picture, int reach, Edge edge = Mirrored);

    const QRect area; ///< in the coordinates of the picture that enters the step

    /// Calls `look` for each row of the area, from top to bottom, with a copy that is only valid during the call.
    void forRows(const std::function<void(const PixelRow &)> &look) const;

    /// Calculates one channel from three.
    using Mix = void (*)(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);
    /// Reads a row of the area into `to`, which has the same width. Faster than copying all channels.
    void readMixed(int y, Mix mix, quint16 *to) const;

protected:
    /// Reads a row of the area into three channels, which are `plane` samples apart.
    void read(int y, quint16 *to, qsizetype plane) const;

private:
    /// Reads adjacent pixels of an image whose channels are `plane` samples apart.
    using Take = std::function<void(const quint16 *from, qsizetype plane, int count, quint16 *to)>;
    void read(int y, const Take &take, int channels, quint16 *to, qsizetype plane) const;

    const Edge m_edge;
    const QSize m_picture;
    const QRect m_part;    ///< the part of the picture that is available
    const QPoint m_origin; ///< origin of the picture, in the coordinates of the area
    std::function<void(int x, int y, int count, const Take &take, quint16 *to)> m_forPieces; ///< for a row of `m_part`
};

/// The same pixels, all in memory, to be read in any order:
///
///     const SourceWindow source(tile, step, area);
///     const quint16 *red = source.at(0, x, y);          // and on to the right, up to the area's edge
class SourceWindow : public SourceRows
{
public:
    template<class... Arguments> explicit SourceWindow(const Arguments &...arguments) : SourceRows(arguments...), m_pixels(readAll()) {}

    /// Returns a pixel of the area, followed by the next ones of its row.
    const quint16 *at(int channel, int x, int y) const;
    int rowLength() const { return area.width(); } ///< from one row to the next, in samples

private:
    std::shared_ptr<const quint16[]> readAll() const;

    const std::shared_ptr<const quint16[]> m_pixels; ///< one channel after the other, and one more row that may be read
};
