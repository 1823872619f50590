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
        DbManager::instance()->findDamage(); // what a damaged catalog can't store goes to the sidecars
        return true;
    };
    do
        ProgramEnd::prolong();
    while (SettingsRequestor::instance()->flush() > 0 && !TerminationSignals::cameIn() && mayHelp());
    // The user has to hear of what else could not be written.
    AssetHub::instance()->runAll();
}

/// Backups and other computers know the latest stars and pasted settings only from the sidecars. What takes longer, or can't be written, follows at
/// the next start.
static void writeSidecars()
{
    XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
    queue.cleanUp(false); // also those whose turn would have come next
    const QDeadlineTimer patience(20'000);
    constexpr int atOnce = 200;
    bool goesOn = true;
    for (QList<DbID> photos; goesOn && !patience.hasExpired() && !(photos = queue.grab(atOnce)).isEmpty();) {
        QList<BaseAssetPtr> writers;
        for (const DbID &photo : std::as_const(photos)) {
            writers += LaterRooms::instance()->makeSidecarWriter(photo, true);
            writers.last()->waitRedispatch()->unlock(); // side by side, or each would wait for the disk by itself
        }
        photos.removeIf([&](const DbID &) {
            AutoUser user;
            const BaseAssetPtr writer = writers.takeFirst();
            int error = 0;
            goesOn = goesOn && ProgramEnd::waitBriefly([&] { error = writer->waitBlock(user); });
            return !goesOn || error != 0;
        });
        queue.removeAllOf(photos);
        goesOn = goesOn && !photos.isEmpty(); // else their disk is away
    }
}

/// What was just sent to a batch goes on at the next start, if it is written down.
static void writeSentPhotos()
{
    ProgramEnd::prolong();
    while (std::ranges::any_of(QueueHub::instance()->batchQueues(), &BatchQueue::isSending) && !ProgramEnd::isDue()) {
        QThread::msleep(1);
        AssetHub::instance()->runAll();
    }
}

/// Closes all catalogs, each on a thread of its own: else one disk would keep those of all others open. False if a disk doesn't answer.
static bool closeCatalogs()
{
    CatalogRegister *const catalogs = CatalogRegister::instance();
    const auto closed = std::make_shared<std::counting_semaphore<>>(0);
    int open = 0;
    for (DbIndex index = 1; catalogs && index < catalogs->specCount(); ++index)
        if (auto *const catalog = static_cast<ThreadedDbConnection *>(catalogs->connection(index))) {
            ++open;
            std::thread([catalog, closed] {
                catalog->closeWhenUnused(); // gives up the lock file, too
                closed->release();
            }).detach();
        }
    ProgramEnd::prolong();
    while (open > 0 && !ProgramEnd::isDue()) // a sleeping disk needs 8 s or so, and its catalog would stay locked for others
        open -= closed->try_acquire_for(std::chrono::milliseconds(100));
    return open == 0;
}

/// What this run hasn't done, the next one does.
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
    PrintControllerAsset::destroy(); // finishes files that have pages
    QueueHub::destroy(); // what the queues haven't done goes on at the next start
    ExternalEditor::destroy();
    Commander::destroy();
    ImportManager::destroy();
    PreviewManager::destroy();
    XmpManager::destroy();
    dropAssets();
    if (!closeCatalogs()) // now that nobody writes any more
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
