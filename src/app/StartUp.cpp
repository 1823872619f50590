#include "app/StartUp.h"

#include "Asset/CatalogAssets.h"
#include "Asset/watch/FileWatcher.h"
#include "Commands/Commander.h"
#include "Commands/catalog/FolderFollowers.h"
#include "Pipe/Pipe.h"
#include "app/OneInstance.h"
#include "app/ShutDown.h"
#include "app/StartLog.h"
#include "app/TerminationSignals.h"
#include "batch/editors/RoundtripQueue.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "batch/queues/QueuesAfterImport.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "core/application/ProgramArguments.h"
#include "core/application/ZoltriApplication.h"
#include "core/log/Log.h"
#include "core/settings/Globals.h"
#include "core/tools/CSIMDUtils.h"
#include "core/tools/ProcessLaunch.h"
#include "core/xmp/XmpPacket.h"
#include "frame/NumberEntry.h"
#include "frame/OpeningDisplay.h"
#include "frame/PlainTexts.h"
#include "frame/SpokenNames.h"
#include "options/xmp/XmpNamespaces.h"
#include "plugins/PluginHubImpl.h"
#include "print/PrintQueue.h"
#include "tasks/requestors/AssetNotification.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/start/BSplashScreen.h"
#include "ui/style/DialogLook.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/window/CEHandler.h"
#include "ui/window/UserDialogs.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QIcon>
#include <QLockFile>
#include <QMessageBox>
#include <QTimer>
#include <QThread>

#include <lcms2.h>
#include <tiffio.h>

#include <optional>

static bool hasNeededProcessor()
{
#if !defined(__x86_64__) && !defined(__i386__)
    return true; // only x86 has SSE2
#endif
    if (CSIMDUtils::getSIMDVersion() > 1) {
        qDebug("I have SSE2");
        return true;
    }
    QMessageBox::critical(nullptr, QObject::tr("Unsupported Hardware"),
                          QObject::tr("Glintmark 2 requires a CPU with %1 support.  This machine does not feature a compatible CPU.")
                              .arg(QStringLiteral("SSE2")));
    return false;
}

static void setUpLibraries()
{
    // The first two determine the path of the settings store.
    QCoreApplication::setOrganizationName(QStringLiteral("Tamex"));
    QCoreApplication::setApplicationName(QStringLiteral("Glintmark 2"));
    QCoreApplication::setApplicationVersion(QStringLiteral("2.1.2.10"));
    QCoreApplication::addLibraryPath(QCoreApplication::applicationDirPath() + QLatin1String("/../lib/plugins"));
    QCoreApplication::removeLibraryPath(QStringLiteral("/usr/lib/kde4/plugins"));
    cmsSetLogErrorHandler([](cmsContext context, cmsUInt32Number code, const char *text) { lcms2Logger(context, code, text); });
    TIFFSetWarningHandler(nullptr);
    TIFFSetErrorHandler(TiffErrorMessage);
    QApplication::setWindowIcon(QIcon(QStringLiteral(":/images/Glintmark.ico")));
    QApplication::setStartDragTime(750);
    QApplication::setStartDragDistance(15);
}

/// If a run was killed when it began to write the settings store, it leaves a lock without an owner, for which Qt would
/// wait half a minute. Removes such a lock, but not the lock of a running process.
static void dropLeftLock(const SettingsStore &store)
{
    QLockFile(store.fileName() + QLatin1String(".lock")).removeStaleLockFile();
}

/// Checks whether the last run has crashed. Marks this run as crashed in the settings store until it ends properly.
static void readCrashMarks(bool nuke)
{
    SettingsStore &settings = globals->settings;
    globals->lastRunCrashed = !settings.value(cleanExitKey, true).toBool();
    if (globals->lastRunCrashed)
        qDebug("The last run did not end properly");
    globals->offerResume = (globals->lastRunCrashed || settings.value(QStringLiteral("DbError"), false).toBool())
        && settings.value(QStringLiteral("LastSelection/active"), QStringLiteral("Library")).toString() == QLatin1String("FileSystem");
    globals->rebuildCacheDb = globals->offerResume;
    globals->rebuildRootDb = nuke;
    settings.setValue(cleanExitKey, false);
    settings.sync();
}

