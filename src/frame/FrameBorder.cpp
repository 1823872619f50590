#include "frame/FrameBorder.h"

#include "frame/FrameWindow.h"

#include <QMouseEvent>

namespace {

struct FrameSides
{
    bool left, top, right, bottom;
    Qt::CursorShape cursor;
};

// In the order of BorderType.
constexpr FrameSides frameSides[] = {
    {false, true, false, false, Qt::SizeVerCursor}, {false, false, false, true, Qt::SizeVerCursor},
    {true, false, false, false, Qt::SizeHorCursor}, {false, false, true, false, Qt::SizeHorCursor},
    {true, true, false, false, Qt::SizeFDiagCursor}, {false, true, true, false, Qt::SizeBDiagCursor},
    {true, false, false, true, Qt::SizeBDiagCursor}, {false, false, true, true, Qt::SizeFDiagCursor},
};

}

FrameBorder::FrameBorder(FrameWindow *window, BorderType type)
    : QWidget(window)
    , m_window(window)
    , m_type(type)
{
    const FrameSides &sides = frameSides[type];
    const bool upright = sides.left || sides.right;
    const bool level = sides.top || sides.bottom;
    if (upright)
        setFixedWidth(window->measures().border);
    if (level)
        setFixedHeight(window->measures().border);
    setSizePolicy(upright ? QSizePolicy::Fixed : QSizePolicy::Expanding,
                  level ? QSizePolicy::Fixed : QSizePolicy::Expanding);
    setProperty("name", QStringLiteral("border"));
    setAttribute(Qt::WA_StyledBackground);
}

void FrameBorder::mousePressEvent(QMouseEvent *event)
{
    m_pressedAt = event->globalPosition().toPoint();
    m_pressedGeometry = m_window->geometry();
}

void FrameBorder::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_window->canBeDragged())
        return;
    // Computed from the start of the drag, so that an edge dragged past the minimum size meets the pointer on its way
    // back.
    const FrameSides &sides = frameSides[m_type];
    const QPoint way = event->globalPosition().toPoint() - m_pressedAt;
    const QSize most = m_pressedGeometry.size() - m_window->measures().smallest.expandedTo(m_window->minimumSize());
    QRect geometry = m_pressedGeometry;
    if (sides.left)
        geometry.setLeft(geometry.left() + qMin(way.x(), most.width()));
    if (sides.top)
        geometry.setTop(geometry.top() + qMin(way.y(), most.height()));
    if (sides.right)
        geometry.setRight(geometry.right() + qMax(way.x(), -most.width()));
    if (sides.bottom)
        geometry.setBottom(geometry.bottom() + qMax(way.y(), -most.height()));
    m_window->setGeometry(geometry);
}

void FrameBorder::enterEvent(QEnterEvent *)
{
    if (m_window->canBeDragged())
        setCursor(frameSides[m_type].cursor);
}

void FrameBorder::leaveEvent(QEvent *)
{
    setCursor(Qt::ArrowCursor);
}
