// What the main window keeps from run to run, and how it ends.
#include "Commands/Commander.h"
#include "batch/queues/BatchControllerAsset.h"
#include "catalog/jobs/ImportManager.h"
#include "core/settings/Globals.h"
#include "print/PrintControllerAsset.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/WaitForShutDownDialog.h"
#include "ui/open/DroppedFiles.h"
#include "ui/organize/UberWindow.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QApplication>
#include <QCloseEvent>
#include <QMessageBox>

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

/// Imports and batches go on at the next start, but the user may be about to switch off the disk that they use.
bool ZoltriMainWindow::mayEnd()
{
    const bool isPrinting = PrintControllerAsset::instance()->isBusy();
    if (globals->isToldToEnd || !(isPrinting || ImportManager::instance()->isImporting() || BatchControllerAsset::instance()->isBusy()))
        return true;
    const QString text = isPrinting
        ? tr("Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?")
        : tr("Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Are you sure you want to quit?");
    return QMessageBox::question(this, tr("Confirm Quit"), text) == QMessageBox::Yes;
}

void ZoltriMainWindow::closeEvent(QCloseEvent *event)
{
    event->ignore();
    if (QWidget *const typing = QApplication::focusWidget())
        typing->clearFocus(); // what is being typed is stored
    if (Commander::the()->isBusy()) {
        m_closesSoon = true; // once the last step is written
    } else if (mayEnd()) {
        Desk::instance().cursor.setCursorMode(CursorModes::PanMode); // else its panel would be open at the next start, without it
        BatchControllerAsset *const batches = BatchControllerAsset::instance();
        batches->finishUp();
        if (batches->isBusy() && !globals->isToldToEnd)
            WaitForShutDownDialog(this, [batches] { return batches->isBusy(); }).exec();
        saveSettings();
        event->accept();
    } else {
        globals->restartWanted = false;
    }
}

// --- Files that are dropped anywhere on the window

/// They stay where they are: a file manager that had them moved might remove them.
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
