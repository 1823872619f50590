/*
 * Lets the user resize the frame by dragging a thin strip at its edge or corner. A press stores
 * the pointer's position, and each move shifts the edges marked in borderEdges by the distance
 * since the last event. The frame's canBeDragged() decides whether the strip reacts.
 */
#include "ui/frame/FrameBorder.h"

#include "ui/frame/HDRFrame.h"

#include <QMouseEvent>

namespace {

// The edges that move with the pointer. A corner sets two of them.
struct Edge
{
    bool left, top, right, bottom;
    Qt::CursorShape cursor;
};

// In the order of BorderType.
constexpr Edge borderEdges[] = {
    {false, true, false, false, Qt::SizeVerCursor},
    {false, false, false, true, Qt::SizeVerCursor},
    {true, false, false, false, Qt::SizeHorCursor},
    {false, false, true, false, Qt::SizeHorCursor},
    {true, true, false, false, Qt::SizeFDiagCursor},
    {false, true, true, false, Qt::SizeBDiagCursor},
    {true, false, false, true, Qt::SizeBDiagCursor},
    {false, false, true, true, Qt::SizeFDiagCursor},
};

constexpr int borderWidth = 2;

}

FrameBorder::FrameBorder(HDRFrame *frame, BorderType type)
    : QWidget(frame)
    , m_frame(frame)
    , m_type(type)
{
    const Edge &edge = borderEdges[type];
    const bool vertical = edge.left || edge.right;
    const bool horizontal = edge.top || edge.bottom;
    // A corner is both vertical and horizontal, so it is fixed to 2 x 2 pixels, while an edge can
    // grow in length.
    if (vertical)
        setFixedWidth(borderWidth);
    if (horizontal)
        setFixedHeight(borderWidth);
    setSizePolicy(vertical ? QSizePolicy::Fixed : QSizePolicy::Expanding,
                  horizontal ? QSizePolicy::Fixed : QSizePolicy::Expanding);
    setProperty("name", QStringLiteral("border"));
    setAttribute(Qt::WA_StyledBackground);
}

void FrameBorder::enterEvent(QEnterEvent *)
{
    if (m_frame->canBeDragged())
        setCursor(borderEdges[m_type].cursor);
}

void FrameBorder::leaveEvent(QEvent *)
{
    setCursor(Qt::ArrowCursor);
}

void FrameBorder::mousePressEvent(QMouseEvent *event)
{
    // Global, because the strip moves with the frame during the drag, which would distort local
    // coordinates.
    m_lastPosition = event->globalPosition().toPoint();
}

void FrameBorder::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_frame->canBeDragged())
        return;
    const QPoint position = event->globalPosition().toPoint();
    const QPoint step = position - m_lastPosition;
    const Edge &edge = borderEdges[m_type];
    // Dragging the top left corner by (-10, -5) moves only the left and top edges, so the frame
    // becomes 10 wider and 5 higher.
    m_frame->placeNormally(m_frame->geometry().adjusted(edge.left ? step.x() : 0, edge.top ? step.y() : 0,
                                                        edge.right ? step.x() : 0, edge.bottom ? step.y() : 0));
    m_lastPosition = position;
}
