/*
 * Keeps a line in image pixels that the user drags by its ends or as a whole. Only the line is
 * stored, and angle() is derived from it. A press decides which part is grabbed, moves shift that
 * part and report the angle, and the release reports centre and length relative to the image.
 * QLineF counts angles counterclockwise, hence the conversions with 360.
 */
#include "ui/tools/StraightenTool.h"

#include <QGraphicsSceneMouseEvent>
#include <QPainter>
#include <QPixmap>

#include <cmath>

namespace {

// Rounds down to hundredths and wraps into 0 to 359.99: 360 becomes 0, and -0.5 becomes 359.5. The
// small addition keeps 0.29 from becoming 0.28, as 0.29 * 100 comes out just below 29.
double hundredths(double angle)
{
    return (int(std::floor(angle * 100 + 1e-6)) % 36000 + 36000) % 36000 / 100.0;
}

}

StraightenTool::StraightenTool()
{
    setZValue(99);
    setAcceptHoverEvents(true);
}

double StraightenTool::angle() const
{
    return m_line.isNull() ? 0 : hundredths(360 - m_line.angle());
}

void StraightenTool::setLine(const QLineF &line)
{
    m_line = line;
    update();
}

// Turns the half from the centre to the second end, then mirrors that end through the centre to
// get the first. Emits no signal, so a control can call it without being called back.
void StraightenTool::setAngle(double angle)
{
    QLineF half(m_line.center(), m_line.p2());
    half.setLength(m_line.length() / 2);
    half.setAngle(360 - angle);
    setLine(QLineF(2 * half.p1() - half.p2(), half.p2()));
}

void StraightenTool::setLine(const QPointF &centre, double length)
{
    // The new line is built horizontally, so the old angle is saved and applied again. On an image
    // 1000 pixels wide, centre 0.5 and length 0.6 give a line from 200 to 800.
    const double before = angle();
    const QPointF middle(centre.x() * m_target.width(), centre.y() * m_target.height());
    const QPointF half(length * m_target.width() / 2, 0);
    setLine(QLineF(middle - half, middle + half));
    setAngle(before);
}

void StraightenTool::reset()
{
    // A null line has angle 0. Without this step, the next call would preserve the old angle.
    setLine(QLineF());
    setLine({0.5, 0.5}, 0.6);
    emit angleChanged(0);
    emit lineChanged({0.5, 0.5}, 0.6);
}

void StraightenTool::onTargetRectChanged(const QRectF &rect)
{
    CoveringTool::onTargetRectChanged(rect);
    setLine({0.5, 0.5}, 0.6);
}

void StraightenTool::onZoomFactorChanged(int percent)
{
    // At 50 percent, one screen pixel covers 2 image pixels. The lower limit avoids a division by
    // zero.
    m_scale = 100.0 / std::max(1, percent);
    update();
}

StraightenTool::Grab StraightenTool::grabAt(const QPointF &point) const
{
    // The distance is meant in screen pixels, so at 50 percent it is 24 image pixels. The ends are
    // tested first and win over the middle.
    const auto isNear = [&](const QPointF &place) { return QLineF(point, place).length() <= 12 * m_scale; };
    if (isNear(m_line.p1()))
        return FirstEnd;
    if (isNear(m_line.p2()))
        return SecondEnd;
    const QPointF way = m_line.p2() - m_line.p1();
    // The squared length turns the projection into a fraction of the line, from 0 to 1. Its
    // minimum of 1 avoids dividing by zero when both ends coincide.
    const double length = std::max(1.0, m_line.length() * m_line.length());
    const double along = std::clamp(QPointF::dotProduct(point - m_line.p1(), way) / length, 0.0, 1.0);
    return QLineF(point, m_line.pointAt(along)).length() <= 5 * m_scale ? Middle : Nothing;
}

void StraightenTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    const Grab grab = grabAt(event->pos());
    // Stores the new part and compares it with the old one, so the cursor changes only when the
    // part does.
    if (grab == std::exchange(m_grab, grab))
        return;
    const QString image = grab == Middle ? QStringLiteral("rotate_s.png") : QStringLiteral("rotate_p.png");
    setCursor(grab == Nothing ? toolCursor() : QCursor(QPixmap(QStringLiteral(":/resources/images/") + image)));
    update();
}

void StraightenTool::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    m_grab = grabAt(event->pos());
}

void StraightenTool::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    if (m_grab == Nothing)
        return;
    const QPointF step = event->pos() - event->lastPos();
    const double before = angle();
    // Each end moves unless the other one is held, so grabbing the middle moves both and leaves
    // the angle as it was.
    setLine(QLineF(m_line.p1() + (m_grab != SecondEnd ? step : QPointF()), m_line.p2() + (m_grab != FirstEnd ? step : QPointF())));
    if (angle() != before)
        emit angleChanged(angle());
}

void StraightenTool::mouseReleaseEvent(QGraphicsSceneMouseEvent *)
{
    if (m_grab == Nothing || m_target.isEmpty())
        return;
    const QPointF centre = m_line.center();
    emit lineChanged({centre.x() / m_target.width(), centre.y() / m_target.height()}, m_line.length() / m_target.width());
}

void StraightenTool::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    painter->setRenderHint(QPainter::Antialiasing);
    const double width = m_grab == Middle ? 2 : 1;
    const QPointF half(4 * m_scale, 4 * m_scale);
    // The dark edge makes the line visible on every tone
    for (const QPen &pen : {QPen(QColor(0, 0, 0, 128), (width + 2) * m_scale), QPen(Qt::white, width * m_scale)}) {
        painter->setPen(pen);
        painter->drawLine(m_line);
        for (const QPointF &end : {m_line.p1(), m_line.p2()})
            painter->drawRect(QRectF(end - half, end + half));
    }
}
