/*
 * Resizes the frame while one of its edges or corners is dragged. The edge number picks a row of a
 * constant table, which decides the widget's fixed dimensions, the sides that follow the pointer
 * and the shape of the cursor. Dragging works in steps: a press stores the global position, and a
 * move applies the distance since the last event.
 */
#include "ui/frame/FrameBorder.h"

#include "ui/frame/FramelessDialog.h"

#include <QMouseEvent>

namespace {

constexpr int frameBorderWidth = 4;
constexpr int smallestFrameWidth = 901;
constexpr int smallestFrameHeight = 341;

struct FrameSides
{
    bool left, top, right, bottom;
    Qt::CursorShape cursor;
};

// The index is the edge number given to the constructor, so the rows must stay in the order that
// the header lists.
constexpr FrameSides frameSides[] = {
    {false, true, false, false, Qt::SizeVerCursor}, {false, false, false, true, Qt::SizeVerCursor},
    {true, false, false, false, Qt::SizeHorCursor}, {false, false, true, false, Qt::SizeHorCursor},
    {true, true, false, false, Qt::SizeFDiagCursor}, {false, true, true, false, Qt::SizeBDiagCursor},
    {true, false, false, true, Qt::SizeBDiagCursor}, {false, false, true, true, Qt::SizeFDiagCursor},
};

}

FrameBorder::FrameBorder(FramelessDialog *frame, int edge)
    : QWidget(frame)
    , m_frame(frame)
    , m_edge(edge)
{
    const FrameSides &sides = frameSides[edge];
    const bool upright = sides.left || sides.right;
    const bool level = sides.top || sides.bottom;
    // A corner is both upright and level and becomes a 4 x 4 square, while an edge stretches along
    // its side.
    if (upright)
        setFixedWidth(frameBorderWidth);
    if (level)
        setFixedHeight(frameBorderWidth);
    setSizePolicy(upright ? QSizePolicy::Fixed : QSizePolicy::Expanding,
                  level ? QSizePolicy::Fixed : QSizePolicy::Expanding);
}

void FrameBorder::mousePressEvent(QMouseEvent *event)
{
    m_lastPosition = event->globalPosition().toPoint();
}

void FrameBorder::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_frame->canBeDragged())
        return;
    const FrameSides &sides = frameSides[m_edge];
    const QRect before = m_frame->geometry();
    const QPoint position = event->globalPosition().toPoint();
    const QPoint step = position - m_lastPosition;
    QRect after = before.adjusted(sides.left ? step.x() : 0, sides.top ? step.y() : 0, sides.right ? step.x() : 0,
                                  sides.bottom ? step.y() : 0);
    // Too small a width is refused as a whole: at 905, pulling the left edge 10 to the right would
    // give 895, so both old sides return. The height is tested apart, so a corner may still change
    // that.
    if (after.width() < smallestFrameWidth) {
        after.setLeft(before.left());
        after.setRight(before.right());
    }
    if (after.height() < smallestFrameHeight) {
        after.setTop(before.top());
        after.setBottom(before.bottom());
    }
    m_frame->placeNormally(after);
    m_lastPosition = position;
}

void FrameBorder::enterEvent(QEnterEvent *)
{
    if (m_frame->canBeDragged())
        setCursor(frameSides[m_edge].cursor);
}

void FrameBorder::leaveEvent(QEvent *)
{
    setCursor(Qt::ArrowCursor);
}
