#include "images/view/ViewTile.h"

#include "core/image/BImage.h"
#include "images/view/ViewKernels.h"
#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/Priorities.h"

ViewTile::ViewTile(const ViewPlacement &placement, QPoint position)
    : Asset({}, s_allocator), m_placement(placement), m_position(position)
{
    waitList()->setPriorityFloor(Priority::Unwanted);
}

QImage ViewTile::image() const
{
    std::lock_guard lock(*waitList());
    return m_image;
}

namespace {

/// The sources for the pixels of a row or column: a pixel, and the fraction of the distance to the next one.
struct Samples
{
    Samples(int first, int count, int outputLength, int sourceLength) : pixel(size_t(count)), fraction(size_t(count))
    {
        const double step = double(sourceLength) / outputLength;
        const bool enlarged = step <= 1; // then each pixel of the photo is shown as a square
        for (int i = 0; i < count; ++i) {
            const double at = std::clamp((first + i) * step, 0.0, sourceLength - 1.0);
            pixel[size_t(i)] = int(at);
            fraction[size_t(i)] = enlarged ? 0 : int((at - int(at)) * ViewKernels::one);
        }
    }

    std::vector<int> pixel;
    std::vector<int> fraction;
};

/// Reads a part of the picture's rows from several tiles of the stack.
class StackRows
{
public:
    /// Rows get one more column to the right, which repeats the last one.
    StackRows(const QList<AssetPtr<StackTile>> &tiles, QSize tileSize, int left, int right)
        : m_tileSize(tileSize), m_left(left), m_right(right)
    {
        for (const AssetPtr<StackTile> &tile : tiles)
            m_images[{tile->row, tile->col}] = tile->image();
    }

    int length() const { return m_right - m_left + 2; }

    /// Reads the three colours one after the other. Returns false if a tile has no picture.
    bool read(int y, std::vector<quint16> &row) const
    {
        row.resize(3 * size_t(length()));
        for (int x = m_left, end; x <= m_right; x = end) {
            const int column = x / m_tileSize.width(), start = column * m_tileSize.width();
            const auto found = m_images.find({y / m_tileSize.height(), column});
            if (found == m_images.end() || !found->second)
                return false;
            end = std::min(start + m_tileSize.width(), m_right + 1);
            for (int channel = 0; channel < 3; ++channel)
                copy(*found->second, channel, QPoint(x - start, y % m_tileSize.height()), end - x, &row[size_t(channel * length() + x - m_left)]);
        }
        for (size_t end = size_t(length()); end <= row.size(); end += size_t(length()))
            row[end - 1] = row[end - 2];
        return true;
    }

private:
    static void copy(const BImage &image, int channel, QPoint from, int count, quint16 *to)
    {
        const quint8 *row = image.scanlines[from.y()] + (image.channels < 3 ? 0 : channel * image.planeBytes);
        if (image.bytesPerChannel == 1)
            std::transform(row + from.x(), row + from.x() + count, to, [](quint8 value) { return quint16(value << 8); });
        else
            std::copy_n(reinterpret_cast<const quint16 *>(row) + from.x(), count, to);
    }

    const QSize m_tileSize;
    const int m_left, m_right;
    std::map<std::pair<int, int>, std::shared_ptr<BImage>> m_images;
};

/// The position of a row of the photo on the screen: its first pixel, and the offsets to the next row and pixel.
struct Turn
{
    int first, nextRow, next;
};

}

/// Returns null if the stack has changed meanwhile.
static QImage drawTile(const ViewPlacement &placement, QPoint position, const QList<AssetPtr<StackTile>> &tiles)
{
    constexpr int size = ViewTileList::tileSize;
    static constexpr Turn turns[] = {{0, size, 1}, {size * (size - 1), 1, -size}, {size * size - 1, -size, -1}, {size - 1, -1, size}};
    const Turn turn = turns[placement.orientation];
    const QSize whole = placement.orientation % 2 ? placement.outputSize.transposed() : placement.outputSize;
    const QRect area = placement.unturned(QRect(position, QSize(size, size)));
    Samples across(area.x(), size, whole.width(), placement.sourceSize.width());
    const Samples down(area.y(), size, whole.height(), placement.sourceSize.height());

    const int left = across.pixel.front(), right = std::min(across.pixel.back() + 1, placement.sourceSize.width() - 1);
    const StackRows source(tiles, placement.source->pipeSettings.tileSize, left, right);
    for (int &x : across.pixel)
        x -= left;

    QImage image(size, size, QImage::Format_RGB32);
    QRgb *to = reinterpret_cast<QRgb *>(image.bits()) + turn.first;
    QRgb line[size];
    std::vector<quint16> upper, lower;
    int upperRow = -1, lowerRow = -1;
    const auto read = [&source](int y, int &known, std::vector<quint16> &row) { return known == y || source.read(known = y, row); };
    std::vector<quint32> mixed(3 * size_t(source.length()));
    const quint32 *const red = mixed.data(), *const green = red + source.length(), *const blue = green + source.length();
    for (int i = 0; i < size; ++i, to += turn.nextRow) {
        const int y = down.pixel[size_t(i)];
        if (lowerRow == y) {
            std::swap(upper, lower);
            std::swap(upperRow, lowerRow);
        }
        if (!read(y, upperRow, upper) || !read(std::min(y + 1, placement.sourceSize.height() - 1), lowerRow, lower))
            return {};
        ViewKernels::mixRows(upper.data(), lower.data(), down.fraction[size_t(i)], mixed.data(), int(mixed.size()));
        ViewKernels::sampleRow(red, green, blue, across.pixel.data(), across.fraction.data(), line, size);
        for (int x = 0; x < size; ++x)
            to[x * turn.next] = line[x];
    }
    return image;
}

TMReturnStatus ViewTile::run()
{
    // If an input was cancelled, continue: it is still needed, so it is computed again.
    if (const int error = wakeError(); error && error != TaskError::Outdated && error != TaskError::Unwanted)
        return finish(error);
    if (priority() < 0)
        return finish(TaskError::Unwanted);
    if (m_placement.isOutdated())
        return finish(TaskError::Outdated);

    if (m_inputs.isEmpty())
        m_inputs = m_placement.sourceTiles(QRect(m_position, QSize(ViewTileList::tileSize, ViewTileList::tileSize)));
    AutoUser user;
    for (const AssetPtr<StackTile> &input : std::as_const(m_inputs)) {
        user.use(input);
        input->addDependent(this, 0);
        input->validate();
    }
    for (const AssetPtr<StackTile> &input : std::as_const(m_inputs)) {
        TMWaitList *const list = input->waitRedispatch();
        if (!input->valid())
            return {TMReturnStatus::Parked, list};
        list->unlock();
    }
    const QImage image = drawTile(m_placement, m_position, m_inputs);
    return image.isNull() || m_placement.isOutdated() ? finish(TaskError::Outdated) : finish(0, image);
}

TMReturnStatus ViewTile::finish(int error, const QImage &image)
{
    for (const AssetPtr<StackTile> &input : std::as_const(m_inputs))
        input->removeDependent(this);
    m_inputs.clear();
    std::unique_lock list(*waitList());
    if (error == TaskError::Unwanted && priority() >= 0)
        return TMReturnStatus::Requeue; // the tile was requested again meanwhile
    m_image = image;
    m_valid = !error;
    return endRun(list, error);
}
