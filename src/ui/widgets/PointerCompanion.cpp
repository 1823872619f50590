#include "ui/widgets/PointerCompanion.h"

#include <QtMath>

static constexpr double s_largestSwing = 3;

/// True if the pointer is far enough from all edges: inside the ellipse that fits between them.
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
    const double target = qRadiansToDegrees(std::atan2(inwards.y(), inwards.x())), distance = m_extent / 2 + m_gap;
    const auto standAt = [&](double angle) {
        m_angle = angle;
        const QPointF middle(distance * std::cos(qDegreesToRadians(angle)), distance * std::sin(qDegreesToRadians(angle)));
        m_offset = middle.toPoint() - QPoint(size.width() / 2, size.height() / 2);
        return QRect(pointer + *m_offset, size);
    };
    QRect place;
    if (swings) {
        double rest;
        do { // after a fast move of the pointer, the widget may still be beyond the edge after one step
            rest = std::remainder(target - m_angle, 360);
            place = standAt(m_angle + std::clamp(rest, -s_largestSwing, s_largestSwing));
        } while (!screen.contains(place) && std::abs(rest) > s_largestSwing);
    } else {
        place = standAt(target);
    }
    // In a corner, the widget may still extend beyond the screen. Moving it back takes it further from the pointer.
    const auto within = [](int from, int length, int first, int room) { return std::max(first, std::min(from, first + room - length)); };
    return {within(place.x(), place.width(), screen.x(), screen.width()), within(place.y(), place.height(), screen.y(), screen.height())};
}
