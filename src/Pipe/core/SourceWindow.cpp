#include "Pipe/core/SourceWindow.h"

#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"

namespace {

/// The pixel that stands for one outside 0 to size - 1, as near as `first` to `last` allows.
int inside(int at, int size, SourceWindow::Edge edge, int first, int last)
{
    if (edge == SourceWindow::Mirrored)
        at = at < 0 ? -at : at >= size ? 2 * size - 1 - at : at;
    return std::clamp(at, first, last);
}

/// The part of the area in the picture; at least its nearest pixel.
QRect partInPicture(const QRect &area, QSize picture)
{
    const auto x = [&](int at) { return std::clamp(at, 0, std::max(picture.width() - 1, 0)); };
    const auto y = [&](int at) { return std::clamp(at, 0, std::max(picture.height() - 1, 0)); };
    return {QPoint(x(area.left()), y(area.top())), QPoint(x(area.right()), y(area.bottom()))};
}

/// Fills the area row by row. `copy(channel, x, y, to, count)` gives pixels of `part`.
template<class Copy>
void fill(BImage &to, const QRect &area, const QRect &part, QSize picture, SourceWindow::Edge edge, const Copy &copy)
{
    const QRect shared = area & part;
    for (int c = 0; c < 3; ++c) {
        for (int y = area.top(); y <= area.bottom(); ++y) {
            quint16 *const row = to.data16 + c * (to.planeBytes / 2) + (y - area.top()) * qsizetype(to.rowBytes / 2);
            const int from = inside(y, picture.height(), edge, part.top(), part.bottom());
            if (shared.width() <= 0) {
                copy(c, part.left(), from, row, 1);
                std::fill_n(row + 1, area.width() - 1, row[0]);
                continue;
            }
            copy(c, shared.left(), from, row + shared.left() - area.left(), shared.width());
            const auto repeat = [&](int x) {
                row[x - area.left()] = row[inside(x, picture.width(), edge, shared.left(), shared.right()) - area.left()];
            };
            for (int x = area.left(); x < shared.left(); ++x)
                repeat(x);
            for (int x = shared.right() + 1; x <= area.right(); ++x)
                repeat(x);
        }
    }
}

BImage *emptyPicture(const QRect &area) { return new BImage(1, area.width(), area.height(), 3, 2, true, 0); }

}

QRect SourceWindow::areaOf(const StackTile &tile)
{
    const PipeSettings &photo = tile.stack()->pipeSettings;
    return QRect(QPoint(tile.x, tile.y), photo.tileSize).marginsAdded(QMargins() + photo.tilePad);
}

QList<BaseAssetPtr> SourceWindow::tiles(const StackTile &tile, int step, const QRect &area)
{
    const AssetPtr<TileStack> stack = tile.stack();
    QList<BaseAssetPtr> tiles;
    for (const AssetPtr<StackTile> &source : stack->tilesIn(partInPicture(area, stack->stepSize(step - 1)), step - 1))
        tiles += source;
    return tiles;
}

SourceWindow::SourceWindow(const StackTile &tile, int step, const QRect &area, Edge edge)
    : SourceWindow(*tile.stack(), step, TileMapper(tile.prerequisites(), tile.stack()->pipeSettings.mip), area, edge)
{
}

SourceWindow::SourceWindow(const TileStack &stack, int step, const TileMapper &tiles, const QRect &area, Edge edge)
    : area(area), m_pixels(emptyPicture(area))
{
    const QSize picture = stack.stepSize(step - 1), size = stack.pipeSettings.tileSize;
    fill(*m_pixels, area, partInPicture(area, picture), picture, edge, [&](int c, int x, int y, quint16 *to, int count) {
        while (count > 0) {
            const BImage &image = *tiles.imageAtXY(x, y, step - 1);
            const int inTile = x % size.width(), piece = std::min(count, size.width() - inTile);
            std::copy_n(image.origin16 + c * (image.planeBytes / 2) + y % size.height() * qsizetype(image.rowBytes / 2) + inTile, piece, to);
            x += piece;
            to += piece;
            count -= piece;
        }
    });
}

SourceWindow::SourceWindow(const StackTile &tile, const BImage &picture, int reach, Edge edge)
    : area(QRect(tile.x, tile.y, picture.width, picture.height).marginsAdded(QMargins() + (picture.pad + reach)))
    , m_pixels(emptyPicture(area))
{
    const QRect whole(0, 0, picture.width + 2 * picture.pad, picture.height + 2 * picture.padLines);
    fill(*m_pixels, whole.marginsAdded(QMargins() + reach), whole, whole.size(), edge, [&](int c, int x, int y, quint16 *to, int count) {
        std::copy_n(picture.data16 + c * (picture.planeBytes / 2) + y * qsizetype(picture.rowBytes / 2) + x, count, to);
    });
}

SourceWindow::~SourceWindow() = default;

const quint16 *SourceWindow::at(int channel, int x, int y) const
{
    return m_pixels->data16 + channel * (m_pixels->planeBytes / 2) + (y - area.top()) * qsizetype(m_pixels->rowBytes / 2) + x - area.left();
}

int SourceWindow::rowLength() const { return m_pixels->rowBytes / 2; }
