#include "ui/widgets/ItemKeys.h"

#include "Commands/Commander.h"
#include "core/application/GuiThread.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/ContainerTree.h"

#include <QApplication>
#include <QGraphicsView>
#include <QKeyEvent>
#include <QScrollArea>

ItemKeys::ItemKeys(QWidget *window) : QObject(window)
{
    qApp->installEventFilter(this);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, [this] { m_clicked = nullptr; });
}

static bool hasItems(const QObject *widget)
{
    return dynamic_cast<const HasItems *>(widget) || (qobject_cast<const QAbstractItemView *>(widget) && !qobject_cast<const ContainerTree *>(widget));
}

/// True if the key renames or selects items of the list.
static bool isForItems(const QKeyEvent &event, const QWidget *widget)
{
    const auto *const list = qobject_cast<const QAbstractItemView *>(widget);
    if (event.matches(QKeySequence::SelectAll))
        return list && hasItems(list) && list->selectionMode() == QAbstractItemView::ExtendedSelection;
    return event.key() == Qt::Key_F2 && list && list->editTriggers() & QAbstractItemView::EditKeyPressed && list->currentIndex().flags() & Qt::ItemIsEditable;
}

/// Returns the object that receives Delete. Null if the key is for the photo or a text. If the key must remove nothing,
/// returns this object, which ignores it.
QObject *ItemKeys::owner(QWidget *focus)
{
    if (hasItems(focus))
        return focus;
    if (hasTextFocus())
        return nullptr;
    if (m_clicked && m_clicked->isVisible())
        return m_clicked;
    // The main window's own focus, as a floating panel may be active
    const bool isInPicture = qobject_cast<QGraphicsView *>(static_cast<QWidget *>(parent())->focusWidget());
    const CursorModes::cursorModes tool = isInPicture ? Desk::instance().cursor.cursorMode() : CursorModes::PanMode;
    // Stored, as the tool ends with the last layer, and the next Delete must not remove the photo
    if (CursorModes::isRegionMode(tool))
        return m_clicked = parent()->findChild<QWidget *>(QStringLiteral("Layers"));
    return m_clicked || CursorModes::isTool(tool) ? this : nullptr;
}

bool ItemKeys::eventFilter(QObject *watched, QEvent *event)
{
    const bool isClick = event->type() == QEvent::MouseButtonPress, isOverride = event->type() == QEvent::ShortcutOverride;
    // The window receives each pressed key first, and passes it on
    const bool isPressed = event->type() == QEvent::KeyPress && watched->isWindowType();
    QWidget *const widget = isPressed ? QApplication::focusWidget() : isClick || isOverride ? qobject_cast<QWidget *>(watched) : nullptr;
    const QWidget *const window = widget ? widget->window() : nullptr;
    // Only the main window and its floating panels. Dialogs and slides have other keys
    if (!window || (window != static_cast<QWidget *>(parent())->window() && window->windowType() != Qt::Tool) || QApplication::activePopupWidget())
        return false;
    if (isClick) {
        QWidget *const area = hasItems(widget) ? widget : widget->parentWidget();
        if (hasItems(area) || (qobject_cast<QAbstractScrollArea *>(area) && !qobject_cast<QScrollArea *>(area)))
            m_clicked = hasItems(area) ? area : nullptr;
        return false;
    }
    const auto &key = *static_cast<QKeyEvent *>(event);
    QObject *owner = isForItems(key, widget) ? widget : nullptr;
    if (key.key() == Qt::Key_Delete)
        owner = this->owner(widget);
    if (!owner || (isPressed && owner == widget))
        return isPressed && !hasTextFocus() && Desk::instance().actions.triggerMeant(key);
    if (isPressed)
        QApplication::sendEvent(owner, event);
    event->accept(); // otherwise, the key would trigger the action for photos
    return true;
}
