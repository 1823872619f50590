#include "frame/DragableSystemMenu.h"

#include "frame/FrameWindow.h"

#include <QMouseEvent>
#include <QScreen>
#include <QWindow>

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
    m_isDragged = event->button() == Qt::LeftButton; // the desktop only ends the move when this button is released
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
    if ((position - m_lastPosition).manhattanLength() < 4) // the mouse may move during a double click
        return;
    if (m_window->windowHandle()->startSystemMove()) {
        m_isDragged = false;
        return;
    }
    // Some desktops don't move windows that are dragged on a touch screen
    const QRect moved = m_window->geometry().translated(position - m_lastPosition);
    m_lastPosition = position;
    // Keep the title bar on the screen, so that the user can reach it.
    if (moved.top() >= 0 && moved.top() < m_window->screen()->availableGeometry().height() - height())
        m_window->setGeometry(moved);
}
