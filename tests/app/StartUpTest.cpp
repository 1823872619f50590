#include "support/TestMain.h"

#include "Asset/CatalogAssets.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/version/VersionAsset.h"
#include "app/ShutDown.h"
#include "catalog/RefusedRows.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/ProgramArguments.h"
#include "core/application/UserPrompt.h"
#include "core/files/QuaZipUtil.h"
#include "core/props/XMLPropertyScribe.h"
#include "core/settings/Globals.h"
#include "images/view/LoadedPhoto.h"
#include "plugins/PluginFileData.h"
#include "settings/store/SettingsAsset.h"
#include "support/SmallDisk.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/open/CFileOpener.h"

#include <QDir>
#include <QFile>
#include <QImage>
#include <QLockFile>
#include <QProcess>
#include <QSettings>
#include <QTemporaryDir>

#include <csignal>

#include <sys/resource.h>

/// Starts the program like a user, with a separate home folder.
class StartUpTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_home = std::make_unique<QTemporaryDir>();
        m_environment = QProcessEnvironment::systemEnvironment();
        for (const char *folder : {"HOME", "XDG_CONFIG_HOME", "XDG_RUNTIME_DIR", "XDG_CACHE_HOME", "XDG_DATA_HOME"})
            m_environment.insert(folder, m_home->path());
        m_environment.insert("QT_QPA_PLATFORM", "offscreen");
        QFile::setPermissions(m_home->path(), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        QDir().mkpath(file(".Glintmark"));
        QSettings settings(storeFile(), QSettings::IniFormat);
        settings.setValue("GlintmarkProv2/Preferences/General/UserFolder", file(".Glintmark"));
        settings.setValue("GlintmarkProv2/Preferences/General/CatalogFolder", file("catalogs"));
        m_program = QCoreApplication::applicationDirPath() + "/Glintmark Pro";
    }

    void readsTheCommandLine()
    {
        const QString photo = file("photo.CR2"), queue = file("a.WORK"), other = file("letter.doc");
        for (const QString &name : {photo, queue, other})
            write(name);
        const ProgramArguments all({"program", photo, "-nuke", file("gone.nef"), "-nuke", queue, m_home->path()});
        QVERIFY(all.isNuke() && !all.isRestart() && !all.hasUnsupportedFile());
        QCOMPARE(all.filenamesList(), QStringList({photo, queue}));
        const ProgramArguments wrong({"program", "-NUKE", other});
        QVERIFY(!wrong.isNuke() && wrong.hasUnsupportedFile() && wrong.filenamesList().isEmpty());

        // All files of a folder, one of which is named like an option
        const QString before = QDir::currentPath();
        QVERIFY(QDir::setCurrent(m_home->path()));
        write("-nuke");
        char program[] = "program", file[] = "-nuke", flag[] = "-restart";
        char *given[] = {program, file, flag};
        tellFilesFromSwitches(3, given);
        QDir::setCurrent(before);
        QCOMPARE(QStringList({given[1], given[2]}), QStringList({"./-nuke", "-restart"}));
    }

    void marksTheRunUntilItsOrderlyEnd()
    {
        const auto first = start();
        // The mark is on the disk before the first catalog is opened.
        QVERIFY(seen(*first, "Starting Catalog Manager"));
        QCOMPARE(cleanExit(), false);
        QVERIFY(seen(*first, "Ready"));
        QVERIFY(!log().contains("The last run did not end properly"));
        first->kill();
        QVERIFY(first->waitForFinished(TestSupport::patience));
        write(storeFile() + ".lock"); // as if the program had been killed while writing its settings
        QFile lock(storeFile() + ".lock"); // the program must not wait until this lock has expired
        QVERIFY(lock.open(QIODevice::ReadWrite) && lock.setFileTime(QDateTime::currentDateTime().addSecs(29), QFile::FileModificationTime));
        lock.close();

        const auto afterCrash = start();
        QVERIFY(seen(*afterCrash, "Ready"));
        QVERIFY(log().contains("The last run did not end properly"));
        QCOMPARE(end(*afterCrash), 0);
        QCOMPARE(cleanExit(), true);
        QVERIFY(locks().isEmpty());

        const auto afterEnd = start();
        QVERIFY(seen(*afterEnd, "Ready"));
        QVERIFY(!log().contains("The last run did not end properly"));
        QVERIFY(log().contains("Scheduled Cache Cleaning"));
        QCOMPARE(end(*afterEnd), 0);
    }

    /// Opens photos that a file manager passes on the command line.
    void opensThePhotosOfItsFirstStart()
    {
        QImage(64, 48, QImage::Format_RGB32).save(file("sunrise.jpg"), "JPG");
        const auto program = start({file("sunrise.jpg")});
        QVERIFY(seen(*program, "Ready"));
        const auto isKnown = [this](const char *photo) { // in the catalog of such files
            const QDir cache(file(".Glintmark/cache"));
            return std::ranges::any_of(cache.entryList(QDir::Files), [&](const QString &name) {
                QFile part(cache.filePath(name));
                return part.open(QIODevice::ReadOnly) && part.readAll().contains(photo);
            });
        };
        QTRY_VERIFY(isKnown("sunrise.jpg"));
        QImage(64, 48, QImage::Format_RGB32).save(file("sunset.jpg"), "JPG");
        const auto second = start({file("sunset.jpg")}); // opened by the first process
        QVERIFY(second->waitForFinished(TestSupport::patience));
        QTRY_VERIFY(isKnown("sunset.jpg"));
        QCOMPARE(end(*program), 0);
    }

    /// After installing a plug-in, the user restarts the program.
    void aRestartBringsTheProgramBack()
    {
        const auto make = [](const QString &folder, int version) {
            PluginFileData manifest;
            manifest.setName("User");
            manifest.setIdentifier("example.user");
            manifest.setMajorVersion(version);
            manifest.setLinuxLibFile("libuser.so");
            manifest.setLocaleFiles({"user_en.qm"});
            CXMLPropertyScribe scribe;
            const QString program = QCoreApplication::applicationDirPath();
            return QDir().mkpath(folder) && QFile::copy(program + "/libuser.so", folder + "/libuser.so")
                && QFile::copy(program + "/../supportfiles/locale/glintmark_en.qm", folder + "/user_en.qm")
                && scribe.exportXML(&manifest) && scribe.saveDocument(folder + "/Info.gmpxml");
        };
        const QString ending = ".gmzplug";
        QString package;
        QVERIFY(make(file(".Glintmark/Plugins (64-bit)/User.gmplugin"), 1) && make(file("new/User.gmplugin"), 2));
        QVERIFY(QuaZipUtil::zip(QDir(file("new/User.gmplugin")), &ending, &package));
        m_environment.insert("GLINTMARK_PRESSES", "Upgrade|Restart Now");
        QProcess program;
        program.setProcessEnvironment(m_environment);
        // A pipe would be closed with the first process, which would end the second one.
        program.setStandardOutputFile(QProcess::nullDevice());
        program.setStandardErrorFile(QProcess::nullDevice());
        program.start(QCoreApplication::applicationDirPath() + "/Glintmark Pro");
        QTRY_VERIFY(log().contains("Ready\n"));
        QVERIFY(log().contains("User.gmplugin/user_en.qm")); // its translations
        const auto other = start({package});
        QVERIFY(other->waitForFinished(TestSupport::patience) && program.waitForFinished(TestSupport::patience));
        QCOMPARE(program.exitCode(), 0);
        QTRY_COMPARE(log().count("Ready\n"), 2); // after the restart

        const QString lock = file(QDir(m_home->path()).entryList({"glintmark-*.lock"}, QDir::Files | QDir::Hidden).value(0));
        qint64 next = 0;
        QString host, name;
        QVERIFY(QLockFile(lock).getLockInfo(&next, &host, &name) && next != program.processId());
        ::kill(pid_t(next), SIGTERM);
        QTRY_VERIFY(!QFile::exists(lock));
        QVERIFY(cleanExit());
    }

    /// The installed program finds its libraries and files by relative paths.
    void startsFromTheFolderItIsInstalledIn()
    {
        const QString build = QCoreApplication::applicationDirPath(), prefix = file("prefix");
        QCOMPARE(QProcess::execute("cmake", {"--install", build + "/..", "--prefix", prefix}), 0);
        m_program = prefix + "/bin/glintmark-pro";
        const auto program = start();
        QVERIFY(seen(*program, "supportfiles/locale/glintmark_en.qm") && seen(*program, "Ready"));
        QCOMPARE(end(*program), 0);
        const QFileInfo hdr(prefix + "/bin/glintmark-hdr"), built(build + "/Glintmark HDR"); // missing in builds without Glintmark HDR
        QCOMPARE(hdr.exists(), built.exists());
        QVERIFY(!hdr.exists() || QDir(hdr.canonicalPath()).entryList() == QDir(built.filePath()).entryList());
    }

    void aSecondStartHandsItsFilesOver()
    {
        const QString photos[] = {file("one.cr2"), file("two ü.JPG")};
        for (const QString &photo : photos)
            write(photo);
        const auto first = start();
        QVERIFY(seen(*first, "Initializing")); // it can't open files yet
        const auto early = start({photos[0]});
        QVERIFY(early->waitForFinished(TestSupport::patience));
        QCOMPARE(early->exitCode(), 0);
        QVERIFY(seen(*first, "Activate\t" + photos[0]));
        // The first process reports files that can't be opened.
        const auto late = start({photos[1], m_home->path() + "/", file("gone.doc")});
        QVERIFY(late->waitForFinished(TestSupport::patience));
        QVERIFY(seen(*first, "Activate\t" + photos[1] + "||" + m_home->path() + "||" + file("gone.doc")));

        const auto other = start(); // without files, the user gets a message
        QVERIFY(seen(*other, "already running"));
        QCOMPARE(end(*other), 0);
        QVERIFY(log().contains("Ready")); // the log of the first process continues

        // If the first process ends instead of answering, the second one replaces it.
        ::kill(pid_t(first->processId()), SIGSTOP);
        const auto heir = start({photos[0]});
        QVERIFY(seen(*heir, "Glintmark has filenames"));
        first->kill();
        QVERIFY(seen(*heir, "Ready"));
        ::kill(pid_t(heir->processId()), SIGSTOP);
        const auto next = start();
        QVERIFY(seen(*next, "already Running"));
        heir->kill();
        QVERIFY(seen(*next, "Ready"));
        QCOMPARE(end(*next), 0);
    }

    /// Two computers may share a home folder over a network, but not the socket of the first process.
    void oneComputerAtATimeHasTheUsersFolder()
    {
        const auto first = start();
        QVERIFY(seen(*first, "Ready"));
        QVERIFY(QDir().mkpath(file("there")) && QFile::setPermissions(file("there"), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner));
        m_environment.insert("XDG_RUNTIME_DIR", file("there"));
        const auto other = start();
        QVERIFY(seen(*other, "The user's folder is in use on"));
        QCOMPARE(end(*other), 0);
        QVERIFY(!cleanExit()); // the mark of the first process
        first->kill();
        QVERIFY(first->waitForFinished(TestSupport::patience));
        QCOMPARE(runOnce(), 0);
    }

    void aRestartWaitsForTheOldProcess()
    {
        std::signal(SIGHUP, SIG_IGN); // as with "nohup"
        const auto old = start();
        std::signal(SIGHUP, SIG_DFL);
        QVERIFY(seen(*old, "Ready"));
        ::kill(pid_t(old->processId()), SIGHUP); // its terminal is closed
        const auto next = start({"-restart"});
        // Waits until the old process has ended.
        QTRY_VERIFY((m_output[next.get()] += next->readAll()).count("sleep...") > 1);
        QCOMPARE(end(*old), 0);
        QVERIFY(seen(*next, "Ready"));
        QVERIFY(!log().contains("The last run did not end properly"));
        QCOMPARE(end(*next), 0);
    }

    /// Creates the list of catalogs and the cache again. The user's catalog is kept under another name.
    void nukeMakesANewListOfCatalogs()
    {
        QCOMPARE(runOnce(), 0);
        const QStringList before = QDir(file("catalogs")).entryList(QDir::Dirs | QDir::NoDotAndDotDot);
        QCOMPARE(before.size(), 1);
        write(file(".Glintmark/cache/old"));
        QCOMPARE(runOnce({"-nuke"}), 0);
        QVERIFY(!QFile::exists(file(".Glintmark/cache/old")));
        QCOMPARE(QDir(file("catalogs")).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList({before[0], before[0] + "1"}));
        QCOMPARE(runOnce(), 0);
    }

    /// If another computer uses the cache, two message boxes follow each other.
    void endsWhenAskedThoughDialogsFollowEachOther()
    {
        QCOMPARE(runOnce(), 0);
        write(file(".Glintmark/cache/glintmark.lock"));
        const auto program = start();
        QVERIFY(seen(*program, "being used by another copy"));
        QCOMPARE(end(*program), 1);
    }

    void aMissingDisplayIsSaid()
    {
        m_environment.insert("QT_QPA_PLATFORM", "xcb");
        m_environment.remove("DISPLAY");
        const auto program = start();
        QVERIFY(program->waitForFinished(TestSupport::patience));
        QVERIFY(program->exitStatus() == QProcess::NormalExit && program->exitCode() == 1);
        QVERIFY(program->readAll().contains("needs a display"));
    }

    /// For example if the user presses Ctrl+Q right after it.
    void theLastEditIsWritten()
    {
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, m_home->path());
        globals = new Globals;
        globals->userHome = file(".Glintmark");
        globals->catalogFolder = file("catalogs");
        globals->lateInit();
        CatalogAssets::install();
        DbManager::instance();
        QImage(64, 48, QImage::Format_RGB32).save(file("photo.jpg"), "JPG");
        {
            DbID id;
            connect(new CFileOpener({file("photo.jpg")}, false), &CFileOpener::opened, this, [&](const DbID &opened) { id = opened; });
            QTRY_VERIFY(id.isValid());
            const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(id));
            AutoUser user;
            QCOMPARE(photo->waitBlock(user), 0);
            Settings change(true);
            change.mainLayer()->options->setDouble("exposureval", 0, 1.23);
            photo->version()->settingsAsset()->changeSettings(&change);
        }
        ImportSettings import;
        import.moveCopy = ImportSettings::AddInPlace;
        import.importPath = file("many");
        import.libraryID = 1;
        QVERIFY(QDir().mkpath(import.importPath));
        for (int photo = 0; photo < 400; ++photo)
            QVERIFY(QFile::copy(file("photo.jpg"), file("many/%1.jpg").arg(photo)));
        const QUuid job = QUuid::createUuid(), catalog = DbManager::instance()->guid(DbManager::instance()->mountedCatalogs().value(0));
        import.libraryUuid = catalog.toString();
        CatalogTables::instance().importJobTable.createJob({job, 0, catalog, false, import.toString()}, job);

        // If the disk refuses the edit, the user is told, makes room and tries again
        struct User : UserPrompt
        {
            User() { set(this); }
            ~User() override { set(nullptr); }
            int choose(const QString &title, const QString &, const QStringList &answers, const QString &) override
            {
                told += title + ": " + answers.join('|');
                acceptRows({DbManager::s_tmpDb, true});
                return 0;
            }
            QStringList told;
        } user;
        QVERIFY(refuseRows({DbManager::s_tmpDb, true}, "NewSettings", "value = 1.23", "settingsDb"));
        QVERIFY(shutDown(nullptr));
        QCOMPARE(user.told, QStringList("Changes Not Saved: Try Again|Discard Changes"));
        QFile sidecar(file("photo.jpg.xmp"));
        QVERIFY(sidecar.open(QIODevice::ReadOnly) && sidecar.readAll().contains("1.23"));

        // At the end of the desktop session, there is no question about a running import
        const auto program = start();
        QVERIFY(seen(*program, "Starting import with settings"));
        QCOMPARE(end(*program), 0);
    }

    void aFullDiskIsSaid()
    {
        SmallDisk disk(file(".Glintmark"), 16);
        const auto crashed = start();
        QVERIFY(seen(*crashed, "Ready"));
        crashed->kill(); // its lock file remains
        QVERIFY(crashed->waitForFinished(TestSupport::patience));
        if (disk.isMounted())
            disk.fill();
        const auto program = start({}, !disk.isMounted());
        QVERIFY(seen(*program, "is full")); // the message box, which waits for an answer
        QCOMPARE(end(*program), 1);
        disk.makeRoom();
        QCOMPARE(runOnce(), 0);
    }

