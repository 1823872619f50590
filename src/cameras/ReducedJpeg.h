#pragma once

#include <QByteArray>

/// A JPEG reduced to a half, a quarter or an eighth, as far as its longer side needs to come down to `side`. One whose
/// longer side is below `keepBelow` is returned as it is. Empty when it can't be read.
QByteArray reducedJpeg(const QByteArray &jpeg, int side, int keepBelow = 0, int quality = 70);

/// The same for bare pixels of three bytes, red first; they aren't reduced.
QByteArray jpegFromRgb(const unsigned char *pixels, int width, int height);
