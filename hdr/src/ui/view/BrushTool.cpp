/*
 * Shows the brush size as a ring at the pointer and reports mouse movement as segments, leaving
 * the painting to whoever receives moved. The ring is a scene item of its own, which enters the
 * scene on attaching and leaves it on detaching. Hover events show, move and hide it.
 */
#include "ui/view/BrushTool.h"

#include <QCursor>
#include <QGraphicsScene>
#include <QGraphicsSceneMouseEvent>
#include <QPainter>
#include <QPixmap>

namespace {

/// The dark edge makes the ring visible on bright photos, too.
class BrushRing : public QGraphicsEllipseItem
{
public:
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override
    {
        // Cosmetic pens keep their width at every zoom. The white line is drawn last, over the
        // middle of the wider dark one.
        for (QPen pen : {QPen(QColor(0, 0, 0, 128), 3), QPen(Qt::white, 1)}) {
            pen.setCosmetic(true);
            painter->setPen(pen);
            painter->drawEllipse(rect());
        }
    }
};

}

BrushTool::BrushTool() : m_ring(std::make_unique<BrushRing>())
{
    setAcceptHoverEvents(true);
    setZValue(99);
    m_ring->setZValue(100);
    m_ring->hide();
    setBrushWidth(m_brushWidth);
}

BrushTool::~BrushTool() = default;

void BrushTool::setBrushWidth(unsigned width)
{
    m_brushWidth = width;
    // Centred on the origin, so that setPos() puts the middle at the pointer: width 200 spans -100
    // to 100.
    m_ring->setRect(-0.5 * width, -0.5 * width, width, width);
}

void BrushTool::setEraserCursor(bool eraser)
{
    m_erases = eraser;
    emit toolCursorChanged();
}

QCursor BrushTool::toolCursor() const
{
    return QCursor(QPixmap(m_erases ? QStringLiteral(":/resources/images/Eraser_cur.png") : QStringLiteral(":/resources/images/Brush_cur.png")), 0, 16);
}

void BrushTool::onAttached()
{
    scene()->addItem(m_ring.get());
}

void BrushTool::onDetached()
{
    m_ring->hide();
    // A scene deletes the items it still holds, but m_ring owns this one.
    if (m_ring->scene())
        m_ring->scene()->removeItem(m_ring.get());
}

void BrushTool::hoverEnterEvent(QGraphicsSceneHoverEvent *event)
{
    m_ring->setPos(event->scenePos());
    m_ring->show();
}

void BrushTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    m_ring->setPos(event->scenePos());
}

void BrushTool::hoverLeaveEvent(QGraphicsSceneHoverEvent *)
{
    m_ring->hide();
}

void BrushTool::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    event->accept();
    emit moved({event->lastPos().toPoint(), event->pos().toPoint()});
}

void BrushTool::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    // No hover events arrive while a button is held, so the ring must follow here.
    m_ring->setPos(event->scenePos());
    emit moved({event->lastPos().toPoint(), event->pos().toPoint()});
}
