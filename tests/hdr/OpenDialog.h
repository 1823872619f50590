// Finds the dialog that is currently visible.
#pragma once

#include <QWidget>

/// Returns null if no dialog of this type is open.
template<class Dialog>
Dialog *openDialog(const QWidget *parent)
{
    for (auto *dialog : parent->findChildren<Dialog *>()) {
        if (dialog->isVisible())
            return dialog;
    }
    return nullptr;
}
