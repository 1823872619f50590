#include "io/HDRImage.h"

#include "base/HDRException.h"

#include <cstring>

HDRImage::HDRImage(int width, int height, HDRImageFormat format)
{
    try {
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
    m_pixels = ImageData::create(unsigned(width) * unsigned(bytesPerPixel(format)), unsigned(height));
    HDRBaseImageAttributes &attributes = ownAttributes();
    attributes.width = width;
    attributes.height = height;
    attributes.format = format;
}

HDRImage HDRImage::clone() const
{
    HDRImage image = *this;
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
    HDRBaseImageAttributes attributes = source.attributes();
    attributes.width = this->attributes().width;
    attributes.height = this->attributes().height;
    attributes.format = this->attributes().format;
    ownAttributes() = attributes;
}
