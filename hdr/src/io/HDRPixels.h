#pragma once

#include "io/ImageData.h"

#include <QRect>

class HDRImage;

/// Pixels that can be parked in the scratch file while nobody needs them, such as the other side of an undo step. Copies
/// share them. Any thread may park them and bring them back.
class HDRPixels
{
public:
    HDRPixels() = default;
    /// Shares the rows.
    explicit HDRPixels(const ImageData &rows);
    /// A copy of a part of the picture, as far as it lies in it.
    HDRPixels(const HDRImage &image, const QRect &part);

    /// Bytes of a row, and rows; also while they are parked.
    QSize size() const;

    /// Parks them. What can't be written stays in memory: then it answers false.
    bool store();
    /// The rows, brought back where they are parked.
    ImageData rows() const;
    void setRows(const ImageData &rows);

private:
    struct PixelsData;
    std::shared_ptr<PixelsData> m_data;

public:
    // --- Neither program uses what follows

    /// Whether there are none in memory.
    bool isNull() const;
    bool hasStoredToFileSystem() const;
    /// Brings them back. Throws IOException or OutOfMemoryException; they stay parked then.
    void reload();
};
