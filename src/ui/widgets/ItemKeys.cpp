#include "ui/widgets/ItemKeys.h"

#include "core/application/GuiThread.h"

#include <QApplication>
#include <QDialog>
#include <QKeyEvent>
#include <QScrollArea>

ItemKeys::ItemKeys(QWidget *window) : QObject(window) { qApp->installEventFilter(this); }

static bool isInPanel(const QAbstractItemView &list) { return list.window()->windowType() != Qt::Dialog && list.window()->windowType() != Qt::Popup; }

static bool isForItem(const QAbstractItemView &list, int key)
{
    const bool canBeNamed = list.editTriggers() & QAbstractItemView::EditKeyPressed && list.currentIndex().flags() & Qt::ItemIsEditable;
    return key == Qt::Key_Delete || (key == Qt::Key_F2 && canBeNamed);
}

void ItemKeys::followClick(const QObject &clicked)
{
    auto *const list = qobject_cast<QAbstractItemView *>(clicked.parent());
    const bool isInPhotos = qobject_cast<QAbstractScrollArea *>(clicked.parent()) && !qobject_cast<QScrollArea *>(clicked.parent());
    if (list ? isInPanel(*list) : isInPhotos)
        s_clicked = list;
}

/// Returns false if the key isn't for the clicked list.
bool ItemKeys::sendToClicked(QKeyEvent &event)
{
    if (QApplication::activePopupWidget() || qobject_cast<QDialog *>(QApplication::activeWindow()) || hasTextFocus())
        return false;
    const bool isUndo = event.key() == Qt::Key_Control || event.matches(QKeySequence::Undo); // may restore what Delete has removed
    if (event.key() != Qt::Key_Delete && !isUndo)
        s_clicked = nullptr;
    if (event.key() != Qt::Key_Delete || !s_clicked)
        return false;
    if (event.type() == QEvent::KeyPress && s_clicked->isVisible())
        QApplication::sendEvent(s_clicked, &event);
    event.accept();
    return true;
}

bool ItemKeys::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonPress)
        followClick(*watched);
    const bool isOverride = event->type() == QEvent::ShortcutOverride;
    // The window receives each pressed key first, and passes it on
    const bool isPressed = event->type() == QEvent::KeyPress && watched->isWindowType();
    if ((isOverride || isPressed) && sendToClicked(*static_cast<QKeyEvent *>(event)))
        return true;
    const auto *const list = isOverride ? qobject_cast<QAbstractItemView *>(watched) : nullptr;
    if (!list || !isInPanel(*list) || !isForItem(*list, static_cast<QKeyEvent *>(event)->key()))
        return QObject::eventFilter(watched, event);
    event->accept(); // sends the key to the list instead of the action
    return true;
}
