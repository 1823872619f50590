// The dialog that the user sees now.
#pragma once

#include <QWidget>

/// Null where none of this kind is open.
template<class Dialog>
Dialog *openDialog(const QWidget *parent)
{
    for (auto *dialog : parent->findChildren<Dialog *>()) {
        if (dialog->isVisible())
            return dialog;
    }
    return nullptr;
}
