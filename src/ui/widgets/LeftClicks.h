#pragma once

#include <QAbstractItemView>
#include <QMouseEvent>

/// Keeps the other mouse buttons from selecting items of a list that edits the photo when an item is selected.
class LeftClicks : public QObject
{
public:
    explicit LeftClicks(QAbstractItemView *list) : QObject(list) { list->viewport()->installEventFilter(this); }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        const bool isPress = event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick;
        return isPress && static_cast<QMouseEvent *>(event)->button() != Qt::LeftButton;
    }
};
