#pragma once

#include <QAbstractItemView>
#include <QMouseEvent>

/// Keeps drags and the other mouse buttons from selecting items of a list that edits the photo when an item is selected.
class LeftClicks : public QObject
{
public:
    explicit LeftClicks(QAbstractItemView *list) : QObject(list) { list->viewport()->installEventFilter(this); }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::MouseMove && static_cast<QMouseEvent *>(event)->buttons() != Qt::NoButton)
            return static_cast<QAbstractItemView *>(parent())->selectionMode() == QAbstractItemView::SingleSelection; // otherwise, it moves items
        const bool isPress = event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick;
        return isPress && static_cast<QMouseEvent *>(event)->button() != Qt::LeftButton;
    }
};
