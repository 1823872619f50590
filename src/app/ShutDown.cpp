#include "app/ShutDown.h"

#include "Asset/watch/FileWatcher.h"
#include "Commands/Commander.h"
#include "app/TerminationSignals.h"
#include "batch/editors/ExternalEditor.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/LaterRooms.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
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
#include "tasks/scheduler/ProgramEnd.h"
#include "tasks/scheduler/ResourceManager.h"
#include "ui/desk/Desk.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QApplication>
#include <QDeadlineTimer>
#include <QThread>

#include <semaphore>
#include <thread>

void closeWindows()
{
    // Close only the question: its caller may show another message, which would keep the program running.
    if (QWidget *const question = QApplication::activeModalWidget())
        question->close();
    else if (globals && globals->mainWindow && globals->mainWindow->window()->isVisible())
        globals->mainWindow->window()->close();
    else
        QApplication::closeAllWindows();
}

/// Runs a step of the shutdown. The shutdown continues even if the step fails.
static void attempt(void (*step)())
{
    try {
        step();
    } catch (const BError &error) {
        error.printMessage();
        NotifyDiskError().run();
    }
}

/// Writes pending edits. If they can't be written, they are only lost if the user agrees.
static void writeSettings()
{
    const auto ask = [] {
        AssetHub::instance()->clear(); // drops messages about the disk, which would repeat this question
        return UserPrompt::instance().tryAgain(
            QObject::tr("Changes Not Saved"),
            std::ranges::any_of(DbManager::instance()->mountedCatalogs() << DbManager::s_tmpDb, DbManager::isDamaged)
                ? QObject::tr("Your latest changes to photos can't be saved: their catalog is damaged, and the XMP files next to them can't be written. Please check "
                              "that the disk with the photos is connected, not full and not write-protected.")
                : QObject::tr("Your latest changes to photos can't be saved. Please check that the disk with their catalog is connected and not full."),
            QObject::tr("Discard Changes"));
    };
    bool hasLooked = false;
    const auto mayHelp = [&] {
        if (std::exchange(hasLooked, true))
            return ask();
        DbManager::instance()->findDamage(); // edits that a damaged catalog can't store are written to the sidecars
        return true;
    };
    do
        ProgramEnd::prolong();
    while (SettingsRequestor::instance()->flush() > 0 && !TerminationSignals::cameIn() && mayHelp());
    // Tell the user what else could not be written.
    AssetHub::instance()->runAll();
}

/// Writes sidecars, because backups and other computers only get the latest ratings and pasted settings from them. The
/// next start writes those that take longer or can't be written.
static void writeSidecars()
{
    XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
    queue.cleanUp(false); // also those that were taken from the queue, but not written yet
    const QDeadlineTimer patience(20'000);
    constexpr int atOnce = 200;
    bool goesOn = true;
    for (QList<DbID> photos; goesOn && !patience.hasExpired() && !(photos = queue.grab(atOnce)).isEmpty();) {
        QList<BaseAssetPtr> writers;
        for (const DbID &photo : std::as_const(photos)) {
            writers += LaterRooms::instance()->makeSidecarWriter(photo, true);
            // Start all of them first, as each would otherwise wait for the disk separately.
            writers.last()->waitRedispatch()->unlock();
        }
        photos.removeIf([&](const DbID &) {
            AutoUser user;
            const BaseAssetPtr writer = writers.takeFirst();
            int error = 0;
            goesOn = goesOn && ProgramEnd::waitBriefly([&] { error = writer->waitBlock(user); });
            return !goesOn || error != 0;
        });
        queue.removeAllOf(photos);
        goesOn = goesOn && !photos.isEmpty(); // otherwise their disk is missing
    }
}

/// Waits until photos that were just sent to a batch are written down, so that the next start continues with them.
static void writeSentPhotos()
{
    ProgramEnd::prolong();
    while (std::ranges::any_of(QueueHub::instance()->batchQueues(), &BatchQueue::isSending) && !ProgramEnd::isDue()) {
        QThread::msleep(1);
        AssetHub::instance()->runAll();
    }
}

/// Closes all catalogs, each on its own thread, so that no disk delays the others. False if a disk doesn't answer.
static bool closeCatalogs()
{
    CatalogRegister *const catalogs = CatalogRegister::instance();
    const auto closed = std::make_shared<std::counting_semaphore<>>(0);
    int open = 0;
    for (DbIndex index = 1; catalogs && index < catalogs->specCount(); ++index)
        if (auto *const catalog = static_cast<ThreadedDbConnection *>(catalogs->connection(index))) {
            ++open;
            std::thread([catalog, closed] {
                catalog->closeWhenUnused(); // also removes the lock file
                closed->release();
            }).detach();
        }
    ProgramEnd::prolong();
    // A sleeping disk needs about 8 seconds. Without this wait, its catalog would stay locked for other computers.
    while (open > 0 && !ProgramEnd::isDue())
        open -= closed->try_acquire_for(std::chrono::milliseconds(100));
    return open == 0;
}

/// Ends the process. The next run does what is left to do.
static void endWithoutDisk(const std::function<void()> &endProcess)
{
    qWarning("A disk doesn't answer: the program ends without it");
    globals->settings.setValue(cleanExitKey, true);
    globals->settings.sync();
    endProcess();
}

bool shutDown(std::unique_ptr<FramelessDialog> frame, const std::function<void()> &endProcess)
{
    ProgramEnd::begin();
    if (globals->resourceManager) {
        attempt(writeSettings);
        attempt(writeSidecars);
        attempt(writeSentPhotos);
        ProgramEnd::prolong();
        if (!ProgramEnd::joinWorkers()) {
            closeCatalogs();
            endWithoutDisk(endProcess);
        }
    }
    delete std::exchange(globals->resourceManager, nullptr);
    PluginHubImpl::instance()->forgetPhoto();
    frame.reset();
    Desk::destroy();
    FileWatcher::destroy();
    BatchControllerAsset::destroy();
    PrintControllerAsset::destroy(); // completes files that already have pages
    QueueHub::destroy(); // the next start continues with the queues
    ExternalEditor::destroy();
    Commander::destroy();
    ImportManager::destroy();
    PreviewManager::destroy();
    XmpManager::destroy();
    dropAssets();
    if (!closeCatalogs()) // not earlier, as other threads were still writing
        endWithoutDisk(endProcess);
    attempt(DbManager::shutDown);
    qDebug("Early Cleanup");
    globals->earlyCleanup();
    qDebug("delete globals");
    globals->settings.setValue(cleanExitKey, true);
    delete std::exchange(globals, nullptr);
    destroyTaskRoom();
    XmpPacket::terminate();
    return !NotifyDiskError::wasSaid();
}
