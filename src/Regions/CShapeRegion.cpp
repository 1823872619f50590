#include "Regions/CShapeRegion.h"

#include "Regions/FeatheredMask.h"

#include <QImage>
#include <QPainter>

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

QRectF CShapeRegion::boundingRect() const
{
    const QRectF bounds = outline().boundingRect().translated(m_pos);
    return bounds.isEmpty() ? QRectF() : QRectF(bounds.adjusted(-m_featherRadius, -m_featherRadius, m_featherRadius, m_featherRadius).toAlignedRect());
}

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

void CShapeRegion::paintMask(QPainter &painter) const
{
    painter.fillPath(outline().translated(m_pos), Qt::white);
}

QImage CShapeRegion::createSourceAlphaImg() const
{
    const QRect bounds = boundingRect().toRect();
    if (bounds.isEmpty())
        return {};
    const bool lightStrokes = type() == Brush;
    QImage mask(bounds.size(), lightStrokes ? QImage::Format_Grayscale8 : QImage::Format_Mono);
    if (mask.isNull())
        return mask;
    if (!lightStrokes)
        mask.setColorTable({qRgb(0, 0, 0), qRgb(255, 255, 255)});
    mask.fill(0);
    QPainter painter(&mask);
    painter.setRenderHint(QPainter::Antialiasing, lightStrokes);
    painter.translate(-bounds.topLeft());
    paintMask(painter);
    return mask;
}

void CShapeRegion::resetCacheID()
{
    m_cacheID = QUuid::createUuid();
    m_mask = std::make_shared<FeatheredMask>();
}

void CShapeRegion::maskRow(QPointF first, QPointF step, int count, quint16 *values) const
{
    m_mask->row(*this, first, step, count, values);
}

BString CShapeRegion::getCacheID() const
{
    return BString("MIP = ") + QString::number(m_mip) + QLatin1String("; ") + m_cacheID.toString();
}

BString CShapeRegion::getCacheString() const
{
    RegionFields fields;
    writeShape(fields);
    QString text;
    for (const auto &[name, value] : fields)
        text += value + u';';
    return text;
}

void CShapeRegion::applyTransform(const QTransform &transform)
{
    const QPoint moved = transform.map(m_pos);
    for (QPoint &point : m_points)
        point = transform.map(m_pos + point) - moved;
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
    // At each point the curve runs parallel to the line between the point's neighbours.
    for (qsizetype i = 0; i < count; ++i)
        path.cubicTo(at(i) + (at(i + 1) - at(i - 1)) / 6, at(i + 1) - (at(i + 2) - at(i)) / 6, at(i + 1));
    return path;
}
