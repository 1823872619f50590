/*
 * Holds independent helpers without state, for measuring a painter's scale, comparing numbers,
 * greying an icon and printing text.
 */
#include "spare/tools/SmallFunctions.h"

#include <QIcon>
#include <QImage>
#include <QLineF>
#include <QPainter>
#include <QPixmap>

#include <cstdio>
#include <limits>

double painterZoom(const QPainter &painter)
{
    // Mapping a unit line leaves shifts and rotation out of the result: after scale(2, 3) its
    // length is 3.
    return painter.worldTransform().map(QLineF(0, 0, 0, 1)).length();
}

bool areClose(double a, double b)
{
    if ((a < 1 && b > a * std::numeric_limits<double>::max()) || (a > 1 && b < a * std::numeric_limits<double>::min()))
        return false;
    // 0 and 0 give NaN, which fails both comparisons below, so the negated test returns true.
    const double quotient = b / a;
    return !(quotient < 0.9999 || quotient > 1.0001);
}

void fixIconSet(QIcon &icon)
{
    const QList<QSize> sizes = icon.availableSizes(QIcon::Normal, QIcon::Off);
    if (sizes.isEmpty())
        return;
    // Colours in this format are not multiplied by alpha, so they can be weighted directly: pure
    // green of 255 becomes 180.
    QImage image = icon.pixmap(sizes.first(), QIcon::Normal, QIcon::Off).toImage().convertToFormat(QImage::Format_ARGB32);
    for (int y = 0; y < image.height(); ++y) {
        QRgb *row = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            const int grey = int(0.222f * float(qRed(row[x])) + 0.707f * float(qGreen(row[x])) + 0.071f * float(qBlue(row[x])));
            row[x] = qRgba(grey, grey, grey, qAlpha(row[x]));
        }
    }
    const QPixmap greyed = QPixmap::fromImage(image);
    icon.addPixmap(greyed, QIcon::Normal, QIcon::Off);
    icon.addPixmap(greyed, QIcon::Active, QIcon::Off);
}

void printQString(const QString *text)
{
    if (text)
        std::printf("%s\n", text->toLocal8Bit().constData());
}
