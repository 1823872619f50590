#pragma once

#include "io/HDRBaseImage.h"

#include <QImage>

/// An 8-bit image for the screen, with the attributes of the image that it was made from. Immutable.
class HDRPreviewImage : public HDRBaseImage
{
public:
    HDRPreviewImage() = default;
    HDRPreviewImage(const HDRBaseImage &base, const QImage &image) : HDRBaseImage(base), m_image(image) {}

    bool isNull() const { return m_image.isNull(); }
    QImage toQImage() const { return m_image; }
    QSize size() const { return isNull() ? QSize() : m_image.size(); }
    QRgb colorAt(int x, int y) const { return m_image.valid(x, y) ? m_image.pixel(x, y) : 0; }
    const unsigned char *constScanLine(int y) const { return y >= 0 && y < m_image.height() ? m_image.constScanLine(y) : nullptr; }

private:
    QImage m_image;
};