private:
    QString file(const QString &name) const { return m_home->filePath(name); }
    QString storeFile() const { return file("Tamex/Glintmark 2.conf"); }
    static void write(const QString &name)
    {
        QFile made(name);
        QVERIFY(made.open(QIODevice::WriteOnly));
    }
    bool cleanExit() const { return QSettings(storeFile(), QSettings::IniFormat).value("GlintmarkProv2/CleanExit").toBool(); }
    QByteArray log() const
    {
        QFile log(file(".Glintmark/GlintmarkPro.log"));
        return log.open(QIODevice::ReadOnly) ? log.readAll() : QByteArray();
    }
    QStringList locks() const
    {
        QStringList found;
        for (const QString &folder : QDir(file("catalogs")).entryList(QDir::Dirs | QDir::NoDotAndDotDot))
            if (QFile::exists(file("catalogs/" + folder + "/glintmark.lock")))
                found += folder;
        return found;
    }

    std::unique_ptr<QProcess> start(const QStringList &arguments = {}, bool diskIsFull = false)
    {
        auto process = std::make_unique<QProcess>();
        m_output[process.get()].clear(); // an earlier process may have had the same address
        process->setProcessEnvironment(m_environment);
        process->setProcessChannelMode(QProcess::MergedChannels);
        // Limits the size of files, which has nearly the same effect as a full disk.
        if (diskIsFull)
            process->setChildProcessModifier([] {
                std::signal(SIGXFSZ, SIG_IGN);
                const rlimit none{2048, 2048};
                ::setrlimit(RLIMIT_FSIZE, &none);
            });
        process->start(m_program, arguments);
        return process;
    }
    /// Waits until the program has written `text` to its log.
    bool seen(QProcess &process, const QString &text)
    {
        QByteArray &output = m_output[&process];
        const bool found = TestSupport::waitFor([&] { return (output += process.readAll()).contains(text.toUtf8()); });
        if (!found)
            qWarning("%s", output.constData());
        return found;
    }
    /// Ends the program like the end of a desktop session.
    static int end(QProcess &process)
    {
        process.terminate();
        return process.waitForFinished(TestSupport::patience) && process.exitStatus() == QProcess::NormalExit ? process.exitCode() : -1;
    }
    int runOnce(const QStringList &arguments = {})
    {
        const auto process = start(arguments);
        return seen(*process, "Ready") ? end(*process) : -1;
    }

    std::unique_ptr<QTemporaryDir> m_home;
    QProcessEnvironment m_environment;
    QString m_program;
    std::map<QProcess *, QByteArray> m_output;
};

GLINTMARK_TEST(StartUpTest)
#include "StartUpTest.moc"
