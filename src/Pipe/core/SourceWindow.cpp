/*
 * Gives filters the pixels around a tile as plain rows, whether they come from several tiles of
 * the previous step or from one picture with its padding. The constructors reduce both cases to an
 * available part, an origin and a function that fetches a row of that part. The private read()
 * calls it and then fills the positions beyond the part from pixels it has just written.
 * SourceWindow stores these rows in one block for access in any order.
 */
#include "Pipe/core/SourceWindow.h"

#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"

/// Returns the pixel that replaces one outside 0 to size - 1, limited to the range from `first` to `last`.
static int inside(int at, int size, SourceRows::Edge edge, int first, int last)
{
    if (edge == SourceRows::Mirrored)
        at = at < 0 ? -at : at >= size ? 2 * size - 1 - at : at;
    // For repeated edges, this alone finds the replacement. For mirrored ones, it catches
    // positions whose reflection is still outside the available pixels.
    return std::clamp(at, first, last);
}

/// Returns the part of the area that is inside the picture, or the nearest pixel if there is none.
static QRect partInPicture(const QRect &area, QSize picture)
{
    // The inner maximum keeps the bounds in order for an empty picture, as std::clamp requires. In
    // a picture 100 wide, an area from -8 to 7 becomes 0 to 7, and one from 120 to 130 becomes the
    // single column 99.
    const auto x = [&](int at) { return std::clamp(at, 0, std::max(picture.width() - 1, 0)); };
    const auto y = [&](int at) { return std::clamp(at, 0, std::max(picture.height() - 1, 0)); };
    return {QPoint(x(area.left()), y(area.top())), QPoint(x(area.right()), y(area.bottom()))};
}

QRect SourceRows::areaOf(const StackTile &tile)
{
    const PipeSettings &photo = tile.stack()->pipeSettings;
    return QRect(QPoint(tile.x, tile.y), photo.tileSize).marginsAdded(QMargins() + photo.tilePad);
}

QList<BaseAssetPtr> SourceRows::tiles(const StackTile &tile, int step, const QRect &area)
{
    const AssetPtr<TileStack> stack = tile.stack();
    QList<BaseAssetPtr> tiles;
    // The input of a step is the output of the one before, so both the size and the tiles are
    // those of step - 1.
    for (const AssetPtr<StackTile> &source : stack->tilesIn(partInPicture(area, stack->stepSize(step - 1)), step - 1))
        tiles += source;
    return tiles;
}

SourceRows::SourceRows(const StackTile &tile, int step, const QRect &area, Edge edge)
    : SourceRows(*tile.stack(), step, TileMapper(tile.prerequisites(), tile.stack()->pipeSettings.mip), area, edge)
{
}

SourceRows::SourceRows(const TileStack &stack, int step, const TileMapper &tiles, const QRect &area, Edge edge)
    : area(area), m_edge(edge), m_picture(stack.stepSize(step - 1)), m_part(partInPicture(area, m_picture))
{
    // Splits a row at tile borders. With tiles 256 wide, 20 pixels from x = 250 are taken as 6
    // from one tile and 14 from the next.
    m_forPieces = [tiles, step, size = stack.pipeSettings.tileSize](int x, int y, int count, const Take &take, quint16 *to) {
        while (count > 0) {
            const BImage &image = *tiles.imageAtXY(x, y, step - 1);
            const int inTile = x % size.width(), piece = std::min(count, size.width() - inTile);
            take(image.origin16 + y % size.height() * qsizetype(image.rowBytes / 2) + inTile, image.planeBytes / 2, piece, to);
            x += piece;
            to += piece;
            count -= piece;
        }
    };
}

