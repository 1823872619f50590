#pragma once

#include <QByteArray>

#include <optional>

class QIODevice;

/// What a JPEG file says before its pixels: its size, and the blocks of metadata that others put into it.
struct JpegHeader
{
    int width = 0; ///< 0 in a file that ends too early
    int height = 0;
    int components = 0;
    qint64 exifPosition = 0; ///< where the TIFF stream of the EXIF block begins in the device; 0 without one
    qint64 scanPosition = 0; ///< where what follows the header begins, its pixels; 0 in a file that ends too early
    QByteArray xmp;
    QByteArray photoshop; ///< image resources
    QByteArray profile;

    /// Reads the JPEG that begins at `start`; nothing when none does.
    static std::optional<JpegHeader> read(QIODevice &device, qint64 start = 0);
};
