#pragma once

#include <QDialog>
#include <QDialogButtonBox>

/// Returns the buttons with which the user accepts or rejects a dialog.
inline QDialogButtonBox *closingButtons(QDialog *dialog, QDialogButtonBox::StandardButtons buttons = QDialogButtonBox::Ok | QDialogButtonBox::Cancel)
{
    auto *const box = new QDialogButtonBox(buttons);
    QObject::connect(box, &QDialogButtonBox::accepted, dialog, &QDialog::accept);
    QObject::connect(box, &QDialogButtonBox::rejected, dialog, &QDialog::reject);
    return box;
}
