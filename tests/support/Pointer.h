// Mouse actions that QTest doesn't offer. Positions are relative to the given widget.
#pragma once

#include <QApplication>
#include <QDropEvent>
#include <QMimeData>
#include <QTest>
#include <QWheelEvent>
#include <QWidget>

namespace TestSupport {

/// Moves the mouse with pressed buttons, which QTest::mouseMove() doesn't support.
inline void movePointer(QWidget *widget, QPointF to, Qt::MouseButtons held = {}, Qt::KeyboardModifiers keys = {})
{
    QMouseEvent move(QEvent::MouseMove, to, widget->mapToGlobal(to), Qt::NoButton, held, keys);
    QApplication::sendEvent(widget, &move);
}

/// Presses the left button at `from`, moves in a few steps, and releases it at `to`.
inline void drag(QWidget *widget, QPoint from, QPoint to, Qt::KeyboardModifiers keys = {})
{
    QTest::mousePress(widget, Qt::LeftButton, {}, from);
    for (int step = 1; step <= 4; ++step)
        movePointer(widget, from + (to - from) * step / 4.0, Qt::LeftButton, keys);
    QTest::mouseRelease(widget, Qt::LeftButton, {}, to);
}

/// `by`: {0, 120} is one notch away from the user.
inline void turnWheel(QWidget *widget, QPointF place, QPoint by, Qt::KeyboardModifiers keys = {})
{
    QWheelEvent turn(place, widget->mapToGlobal(place), {}, by, Qt::NoButton, keys, Qt::NoScrollPhase, false);
    QApplication::sendEvent(widget, &turn);
}

/// Drags data from outside to the widget. Returns true if it may be dropped there.
inline bool dragOver(QWidget *widget, QPoint place, const QMimeData &dragged, Qt::DropActions actions)
{
    QDragEnterEvent enter(place, actions, &dragged, Qt::LeftButton, {});
    QApplication::sendEvent(widget, &enter);
    if (!enter.isAccepted())
        return false;
    QDragMoveEvent move(place, actions, &dragged, Qt::LeftButton, {});
    move.setDropAction(enter.dropAction());
    move.accept();
    QApplication::sendEvent(widget, &move);
    return move.isAccepted();
}

/// Returns true if the widget accepts the data.
inline bool drop(QWidget *widget, QPoint place, const QMimeData &dragged, Qt::DropActions actions)
{
    if (!dragOver(widget, place, dragged, actions))
        return false;
    QDropEvent drop(place, actions, &dragged, Qt::LeftButton, {});
    QApplication::sendEvent(widget, &drop);
    return true;
}

}
