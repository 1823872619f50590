#include "settings/edits/CropFit.h"

#include "options/list/OptionList.h"
#include "settings/edits/Rotation.h"

#include <cmath>
#include <numeric>

/// Returns the factor by which a rectangle of this size around `place` can be scaled to just fit into the outline.
static double roomAround(const QPointF &place, QSizeF size, const QPolygonF &outline)
{
    double room = std::numeric_limits<double>::max();
    for (int corner = 0; corner < 4; ++corner) {
        const QPointF edge = outline[(corner + 1) % 4] - outline[corner], way = place - outline[corner];
        const double distance = std::abs(edge.x() * way.y() - edge.y() * way.x());
        const double needed = (std::abs(edge.y()) * size.width() + std::abs(edge.x()) * size.height()) / 2;
        room = std::min(room, distance / needed);
    }
    return room;
}

/// Returns how many pixels a rectangle of this size around `place` extends beyond the outline.
static double overhang(const QPointF &place, QSizeF size, const QPolygonF &outline)
{
    double farthest = 0;
    for (int corner = 0; corner < 4; ++corner) {
        const QPointF edge = outline[(corner + 1) % 4] - outline[corner], way = place - outline[corner];
        const double inside = edge.x() * way.y() - edge.y() * way.x(), needed = (std::abs(edge.y()) * size.width() + std::abs(edge.x()) * size.height()) / 2;
        farthest = std::max(farthest, (needed - inside) / std::hypot(edge.x(), edge.y()));
    }
    return farthest;
}

QPolygonF CropFit::turnedOutline(QSize picture, double radians)
{
    const QRectF whole(QPointF(), picture);
    return rotationTransform(radians, picture).map(QPolygonF({whole.topLeft(), whole.topRight(), whole.bottomRight(), whole.bottomLeft()}));
}

double CropFit::largestScale(QSizeF shape, QSize picture, double radians)
{
    const QTransform turn = rotationTransform(radians, picture);
    return roomAround(turn.map(QRectF(QPointF(), picture).center()), shape, turnedOutline(picture, radians));
}

QSizeF CropFit::pixelSize(const OptionList &options, QSizeF turned)
{
    const double width = options.get(Options::cropwidth), height = options.get(Options::cropheight);
    double unit = options.get(Options::cropdpi);
    if (options.get(Options::cropstyle) != 0)
        unit = 1;
    else if (unit < 0) // an aspect ratio without a scale
        unit = options.get(Options::croppercent) * (width > height ? turned.width() / width : turned.height() / height);
    const QSizeF size = QSizeF(width, height) * unit;
    const auto isLength = [](double length) { return std::isfinite(length) && length > 0; };
    return width > 0 && height > 0 && isLength(size.width()) && isLength(size.height()) ? size : QSizeF(0, 0);
}

bool CropFit::isSet(const OptionList &options)
{
    const OptionList none;
    const auto isAnySet = [&](const auto &...values) { return ((options.get(values) != none.get(values)) || ...); };
    using namespace Options;
    return isAnySet(cropon, cropstyle, cropwidth, cropheight, cropleft, croptop, cropdpi, croppercent);
}

CropFit CropFit::shown(const OptionList &options, QSize picture)
{
    const QTransform turn = rotationTransform(rotationAngle(options), picture);
    const QSizeF turned = turn.mapRect(QRectF(QPointF(), picture)).size();
    QSizeF size = pixelSize(options, turned);
    CropFit crop;
    crop.isMirrored = options.get(Options::bMirrorOn);
    if (!options.get(Options::cropon) || size.isEmpty()) {
        crop.scale = std::max(std::gcd(picture.width(), picture.height()), 1);
        crop.width = picture.width() / crop.scale;
        crop.height = picture.height() / crop.scale;
        crop.centre = QRectF(QPointF(), picture).center();
        return crop;
    }
    size /= std::max({size.width() / turned.width(), size.height() / turned.height(), 1.0});
    crop.width = options.get(Options::cropwidth);
    crop.height = options.get(Options::cropheight);
    crop.isExactSize = options.get(Options::cropstyle) != 0;
    crop.scale = size.width() / crop.width;
    crop.remembered = options.get(Options::cropstickydpi);
    crop.centre = {options.get(Options::cropstickyx), options.get(Options::cropstickyy)};
    if (crop.centre.x() < 0) {
        const double left = options.get(Options::cropleft), top = options.get(Options::croptop);
        QPointF middle = QRectF(QPointF(), turned).center();
        const QSizeF rest = (turned - size).expandedTo(QSizeF(0, 0)); // rounding may make it slightly negative
        if ((left != -1 || top != -1) && std::isfinite(left) && std::isfinite(top))
            middle = QRectF({std::clamp(left * turned.width(), 0.0, rest.width()), std::clamp(top * turned.height(), 0.0, rest.height())}, size).center();
        if (crop.isMirrored)
            middle.setX(turned.width() - middle.x());
        crop.centre = turn.inverted().map(middle);
    }
    return crop;
}

CropFit CropFit::inTurnedPicture(QSize picture, double radians) const
{
    CropFit fit = *this;
    const double aspect = fit.width / fit.height;
    if (isExactSize && remembered > fit.width) {
        fit.width = remembered;
        fit.height = remembered / aspect;
    }
    const QRectF whole(QPointF(), picture);
    const QTransform turn = rotationTransform(radians, picture);
    const QPolygonF outline = turnedOutline(picture, radians);
    const QSizeF canvas = outline.boundingRect().size();
    if (!whole.contains(centre))
        fit.centre = whole.center();
    const QPointF place = turn.map(fit.centre);
    const double room = roomAround(place, {fit.width, fit.height}, outline);

    const double wanted = isExactSize ? scale : std::max(scale, remembered);
    const double size = std::min(wanted, room), memory = isExactSize ? fit.width : wanted;
    if (wanted > room && memory > remembered)
        fit.remembered = memory;
    const double pixelsWide = fit.width * size, pixelsHigh = fit.height * size;
    fit.left = (place.x() - pixelsWide / 2) / canvas.width();
    fit.top = (place.y() - pixelsHigh / 2) / canvas.height();
    if (isMirrored)
        fit.left = 1 - fit.left - pixelsWide / canvas.width();
    fit.left = std::max(fit.left, 0.0); // rounding may put it slightly outside
    fit.top = std::max(fit.top, 0.0);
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

bool CropFit::showsCorners(QSize picture, double radians) const
{
    constexpr double rounding = 1;
    const QTransform turn = rotationTransform(radians, picture);
    return overhang(turn.map(centre), QSizeF(width, height) * scale, turnedOutline(picture, radians)) > rounding;
}

bool CropFit::isWhole(QSize picture) const
{
    constexpr double rounding = 0.5;
    return width * scale > picture.width() - rounding && height * scale > picture.height() - rounding;
}

void CropFit::store(OptionList &options, bool isOn) const
{
    options.set(Options::cropon, isOn);
    options.set(Options::cropstyle, int(isExactSize));
    options.set(Options::cropwidth, width);
    options.set(Options::cropheight, height);
    options.set(Options::cropleft, left);
    options.set(Options::croptop, top);
    options.set(Options::cropdpi, scale);
    options.set(Options::croppercent, percent);
    options.set(Options::cropstickydpi, isOn ? remembered : -1);
    options.set(Options::cropstickyx, isOn ? centre.x() : -1);
    options.set(Options::cropstickyy, isOn ? centre.y() : -1);
}
