#include "frame/DragableSystemMenu.h"

#include "frame/FrameWindow.h"

#include <QMouseEvent>
#include <QScreen>

DragableSystemMenu::DragableSystemMenu(FrameWindow *window)
    : QWidget(window)
    , m_window(window)
{
    setFixedHeight(window->measures().titleBar);
    setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
}

void DragableSystemMenu::mousePressEvent(QMouseEvent *event)
{
    m_lastPosition = event->globalPosition().toPoint();
    m_isDragged = true;
}

void DragableSystemMenu::mouseDoubleClickEvent(QMouseEvent *)
{
    m_isDragged = false; // the desktop may still be moving the window
    m_window->toggleMaximised();
}

void DragableSystemMenu::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_isDragged || !m_window->canBeDragged())
        return;
    const QPoint position = event->globalPosition().toPoint();
    const QRect moved = m_window->geometry().translated(position - m_lastPosition);
    m_lastPosition = position;
    // Keep the title bar on the screen, so that the user can reach it.
    if (moved.top() >= 0 && moved.top() < m_window->screen()->availableGeometry().height() - height())
        m_window->setGeometry(moved);
}
