#pragma once

#include <QByteArray>

class QIODevice;

/// Creates a small JPEG in sRGB from a TIFF file without a preview. `profile`: that of the file's colours, or empty.
/// Returns an empty array for files that TiffReader doesn't support.
QByteArray tiffThumbnail(QIODevice &file, const QByteArray &profile);
