#include "base/Outcome.h"

#include <QApplication>
#include <QMessageBox>

namespace {

/// True if a message box with this text is open. Many tasks may run out of memory at once, but one box is enough.
bool isAlreadyShown(const QString &text)
{
    const auto boxes = QApplication::topLevelWidgets();
    return std::any_of(boxes.begin(), boxes.end(), [&text](QWidget *widget) {
        const auto *box = qobject_cast<QMessageBox *>(widget);
        return box && box->isVisible() && box->text() == text;
    });
}

}

void showError(QWidget *parent, const QString &message)
{
    const QString text = message == OutOfMemoryException().message()
        ? QObject::tr("Not enough memory to complete this action. Please close one or more documents or applications and try again.")
        : message;
    if (isAlreadyShown(text))
        return;
    auto *box = new QMessageBox(QMessageBox::Warning, QObject::tr("Glintmark HDR"), text, QMessageBox::Ok, parent);
    box->setAttribute(Qt::WA_DeleteOnClose);
    box->open();
}
