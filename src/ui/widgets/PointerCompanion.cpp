#include "ui/widgets/PointerCompanion.h"

#include <QtMath>

static constexpr double s_largestSwing = 3;

/// Whether the pointer is far enough from all edges, within the ellipse that fits between them.
static bool isFree(QPoint pointer, const QRect &screen, double margin)
{
    const double across = screen.width() / 2.0 - margin, down = screen.height() / 2.0 - margin;
    if (across <= 0 || down <= 0)
        return false;
    const QPointF place = pointer - QRectF(screen).center();
    return std::hypot(place.x() / across, place.y() / down) <= 1;
}

QPoint PointerCompanion::place(QPoint pointer, QSize size, const QRect &screen, bool swings)
{
    if (m_offset && isFree(pointer, screen, m_extent + m_gap))
        return pointer + *m_offset;
    const QPoint inwards = screen.topLeft() + QPoint(screen.width() / 2, screen.height() / 2) - pointer;
    double angle = qRadiansToDegrees(std::atan2(inwards.y(), inwards.x()));
    if (swings)
        angle = m_angle + std::clamp(std::remainder(angle - m_angle, 360), -s_largestSwing, s_largestSwing);
    m_angle = angle;
    const double distance = m_extent / 2 + m_gap;
    const QPointF middle(distance * std::cos(qDegreesToRadians(angle)), distance * std::sin(qDegreesToRadians(angle)));
    m_offset = middle.toPoint() - QPoint(size.width() / 2, size.height() / 2);
    return pointer + *m_offset;
}
