/*
 * Keeps rows of pixels in memory, or parks them in the scratch file. store() moves them out and
 * rows() brings them back, so callers needn't know where they are. Copies share one PixelsData, so
 * parking through one copy parks the pixels for all. The functions of PixelsData don't lock: once
 * the data is shared, the caller must hold the mutex.
 */
#include "io/HDRPixels.h"

#include "base/HDRException.h"
#include "io/HDRImage.h"
#include "io/ScratchFile.h"

#include <cstring>
#include <mutex>

/// The pixels are either in memory or in the scratch file, never in both.
struct HDRPixels::PixelsData
{
    mutable std::mutex mutex;
    ImageData rows;
    QSize size;
    // Where the block begins in the scratch file. Set only while the pixels are parked.
    std::optional<off_t> place;

    ~PixelsData() { leaveFile(); }

    // Computed from the size, because `rows` is null while the pixels are parked.
    std::size_t bytes() const { return ImageData::bytesPerLine(unsigned(size.width())) * unsigned(size.height()); }
    void leaveFile()
    {
        if (place)
            ScratchFile::instance().release(*place, bytes());
        place.reset();
    }
    void reload()
    {
        if (!place)
            return;
        const ImageData read = ImageData::create(unsigned(size.width()), unsigned(size.height()));
        if (!ScratchFile::instance().read(*place, read.data(), read.size()))
            throw IOException(QObject::tr("read failed"));
        // Reached only if the read has succeeded. Until then the place is kept, so a later call
        // can try again.
        rows = read;
        leaveFile();
    }
    void keep(const ImageData &newRows)
    {
        // Must come before the new size is set, because bytes() has to give the length of the old
        // block.
        leaveFile();
        rows = newRows;
        size = QSize(int(rows.width()), int(rows.height()));
    }
};

HDRPixels::HDRPixels(const ImageData &rows) : m_data(std::make_shared<PixelsData>())
{
    m_data->keep(rows);
}

HDRPixels::HDRPixels(const HDRImage &image, const QRect &part)
{
    const QRect inside = part & QRect(QPoint(), image.imageSize());
    // m_data stays null then, which the other functions treat as having no pixels.
    if (image.isNull() || inside.isEmpty())
        return;
    const int pixel = bytesPerPixel(image.format());
    const ImageData rows = ImageData::create(unsigned(inside.width() * pixel), unsigned(inside.height()));
    // Copies row by row, because the rows of the image can be longer than those of the part. With
    // 8 bits per sample, a part that begins at x = 10 starts 30 bytes into the row.
    for (int y = 0; y < inside.height(); ++y)
        std::memcpy(rows.row(unsigned(y)), image.constScanLine(inside.top() + y) + inside.left() * pixel, rows.width());
    *this = HDRPixels(rows);
}

bool HDRPixels::isNull() const
{
    if (!m_data)
        return true;
    const std::lock_guard guard(m_data->mutex);
    return m_data->rows.isNull();
}

bool HDRPixels::hasStoredToFileSystem() const
{
    if (!m_data)
        return false;
    const std::lock_guard guard(m_data->mutex);
    return m_data->place.has_value();
}

QSize HDRPixels::size() const
{
    if (!m_data)
        return {};
    const std::lock_guard guard(m_data->mutex);
    return m_data->size;
}

bool HDRPixels::store()
{
    if (!m_data)
        return true;
    const std::lock_guard guard(m_data->mutex);
    // There is nothing to park, or it is parked already. Writing again would replace the place of
    // the parked block, which could then be neither read nor released.
    if (m_data->rows.isNull())
        return true;
    m_data->place = ScratchFile::instance().write(m_data->rows.data(), m_data->rows.size());
    if (m_data->place)
        m_data->rows = {};
    return m_data->place.has_value();
}

void HDRPixels::reload()
{
    // The returned rows aren't needed, only the reading back.
    rows();
}

ImageData HDRPixels::rows() const
{
    if (!m_data)
        return {};
    const std::lock_guard guard(m_data->mutex);
    m_data->reload();
    return m_data->rows;
}

void HDRPixels::setRows(const ImageData &rows)
{
    if (!m_data)
        m_data = std::make_shared<PixelsData>();
    const std::lock_guard guard(m_data->mutex);
    // Also releases a parked block. All copies see the new rows.
    m_data->keep(rows);
}
