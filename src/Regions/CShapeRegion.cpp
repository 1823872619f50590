#include "Regions/CShapeRegion.h"

#include "Regions/CRegionAlphaImgAsset.h"

CShapeRegion::CShapeRegion() { resetCacheID(); }

void CShapeRegion::setPos(QPoint pos)
{
    m_pos = pos;
    resetCacheID();
}

void CShapeRegion::setFeatherRadius(int radius)
{
    if (radius < 2)
        return;
    m_featherRadius = qMin(radius, 10000);
    resetCacheID();
}

void CShapeRegion::addPoint(const QPoint &point, int index)
{
    if (index >= 0)
        m_points.insert(qMin(qsizetype(index), m_points.size()), point);
    else if (m_points.isEmpty() || m_points.last() != point)
        m_points.append(point);
    resetCacheID();
}

void CShapeRegion::addDrawnPoint(QPoint place, QSize photo)
{
    addPoint(place - m_pos, -1);
    if (auto *const clone = dynamic_cast<ICloneRegion *>(this))
        clone->keepSourceApart(photo);
}

double CShapeRegion::distanceBeside(QPointF way) const
{
    const QSizeF size = boundingRect().size() + QSizeF(m_featherRadius, m_featherRadius);
    return std::min(size.width() / std::abs(way.x()), size.height() / std::abs(way.y()));
}

void CShapeRegion::setPoint(int index, const QPoint &point)
{
    m_points[index] = point;
    resetCacheID();
}

void CShapeRegion::removePoint(int index)
{
    m_points.removeAt(index);
    resetCacheID();
}

QRectF CShapeRegion::boundingRect() const { return outline().boundingRect().translated(m_pos); }

std::unique_ptr<CShapeRegion> CShapeRegion::createMipShape(int mip) const
{
    std::unique_ptr<CShapeRegion> shape(static_cast<CShapeRegion *>(duplicate().release()));
    if (mip > 0) {
        shape->scale(1.0 / (1 << mip));
        shape->m_mip = m_mip + mip;
    }
    return shape;
}

void CShapeRegion::scale(double factor)
{
    m_pos = (QPointF(m_pos) * factor).toPoint();
    for (QPoint &point : m_points)
        point = (QPointF(point) * factor).toPoint();
    m_featherRadius = qMax(2, qRound(m_featherRadius * factor));
    resetCacheID();
}

DrawnMask CShapeRegion::drawing() const
{
    DrawnMask mask;
    mask.outline = outline().translated(m_pos).toSubpathPolygons().value(0);
    mask.feather = m_featherRadius;
    return mask;
}

SettingsRegion::MaskReader CShapeRegion::maskReader(AutoUser &user, int mip, QSize picture) const
{
    const AssetPtr<CRegionAlphaImgAsset> asset = CRegionAlphaImgAsset::get(*this, mip, picture);
    asset->need(user);
    return [mask = asset->mask()](QPointF first, QPointF step, int count, quint16 *values) { mask->row(first, step, count, values); };
}

void CShapeRegion::resetCacheID() { m_cacheID = QUuid::createUuid(); }

BString CShapeRegion::getCacheID() const
{
    return BString("MIP = ") + QString::number(m_mip) + QLatin1String("; ") + m_cacheID.toString();
}

void CShapeRegion::applyTransform(const QTransform &transform)
{
    const QPoint moved = transform.map(m_pos);
    for (QPoint &point : m_points)
        point = transform.map(m_pos + point) - moved;
    setFeatherRadius(std::max(2, transformedLength(m_featherRadius, transform)));
    setPos(moved);
}

void CShapeRegion::writeShape(RegionFields &fields) const
{
    fields.add("pos", RegionTexts::fromPoints({m_pos}));
    fields.add("feather", m_featherRadius);
    fields.add("points", RegionTexts::fromPoints(m_points));
}

void CShapeRegion::readShape(const RegionFields &fields)
{
    setPos(RegionTexts::point(fields, "pos", m_pos));
    setFeatherRadius(fields.number("feather", m_featherRadius));
    m_points = RegionTexts::toPoints(fields.find("points").value_or(QString()));
    resetCacheID();
}

QPainterPath CPolygonRegion::outline() const
{
    QPainterPath path;
    path.addPolygon(QPolygon(m_points));
    path.closeSubpath();
    return path;
}

QPainterPath CBezierRegion::outline() const
{
    QPainterPath path;
    const qsizetype count = m_points.size();
    if (count < 2)
        return path;
    const auto at = [&](qsizetype i) { return QPointF(m_points[(i + count) % count]); };
    path.moveTo(at(0));
    // At each point, the curve is parallel to the line between the neighbouring points.
    for (qsizetype i = 0; i < count; ++i)
        path.cubicTo(at(i) + (at(i + 1) - at(i - 1)) / 6, at(i + 1) - (at(i + 2) - at(i)) / 6, at(i + 1));
    return path;
}
