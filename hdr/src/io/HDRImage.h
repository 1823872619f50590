#pragma once

#include "io/HDRBaseImage.h"
#include "io/ImageData.h"

class HDRPixels;
class QPoint;

/// An image with 8 or 16 bits per sample. Readers create it, engines take and return it, and scenes show it.
///
/// Copies share their pixels, and there is no copy on write: write only to an image that you have just created.
class HDRImage : public HDRBaseImage
{
public:
    HDRImage() = default;
    /// The pixels are uninitialized. The image is null if there isn't enough memory.
    HDRImage(int width, int height, HDRImageFormat format);
    /// Copies the shooting data and the path of `source`.
    HDRImage(int width, int height, HDRImageFormat format, const HDRBaseImage &source);
    /// The same image with other pixels, which must have the same size.
    HDRImage(const HDRBaseImage &source, const ImageData &pixels) : HDRBaseImage(source), m_pixels(pixels) {}

    bool isNull() const { return m_pixels.isNull() || !m_attributes; }
    unsigned char *bits() { return m_pixels.data(); }
    const unsigned char *constBits() const { return m_pixels.data(); }
    unsigned char *scanLine(int row) const;
    const unsigned char *constScanLine(int row) const { return scanLine(row); }
    const ImageData &pixels() const { return m_pixels; }

    /// Changes size and format, and leaves the pixels uninitialized. Does nothing if the image already has both.
    void realloc(int width, int height, HDRImageFormat format);
    /// Returns a new image of the same size and format, with the same attributes but uninitialized pixels.
    HDRImage clone() const;
    /// Returns a copy with its own pixels.
    HDRImage copy() const;
    void updateAttributesIgnoreSizeAndFormat(const HDRBaseImage &source);

private:
    ImageData m_pixels;

public:
    // --- Neither program uses what follows

    /// Bytes per row, and number of rows.
    QSize imageRawSize() const;

    /// Exchanges all pixels, and the size with them. Pixels that are parked in the scratch file are read back first.
    void swap(HDRPixels &pixels, HDRImageFormat format);
    /// Exchanges the rectangle that begins at `origin` and has the size of the pixels, cropped to the image. Writes to
    /// the rows of the image, which no copy may share.
    void swap(const QPoint &origin, HDRPixels &pixels, HDRImageFormat format);
};

inline int bytesPerPixel(int format)
{
    return format == HDRFormatRGB161616 ? 6 : 3;
}
