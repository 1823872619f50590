/*
 * Keeps the pixel rows of an image in step with the size and format in its attributes. realloc()
 * sets both, also for the constructors, while clone() and copy() give an image rows of its own.
 * The swap() functions exchange pixels with an HDRPixels, so the same call again restores the
 * earlier state. The rows measure their width in bytes, hence the conversions with
 * bytesPerPixel().
 */
#include "io/HDRImage.h"

#include "base/HDRException.h"
#include "io/HDRPixels.h"

#include <algorithm>
#include <cstring>

HDRImage::HDRImage(int width, int height, HDRImageFormat format)
{
    try {
        // Only a lack of memory is caught, and leaves the image null. An invalid size or format
        // still throws.
        realloc(width, height, format);
    } catch (const OutOfMemoryException &) {
    }
}

HDRImage::HDRImage(int width, int height, HDRImageFormat format, const HDRBaseImage &source)
    : HDRImage(width, height, format)
{
    if (!isNull())
        updateAttributesIgnoreSizeAndFormat(source);
}

unsigned char *HDRImage::scanLine(int row) const
{
    if (isNull())
        return nullptr;
    if (row < 0 || unsigned(row) >= m_pixels.height())
        throw InvalidArgumentException(QStringLiteral("access line out of bound"));
    return m_pixels.row(unsigned(row));
}

QSize HDRImage::imageRawSize() const
{
    return {attributes().width * bytesPerPixel(format()), attributes().height};
}

void HDRImage::realloc(int width, int height, HDRImageFormat format)
{
    if (width <= 0 || height <= 0)
        throw InvalidArgumentException(QStringLiteral("invalid width or height to be allocated"));
    if (format != HDRFormatRGB888 && format != HDRFormatRGB161616)
        throw InvalidArgumentException(QStringLiteral("unknown HDRImage format"));
    if (!isNull() && imageSize() == QSize(width, height) && this->format() == format)
        return;
    // Allocated before the attributes change. If this throws, they still describe the old pixels.
    m_pixels = ImageData::create(unsigned(width) * unsigned(bytesPerPixel(format)), unsigned(height));
    HDRBaseImageAttributes &attributes = ownAttributes();
    attributes.width = width;
    attributes.height = height;
    attributes.format = format;
}

HDRImage HDRImage::clone() const
{
    HDRImage image = *this;
    // Only the rows are replaced. The attributes stay shared until one of the images changes them.
    if (!m_pixels.isNull())
        image.m_pixels = ImageData::create(m_pixels.width(), m_pixels.height());
    return image;
}

HDRImage HDRImage::copy() const
{
    HDRImage image = clone();
    if (!m_pixels.isNull())
        std::memcpy(image.m_pixels.data(), m_pixels.data(), m_pixels.size());
    return image;
}

void HDRImage::updateAttributesIgnoreSizeAndFormat(const HDRBaseImage &source)
{
    // Changes a copy, so `source` keeps its own size and format.
    HDRBaseImageAttributes attributes = source.attributes();
    attributes.width = this->attributes().width;
    attributes.height = this->attributes().height;
    attributes.format = this->attributes().format;
    ownAttributes() = attributes;
}

void HDRImage::swap(HDRPixels &pixels, HDRImageFormat format)
{
    if (isNull())
        return;
    if (format != this->format())
        throw InvalidArgumentException(QStringLiteral("format not same"));
    // Reads parked pixels back, which can throw, before anything is changed.
    const ImageData rows = pixels.rows();
    if (rows.isNull())
        throw InvalidArgumentException(QStringLiteral("null pixels"));
    // Exchanges the rows as a whole, without copying samples. Other copies of this image keep the
    // old rows.
    pixels.setRows(std::exchange(m_pixels, rows));
    // With an equal size, the attributes can stay shared with copies.
    if (imageRawSize() == QSize(int(rows.width()), int(rows.height())))
        return;
    HDRBaseImageAttributes &attributes = ownAttributes();
    // Converts bytes to pixels: rows of 600 bytes are 100 pixels wide with 16 bits per sample, and
    // 200 with 8.
    attributes.width = int(rows.width()) / bytesPerPixel(format);
    attributes.height = int(rows.height());
}

void HDRImage::swap(const QPoint &origin, HDRPixels &pixels, HDRImageFormat format)
{
    if (isNull())
        return;
    if (format != this->format())
        throw InvalidArgumentException(QStringLiteral("format not same"));
    const ImageData rows = pixels.rows();
    const int pixel = bytesPerPixel(format);
    const QRect covered(origin, QSize(int(rows.width()) / pixel, int(rows.height())));
    const QRect inside = covered & QRect(QPoint(), imageSize());
    if (inside.isEmpty())
        throw InvalidArgumentException(QStringLiteral("copy region out of bound"));
    for (int y = inside.top(); y <= inside.bottom(); ++y) {
        unsigned char *here = scanLine(y) + inside.left() * pixel;
        // Skips what lies outside the image. If the origin is at x = -2, inside.left() is 0, so
        // the exchange begins 2 pixels into each row of `pixels`.
        unsigned char *there = rows.row(unsigned(y - origin.y())) + (inside.left() - origin.x()) * pixel;
        // Swaps in place, so `pixels` then holds the former samples of the image. Its samples
        // outside the image don't change.
        std::swap_ranges(here, here + inside.width() * pixel, there);
    }
}
