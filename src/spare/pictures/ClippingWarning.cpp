/*
 * Recolours clipped pixels in place, with thresholds fetched once for the whole image.
 */
#include "spare/pictures/ClippingWarning.h"

#include "core/settings/Preferences.h"

#include <QImage>

static QRgb markClipped(QRgb pixel, int low, int high)
{
    const int red = qRed(pixel), green = qGreen(pixel), blue = qBlue(pixel), alpha = qAlpha(pixel);
    if (red > high && green > high && blue > high)
        return qRgba(128, 0, 0, alpha);
    if (red < low && green < low && blue < low)
        return qRgba(0, 0, 128, alpha);
    // With limits 5 and 250, (255, 100, 3) becomes (0, 100, 255). Values equal to a limit are not
    // clipped.
    const auto mark = [&](int value) { return value > high ? 0 : value < low ? 255 : value; };
    return qRgba(mark(red), mark(green), mark(blue), alpha);
}

void warnImage(QImage &image)
{
    // The rows are read as QRgb, so images of other depths stay unchanged.
    if (image.depth() != 32)
        return;
    const auto preferences = Preferences::current();
    for (int y = 0; y < image.height(); ++y) {
        QRgb *row = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x)
            row[x] = markClipped(row[x], preferences->shadowWarn, preferences->highlightWarn);
    }
}
