#include "Regions/CBrushRegion.h"

#include "options/values/ValueText.h"

#include <cmath>

/// Returns the distance of a point from the line between two others.
static double distance(QPoint point, QPoint from, QPoint to)
{
    const QPointF along = QPointF(to) - from, apart = QPointF(point) - from;
    const double length = QPointF::dotProduct(along, along);
    const double nearest = length > 0 ? qBound(0.0, QPointF::dotProduct(apart, along) / length, 1.0) : 0;
    const QPointF rest = apart - nearest * along;
    return std::hypot(rest.x(), rest.y());
}

/// Returns only the points that are needed to keep the line within the tolerance.
static QList<QPoint> simplified(const QList<QPoint> &points, double tolerance)
{
    std::vector<bool> needed(size_t(points.size()), false);
    needed.front() = needed.back() = true;
    std::vector<std::pair<qsizetype, qsizetype>> pieces{{0, points.size() - 1}};
    while (!pieces.empty()) {
        const auto [first, last] = pieces.back();
        pieces.pop_back();
        double farthest = tolerance;
        qsizetype at = -1;
        for (qsizetype i = first + 1; i < last; ++i) {
            if (const double apart = distance(points[i], points[first], points[last]); apart > farthest) {
                farthest = apart;
                at = i;
            }
        }
        if (at < 0)
            continue;
        needed[size_t(at)] = true;
        pieces.insert(pieces.end(), {{first, at}, {at, last}});
    }
    QList<QPoint> kept;
    for (qsizetype i = 0; i < points.size(); ++i) {
        if (needed[size_t(i)])
            kept.append(points[i]);
    }
    return kept;
}

void CBrushRegion::addStroke(const QList<QPoint> &points)
{
    if (points.isEmpty())
        return;
    m_strokes.append({simplified(points, qMax(0.5, s_brushSize / 50.0)), s_brushSize, s_intensity, s_paintMode});
    resetCacheID();
}

QPainterPath CBrushRegion::outline() const
{
    QRectF bounds;
    for (const Stroke &stroke : m_strokes) {
        if (stroke.mode == Normal)
            bounds |= QPolygonF(QPolygon(stroke.points)).boundingRect().marginsAdded(QMarginsF() + stroke.size / 2.0);
    }
    QPainterPath path;
    path.addRect(bounds);
    return path;
}

DrawnMask CBrushRegion::drawing() const
{
    DrawnMask mask;
    for (const Stroke &stroke : m_strokes) {
        const double radius = stroke.size / 2.0;
        mask.strokes.append({QPolygonF(QPolygon(stroke.points)).translated(pos()), radius, qMin<double>(getFeatherRadius(), radius) / 2,
                             qBound(0.0, stroke.intensity, 1.0), stroke.mode == Eraser});
    }
    return mask;
}

void CBrushRegion::applyTransform(const QTransform &transform)
{
    const QPoint old = pos();
    CShapeRegion::applyTransform(transform);
    for (Stroke &stroke : m_strokes) {
        for (QPoint &point : stroke.points)
            point = transform.map(old + point) - pos();
        stroke.size = std::max(1, transformedLength(stroke.size, transform));
    }
    resetCacheID();
}

void CBrushRegion::scale(double factor)
{
    CShapeRegion::scale(factor);
    for (Stroke &stroke : m_strokes) {
        stroke.size = qMax(1, qRound(stroke.size * factor));
        for (QPoint &point : stroke.points)
            point = (QPointF(point) * factor).toPoint();
    }
}

void CBrushRegion::writeShape(RegionFields &fields) const
{
    CShapeRegion::writeShape(fields);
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
    m_strokes.clear();
    for (const QString &text : fields.find("strokes").value_or(QString()).split(u'|', Qt::SkipEmptyParts)) {
        const QList<QPoint> points = RegionTexts::toPoints(text.section(u' ', 3));
        if (points.isEmpty())
            continue;
        m_strokes.append({points, qBound(1, text.section(u' ', 1, 1).toInt(), 1 << 21), numberFromText(text.section(u' ', 2, 2)),
                          text.startsWith(u'1') ? Eraser : Normal});
    }
    resetCacheID();
}
