/*
 * Paints brush strokes into two masks per photo, one for areas to add and one for areas to remove,
 * and records the strokes for undo. beginStroke() opens an undo step; strokeTo() saves the old
 * content of each tile it is about to touch in that step and then runs the brush on the newest
 * segment. Undo and redo swap the saved tiles with the current ones. masks() hands out the mask
 * memory itself, so code that writes to the masks must call detach() first.
 */
#include "ui/merge/GhostMasks.h"

#include <QRect>

#include <algorithm>
#include <cstring>

namespace {

constexpr int tileSide = 128;

int tilesBeside(int length)
{
    // Rounds up so that a narrower last tile covers the rest: 300 pixels give (300 + 127) / 128 =
    // 3 tiles, the last one 44 wide.
    return (length + tileSide - 1) / tileSide;
}

}

void GhostMasks::reset(int photos, const QSize &size)
{
    m_photos.assign(photos, {size.width(), size.height(), {}, {}});
    m_areShared = false;
    // The brush holds pointers to the replaced elements of m_photos. Without images, strokeTo()
    // does nothing until the next beginStroke().
    m_brush = {};
    m_done.clear();
    m_undone.clear();
}

void GhostMasks::setRemoved(const QList<HDREngine::BaseData<unsigned char>> &masks)
{
    // `masks` must not be empty, and the size of the first one counts for all photos.
    reset(int(masks.size()), {masks[0].width(), masks[0].height()});
    for (int i = 0; i < masks.size(); ++i)
        m_photos[i].removeSectionMask = masks[i];
}

bool GhostMasks::isEmpty() const
{
    const auto isBlank = [](const HDREngine::BaseData<unsigned char> &mask) {
        // Comparing the bytes with themselves shifted by one shows whether they all equal the
        // first, which is zero. Undoing a stroke can leave such a zeroed mask, so a null check
        // isn't enough.
        return mask.isNull() || mask.size() == 0 || (!*mask.data() && !std::memcmp(mask.data(), mask.data() + 1, mask.size() - 1));
    };
    return std::all_of(m_photos.begin(), m_photos.end(), [&](const HDREngine::PaintBrushData &photo) {
        return isBlank(photo.addSectionMask) && isBlank(photo.removeSectionMask);
    });
}

QList<ImageMasks> GhostMasks::masks()
{
    QList<ImageMasks> masks;
    if (isEmpty())
        return masks;
    for (int i = 0; i < int(m_photos.size()); ++i)
        masks << maskOf(i);
    m_areShared = true;
    return masks;
}

ImageMasks GhostMasks::maskOf(int photo) const
{
    if (photo >= int(m_photos.size()))
        return {};
    // Unlike masks(), this doesn't mark the memory as shared, so later strokes may be painted
    // straight into the returned masks.
    return {m_photos[photo].addSectionMask, m_photos[photo].removeSectionMask};
}

void GhostMasks::detach()
{
    if (!m_areShared)
        return;
    for (HDREngine::PaintBrushData &photo : m_photos) {
        for (auto *mask : {&photo.addSectionMask, &photo.removeSectionMask}) {
            if (mask->isNull())
                continue;
            const auto copy = HDREngine::BaseData<unsigned char>::unset(mask->width(), mask->height(), 1);
            std::copy_n(mask->data(), mask->size(), copy.data());
            *mask = copy;
        }
    }
    m_areShared = false; // last, because the copies may exceed the memory
}

void GhostMasks::beginStroke(int photo, PaintMode mode, int size)
{
    m_brush = {};
    detach();
    for (HDREngine::PaintBrushData &data : m_photos)
        m_brush.imageList.push_back(&data);
    m_brush.baseDataIndex = photo;
    m_brush.paintMode = mode;
    m_brush.setBurshSize(size);
    m_brushSize = size;
    m_done.emplace_back();
    m_undone.clear();
}

void GhostMasks::strokeTo(const QPoint &point)
{
    if (m_brush.imageList.empty())
        return;
    const HDREngine::HDRPoint<double> to{double(point.x()), double(point.y())};
    // A copy, because the list is overwritten next. The first point of a stroke has no predecessor
    // and forms a list of one point.
    const auto from = m_brush.pointList.empty() ? to : m_brush.pointList.back();
    m_brush.pointList.assign(1, from);
    if (from.x != to.x || from.y != to.y)
        m_brush.pointList.push_back(to);

    const QSize size(m_photos[0].width, m_photos[0].height);
    // Half the brush plus a margin of one pixel: a brush of 200 reaches 101 pixels beyond the
    // segment on each side.
    const int reach = m_brushSize / 2 + 1;
    const QRect touched = QRect(QPoint(int(std::min(from.x, to.x)), int(std::min(from.y, to.y))),
                                QPoint(int(std::max(from.x, to.x)), int(std::max(from.y, to.y))))
                              .adjusted(-reach, -reach, reach, reach) & QRect(QPoint(), size);
    if (touched.isEmpty())
        return;
    for (int y = touched.top() / tileSide; y <= touched.bottom() / tileSide; ++y) {
        for (int x = touched.left() / tileSide; x <= touched.right() / tileSide; ++x) {
            const int index = y * tilesBeside(size.width()) + x;
            // Only the first touch in a stroke saves the tile; a later one would save pixels that
            // this stroke has already painted.
            if (!m_done.back().contains(index))
                m_done.back().insert(index, tile(index));
        }
    }
    m_brush.doImpl();
}

void GhostMasks::exchangeStep(std::vector<Step> &from, std::vector<Step> &to)
{
    m_brush = {};
    // Comes before the step is taken from `from`, so the history stays whole if the copies don't
    // fit into memory.
    detach();
    Step step = std::move(from.back());
    from.pop_back();
    for (auto part = step.begin(); part != step.end(); ++part) {
        // The step keeps its tiles but now holds the content just replaced, which is what the
        // opposite command needs.
        const QByteArray now = tile(part.key());
        setTile(part.key(), *part);
        *part = now;
    }
    to.push_back(std::move(step));
}

/// Calls work(samples, count) for each row of a tile in each mask. `samples` is null if the mask is null.
template<class Work>
void GhostMasks::forTile(int tile, Work work) const
{
    const int columns = tilesBeside(m_photos[0].width);
    const int left = tile % columns * tileSide, top = tile / columns * tileSide;
    // Tiles at the right and bottom edges are cut off: with a width of 300, tile 5 starts at x =
    // 256 and is 44 wide.
    const int width = std::min(tileSide, m_photos[0].width - left), bottom = std::min(top + tileSide, m_photos[0].height);
    for (const HDREngine::PaintBrushData &photo : m_photos) {
        for (const auto *mask : {&photo.addSectionMask, &photo.removeSectionMask}) {
            for (int y = top; y < bottom; ++y)
                work(mask->isNull() ? nullptr : mask->pixel(left, y), width);
        }
    }
}

QByteArray GhostMasks::tile(int tile) const
{
    QByteArray bytes;
    forTile(tile, [&](const unsigned char *samples, int count) {
        // A null mask is stored as zeros, so undo can blank a mask that has come into being since.
        if (samples)
            bytes.append(reinterpret_cast<const char *>(samples), count);
        else
            bytes.append(count, '\0');
    });
    return qCompress(bytes, 1);
}

void GhostMasks::setTile(int tile, const QByteArray &packed)
{
    const QByteArray bytes = qUncompress(packed);
    const char *from = bytes.constData();
    forTile(tile, [&](unsigned char *samples, int count) {
        if (samples)
            std::memcpy(samples, from, size_t(count));
        // Advances for null masks too, because tile() has stored their rows as well.
        from += count;
    });
}
