#include "ui/widgets/ItemKeys.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QKeyEvent>

ItemKeys::ItemKeys(QWidget *window) : QObject(window) { qApp->installEventFilter(this); }

static bool isForItem(const QAbstractItemView &list, int key)
{
    const bool canBeNamed = list.editTriggers() & QAbstractItemView::EditKeyPressed && list.currentIndex().flags() & Qt::ItemIsEditable;
    return key == Qt::Key_Delete || (key == Qt::Key_F2 && canBeNamed);
}

bool ItemKeys::eventFilter(QObject *watched, QEvent *event)
{
    const auto *const list = event->type() == QEvent::ShortcutOverride ? qobject_cast<QAbstractItemView *>(watched) : nullptr;
    if (!list || list->window()->windowType() == Qt::Dialog || !isForItem(*list, static_cast<QKeyEvent *>(event)->key()))
        return QObject::eventFilter(watched, event);
    event->accept(); // sends the key to the list instead of the action
    return true;
}
