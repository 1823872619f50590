#pragma once

#include <QByteArray>

/// Reduces a JPEG to a half, a quarter or an eighth, until its longer side is at most `side` if possible. If that is
/// less than `keepBelow`, returns the JPEG unchanged. Empty if it can't be read.
QByteArray reducedJpeg(const QByteArray &jpeg, int side, int keepBelow = 0, int quality = 70);

/// Compresses pixels of three bytes, in the order red, green, blue. Doesn't reduce them.
QByteArray jpegFromRgb(const unsigned char *pixels, int width, int height);
