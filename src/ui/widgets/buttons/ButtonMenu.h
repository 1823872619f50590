#pragma once

#include <QCursor>
#include <QMenu>
#include <QToolButton>

/// Adds a menu to a button that also has an action of its own. While the menu is open, the button doesn't notice that
/// the pointer leaves it, so its highlight is updated when the menu closes.
inline void setButtonMenu(QToolButton *button, QMenu *menu)
{
    button->setPopupMode(QToolButton::MenuButtonPopup);
    button->setMenu(menu);
    QObject::connect(menu, &QMenu::aboutToHide, button, [button] {
        button->setAttribute(Qt::WA_UnderMouse, button->rect().contains(button->mapFromGlobal(QCursor::pos())));
        button->update();
    });
}
