/*
 * Turns pointer events into clone strokes and draws two outlines, one at the brush and one with a
 * cross at the source. A right click picks the source point, a left press fixes the offset to it,
 * and the stroke is then reported as pressed, moved and released. m_state tells how far the source
 * is set, and m_paints whether a stroke is running. The offset is up to date before pressed() is
 * emitted, so a receiver may read it there.
 */
#include "ui/tools/CloneBrushTool.h"

#include <QGraphicsSceneMouseEvent>
#include <QPixmap>

CloneBrushTool::CloneBrushTool() : m_brush(new InteractiveOutline), m_source(new InteractiveOutline)
{
    m_brush->setParentItem(this);
    m_source->setParentItem(this);
    onAttached();
    setZValue(99);
    setAcceptHoverEvents(true);
    setCursor(toolCursor());
}

void CloneBrushTool::setOutline(const QPainterPath &path)
{
    m_brush->setPath(path);
    QPainterPath withCross = path;
    // A path 200 high gives a cross that reaches 25 each way from the centre, one 40 high gives
    // the minimum of 10.
    const double arm = std::max(10.0, path.boundingRect().height() / 8); // the cross is visible whenever the brush is
    for (const int side : {-1, 1}) {
        withCross.moveTo(-arm, arm * side);
        withCross.lineTo(arm, -arm * side);
    }
    m_source->setPath(withCross);
}

QCursor CloneBrushTool::toolCursor() const
{
    return QCursor(QPixmap(QStringLiteral(":/resources/images/CloneBrush.png")), 0, 16);
}

void CloneBrushTool::onAttached()
{
    m_state = NoSource;
    m_source->hide();
    m_brush->hide();
}

void CloneBrushTool::place(const QPointF &point)
{
    m_brush->setPos(point);
    // Until a stroke has set the offset, the source outline stays at the picked point.
    if (m_state == OffsetSet)
        m_source->setPos(point + m_offset);
}

void CloneBrushTool::hoverEnterEvent(QGraphicsSceneHoverEvent *event)
{
    place(event->pos());
    m_brush->show();
    m_source->setVisible(m_state != NoSource);
}

void CloneBrushTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    place(event->pos());
}

void CloneBrushTool::hoverLeaveEvent(QGraphicsSceneHoverEvent *)
{
    m_brush->hide();
    if (m_state == OffsetSet)
        m_source->hide();
}

void CloneBrushTool::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    event->accept();
    if (event->button() == Qt::RightButton && !m_paints) {
        m_sourcePoint = event->pos();
        m_state = SourcePicked;
        m_source->setPos(m_sourcePoint);
        m_source->show();
    } else if (event->button() == Qt::LeftButton && m_state == NoSource) {
        emit sourceMissing();
    } else if (event->button() == Qt::LeftButton) {
        // With the source picked at (100, 50), a press at (130, 70) gives the offset (-30, -20).
        // In aligned mode a later press at (200, 100) then copies from (170, 80); otherwise the
        // offset is computed anew, and that press copies from (100, 50) again.
        if (m_state == SourcePicked || !m_isAligned)
            m_offset = m_sourcePoint - event->pos();
        m_state = OffsetSet;
        m_paints = true;
        place(event->pos());
        emit pressed(event->pos());
    }
}

void CloneBrushTool::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    place(event->pos());
    if (m_paints)
        emit moved(event->pos());
}

bool CloneBrushTool::sceneEvent(QEvent *event)
{
    // There is no release event if another tool takes over during a stroke
    const bool ends = event->type() == QEvent::UngrabMouse
        || (event->type() == QEvent::GraphicsSceneMouseRelease && static_cast<QGraphicsSceneMouseEvent *>(event)->button() == Qt::LeftButton);
    const bool handled = QGraphicsItem::sceneEvent(event);
    // A release is usually followed by an ungrab event. Resetting the flag here lets only the
    // first of them end the stroke, so released() is emitted once.
    if (ends && std::exchange(m_paints, false)) {
        if (!m_isAligned) {
            m_state = SourcePicked;
            m_source->setPos(m_sourcePoint);
        }
        emit released();
    }
    return handled;
}
