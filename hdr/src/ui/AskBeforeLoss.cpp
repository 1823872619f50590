/*
 * Opens a warning without blocking the caller; "Yes" runs the callback later, and "No" just closes
 * the box.
 */
#include "ui/AskBeforeLoss.h"

#include <QMessageBox>

void askBeforeLoss(QWidget *parent, std::function<void()> goOn)
{
    auto *box = new QMessageBox(QMessageBox::Warning, QObject::tr("Glintmark HDR"), QObject::tr("What you have done here will be lost. Do you want to go on?"),
                                QMessageBox::Yes | QMessageBox::No, parent);
    // Pressing Enter by mistake then loses nothing.
    box->setDefaultButton(QMessageBox::No);
    box->setAttribute(Qt::WA_DeleteOnClose);
    QObject::connect(box, &QMessageBox::accepted, parent, std::move(goOn));
    box->open();
}
