#pragma once

#include <QCursor>
#include <QMenu>
#include <QToolButton>

/// Gives a button a menu beside its own action. While that is open, the button doesn't hear that the pointer leaves it, and would go
/// on looking touched.
inline void setButtonMenu(QToolButton *button, QMenu *menu)
{
    button->setPopupMode(QToolButton::MenuButtonPopup);
    button->setMenu(menu);
    QObject::connect(menu, &QMenu::aboutToHide, button, [button] {
        button->setAttribute(Qt::WA_UnderMouse, button->rect().contains(button->mapFromGlobal(QCursor::pos())));
        button->update();
    });
}
