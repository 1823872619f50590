#pragma once

#include <QByteArray>

#include <optional>

class QIODevice;

/// The header of a JPEG file: its size, and blocks of metadata.
struct JpegHeader
{
    int width = 0; ///< 0 if the file ends too early
    int height = 0;
    int components = 0;
    qint64 exifPosition = 0; ///< position of the EXIF block's TIFF stream in the device; 0 if there is none
    qint64 scanPosition = 0; ///< position of the pixels behind the header; 0 if the file ends too early
    QByteArray xmp;
    QByteArray photoshop; ///< image resources
    QByteArray profile;

    /// Reads the JPEG that begins at `start`. No value if there is none.
    static std::optional<JpegHeader> read(QIODevice &device, qint64 start = 0);
};
