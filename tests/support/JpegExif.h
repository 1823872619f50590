#pragma once

#include <QByteArray>

/// Adds EXIF data to a JPEG as cameras do. `block`: the result of TiffWriter::toBlock().
inline QByteArray withExif(QByteArray jpeg, const QByteArray &block)
{
    const QByteArray exif = QByteArray("Exif\0\0", 6) + block;
    const qsizetype size = exif.size() + 2;
    return jpeg.insert(2, QByteArray("\xFF\xE1") + char(size >> 8) + char(size) + exif);
}