/// Creates a small packet with values of each type. If this fails, the program must not change any metadata.
static void testxmp()
{
    registerXMP();
    const QByteArray uri = XmpNamespaces::topLevel.uri;
    XmpPacket packet;
    const QByteArray layer = packet.appendStruct(uri, "layers");
    packet.set(uri, layer + "/zlay:type", QStringLiteral("layertype"));
    const QByteArray region = packet.appendStruct(uri, layer + "/zlay:regions");
    packet.set(uri, region + "/zreg:test", QStringLiteral("hello"));
    packet.append(uri, region + "/zreg:test3", QStringLiteral("test a"), XmpPacket::Sequence);
    packet.append(uri, region + "/zreg:test3", QStringLiteral("test b"), XmpPacket::Sequence);
    XmpPacket(packet.serialize());
}

static bool startXmp()
{
    try {
        if (XmpPacket::initialize()) {
            testxmp();
            return true;
        }
    } catch (const XmpError &error) {
        qWarning("%s", error.what());
    }
    qWarning("## XMPMeta::Initialize failed!\n");
    return false;
}

/// `what` is marked for translation in the context "QObject".
static void nowStarting(const char *what)
{
    qDebug("%s", what);
    CEHandler::message(QObject::tr(what));
}

static void startAgain(const QString &program) { zoltri::launchProcess(program, {QStringLiteral("-restart")}, QString()); }

static void startBackgroundWork()
{
    Pipe::instance();
    PostPipe::instance();
    SimpleJpegPipe::instance();
    PluginHubImpl::instance()->followPhoto();
    BatchQueue::loadAllQueues();
    QueueHub::instance()->add(new RoundtripQueue);
    PrintQueue::loadAllQueues();
    QueuesAfterImport::install();
    FileWatcher::instance(); // from now on, it recognises files that the program itself writes
    FolderFollowers::finishSoon();
    for (const auto signal : {&DbManager::databaseMounted, &DbManager::databaseBack})
        QObject::connect(DbManager::instance(), signal, Commander::the(), FolderFollowers::finishSoon);
    BatchControllerAsset::instance()->resumeJobs(); // first, as imports may have photos for these jobs
    ImportManager::instance()->init();
    PreviewManager::instance()->init();
    XmpManager::instanceStandard()->init();
    XmpManager::instanceZoltri()->init();
}

std::unique_ptr<FramelessDialog> openMainWindow()
{
    auto *const window = new ZoltriMainWindow;
    auto frame = std::make_unique<FramelessDialog>();
    window->setParent(frame.get());
    frame->addWidget(window);
    nowStarting(QT_TRANSLATE_NOOP("QObject", "Ready"));
    frame->show();
    window->restoreSettings(); // last, as a window that is shown later would cover a floating tools panel
    frame->activateWindow(); // without a window manager, nothing else gives it the keyboard focus
    frame->setFocus(Qt::OtherFocusReason);
    if (globals->splash)
        QTimer::singleShot(1000, globals->splash, &QWidget::hide);
    startBackgroundWork();
    return frame;
}

