#include "ui/style/DialogLook.h"

#include "ui/style/GlintmarkStyle.h"

#include <QAbstractButton>
#include <QDialog>
#include <QDialogButtonBox>
#include <QEvent>
#include <QMessageBox>

bool GlintmarkStyle::DialogLook::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Polish) {
        auto *const dialog = qobject_cast<QDialog *>(watched);
        if (dialog && dialog->styleSheet().isEmpty()) {
            m_style.applyTo(dialog);
            // The platform's icons were there before the style.
            if (auto *const box = qobject_cast<QMessageBox *>(dialog); box && box->icon() != QMessageBox::NoIcon)
                box->setIcon(box->icon());
            for (const auto *box : dialog->findChildren<QDialogButtonBox *>()) {
                for (QAbstractButton *button : box->buttons())
                    button->setIcon(QIcon());
            }
        }
    }
    return false;
}
