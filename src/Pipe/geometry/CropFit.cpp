/*
 * Fits a crop rectangle into a picture that has been turned. The turned outline sets how far a
 * rectangle around a place can grow, and the crop is limited to that. A size that had to shrink is
 * kept in remembered, so that a later fit with more room can restore it. The result is a changed
 * copy; the object itself stays as it is.
 */
#include "Pipe/geometry/CropFit.h"

#include "Pipe/geometry/Rotation.h"

#include <QPolygonF>

#include <cmath>

/// How many times a rectangle of that size fits around a place inside the outline.
static double roomAround(const QPointF &place, QSizeF size, const QPolygonF &outline)
{
    double room = std::numeric_limits<double>::max();
    for (int corner = 0; corner < 4; ++corner) {
        const QPointF edge = outline[(corner + 1) % 4] - outline[corner], way = place - outline[corner];
        // This and needed both contain the edge's length, which the division cancels. For 100 x 50
        // in the middle of an unturned 400 x 300 picture, the upper edge gives 60000 / 10000 = 6
        // and the left one 60000 / 15000 = 4, so the result is 4.
        const double distance = std::abs(edge.x() * way.y() - edge.y() * way.x());
        const double needed = (std::abs(edge.y()) * size.width() + std::abs(edge.x()) * size.height()) / 2;
        room = std::min(room, distance / needed);
    }
    return room;
}

static QPolygonF turnedOutline(QSize picture, const QTransform &turn)
{
    const QRectF whole(QPointF(), picture);
    return turn.map(QPolygonF({whole.topLeft(), whole.topRight(), whole.bottomRight(), whole.bottomLeft()}));
}

double CropFit::largestScale(QSizeF shape, QSize picture, double radians)
{
    const QTransform turn = rotationTransform(radians, picture);
    return roomAround(turn.map(QRectF(QPointF(), picture).center()), shape, turnedOutline(picture, turn));
}

CropFit CropFit::inTurnedPicture(QSize picture, double radians) const
{
    CropFit fit = *this;
    if (scale < 0 && picture.height() > picture.width())
        std::swap(fit.width, fit.height);
    const double aspect = fit.width / fit.height;
    if (isExactSize && remembered > fit.width) {
        fit.width = remembered;
        fit.height = remembered / aspect;
    }
    const QRectF whole(QPointF(), picture);
    const QTransform turn = rotationTransform(radians, picture);
    const QPolygonF outline = turnedOutline(picture, turn);
    const QSizeF canvas = outline.boundingRect().size();
    const QPointF place = turn.map(whole.contains(centre) ? centre : whole.center());
    const double room = roomAround(place, {fit.width, fit.height}, outline);

    // A negative scale asks for the exact size, or else for the largest that fits.
    double wanted = scale < 0 ? (isExactSize ? 1 : room) : scale;
    if (!isExactSize)
        wanted = std::max(wanted, remembered);
    // The remembered value is a width in pixels for exact sizes and a scale for others.
    const double size = std::min(wanted, room), memory = isExactSize ? fit.width : wanted;
    if (wanted > room && memory > remembered)
        fit.remembered = memory;
    const double pixelsWide = fit.width * size, pixelsHigh = fit.height * size;
    fit.left = (place.x() - pixelsWide / 2) / canvas.width();
    fit.top = (place.y() - pixelsHigh / 2) / canvas.height();
    if (isExactSize) {
        fit.width = pixelsWide;
        fit.height = pixelsHigh;
        fit.scale = fit.percent = 1;
    } else {
        fit.scale = size;
        fit.percent = fit.width > fit.height ? pixelsWide / canvas.width() : pixelsHigh / canvas.height();
    }
    return fit;
}
