#include "Regions/CBrushRegion.h"

#include "options/list/ValueText.h"

#include <QPainter>

void CBrushRegion::addStroke(const QList<QPoint> &points)
{
    if (points.isEmpty())
        return;
    m_strokes.append({points, m_brushSize, m_intensity, m_paintMode});
    resetCacheID();
}

static QPainterPath strokeLine(const CBrushRegion::Stroke &stroke)
{
    QPainterPath line(stroke.points.first());
    for (const QPoint &point : stroke.points)
        line.lineTo(point);
    if (line.length() == 0)
        line.lineTo(stroke.points.first() + QPointF(0.01, 0)); // a single dab: a line without length isn't drawn
    return line;
}

QPainterPath CBrushRegion::outline() const
{
    QRectF bounds;
    for (const Stroke &stroke : m_strokes) {
        const double reach = stroke.size / 2.0;
        if (stroke.mode == Normal)
            bounds |= strokeLine(stroke).boundingRect().adjusted(-reach, -reach, reach, reach);
    }
    if (m_size.isValid() && !m_size.isEmpty())
        bounds &= QRectF(-pos(), m_size);
    QPainterPath path;
    path.addRect(bounds);
    return path;
}

void CBrushRegion::paintMask(QPainter &painter) const
{
    painter.translate(pos());
    for (const Stroke &stroke : m_strokes) {
        QColor color = stroke.mode == Normal ? Qt::white : Qt::black;
        color.setAlphaF(float(qBound(0.0, stroke.intensity, 1.0)));
        painter.strokePath(strokeLine(stroke), QPen(color, stroke.size, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    }
}

void CBrushRegion::applyTransform(const QTransform &transform)
{
    const QPoint old = pos();
    CShapeRegion::applyTransform(transform);
    for (Stroke &stroke : m_strokes) {
        for (QPoint &point : stroke.points)
            point = transform.map(old + point) - pos();
    }
    resetCacheID();
}

void CBrushRegion::scale(double factor)
{
    CShapeRegion::scale(factor);
    m_size *= factor;
    for (Stroke &stroke : m_strokes) {
        stroke.size = qMax(1, qRound(stroke.size * factor));
        for (QPoint &point : stroke.points)
            point = (QPointF(point) * factor).toPoint();
    }
}

void CBrushRegion::writeShape(RegionFields &fields) const
{
    CShapeRegion::writeShape(fields);
    fields.add("size", RegionTexts::fromPoints({{m_size.width(), m_size.height()}}));
    QString strokes;
    for (const Stroke &stroke : m_strokes) {
        strokes += QStringLiteral("%1 %2 %3 ").arg(stroke.mode).arg(stroke.size).arg(stroke.intensity)
            + RegionTexts::fromPoints(stroke.points) + u'|';
    }
    fields.add("strokes", strokes);
}

void CBrushRegion::readShape(const RegionFields &fields)
{
    CShapeRegion::readShape(fields);
    const QPoint size = RegionTexts::point(fields, "size", {m_size.width(), m_size.height()});
    m_size = {size.x(), size.y()};
    m_strokes.clear();
    for (const QString &text : fields.find("strokes").value_or(QString()).split(u'|', Qt::SkipEmptyParts)) {
        const QList<QPoint> points = RegionTexts::toPoints(text.section(u' ', 3));
        if (points.isEmpty())
            continue;
        m_strokes.append({points, qBound(1, text.section(u' ', 1, 1).toInt(), 400), numberFromText(text.section(u' ', 2, 2)),
                          text.startsWith(u'1') ? Eraser : Normal});
    }
    resetCacheID();
}
