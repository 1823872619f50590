#include "app/ShutDown.h"

#include "Asset/watch/FileWatcher.h"
#include "Commands/Commander.h"
#include "app/TerminationSignals.h"
#include "batch/editors/ExternalEditor.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/values/BError.h"
#include "core/xmp/XmpPacket.h"
#include "plugins/PluginHubImpl.h"
#include "print/PrintControllerAsset.h"
#include "tasks/ShutDown.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/ResourceManager.h"
#include "ui/desk/Desk.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QApplication>
#include <QThread>

void closeWindows()
{
    if (QWidget *const question = QApplication::activeModalWidget()) // whoever asked may yet show a message, which would keep the program running
        question->close();
    else if (globals && globals->mainWindow && globals->mainWindow->window()->isVisible())
        globals->mainWindow->window()->close();
    else
        QApplication::closeAllWindows();
}

/// The end goes on, whatever fails on the way.
static void attempt(void (*step)())
{
    try {
        step();
    } catch (const BError &error) {
        error.printMessage();
        NotifyDiskError().run();
    }
}

/// Edits that can't be written are lost only if the user wants it so.
static void writeSettings()
{
    const auto ask = [] {
        AssetHub::instance()->clear(); // news of the full or missing disk: this question says the same
        return UserPrompt::instance().tryAgain(
            QObject::tr("Changes Not Saved"),
            QObject::tr("Your latest changes to photos can't be saved. Please check that the disk with their catalog is connected and not full."),
            QObject::tr("Discard Changes"));
    };
    while (SettingsRequestor::instance()->flush() > 0 && !TerminationSignals::cameIn() && ask()) {
    }
    // The user has to hear of what else could not be written.
    AssetHub::instance()->runAll();
}

/// What was just sent to a batch goes on at the next start, if it is written down.
static void writeSentPhotos()
{
    while (std::ranges::any_of(QueueHub::instance()->batchQueues(), &BatchQueue::isSending)) {
        QThread::msleep(1);
        AssetHub::instance()->runAll();
    }
}

bool shutDown(std::unique_ptr<FramelessDialog> frame)
{
    if (globals->resourceManager) {
        attempt(writeSettings);
        attempt(writeSentPhotos);
    }
    delete std::exchange(globals->resourceManager, nullptr);
    PluginHubImpl::instance()->forgetPhoto();
    frame.reset();
    Desk::destroy();
    FileWatcher::destroy();
    BatchControllerAsset::destroy();
    PrintControllerAsset::destroy(); // finishes files that have pages
    QueueHub::destroy(); // what the queues haven't done goes on at the next start
    ExternalEditor::destroy();
    Commander::destroy();
    ImportManager::destroy();
    PreviewManager::destroy();
    XmpManager::destroy();
    dropAssets();
    attempt(DbManager::shutDown); // gives up the lock files, now that nobody writes any more
    qDebug("Early Cleanup");
    globals->earlyCleanup();
    qDebug("delete globals");
    globals->settings.setValue(cleanExitKey, true);
    delete std::exchange(globals, nullptr);
    destroyTaskRoom();
    XmpPacket::terminate();
    return !NotifyDiskError::wasSaid();
}