// The origin is the corner of the picture's padding. For a tile at x = 256 with padding 8 and
// reach 4, the area starts at 244 and the origin is 248, so 248 in the area is column 0 of the
// picture.
SourceRows::SourceRows(const StackTile &tile, const BImage &picture, int reach, Edge edge)
    : area(QRect(tile.x, tile.y, picture.width, picture.height).marginsAdded(QMargins() + (picture.pad + reach)))
    , m_edge(edge), m_picture(picture.width + 2 * picture.pad, picture.height + 2 * picture.padLines), m_part(QPoint(), m_picture)
    , m_origin(area.topLeft() + QPoint(reach, reach))
{
    m_forPieces = [&picture](int x, int y, int count, const Take &take, quint16 *to) {
        take(picture.data16 + y * qsizetype(picture.rowBytes / 2) + x, picture.planeBytes / 2, count, to);
    };
}

void SourceRows::read(int y, const Take &take, int channels, quint16 *to, qsizetype plane) const
{
    const QRect wanted = area.translated(-m_origin);
    // The part is inside the area, or beside it: then its nearest pixel is used for all.
    const int first = std::clamp(m_part.left(), wanted.left(), wanted.right()), last = first + m_part.width() - 1;
    // Shifted so that picture positions serve as indices: if the area starts at -4, row[-4] is
    // to[0].
    quint16 *const row = to - wanted.left();
    m_forPieces(m_part.left(), inside(y - m_origin.y(), m_picture.height(), m_edge, m_part.top(), m_part.bottom()), m_part.width(), take, row + first);
    const auto repeat = [&](int x) {
        const int from = inside(x, m_picture.width(), m_edge, first, last);
        for (int c = 0; c < channels; ++c)
            row[c * plane + x] = row[c * plane + from];
    };
    // These loops must follow the fetch, because they copy from positions first to last of the
    // same row.
    for (int x = wanted.left(); x < first; ++x)
        repeat(x);
    for (int x = last + 1; x <= wanted.right(); ++x)
        repeat(x);
}

void SourceRows::read(int y, quint16 *to, qsizetype plane) const
{
    const Take copy = [plane](const quint16 *from, qsizetype fromPlane, int count, quint16 *piece) {
        for (int c = 0; c < 3; ++c)
            std::copy_n(from + c * fromPlane, count, piece + c * plane);
    };
    read(y, copy, 3, to, plane);
}

void SourceRows::readMixed(int y, Mix mix, quint16 *to) const
{
    // The edges are repeated after mixing, so only one channel has to be copied there and no pixel
    // is mixed twice.
    read(y, [mix](const quint16 *from, qsizetype plane, int count, quint16 *piece) { mix(from, from + plane, from + 2 * plane, count, piece); }, 1, to, 0);
}

void SourceRows::forRows(const std::function<void(const PixelRow &)> &look) const
{
    const int count = area.width();
    std::vector<quint16> copy(size_t(count) * 3);
    quint16 *const row = copy.data();
    for (int y = area.top(); y <= area.bottom(); ++y) {
        read(y, row, count);
        look({row, row + count, row + 2 * count, count, area.left(), y});
    }
}

std::shared_ptr<const quint16[]> SourceWindow::readAll() const
{
    // From the heap, which returns memory that this thread has just used and that is still in its cache.
    const qsizetype width = area.width(), plane = width * area.height();
    // The samples start uninitialized. The loop below writes the three channels, and only the
    // extra row at the end needs the zeros.
    const std::shared_ptr<quint16[]> pixels = std::make_shared_for_overwrite<quint16[]>(size_t(3 * plane + width + 1));
    std::fill_n(pixels.get() + 3 * plane, width + 1, quint16(0));
    for (int y = 0; y < area.height(); ++y)
        read(area.top() + y, pixels.get() + y * width, plane);
    return pixels;
}

const quint16 *SourceWindow::at(int channel, int x, int y) const
{
    // With an area 280 wide and 10 high that starts at (244, 100), channel 1 at (246, 101) is
    // sample (10 + 1) * 280 + 2 = 3082. Nothing checks the range.
    return m_pixels.get() + (qsizetype(channel) * area.height() + y - area.top()) * area.width() + x - area.left();
}
