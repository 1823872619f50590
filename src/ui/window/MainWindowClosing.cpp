// Saves and restores the main window's state, closes it, and accepts dropped files.
#include "Commands/Commander.h"
#include "batch/queues/BatchControllerAsset.h"
#include "catalog/jobs/ImportManager.h"
#include "core/files/FileMoves.h"
#include "core/settings/Globals.h"
#include "print/PrintControllerAsset.h"
#include "tasks/scheduler/ProgramEnd.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/WaitForShutDownDialog.h"
#include "ui/open/DroppedFiles.h"
#include "ui/organize/UberWindow.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QCloseEvent>
#include <QDeadlineTimer>
#include <QMessageBox>
#include <QScopedValueRollback>
#include <QTimer>

using namespace std::chrono_literals;

static const QString innerStateKey = QStringLiteral("theWindow/State");

void ZoltriMainWindow::saveSettings()
{
    globals->settings.setValue(innerStateKey, m_theWindow->saveState());
    m_organizeWindow->saveSettings();
}

void ZoltriMainWindow::restoreSettings()
{
    m_theWindow->restoreState(globals->settings.value(innerStateKey).toByteArray());
}

/// Asks the user before a close interrupts any work. Also for imports and batches, although these continue at the next
/// start, because the user may be about to switch off the disk that they use.
bool ZoltriMainWindow::mayEnd()
{
    const bool isLost = PrintControllerAsset::instance()->isBusy() || Commander::the()->isBusy();
    if (globals->isToldToEnd || !(isLost || ImportManager::instance()->isImporting() || BatchControllerAsset::instance()->isBusy()))
        return true;
    const QString text = isLost
        ? tr("Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?")
        : tr("Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don't erase any memory card before all is complete. Are you sure you want to quit?");
    QMessageBox question(QMessageBox::Question, tr("Confirm Quit"), text, QMessageBox::Yes | QMessageBox::No, this);
    connect(Commander::the(), &Commander::writing, &question, [&question](const WorkerStep *step) {
        if (!step) // the work has ended, so the question needs no answer
            question.done(QMessageBox::NoButton);
    });
    const int answer = question.exec();
    return answer == QMessageBox::NoButton ? mayEnd() : answer == QMessageBox::Yes;
}

void ZoltriMainWindow::closeImpatiently()
{
    if (!std::exchange(m_closesSoon, false))
        return;
    const QScopedValueRollback impatience(m_isImpatient, true);
    window()->close();
}

void ZoltriMainWindow::closeEvent(QCloseEvent *event)
{
    event->ignore();
    Desk::finishTyping();
    if (Commander::the()->isBusy() && !m_isImpatient) {
        // Closes when the last step has been written. Tries again after 20 seconds, as a disk may not respond
        if (!std::exchange(m_closesSoon, true))
            QTimer::singleShot(20s, this, &ZoltriMainWindow::closeImpatiently);
    } else if (mayEnd()) {
        // Otherwise the panel of another tool would be open at the next start, without the tool
        Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
        BatchControllerAsset *const batches = BatchControllerAsset::instance();
        batches->finishUp();
        ProgramEnd::begin();
        Commander::the()->cancel(); // restores the files of the current step; the waiting steps still run
        auto isWorking = [batches, putBack = 0, progressDeadline = QDeadlineTimer()]() mutable {
            if (const int now = FileMoves::putBack(); now != std::exchange(putBack, now))
                progressDeadline.setRemainingTime(3000); // restoring thousands of files takes long on a slow disk
            return (batches->isBusy() && !ProgramEnd::isDue()) || (Commander::the()->isBusy() && !(ProgramEnd::isHalfOver() && progressDeadline.hasExpired()));
        };
        if (isWorking() && !globals->isToldToEnd)
            WaitForShutDownDialog(this, isWorking).exec();
        Commander::the()->cancel(); // the cancelled step has the other half of the time
        saveSettings();
        event->accept();
    } else {
        globals->restartWanted = false;
    }
}

// --- Dropped files

/// Accepts the files as a copy, because a file manager might delete files that it moves.
static void acceptCopy(QDropEvent *event)
{
    event->setDropAction(Qt::CopyAction);
    event->accept();
}

void ZoltriMainWindow::dragEnterEvent(QDragEnterEvent *event)
{
    if (DroppedFiles::canOpen(event->mimeData()))
        acceptCopy(event);
}

void ZoltriMainWindow::dropEvent(QDropEvent *event)
{
    acceptCopy(event);
    openFiles(DroppedFiles::paths(event->mimeData()));
}
