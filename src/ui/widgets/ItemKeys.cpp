#include "ui/widgets/ItemKeys.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QKeyEvent>

ItemKeys::ItemKeys(QWidget *window) : QObject(window) { window->installEventFilter(this); }

bool ItemKeys::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::ShortcutOverride || static_cast<QKeyEvent *>(event)->key() != Qt::Key_F2)
        return QObject::eventFilter(watched, event);
    const auto *const list = qobject_cast<QAbstractItemView *>(QApplication::focusWidget());
    if (!list || !(list->editTriggers() & QAbstractItemView::EditKeyPressed) || !(list->currentIndex().flags() & Qt::ItemIsEditable))
        return QObject::eventFilter(watched, event);
    event->accept(); // sends the key to the list instead of the action
    return true;
}
