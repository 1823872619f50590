#pragma once

#include "io/HDRBaseImage.h"
#include "io/ImageData.h"

class HDRPixels;
class QPoint;

/// A picture of 8 or 16 bits a sample: what readers make, engines take and return, and scenes show.
///
/// Copies share their pixels, and there is no copy on write: write only into a picture that you have just made.
class HDRImage : public HDRBaseImage
{
public:
    HDRImage() = default;
    /// The pixels are not set. Null when memory runs out.
    HDRImage(int width, int height, HDRImageFormat format);
    /// With the shooting data and path of another picture.
    HDRImage(int width, int height, HDRImageFormat format, const HDRBaseImage &source);
    /// The same picture with other rows of the same size.
    HDRImage(const HDRBaseImage &source, const ImageData &pixels) : HDRBaseImage(source), m_pixels(pixels) {}

    bool isNull() const { return m_pixels.isNull() || !m_attributes; }
    unsigned char *bits() { return m_pixels.data(); }
    const unsigned char *constBits() const { return m_pixels.data(); }
    unsigned char *scanLine(int row) const;
    const unsigned char *constScanLine(int row) const { return scanLine(row); }
    const ImageData &pixels() const { return m_pixels; }

    /// Another size or format; the pixels are not set. Does nothing when the picture has that already.
    void realloc(int width, int height, HDRImageFormat format);
    /// A new picture of the same size, format and data whose pixels are not set.
    HDRImage clone() const;
    /// With the pixels as well.
    HDRImage copy() const;
    void updateAttributesIgnoreSizeAndFormat(const HDRBaseImage &source);

private:
    ImageData m_pixels;

public:
    // --- Neither program uses what follows

    /// Bytes of a row, and rows.
    QSize imageRawSize() const;

    /// Exchanges all pixels, and with them the size. Pixels that are parked come back first.
    void swap(HDRPixels &pixels, HDRImageFormat format);
    /// Exchanges the rectangle at `origin` that the pixels cover, as far as it lies in the picture. Writes into the
    /// picture's rows: nobody else may have them.
    void swap(const QPoint &origin, HDRPixels &pixels, HDRImageFormat format);
};

inline int bytesPerPixel(int format)
{
    return format == HDRFormatRGB161616 ? 6 : 3;
}
