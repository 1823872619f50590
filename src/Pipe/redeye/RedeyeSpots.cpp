/*
 * Converts spots between the text in the settings and pixels. Since the text is relative, moving
 * spots to another picture means reading them with the old size and writing them with the new one.
 */
#include "Pipe/redeye/RedeyeSpots.h"

#include <QStringList>

#include <cmath>

// Rounds towards zero: x = 100.5 and a radius of 10.3 give a left edge of 90 and a width of 20.
RedeyeRect::RedeyeRect(double x, double y, float radius)
    : x(x), y(y), radius(radius), bounds(int(x - double(radius)), int(y - double(radius)), int(2 * radius), int(2 * radius))
{
}

QList<RedeyeRect> RedeyeRect::read(const QString &track, QSize picture)
{
    constexpr double farthest = 1e6; // no picture is that large
    QList<RedeyeRect> spots;
    for (const QString &part : track.split(';', Qt::SkipEmptyParts)) {
        const QStringList fields = part.split(',');
        bool isRadius = false, isX = false, isY = false;
        const float radius = fields.value(0).toFloat(&isRadius) * float(picture.width());
        const double x = double(fields.value(1).toFloat(&isX)) * picture.width(), y = double(fields.value(2).toFloat(&isY)) * picture.height();
        // For NaN, all these comparisons are false
        if (fields.size() == 3 && isRadius && isX && isY && 2 * radius >= 1 && 2 * radius <= float(picture.width()) && std::abs(x) < farthest
            && std::abs(y) < farthest) {
            spots.emplaceBack(x, y, radius);
        }
    }
    return spots;
}

QString RedeyeRect::toText(QSize picture) const
{
    return QStringLiteral("%1,%2,%3;").arg(double(radius / float(picture.width()))).arg(x / picture.width()).arg(y / picture.height());
}

void RedeyeTrackTrans::transToNewTrack(QSize newSize, QString &out) const
{
    out.clear();
    for (RedeyeRect spot : RedeyeRect::read(m_track, m_size)) {
        // This doesn't update the spot's bounds, but toText doesn't use them. The radius stays the
        // same in pixels.
        transRect(spot);
        out += spot.toText(newSize);
    }
}
