#include "ui/viewer/ViewportItem.h"

#include "ui/desk/Desk.h"

#include <QGraphicsSceneMouseEvent>
#include <QGraphicsSceneWheelEvent>

ViewportItem::ViewportItem(QGraphicsItem *content) : m_content(content)
{
    setFlag(ItemClipsChildrenToShape);
    setFiltersChildEvents(true);
    content->setParentItem(this);
    m_motion.setDuration(500);
    m_motion.setEasingCurve(QEasingCurve::InOutSine);
    m_motion.setStartValue(0.0);
    m_motion.setEndValue(1.0);
    connect(&m_motion, &QVariantAnimation::valueChanged, this, [this](const QVariant &value) {
        // Each point of the picture moves in a straight line. So the point under the pointer stays there during a zoom.
        const double to = value.toDouble(), from = 1 - to;
        const auto between = [&](double before, double after) { return from * before + to * after; };
        m_content->setTransform({between(m_from.m11(), m_to.m11()), between(m_from.m12(), m_to.m12()), between(m_from.m21(), m_to.m21()),
                                 between(m_from.m22(), m_to.m22()), between(m_from.dx(), m_to.dx()), between(m_from.dy(), m_to.dy())});
    });
}

void ViewportItem::setSize(QSizeF size)
{
    if (size == m_size)
        return;
    prepareGeometryChange();
    m_size = size;
}

void ViewportItem::showContent(const QTransform &transform, bool animated)
{
    if (m_motion.state() == QAbstractAnimation::Running ? transform == m_to : transform == m_content->transform())
        return;
    m_motion.stop();
    m_from = m_content->transform();
    m_to = transform;
    if (animated)
        m_motion.start();
    else
        m_content->setTransform(transform);
}

// --- The mouse

bool ViewportItem::takesPress(Qt::MouseButton button, Qt::KeyboardModifiers modifiers)
{
    const bool movesPicture = modifiers & Qt::ControlModifier || Desk::instance().cursor.cursorMode() == CursorModes::PanMode;
    return button == Qt::MiddleButton || (button == Qt::LeftButton && movesPicture);
}

bool ViewportItem::take(QGraphicsSceneMouseEvent &event)
{
    switch (event.type()) {
    case QEvent::GraphicsSceneMousePress:
        return m_isDragging = takesPress(event.button(), event.modifiers());
    case QEvent::GraphicsSceneMouseDoubleClick:
        if (!takesPress(event.button(), event.modifiers()))
            return false;
        if (event.button() == Qt::LeftButton)
            doubleClicked(mapFromScene(event.scenePos()));
        return true;
    case QEvent::GraphicsSceneMouseMove:
        if (const QPointF by = event.scenePos() - event.lastScenePos(); m_isDragging && !by.isNull())
            dragged(by);
        return m_isDragging;
    case QEvent::GraphicsSceneMouseRelease:
        return std::exchange(m_isDragging, false);
    default:
        return false;
    }
}

/// The wheel zooms. With other tools than the hand, it only zooms together with Ctrl.
void ViewportItem::wheelEvent(QGraphicsSceneWheelEvent *event)
{
    if (!(event->modifiers() & Qt::ControlModifier) && Desk::instance().cursor.cursorMode() != CursorModes::PanMode)
        return;
    m_wheel += event->delta();
    const int notches = m_wheel / 120;
    m_wheel %= 120;
    if (notches)
        wheelTurned(notches, mapFromScene(event->scenePos()));
}

bool ViewportItem::sceneEventFilter(QGraphicsItem *, QEvent *event)
{
    if (auto *const mouse = dynamic_cast<QGraphicsSceneMouseEvent *>(event))
        return take(*mouse);
    // Items below receive a filtered wheel event, and finally this viewport.
    const auto *const wheel = dynamic_cast<QGraphicsSceneWheelEvent *>(event);
    return wheel && wheel->modifiers() & Qt::ControlModifier;
}

/// Handles mouse events beside the picture.
bool ViewportItem::sceneEvent(QEvent *event)
{
    if (auto *const mouse = dynamic_cast<QGraphicsSceneMouseEvent *>(event); mouse && take(*mouse))
        return true;
    return QGraphicsObject::sceneEvent(event);
}
