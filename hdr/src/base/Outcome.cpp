#include "base/Outcome.h"

#include "core/application/UserPrompt.h"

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
    const QString whole = message == OutOfMemoryException().message()
        ? QObject::tr("Not enough memory to complete this action. Please close one or more documents or applications and try again.")
        : message;
    const QString text = UserPrompt::shortened(whole); // with a hundred photos, the box would be higher than the screen
    if (isAlreadyShown(text))
        return;
    auto *box = new QMessageBox(QMessageBox::Warning, QObject::tr("Glintmark HDR"), text, QMessageBox::Ok, parent);
    if (text != whole)
        box->setDetailedText(whole);
    box->setDefaultButton(QMessageBox::Ok); // otherwise the first one, which shows the details in GNOME
    box->setAttribute(Qt::WA_DeleteOnClose);
    box->open();
}
