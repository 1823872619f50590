/*
 * Turns mouse movement on the title bar into moves of the frame. A press stores the pointer's
 * global position, and a move shifts the frame by the distance since the last event; local
 * positions wouldn't do, because the bar travels with the frame. A move that would take the bar
 * out of reach is dropped whole, not shortened.
 */
#include "ui/frame/DragableSystemMenu.h"

#include "ui/frame/FramelessDialog.h"

#include <QMouseEvent>
#include <QScreen>

DragableSystemMenu::DragableSystemMenu(FramelessDialog *frame)
    : QWidget(frame)
    , m_frame(frame)
{
    setFixedHeight(barHeight);
    setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
}

void DragableSystemMenu::mousePressEvent(QMouseEvent *event)
{
    m_lastPosition = event->globalPosition().toPoint();
}

void DragableSystemMenu::mouseDoubleClickEvent(QMouseEvent *)
{
    if (m_frame->isMaximisedByUser())
        m_frame->restoreWnd();
    else
        m_frame->maxWnd(false);
}

void DragableSystemMenu::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_frame->canBeDragged())
        return;
    const QPoint position = event->globalPosition().toPoint();
    const QRect moved = m_frame->geometry().translated(position - m_lastPosition);
    m_lastPosition = position;
    // The bar stays within reach: neither above the screen nor below its end.
    if (moved.top() >= 0 && moved.top() < m_frame->screen()->availableGeometry().height() - barHeight)
        m_frame->placeNormally(moved);
}
