/*
 * Draws an outline that follows the pointer over the image. The tool owns the outline as a child
 * item and moves it on hover events, so the path is given around the origin and only the position
 * changes.
 */
#include "ui/tools/RegionInteractivePressedTool.h"

#include <QGraphicsSceneHoverEvent>
#include <QPainter>

void InteractiveOutline::setPath(const QPainterPath &path)
{
    // Has to come before the path changes, because boundingRect() is computed from the path and
    // the scene must first learn that it will change.
    prepareGeometryChange();
    m_path = path;
    update();
}

QPainterPath InteractiveOutline::ring(double width)
{
    QPainterPath path;
    path.addEllipse(QPointF(), width / 2, width / 2);
    return path;
}

void InteractiveOutline::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    painter->setRenderHint(QPainter::Antialiasing);
    // The dark edge makes the outline visible on every tone
    for (QPen pen : {QPen(QColor(0, 0, 0, 128), 3), QPen(Qt::white, 1)}) {
        pen.setCosmetic(true);
        painter->setPen(pen);
        painter->drawPath(m_path);
    }
}

RegionInteractivePressedTool::RegionInteractivePressedTool() : m_outline(new InteractiveOutline)
{
    m_outline->setParentItem(this);
    m_outline->hide();
    setAcceptHoverEvents(true);
}

void RegionInteractivePressedTool::hoverEnterEvent(QGraphicsSceneHoverEvent *event)
{
    m_outline->setPos(event->pos());
    m_outline->show();
}

void RegionInteractivePressedTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    m_outline->setPos(event->pos());
}

void RegionInteractivePressedTool::hoverLeaveEvent(QGraphicsSceneHoverEvent *)
{
    m_outline->hide();
}