static int runFirstInstance(ZoltriApplication &application, const TerminationSignals &termination, QLockFile &userFolder, bool &restart)
{
    readCrashMarks(globals->programArguments->isNuke());
    globals->appFolder = QCoreApplication::applicationDirPath();
    globals->setLanguage(globals->language, false);
    BSplashScreen splash(BSplashScreen::pictureForScreen());
    globals->splash = &splash;
    writeLogBanner();
    if (!startXmp())
        return -1;

    UserDialogs dialogs;
    std::unique_ptr<FramelessDialog> frame;
    const auto start = [&] {
        try {
            nowStarting(QT_TRANSLATE_NOOP("QObject", "Initializing"));
            globals->lateInit();
            followLogSwitches();
            const QString runs = QStringLiteral("Preferences/Cache/runsSinceClean");
            globals->settings.setValue(runs, globals->settings.value(runs, -1).toInt() + 1);
            CatalogAssets::install(); // first, as the cache is cleaned up when it is opened
            nowStarting(QT_TRANSLATE_NOOP("QObject", "Starting Catalog Manager"));
            DbManager::instance();
            nowStarting(QT_TRANSLATE_NOOP("QObject", "Creating main window"));
            frame = openMainWindow();

            // Files that were sent meanwhile are kept until this connection exists.
            QObject::connect(&application, &ZoltriApplication::messageReceived, globals->mainWindow, &ZoltriMainWindow::openSig);
            application.setActivationWindow(frame.get());
            globals->mainWindow->openFiles(globals->programArguments->namedFiles(), true);
            QApplication::setQuitOnLastWindowClosed(true);
            if (termination.cameIn())
                QApplication::exit(0);
        } catch (const CatalogsUnusable &) {
            QApplication::exit(1);
        } catch (const BError &error) {
            error.printMessage();
            NotifyDiskError().run();
            QApplication::exit(1);
        }
    };
    // There may be questions before the main window opens. Closing them must not end the program.
    QApplication::setQuitOnLastWindowClosed(false);
    splash.appear(start);
    const int result = QApplication::exec();
    restart = globals->restartWanted && !globals->isToldToEnd;
    const auto endProcess = [&] { // blocked threads may delay the end, and the next start must not wait for them
        userFolder.unlock();
        application.leave();
        if (restart)
            startAgain(QCoreApplication::applicationFilePath());
        std::_Exit(result);
    };
    return shutDown(std::move(frame), endProcess) ? result : 1;
}

static int startOrHandOver(ZoltriApplication &application, bool &restart)
{
    const TerminationSignals termination;
    const ProgramArguments arguments(QCoreApplication::arguments());
    // Checked before the store is read, as the old process may still be writing it.
    const bool wasFree = !application.isRunning();
    bool isAnswered = false;
    if (!wasFree) {
        qDebug("Glintmark is already Running? true");
        if (arguments.isRestart())
            waitForOldInstance(application);
        else
            isAnswered = handOver(application, arguments);
        if (isAnswered && !arguments.namedFiles().isEmpty())
            return 0;
    }
    // The other process may just have ended. If it was killed, its socket closes a moment before its lock is released.
    bool isFree = wasFree || !application.isRunning();
    for (int tries = 0; !isFree && !isAnswered && tries < 20; ++tries) {
        QThread::msleep(50);
        isFree = !application.isRunning();
    }

    // Widgets with a style sheet of their own are based on the application's style, which would be the desktop's.
    QApplication::setStyle(QStringLiteral("Fusion"));
    const std::unique_ptr<GlintmarkStyle::Style> style(GlintmarkStyle::Style::makePlatformStyle());
    GlintmarkStyle::DialogLook dialogLook(*style);
    application.installEventFilter(&dialogLook);
    NumberEntry numberEntry;
    application.installEventFilter(&numberEntry);
    PlainTexts plainTexts(PlainTexts::Boxes);
    application.installEventFilter(&plainTexts);
    SpokenNames spokenNames;
    application.installEventFilter(&spokenNames);
    globals = new Globals;
    if (isFree)
        dropLeftLock(globals->settings);
    globals->style = style.get();
    globals->programArguments = &arguments;
    globals->setLanguage(globals->language, true);

    int result = 0;
    if (!isFree) {
        startLogFile(false);
        showAlreadyRunning(arguments);
    } else if (globals->setupPaths()) {
        QLockFile userFolder(globals->userHome + QLatin1String("/rootdb.lock"));
        if (takeUserFolder(userFolder)) {
            startLogFile(wasFree && !arguments.isRestart());
            result = runFirstInstance(application, termination, userFolder, restart);
        }
    }
    delete std::exchange(globals, nullptr);
    return result;
}

int ourmain(int argc, char **argv)
{
    s_debugOutput = LogHeldBack;
    qInstallMessageHandler(myMessageOutput);
    tellFilesFromSwitches(argc, argv);
    auto opening = std::make_optional<OpeningDisplay>("Glintmark Pro");
    int result = 0;
    bool restart = false;
    QString program;
    {
        ZoltriApplication application(QStringLiteral("Glintmark Pro"), argc, argv);
        opening.reset();
        setUpLibraries();
        if (hasNeededProcessor())
            result = startOrHandOver(application, restart);
        program = QCoreApplication::applicationFilePath();
        qDebug("delete app");
    }
    // This run has released its lock by now, and everything is stored.
    if (restart)
        startAgain(program);
    return result;
}
