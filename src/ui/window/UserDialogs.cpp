#include "ui/window/UserDialogs.h"

#include "core/application/GuiThread.h"
#include "core/settings/Globals.h"
#include "frame/FileDialog.h"
#include "tasks/requestors/AssetHub.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/widgets/WindowInFront.h"
#include "ui/window/CEHandler.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QApplication>
#include <QDialogButtonBox>
#include <QDir>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QFileInfo>
#include <QKeyEvent>
#include <QMessageBox>
#include <QPushButton>
#include <QStatusBar>

namespace {

/// If a message opens while the user is pressing keys, ignores them until there is a pause. Otherwise, the next Space
/// would answer it unread. A question may be the result of the last key: it only ignores keys if the user is typing.
/// Return and Escape don't extend the pause, unless they are held: the user may press them again to close the message.
class TypingGuard : public QObject
{
public:
    explicit TypingGuard(bool isQuestion)
    {
        m_sinceKey.start();
        if (!isQuestion || hasTextFocus())
            QCoreApplication::instance()->installEventFilter(this);
    }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override
    {
        // The window receives each key first, and passes it on.
        if (!watched->isWindowType() || event->type() != QEvent::KeyPress)
            return false;
        const auto *const key = static_cast<QKeyEvent *>(event);
        const bool isAnswer = !key->isAutoRepeat() && QList<int>{Qt::Key_Return, Qt::Key_Enter, Qt::Key_Escape}.contains(key->key());
        const bool isTyping = (isAnswer ? m_sinceKey.elapsed() : m_sinceKey.restart()) < 1000;
        if (!isTyping)
            QCoreApplication::instance()->removeEventFilter(this);
        return isTyping;
    }

private:
    QElapsedTimer m_sinceKey;
};

}

/// Runs a dialog on the GUI thread, and waits until it is closed. Thread-safe.
static void runOnGuiThread(const std::function<void()> &dialog, bool isQuestion = true)
{
    const auto run = [&] {
        const TypingGuard guard(isQuestion);
        dialog();
    };
    if (isGuiThread())
        run();
    else
        AssetHub::instance()->ask(run);
}

void UserDialogs::warn(const QString &title, const QString &text)
{
    UserPrompt::warn(title, text);
    runOnGuiThread([&] {
        QMessageBox box(QMessageBox::Warning, title, shortened(text), QMessageBox::Ok, windowInFront());
        if (box.text() != text)
            box.setDetailedText(text); // the user may have to do something about each file
        box.setDefaultButton(QMessageBox::Ok); // otherwise the first one, which shows the details in GNOME
        box.exec();
    }, false);
}

/// Finds the message box by its text, because warn() is still waiting and has the only pointer to it.
void UserDialogs::takeBack(const QString &text)
{
    for (QWidget *const window : QApplication::topLevelWidgets())
        if (auto *const box = qobject_cast<QMessageBox *>(window); box && box->text() == shortened(text))
            box->close();
}

int UserDialogs::choose(const QString &title, const QString &text, const QStringList &answers, const QString &detail)
{
    int chosen = UserPrompt::choose(title, text, answers, detail); // writes the question to the log
    runOnGuiThread([&] {
        QMessageBox box(QMessageBox::Question, title, shortened(text), QMessageBox::NoButton, windowInFront());
        box.setInformativeText(detail);
        QList<QAbstractButton *> buttons;
        for (const QString &answer : answers)
            buttons += box.addButton(answer, &answer == &answers.last() ? QMessageBox::RejectRole : QMessageBox::AcceptRole);
        box.setEscapeButton(buttons.last());
        box.exec();
        if (const qsizetype clicked = buttons.indexOf(box.clickedButton()); clicked >= 0)
            chosen = int(clicked);
    });
    return chosen;
}

bool UserDialogs::confirm(const QString &title, const QString &settingName, const QString &text, const QString &accept)
{
    bool isAccepted = false;
    runOnGuiThread([&] { isAccepted = CWarningDialog(title, settingName, windowInFront(), text, accept, QString()).runWarning(); });
    return isAccepted;
}

bool UserDialogs::resumeAfterCrash()
{
    CWarningDialog question(
        QObject::tr("A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might "
                    "have caused the application to shut down."),
        QStringLiteral("crash.continueImport"), nullptr,
        QObject::tr("Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or do you want to clear the last "
                    "action (Cancel)? "),
        QObject::tr("Resume"), QObject::tr("Cancel"));
    question.setIgnoreWarning(false);
    bool isDropped = false; // closing the window, as at the end of a session, isn't an answer
    QObject::connect(question.findChild<QAbstractButton *>(QStringLiteral("btnCancel")), &QAbstractButton::clicked,
                     [&isDropped] { isDropped = true; });
    question.runWarning();
    return !isDropped;
}

namespace {

/// Lets the user enter the name of a folder that is to be created, or choose an empty one.
class NewFolderDialog : public QFileDialog
{
public:
    NewFolderDialog(const QString &title, const QString &start) : QFileDialog(windowInFront(), title, start)
    {
        setFileMode(AnyFile);
        setAcceptMode(AcceptSave);
        setOptions(ShowDirsOnly | DontUseNativeDialog); // native dialogs only accept files
        setLabelText(FileName, QObject::tr("Catalog:"));
        setLabelText(Accept, QObject::tr("Create"));
        for (QAbstractButton *const button : findChild<QDialogButtonBox *>()->buttons())
            button->setIcon({});
    }
    QString folder() const { return QDir::cleanPath(selectedFiles().value(0)); }

protected:
    void accept() override
    {
        const bool isEmptyFolder = QFileInfo(folder()).isDir() && QDir(folder()).isEmpty(QDir::AllEntries | QDir::NoDotAndDotDot);
        isEmptyFolder ? QDialog::accept() : QFileDialog::accept(); // enters folders that aren't empty
    }
};

}

QString UserDialogs::chooseFolder(const QString &title, const QString &start, bool isNew)
{
    if (isNew) {
        NewFolderDialog dialog(title, start);
        return dialog.exec() == QDialog::Accepted ? dialog.folder() : QString();
    }
    QFileInfo nearest(start); // begin with the nearest existing folder, as the dialog can't show a missing one
    while (!start.isEmpty() && !nearest.isDir())
        nearest.setFile(nearest.path());
    QWidget *parent = windowInFront();
    if (!parent && globals->mainWindow) // another dialog has just closed, and GNOME's would get behind the main window
        parent = globals->mainWindow->window();
    // Not by exec(): in GNOME, that deletes closed dialogs whose handlers are still running, such as the one that asks here
    QString chosen;
    QEventLoop loop;
    auto *const dialog = new FileDialog(parent, title, FileDialog::Directory, nearest.filePath());
    QObject::connect(dialog, &FileDialog::fileSelected, &loop, [&chosen](const QString &folder) { chosen = folder; });
    QObject::connect(dialog, &QObject::destroyed, &loop, &QEventLoop::quit);
    dialog->setModal(true);
    dialog->show();
    loop.exec();
    return chosen;
}

void UserDialogs::showStatus(const QString &text)
{
    runOnGuiThread([&] {
        CEHandler::message(text);
        if (globals->mainWindow)
            globals->mainWindow->statusBar()->showMessage(text, 3000);
    });
}
