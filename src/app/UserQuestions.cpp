#include "app/UserQuestions.h"

#include "app/TerminationSignals.h"
#include "catalog/CatalogHooks.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/window/CEHandler.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QMessageBox>
#include <QStatusBar>

static bool resumeAfterCrash()
{
    CWarningDialog question(
        QObject::tr("A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might "
                    "have caused the application to shut down."),
        QStringLiteral("crash.continueImport"), nullptr,
        QObject::tr("Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or  do you want "
                    "to clear the last action (Cancel)? "),
        QObject::tr("Resume"), QObject::tr("Cancel"));
    question.setIgnoreWarning(false);
    return question.runWarning() || TerminationSignals::cameIn(); // a session that ends is no answer
}

static CopyState askToReplace(QWidget *parent, const QString &text)
{
    QMessageBox question(QMessageBox::Question, QObject::tr("Replace File"), QObject::tr("Do you want to replace the existing file?"),
                         QMessageBox::Yes | QMessageBox::No | QMessageBox::YesToAll | QMessageBox::NoToAll | QMessageBox::Cancel, parent);
    question.setInformativeText(text);
    switch (question.exec()) {
    case QMessageBox::Yes: return CopyState::Yes;
    case QMessageBox::YesToAll: return CopyState::YesAll;
    case QMessageBox::No: return CopyState::No;
    case QMessageBox::NoToAll: return CopyState::NoAll;
    default: return CopyState::Cancel;
    }
}

static void showStatus(const QString &text)
{
    CEHandler::message(text);
    if (globals->mainWindow)
        globals->mainWindow->statusBar()->showMessage(text, 3000);
}

void answerQuestionsOfLowerRooms()
{
    CatalogHooks::instance().resumeAfterCrash = resumeAfterCrash;
    CatalogHooks::instance().showStatus = showStatus;
    setReplacePrompt(askToReplace);
}
