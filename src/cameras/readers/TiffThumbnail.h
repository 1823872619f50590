#pragma once

#include <QByteArray>

class QIODevice;

/// A small JPEG in sRGB of a TIFF file that brings none. `profile` is that of its colours, or empty. Empty for files that
/// TiffReader doesn't read.
QByteArray tiffThumbnail(QIODevice &file, const QByteArray &profile);
