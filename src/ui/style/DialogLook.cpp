#include "ui/style/DialogLook.h"

#include "ui/style/GlintmarkStyle.h"

#include <QAbstractButton>
#include <QDialog>
#include <QDialogButtonBox>
#include <QEvent>
#include <QFileDialog>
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
    // A dialog takes the size of its contents just before this; that of files cuts their columns off
    if (event->type() == QEvent::Show && !event->spontaneous() && !watched->property("hasRoom").toBool()) {
        if (auto *const files = qobject_cast<QFileDialog *>(watched)) {
            files->setProperty("hasRoom", true);
            files->resize(files->size().expandedTo({780, 520}));
        }
    }
    return false;
}
