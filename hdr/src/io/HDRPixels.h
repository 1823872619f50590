#pragma once

#include "io/ImageData.h"

#include <QRect>

class HDRImage;

/// Pixels that can be parked in the scratch file while they aren't needed, such as those that undo restores. Copies
/// share them. Any thread can park them and read them back.
class HDRPixels
{
public:
    HDRPixels() = default;
    /// Shares the rows instead of copying them.
    explicit HDRPixels(const ImageData &rows);
    /// Copies a part of the image. The part is cropped to the image.
    HDRPixels(const HDRImage &image, const QRect &part);

    /// Bytes per row, and number of rows. Also known while the pixels are parked.
    QSize size() const;

    /// Parks the pixels. Returns false if they can't be written; they stay in memory then.
    bool store();
    /// Returns the rows, and reads them back first if they are parked.
    ImageData rows() const;
    void setRows(const ImageData &rows);

private:
    struct PixelsData;
    std::shared_ptr<PixelsData> m_data;

public:
    // --- Neither program uses what follows

    /// True if no pixels are in memory.
    bool isNull() const;
    bool hasStoredToFileSystem() const;
    /// Reads the pixels back. Throws IOException or OutOfMemoryException; the pixels stay parked then.
    void reload();
};
