#include "ui/viewer/regions/CircularRegionItem.h"

#include "Asset/version/VersionAsset.h"
#include "Regions/CircularSettingsRegion.h"
#include "ui/viewer/ImageItem.h"

#include <QLineF>
#include <QPainterPath>

static QPainterPath circleAround(QPointF centre, double radius)
{
    QPainterPath circle;
    circle.addEllipse(centre, radius, radius);
    return circle;
}

void CircularRegionItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    const auto &circle = as<CircularSettingsRegion>();
    if (const ICloneRegion *source = cloneSource()) {
        const QPointF centre = circle.center + source->offset();
        drawLine(*painter, circleAround(centre, circle.innerRadius()), Qt::DashLine);
        QPainterPath way(circle.center);
        way.lineTo(centre);
        drawLine(*painter, way, Qt::DotLine);
    }
    drawLine(*painter, circleAround(circle.center, circle.innerRadius()));
    if (isCurrent()) {
        drawLine(*painter, circleAround(circle.center, circle.outerRadius()));
        drawPoint(*painter, circle.center);
    }
}

SettingsRegionItem::Grip CircularRegionItem::gripAt(QPointF place) const
{
    const auto &circle = as<CircularSettingsRegion>();
    const double distance = QLineF(place, circle.center).length(), inner = circle.innerRadius();
    // A circle that is small on the screen can be moved by any point inside it.
    if (distance < inner - (inner > 3 * reach() ? reach() : 0))
        return {Grip::Inside};
    const double toInner = std::abs(distance - inner), toOuter = std::abs(distance - circle.outerRadius());
    if (std::min(toInner, toOuter) < reach())
        return {toInner < toOuter ? Grip::Line : Grip::OuterLine};
    if (distance < circle.outerRadius())
        return {Grip::Inside};
    const ICloneRegion *const source = cloneSource();
    return {source && QLineF(place, circle.center + source->offset()).length() < circle.innerRadius() + reach() ? Grip::Source : Grip::Nothing};
}

void CircularRegionItem::setRadii(double inner, double outer)
{
    as<CircularSettingsRegion>().resize(qRound(inner), qRound(outer), m_photo->version()->mipSize(0));
}

QString CircularRegionItem::drag(const Grip &grip, QPointF from, QPointF to)
{
    auto &circle = as<CircularSettingsRegion>();
    const double distance = QLineF(to, circle.center).length();
    switch (grip.part) {
    case Grip::Line:
        setRadii(std::max(distance, 2.0), std::max(distance, 2.0) + circle.outerRadius() - circle.innerRadius());
        return tr("Resize Circle");
    case Grip::OuterLine:
        setRadii(circle.innerRadius(), distance);
        return tr("Resize Feather");
    case Grip::Source:
        if (auto *const source = dynamic_cast<ICloneRegion *>(&circle))
            source->setOffset(source->offset() + (to - from).toPoint());
        return tr("Move Clone Source");
    default:
        circle.center += (to - from).toPoint();
        return tr("Move Region");
    }
}

QString CircularRegionItem::enlarge(double factor)
{
    const auto &circle = as<CircularSettingsRegion>();
    const double inner = circle.innerRadius() * factor, step = factor > 1 ? 1 : -1; // for small circles
    const double radius = std::max(2.0, std::abs(inner - circle.innerRadius()) < 1 ? circle.innerRadius() + step : inner);
    setRadii(radius, radius + circle.outerRadius() - circle.innerRadius());
    return tr("Resize Circle");
}

QRectF CircularRegionItem::outlineRect() const
{
    const auto &circle = as<CircularSettingsRegion>();
    const QRectF bounds = circle.maskBounds();
    const ICloneRegion *const source = cloneSource();
    return source ? bounds | bounds.translated(source->offset()) : bounds;
}
