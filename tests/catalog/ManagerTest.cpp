#include "support/TestMain.h"

#include "NoLaterRooms.h"
#include "UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/Database.h"
#include "catalog/manager/OpeningNote.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/upgrade/DBUpdate.h"
#include "core/values/BError.h"
#include "core/values/Namespaces.h"
#include "support/HangingDisk.h"
#include "support/SmallDisk.h"
#include "tasks/TaskRoom.h"

#include <QDate>
#include <QSignalSpy>

#include <sys/stat.h>

/// Opening, locking, mounting and closing catalogs, from one start of the program to the next.
class ManagerTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_user = std::make_unique<UserFolder>(); }
    void cleanup()
    {
        if (m_tasks)
            m_tasks->endAllWork();
        m_user.reset();
        m_tasks.reset();
    }

    void theFirstStartMakesACacheAndACatalog()
    {
        const QString name = QStringLiteral("Glintmark Catalog %1").arg(QDate::currentDate().year());
        DbManager *manager = m_user->start();
        QCOMPARE(DbManager::s_tmpDb, 1);
        QCOMPARE(manager->mountedCatalogs(), QList<DbIndex>{2});
        const DbSpec spec = manager->firstSpec();
        QCOMPARE(spec.name, name);
        QCOMPARE(DbManager::indexOf(spec.guid), 2);
        QCOMPARE(manager->spec(7), DbSpec::Invalid);
        QVERIFY(QFile::exists(spec.folder + "/glintmark.lock"));

        // The program ends and starts again.
        manager = m_user->start();
        QCOMPARE(manager->firstSpec(), spec);
        QCOMPARE(m_user->messages, QStringList());
        m_user->stop();
        QVERIFY(!QFile::exists(spec.folder + "/glintmark.lock"));
        QVERIFY(!QFile::exists(m_user->file("user/cache/glintmark.lock")));

        // With another user folder, the existing catalog is opened instead of creating a new one, also in later years.
        const QString earlier = m_user->file("catalogs/Glintmark Catalog 2011");
        QVERIFY(QFile::rename(spec.folder, earlier));
        QCOMPARE(m_user->start("second user")->firstSpec().guid, spec.guid);
        m_user->stop();
        QVERIFY(QFile::rename(earlier, spec.folder));

        // Unless another computer has it open
        const QUuid other = QUuid::createUuid();
        QCOMPARE(CatalogFolder(spec.folder).lock(other), CatalogFolder::LockMade);
        QCOMPARE(m_user->start("third user")->firstSpec().folder, spec.folder + '1');
    }

    void aNewListOfCatalogsKeepsThem()
    {
        const DbSpec old = m_user->start()->firstSpec();
        DbManager *const manager = m_user->start("user", [] { globals->rebuildRootDb = true; });
        QCOMPARE(manager->firstSpec().folder, old.folder);
        QVERIFY(manager->firstSpec().guid != old.guid);
        QCOMPARE(manager->open(old.folder + '1', true), 3);
        QCOMPARE(manager->spec(3).guid, old.guid);
        QCOMPARE(m_user->messages, QStringList());
        const QUuid second = manager->firstSpec().guid;
        m_user->start("user", [] { globals->rebuildRootDb = true; }); // and once more
        QCOMPARE(DbManager::instance()->open(old.folder + '2', true), 3);
        QCOMPARE(DbManager::instance()->spec(3).guid, second);
    }

    void aFullDiskIsWaitedFor_data()
    {
        QTest::addColumn<QString>("folder");
        QTest::newRow("the user's folder") << "user";
        QTest::newRow("a catalog's") << "catalogs";
    }
    void aFullDiskIsWaitedFor()
    {
        QFETCH(QString, folder);
        SmallDisk disk(m_user->file(folder), 8);
        if (!disk.isMounted())
            QSKIP("mounting a small disk takes more rights");
        const QByteArray catalog = QFile::encodeName(m_user->start()->firstSpec().folder);
        m_user->stop();
        QCOMPARE(::mkdir((catalog + "/\xE9t\xE9").constData(), 0755), 0); // in Latin-1, and the first name in the list
        disk.fill();
        if (folder == "user")
            QVERIFY_EXCEPTION_THROWN(m_user->start(), CatalogsUnusable); // the user doesn't free any space
        else
            QCOMPARE(m_user->start()->waitingCatalogs().value(0).brief, "disk full");
        m_user->messages.clear();
        m_user->tryAgain = [&] {
            disk.makeRoom();
            return true;
        };
        QCOMPARE(m_user->start()->mountedCatalogs(), QList<DbIndex>{2});
        QCOMPARE(m_user->messages.size(), 1);
        QVERIFY2(m_user->messages[0].contains(m_user->file(folder)), qPrintable(m_user->messages[0]));
        m_user->stop();
    }

    void aNewCatalogGetsItsFolder()
    {
        m_tasks = std::make_unique<TaskRoom>();
        DbManager *manager = m_user->start();
        m_user->folder = m_user->file("catalogs/Holidays");
        manager->newCatalog(true);
        QTRY_COMPARE(manager->mountedCatalogs().size(), 2);
        QVERIFY(QFile::exists(m_user->file("catalogs/Holidays/base")));

        // Two at the same time
        for (const char *folder : {"catalogs/Work", "catalogs/Zoo"}) {
            m_user->folder = m_user->file(folder);
            manager->newCatalog(true);
        }
        QTRY_COMPARE(manager->mountedCatalogs(), QList<DbIndex>({2, 3, 4, 5}));
        QCOMPARE(manager->firstSpec().index, 2);
        for (const auto &[index, name] : {std::pair(4, "Work"), std::pair(5, "Zoo")}) {
            QCOMPARE(manager->spec(index).name, name);
            QCOMPARE(CatalogTables::instance().infoTable.property(index, "dbname").toString(), name);
        }

        manager->closeCatalog(4);
        manager->closeCatalog(5);
        QCOMPARE(manager->mountedCatalogs(), QList<DbIndex>({2, 3}));
        manager->openCatalog(true); // immediately opens the last one
        QTRY_COMPARE(manager->mountedCatalogs(), QList<DbIndex>({2, 3, 5}));
        QTRY_COMPARE(m_user->status, "Opened Catalog: " + m_user->folder);
        QVERIFY(!QFile::exists(m_user->file("catalogs/Work/glintmark.lock")) && QFile::exists(m_user->file("catalogs/Zoo/glintmark.lock")));
        endProgram();
        QStringList names;
        for (const DbIndex index : m_user->start()->mountedCatalogs())
            names += DbManager::instance()->spec(index).name;
        QCOMPARE(names.mid(1).join(' '), "Holidays Zoo"); // the same ones as before
    }

    void foldersThatCantBecomeCatalogsStayAsTheyAre()
    {
        m_tasks = std::make_unique<TaskRoom>();
        DbManager *const manager = m_user->start();
        const QString full = m_user->file("photos"), made = m_user->file("made/Trip");
        QVERIFY(QDir().mkpath(full + "/below"));
        m_user->folder = full;
        manager->newCatalog(true);
        QTRY_COMPARE(m_user->messages.size(), 1);
        QCOMPARE(m_user->startFolder, m_user->file("catalogs")); // until the user has selected a folder
        QVERIFY2(m_user->messages[0].contains("is not empty") && m_user->messages[0].endsWith(full), qPrintable(m_user->messages[0]));
        QCOMPARE(QDir(full).entryList(QDir::AllEntries | QDir::NoDotAndDotDot), QStringList("below"));
        m_user->folder = made;
        manager->newCatalog(true);
        QTRY_COMPARE(m_user->status, "Created new catalog: Trip");
        m_user->folder.clear(); // the user cancels
        manager->newCatalog(true);
        QCOMPARE(m_user->startFolder, m_user->file("made"));
        QTRY_COMPARE(manager->mountedCatalogs(), QList<DbIndex>({2, 3}));

        // A catalog that can't be created leaves no folder behind. The disk
        // allows only two files: its root folder and the new folder.
        if (SmallDisk disk(m_user->file("small"), 4); disk.allowFiles(2)) {
            m_user->messages.clear();
            m_user->folder = m_user->file("small/New");
            manager->newCatalog(true);
            // Follows the message with the reason.
            QTRY_VERIFY(m_user->said().join('|').contains("|Cannot create a new catalog.: Unable to create new catalog file."));
            QVERIFY(!QFileInfo::exists(m_user->folder));
        }

        // If a folder contains no catalog, the user is told, and asked again
        m_user->messages.clear();
        m_user->folder = full;
        manager->openCatalog(true);
        m_user->startFolder.clear();
        m_user->folder = m_user->file("catalogs");
        QTRY_VERIFY(!m_user->messages.isEmpty() && !m_user->startFolder.isEmpty());
        m_user->folder.clear();
        QCOMPARE(m_user->messages[0], "Cannot open catalog.: Unable to open a catalog at:\n" + full);
        QCOMPARE(QDir(full).entryList(QDir::AllEntries | QDir::NoDotAndDotDot), QStringList("below"));
    }

    void aDiskThatFillsUpKeepsNoHalfCatalog()
    {
        SmallDisk disk(m_user->file("small"), 4);
        if (!disk.isMounted())
            QSKIP("mounting a small disk takes more rights");
        DbManager *const manager = m_user->start();
        const QString folder = m_user->file("small/Trip");
        QVERIFY(QDir().mkpath(folder));
        const auto make = [&] { return manager->open("Trip", "Trip", QUuid::createUuid(), folder, true, false, true); };
        disk.fill(60'000); // enough for its first tables
        QCOMPARE(make(), 0);
        QCOMPARE(QDir(folder).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot).join(' '), "");
        QCOMPARE(manager->specCount(), 3);
        disk.makeRoom();
        QCOMPARE(make(), 3);
        QCOMPARE(manager->mountedCatalogs(), QList<DbIndex>{2});
        m_user->stop();
    }

    void aNewCatalogHoldsItsFixedRows()
    {
        m_user->start();
        BSqlQuery query(2, false);
        QVERIFY(query.exec("SELECT id, type FROM ID ORDER BY id"));
        QStringList ids;
        while (query.next())
            ids << query.value(0).toString() + ":" + query.value(1).toString();
        QCOMPARE(ids.join(' '), "1:4 1023:4 1024:7 1025:7 1026:8 1027:8 1028:8 1029:8 1030:8 1031:8 1032:8");
        QVERIFY(query.exec("SELECT value FROM MetaData WHERE id > 1026 ORDER BY id"));
        QStringList groups;
        while (query.next())
            groups << query.value(0).toString();
        QCOMPARE(groups.join(','), "Keywords,Rating,Color Label,Tag,EXIF,IPTC");
        QCOMPARE(CatalogTables::instance().pathTable.getNameRecursive({2, 1025}), "__CATALOG_ROOT__/assets");
        QVERIFY(QFileInfo(DbManager::instance()->spec(2).folder + "/assets").isDir());
    }

    void aCatalogThatCantBeOpenedWaits_data()
    {
        QTest::addColumn<QString>("obstacle");
        QTest::addColumn<QString>("reason");
        QTest::newRow("away") << "not found"
                              << "The catalog in FOLDER wasn't found. It opens automatically when its disk is back. If you have moved it, choose File > Open Catalog...";
        QTest::newRow("in use") << "in use elsewhere" << "The catalog: NAME (NAME:FOLDER) is currently being used by another copy of Glintmark 2 STATION and cannot be opened.  If you know "
                                                         "that the other station no longer requires this catalog, you can manually remove the following lock file:\nFOLDER/glintmark.lock.";
        QTest::newRow("another one") << "another catalog in its place" << "The catalog named NAME (NAME:FOLDER) is different from the original catalog created in this location. "
                                                                          "The catalog will not be used.  If you would like to use the new catalog, please reopen it.";
    }
    void aCatalogThatCantBeOpenedWaits()
    {
        QFETCH(QString, obstacle);
        m_tasks = std::make_unique<TaskRoom>();
        const DbSpec catalog = m_user->start()->firstSpec();
        const QString away = m_user->file("away"), other = m_user->file("other");
        QDir().mkpath(other);
        QVERIFY(DbManager::instance()->open("Other", "Other", QUuid::createUuid(), other, false, false, true));
        m_user->stop();
        const QUuid station = QUuid::createUuid();
        if (obstacle == "in use elsewhere")
            QCOMPARE(CatalogFolder(catalog.folder).lock(station), CatalogFolder::LockMade);
        else
            QVERIFY(QDir().rename(catalog.folder, away));
        if (obstacle == "another catalog in its place")
            QVERIFY(QDir().rename(other, catalog.folder));

        DbManager *manager = m_user->start();
        if (obstacle == "not found")
            QVERIFY(QDir().mkpath(catalog.folder)); // an empty mount point may exist while the disk is missing
        manager = m_user->start(); // the catalog stays in the list
        QCOMPARE(manager->mountedCatalogs(), QList<DbIndex>());
        QCOMPARE(manager->waitingCatalogs().size(), 1);
        const WaitingCatalog waiting = manager->waitingCatalogs()[0];
        QCOMPARE(waiting.spec.guid, catalog.guid);
        QCOMPARE(waiting.brief, obstacle);
        QTEST(QString(waiting.reason).replace(catalog.folder, "FOLDER").replace(catalog.name, "NAME").replace(station.toString(), "STATION"), "reason");
        QCOMPARE(m_user->messages, QStringList());

        manager->idle();
        QTest::qWait(50); // the manager has checked the catalog again, without any change
        if (obstacle == "another catalog in its place")
            QVERIFY(QDir().rename(catalog.folder, other));
        CatalogFolder(catalog.folder).unlock(station);
        QDir().rmdir(catalog.folder);
        QDir().rename(away, catalog.folder);
        QSignalSpy news(manager, &DbManager::waitingCatalogsChanged);
        QTRY_COMPARE((manager->idle(), manager->mountedCatalogs()), QList<DbIndex>{2});
        QTRY_VERIFY(!news.isEmpty());
        QCOMPARE(manager->spec(2).guid, catalog.guid);
        QCOMPARE(manager->waitingCatalogs().size(), 0);

        // Only the user removes it from the list
        endProgram();
        QVERIFY(QDir().rename(catalog.folder, away));
        manager = m_user->start();
        QSignalSpy changed(manager, &DbManager::waitingCatalogsChanged);
        manager->closeWaiting(manager->waitingCatalogs().value(0).spec.id);
        QVERIFY(changed.wait());
        QCOMPARE(m_user->start()->waitingCatalogs().size(), 0);
        QCOMPARE(DbManager::instance()->mountedCatalogs(), QList<DbIndex>()); // no other catalog is created, either
        QCOMPARE(m_user->messages, QStringList());
    }

    /// The catalog of somebody else may take forever to open.
    void aCatalogThatTheLastRunNeverOpenedHoldsUpNobody()
    {
        m_tasks = std::make_unique<TaskRoom>();
        const DbSpec catalog = m_user->start()->firstSpec();
        std::unique_ptr<OpeningNote> left;
        DbManager *const manager = m_user->start("user", [&] { left = std::make_unique<OpeningNote>(catalog.folder); });
        QCOMPARE(manager->mountedCatalogs(), QList<DbIndex>());
        QTRY_COMPARE(manager->mountedCatalogs(), QList<DbIndex>{2});
        left.reset();
    }

    void nobodyWaitsForADiskThatHangs()
    {
        m_tasks = std::make_unique<TaskRoom>();
        DbManager *manager = m_user->start();
        const DbSpec catalog = manager->firstSpec();
        const QString other = m_user->file("other");
        QVERIFY(QDir().mkpath(other));
        manager->mount(manager->open("Other", "Other", QUuid::createUuid(), other, true, false, true));
        m_user->stop();
        s_hangingDisk = "/Glintmark Catalog ";
        const QScopeGuard answer([] { s_hangingDisk = nullptr; });
        manager = m_user->start();
        QCOMPARE(manager->spec(manager->mountedCatalogs().value(0)).folder, other);
        QCOMPARE(manager->waitingCatalogs().value(0).reason, DbManager::away(catalog).reason);
        QVERIFY(OpeningNote::isLeft(catalog.folder)); // so the next start doesn't wait for it
        s_hangingDisk = nullptr;
        QTRY_COMPARE((manager->idle(), manager->mountedCatalogs().size()), 2);
        QVERIFY(!OpeningNote::isLeft(catalog.folder));
        endProgram();
    }

    void aCatalogThatCantBeWrittenWaits()
    {
        SmallDisk disk(m_user->file("catalogs"), 8);
        if (!disk.isMounted())
            QSKIP("mounting a small disk takes more rights");
        m_tasks = std::make_unique<TaskRoom>();
        m_user->start();
        m_user->stop();
        disk.setReadOnly(true);
        DbManager *const manager = m_user->start();
        QCOMPARE(manager->waitingCatalogs().value(0).brief, "can't be written to");
        disk.setReadOnly(false);
        QTRY_COMPARE((manager->idle(), manager->mountedCatalogs()), QList<DbIndex>{2});
        QCOMPARE(m_user->messages, QStringList());
        endProgram();
    }

    void aDiskWithoutRoomForAllIsFull()
    {
        SmallDisk disk(m_user->file("catalogs"), 8);
        if (!disk.isMounted())
            QSKIP("mounting a small disk takes more rights");
        const QString folder = m_user->start()->firstSpec().folder;
        disk.fill(2'000'000);
        const DiskErrorCatcher diskErrors;
        try {
            CatalogTables::instance().thumbTable.addThumb(QByteArray(4'000'000, 'x'), 2);
        } catch (const BError &) {
        }
        QCOMPARE(diskErrors.fullFolder(), folder);
        m_user->stop();
    }

    void openingACatalogInUseNamesItsStation()
    {
        const QString folder = m_user->start()->firstSpec().folder;
        m_user->stop();
        const QUuid other = QUuid::createUuid();
        QCOMPARE(CatalogFolder(folder).lock(other), CatalogFolder::LockMade);
        DbManager *const manager = m_user->start();
        QCOMPARE(manager->open(folder, true), 0);
        QCOMPARE(m_user->messages.size(), 1);
        QVERIFY2(m_user->messages.first().contains(other.toString()), qPrintable(m_user->messages.first()));
        CatalogFolder(folder).unlock(other);
        QCOMPARE(manager->open(folder, true), 2);
        manager->mount(2);
        QCOMPARE(manager->waitingCatalogs().size(), 0);
    }

    void aCatalogWhoseDiskWasPulledOutWorksOnceItIsBack()
    {
        m_tasks = std::make_unique<TaskRoom>();
        const DbSpec catalog = m_user->start()->firstSpec();
        const auto canWrite = [] {
            try {
                return CatalogTables::instance().idTable.addID(IDTable::Version, 2).isValid();
            } catch (const BError &) {
                return false;
            }
        };
        QVERIFY(canWrite());
        const QString away = m_user->file("away");
        QVERIFY(QDir().rename(catalog.folder, away));
        QVERIFY(!canWrite());
        QVERIFY(!canWrite());
        AssetHub::instance()->runAll();
        QCOMPARE(m_user->messages.size(), 1);
        QVERIFY(!QFile::exists(catalog.folder));
        // Then the program repeats what has failed in the meantime.
        QSignalSpy back(DbManager::instance(), &DbManager::databaseBack);
        DbManager::instance()->idle();
        QVERIFY(!back.wait(100));
        // Copies, which are different files for the system, as if the disk had been mounted again
        QDir().mkpath(catalog.folder);
        for (const QString &file : QDir(away).entryList(QDir::Files))
            QVERIFY(QFile::copy(away + '/' + file, catalog.folder + '/' + file));
        QTRY_COMPARE((DbManager::instance()->idle(), back.size()), 1);
        QCOMPARE(back[0][0].value<DbIndex>(), DbIndex(2));
        QVERIFY(canWrite());
        QCOMPARE(DbManager::instance()->mountedCatalogs(), QList<DbIndex>{2});
        m_tasks->endAllWork(); // a task may be checking the catalog again
        m_user->stop();
        QVERIFY(!QFile::exists(catalog.folder + "/glintmark.lock"));
    }

    void eachDiskThatIsAwayIsNamedOnce()
    {
        m_user->start();
        for (const char *folder : {"/media/first disk/catalog", "/media/second disk/catalog", "/media/first disk/another", "/media/second disk/catalog"})
            reportDiskError({DiskTrouble::Away, folder});
        AssetHub::instance()->runAll();
        for (const QString &folder : {m_user->file({}), m_user->file("user"), QString("/proc")}) // on two disks
            reportDiskError({DiskTrouble::Full, folder});
        AssetHub::instance()->runAll();
        QCOMPARE(m_user->messages.size(), 4);
        QVERIFY2(m_user->messages[1].startsWith("Catalog Unavailable: The disk with /media/second disk/catalog isn't connected"), qPrintable(m_user->messages[1]));
        QVERIFY2(m_user->messages[2].startsWith("Disk Full: The disk with " + m_user->file({}) + " is full."), qPrintable(m_user->messages[2]));
        QVERIFY2(m_user->messages[3].startsWith("Disk Full: The disk with /proc is full."), qPrintable(m_user->messages[3]));
        // Callers that handle the error themselves are notified first
        {
            const DiskErrorCatcher nothing, diskErrors;
            reportDiskError({DiskTrouble::Full, "/sys"});
            AssetHub::instance()->runAll();
            QCOMPARE(m_user->messages.size(), 4);
            QVERIFY(diskErrors.any() && !nothing.any());
            QCOMPARE(diskErrors.fullFolder(), "/sys");
            nothing.tellUser();
            diskErrors.tellUser();
        }
        AssetHub::instance()->runAll();
        QCOMPARE(m_user->messages.size(), 5);
        QVERIFY2(m_user->messages[4].startsWith("Disk Full: The disk with /sys is full."), qPrintable(m_user->messages[4]));
        // If a disk is removed, writes fail first, and then its folders disappear
        QTemporaryDir pulledOut("/dev/shm/XXXXXX");
        for (int time = 0; time < 2; ++time) {
            reportDiskError({DiskTrouble::Away, pulledOut.path()});
            AssetHub::instance()->runAll();
            QCOMPARE(m_user->messages.size(), 6);
            QVERIFY(time > 0 || pulledOut.remove());
        }
    }

    /// Another disk in the same place contains another catalog, which the user may open in the meantime. All
    /// data in memory still belongs to the first one.
    void anotherDiskMayComeBeforeItIsBack()
    {
        m_tasks = std::make_unique<TaskRoom>();
        DbManager *const manager = m_user->start();
        const DbSpec catalog = manager->firstSpec();
        const QString away = m_user->file("away"), other = m_user->file("other"), lock = catalog.folder + "/glintmark.lock";
        const QUuid guid = QUuid::createUuid();
        const auto canWrite = [](DbIndex index) {
            try {
                return CatalogTables::instance().idTable.addID(IDTable::Version, index).isValid();
            } catch (const BError &) {
                return false;
            }
        };
        manager->unmount(2);
        QVERIFY(QDir().mkpath(other));
        for (const QString &file : QDir(catalog.folder).entryList(QDir::Files))
            QVERIFY(QFile::copy(catalog.folder + '/' + file, other + '/' + file));
        SqlResult result;
        QVERIFY(Database(other + "/base").run("UPDATE Info SET value = ? WHERE key = 'guid'", {guid.toString()}, result));
        manager->mount(manager->open(catalog.id));
        QVERIFY(canWrite(2));

        QVERIFY(QDir().rename(catalog.folder, away) && !canWrite(2) && QDir().rename(other, catalog.folder));
        QVERIFY(!canWrite(2) && !canWrite(2) && !QFile::exists(lock));
        QCOMPARE(manager->open(catalog.folder, true), 3);
        manager->mount(3);
        QVERIFY(manager->guid(3) == guid && canWrite(3) && !canWrite(2));
        manager->unmount(2); // doesn't remove the lock file of the other catalog
        QVERIFY(QFile::exists(lock) && canWrite(3));

        // The other disk is removed, without a message
        QVERIFY(QDir().rename(catalog.folder, other) && QDir().rename(away, catalog.folder));
        QVERIFY(canWrite(2) && !canWrite(3));
        QCOMPARE(manager->open(catalog.folder, true), 2);
        manager->mount(2);
        QVERIFY(canWrite(2));

        // The user opens the catalog of the other disk before the program has noticed the change
        for (const bool isInUse : {true, false}) {
            for (int i = 0; i < 2 && !isInUse; ++i)
                manager->connection(2)->idle(); // closes all files
            QVERIFY(QDir().rename(catalog.folder, away) && QDir().rename(other, catalog.folder));
            QCOMPARE(manager->open(catalog.folder, true), 3);
            manager->mount(3);
            QVERIFY(canWrite(3) && !canWrite(2));
            QVERIFY(QDir().rename(catalog.folder, other) && QDir().rename(away, catalog.folder));
            QSignalSpy back(manager, &DbManager::databaseBack); // automatically
            QTRY_COMPARE((manager->idle(), back.value(0).value(0).value<DbIndex>()), DbIndex(2));
            QVERIFY(canWrite(2));
        }

        // Or the user creates a new catalog on a disk that has none
        const QString empty = m_user->file("empty");
        QVERIFY(QDir().rename(catalog.folder, away) && QDir().mkpath(catalog.folder));
        const DbIndex made = manager->open("New", "New", QUuid::createUuid(), catalog.folder, false, false, true);
        QVERIFY(made > 2 && canWrite(made) && !canWrite(2));
        QVERIFY(QDir().rename(catalog.folder, empty) && QDir().rename(away, catalog.folder));
        QVERIFY(canWrite(2) && !canWrite(made));
        m_tasks->endAllWork(); // idle() may still use the catalogs
        const QList<WaitingCatalog> waiting = m_user->start()->waitingCatalogs();
        QVERIFY(waiting.size() == 1 && waiting[0].spec.guid == guid);
        QCOMPARE(DbManager::instance()->firstSpec(), catalog);
    }

    void damagedFilesLoseNothingElse_data()
    {
        QTest::addColumn<QString>("file");
        QTest::addColumn<bool>("isCache");
        QTest::addColumn<int>("place");
        // If it is damaged from the beginning, a file isn't even recognised as a database.
        for (const char *file : {"thumbs", "base", "settings", "meta"})
            for (const bool isCache : {false, true})
                for (const int place : {80, 0})
                    if (place > 0 || file == QByteArray("thumbs"))
                        QTest::addRow("%s of %s from %d on", file, isCache ? "the cache" : "a catalog", place) << file << isCache << place;
        for (const char *file : {"thumbs", "base", "settings", "meta"})
            QTest::addRow("%s of a catalog, gone", file) << file << false << -1;
        for (const char *file : {"thumbs", "settings", "meta"}) // as after copying to a full disk
            QTest::addRow("%s of a catalog, empty", file) << file << false << -2;
        QTest::addRow("settings of a catalog, a link to those of another one") << "settings" << false << -3;
    }
    void damagedFilesLoseNothingElse()
    {
        QFETCH(QString, file);
        QFETCH(bool, isCache);
        m_tasks = std::make_unique<TaskRoom>();
        DbManager *manager = m_user->start();
        const DbIndex index = isCache ? 1 : 2;
        const DbSpec catalog = manager->spec(index);
        MasterTableItem master;
        master.id = CatalogTables::instance().idTable.addID(IDTable::Master, index);
        master.thumbID = CatalogTables::instance().thumbTable.addThumb("picture", index);
        QVERIFY(CatalogTables::instance().masterTable.addItem(master));
        VersionTableItem version;
        version.thumbID = master.thumbID;
        QVERIFY(CatalogTables::instance().versionTable.addItem(version, index));
        QFETCH(int, place);
        QFile damaged(catalog.folder + '/' + file);
        const auto startDamaged = [&] {
            endProgram();
            if (place == -3 && QFile::rename(damaged.fileName(), m_user->file("elsewhere")))
                QFile::link(m_user->file("elsewhere"), damaged.fileName());
            else if (place == -2)
                damaged.resize(0);
            else if (place < 0)
                damaged.remove();
            else if (damaged.open(QIODevice::ReadWrite) && damaged.seek(place))
                damaged.write(QByteArray(60, 'x'));
            damaged.close();
            return m_user->start();
        };
        manager = startDamaged();
        if (file == "thumbs") {
            for (int time = 0; time < 2; ++time) { // also if it happens again
                QTRY_VERIFY(isCache || manager->isMounted(index));
                QCOMPARE(manager->guid(index), catalog.guid);
                QVERIFY(CatalogTables::instance().versionTable.getItem(version));
                QCOMPARE(CatalogTables::instance().masterTable.getItem(master.id).thumbID.id + version.thumbID.id, 0u);
                QVERIFY(CatalogTables::instance().thumbTable.addThumb("another", index).isValid());
                QCOMPARE(m_user->messages, QStringList());
                manager = startDamaged();
            }
        } else if (isCache) {
            const QString kept = m_user->file("user/cache-damaged");
            QCOMPARE(m_user->messages.size(), 1);
            QVERIFY2(m_user->messages[0].contains(kept), qPrintable(m_user->messages[0]));
            QVERIFY(CatalogFolder(kept).hasAllFiles());
            QVERIFY(DbManager::s_tmpDb == 1 && manager->guid(1) != catalog.guid);
        } else {
            QCOMPARE(manager->waitingCatalogs().size(), 1);
            // Opening is tried again from time to time.
            QTRY_VERIFY(manager->waitingCatalogs().value(0).reason.contains(damaged.fileName()));
        }
    }

    /// Such damage is only detected when the damaged part is read, which may be much later.
    void thumbnailsDamagedInUseAreRenewedAtTheEnd()
    {
        const QString thumbs = m_user->start()->firstSpec().folder + "/thumbs";
        ThumbTable &table = CatalogTables::instance().thumbTable;
        const DbID picture = table.addThumb("picture", 2);
        m_user->stop();
        QFile file(thumbs);
        QVERIFY(file.open(QIODevice::ReadWrite) && file.seek(4096));
        file.write(QByteArray(file.size() - 4096, 'x'));
        file.close();
        m_user->start();
        QVERIFY(table.getThumb(picture).isEmpty());
        m_user->start();
        QVERIFY(QFile::exists(thumbs + "-damaged"));
        QCOMPARE(table.getThumb(table.addThumb("another", 2)), "another");
        QCOMPARE(m_user->messages, QStringList());
    }

    void damageThatShowsLaterIsNamedOnce()
    {
        m_tasks = std::make_unique<TaskRoom>();
        const DbSpec catalog = m_user->start()->firstSpec();
        endProgram();
        QFile file(catalog.folder + "/settings");
        QVERIFY(file.open(QIODevice::ReadWrite) && file.seek(4096));
        file.write(QByteArray(file.size() - 4096, 'x'));
        file.close();
        DbManager *const manager = m_user->start();
        QVERIFY(manager->isMounted(2) && !DbManager::isDamaged(2));
        for (int time = 0; time < 2; ++time) {
            QVERIFY(!BSqlQuery(2, true).exec("DELETE FROM NewSettings"));
            QTRY_VERIFY(DbManager::isDamaged(2));
            QTRY_COMPARE(m_user->said().size(), 1);
        }
        QVERIFY2(m_user->messages[0].startsWith("Damaged Catalog: The file " + file.fileName()), qPrintable(m_user->messages[0]));
        QCOMPARE(DbManager::away(catalog).brief, "damaged");
        manager->open(catalog.folder, true);
        QCOMPARE(m_user->messages.value(1), m_user->messages[0]); // it doesn't say that the catalog is in use
    }

    void anUnmountedCatalogClosesAndComesBack()
    {
        DbManager *const manager = m_user->start();
        const QString folder = manager->firstSpec().folder, lock = folder + "/glintmark.lock";
        QSignalSpy mounted(manager, &DbManager::databaseMounted), unmounted(manager, &DbManager::databaseUnmounted);
        manager->mount(2);
        QCOMPARE(mounted.size(), 0);
        manager->unmount(2);
        QCOMPARE(unmounted.size(), 1);
        QVERIFY(!QFile::exists(lock));
        QVERIFY(CatalogTables::instance().idTable.addID(IDTable::Version, 2).isValid()); // a late task

        const DbIndex again = manager->open(folder, true);
        QCOMPARE(again, 2);
        QVERIFY(QFile::exists(lock));
        manager->mount(again);
        QCOMPARE(mounted.size(), 1);
    }

    void whatOthersHaveDoneToAClosedCatalogCounts()
    {
        DbManager *const manager = m_user->start();
        const DbSpec catalog = manager->firstSpec();
        manager->unmount(2);
        SqlResult result;
        QVERIFY(Database(catalog.folder + "/meta").run("CREATE TABLE Theirs (id INTEGER)", {}, result));

        // Tasks that are still running only know the old state
        QVERIFY_EXCEPTION_THROWN(BSqlQuery(2, true), BError);
        QVERIFY(!QFile::exists(catalog.folder + "/glintmark.lock"));
        QCOMPARE(manager->open(catalog.id), 3);
        QCOMPARE(DbManager::indexOf(catalog.guid), 3);
        QVERIFY(BSqlQuery(3, true).exec("DROP TABLE Theirs"));
        QVERIFY_EXCEPTION_THROWN(BSqlQuery(2, true), BError);

        // It may also have been moved
        manager->mount(3);
        manager->unmount(3);
        const QString moved = m_user->file("moved");
        QVERIFY(QDir().rename(catalog.folder, moved));
        QCOMPARE(manager->open(moved, true), 4);
        QCOMPARE(manager->spec(catalog.guid).folder, moved);
        manager->mount(4);
        QCOMPARE(m_user->start()->firstSpec().folder, moved);
        QCOMPARE(m_user->messages, QStringList());
    }

    void anotherCatalogMayTakeTheClosedOnesPlace()
    {
        DbManager *const manager = m_user->start();
        const DbSpec catalog = manager->firstSpec();
        const QString other = m_user->file("other"), away = m_user->file("away"), guid = QUuid::createUuid().toString();
        manager->unmount(2);
        QVERIFY(QDir().mkpath(other));
        for (const QString &file : QDir(catalog.folder).entryList(QDir::Files))
            QVERIFY(QFile::copy(catalog.folder + '/' + file, other + '/' + file));
        SqlResult result;
        QVERIFY(Database(other + "/base").run("UPDATE Info SET value = ? WHERE key = 'guid'", {guid}, result));
        manager->mount(manager->open(catalog.id));
        QVERIFY(CatalogTables::instance().infoTable.setProperty(2, "note", "as many commits"));
        manager->unmount(2);
        QCOMPARE(CatalogFolder(other).commitCounts(), CatalogFolder(catalog.folder).commitCounts());
        QVERIFY(QDir().rename(catalog.folder, away) && QDir().rename(other, catalog.folder));

        // Tasks that are still running must not write to this catalog.
        QVERIFY_EXCEPTION_THROWN(BSqlQuery(2, true), BError);
        QCOMPARE(manager->open(catalog.folder, true), 3);
        QCOMPARE(manager->guid(3).toString(), guid);
        QCOMPARE(manager->open(away, true), 4);
        QCOMPARE(manager->guid(4), catalog.guid);
        QCOMPARE(m_user->messages, QStringList());
    }

    void aCatalogWhoseDiskWasAwayWhenItClosedTakesLateEdits()
    {
        DbManager *const manager = m_user->start();
        const DbSpec catalog = manager->firstSpec();
        const QString away = m_user->file("away");
        const auto closeWhileAway = [&] {
            QVERIFY(QDir().rename(catalog.folder, away));
            manager->unmount(2);
            QVERIFY(QDir().rename(away, catalog.folder));
        };
        closeWhileAway();
        QCOMPARE(manager->open(catalog.folder, true), 2);
        QVERIFY(CatalogTables::instance().idTable.addID(IDTable::Version, 2).isValid());

        // Unless another computer has used it, and removed the lock file before
        manager->mount(2);
        closeWhileAway();
        QVERIFY(QFile::remove(catalog.folder + "/glintmark.lock"));
        QCOMPARE(manager->open(catalog.folder, true), 3);
        QCOMPARE(m_user->messages, QStringList());
    }

    void catalogsThatCantBeUsedLeaveNoSlot()
    {
        DbManager *const manager = m_user->start();
        const QString newer = m_user->file("newer"), old = m_user->file("older"), copy = m_user->file("copy");
        QDir().mkpath(newer);
        QCOMPARE(manager->open("N", "N", QUuid::createUuid(), newer, true, false, true), 3);
        QVERIFY(CatalogTables::instance().infoTable.setProperty(3, "SchemaVersion", 21));
        manager->unlockAllCatalogs();
        for (const QString &to : {old, copy}) {
            QDir().mkpath(to);
            for (const char *file : {"base", "meta", "settings", "thumbs"})
                QVERIFY(QFile::copy(newer + '/' + file, to + '/' + file));
        }
        m_user->start();
        m_user->messages.clear();
        QCOMPARE(DbManager::instance()->open(newer, true), 0);
        QVERIFY(m_user->messages.last().startsWith("Updated Catalog"));

        SqlResult result;
        QVERIFY(Database(old + "/base").run("UPDATE Info SET value = '19' WHERE key = 'SchemaVersion'", {}, result));
        QCOMPARE(DbManager::instance()->open(old, true), 0);
        QVERIFY(m_user->messages.last().startsWith("Incompatible Catalog"));

        // An existing lock of this computer may belong to the same disk under another path.
        const CatalogFolder inUse(old);
        QCOMPARE(inUse.lock(DbManager::instance()->stationId()), CatalogFolder::LockMade);
        QCOMPARE(DbManager::instance()->open(old, true), 0);
        QVERIFY(!inUse.lockHolder().isNull());

        QVERIFY(QFile::remove(copy + "/meta"));
        QCOMPARE(DbManager::instance()->open(copy, true), 0);
        QCOMPARE(DbManager::instance()->specCount(), 3);
        QVERIFY(!QFile::exists(copy + "/meta") && !QFile::exists(copy + "/glintmark.lock"));
        QVERIFY_EXCEPTION_THROWN(BSqlQuery(3, false), BError);

        // Files with names from earlier versions are only renamed if the catalog can be used
        for (const auto &[name, ending] : {std::pair{"/base", ""}, {"/meta", "_meta"}, {"/settings", "_settings"}, {"/thumbs", "_thumbs"}})
            QVERIFY(QFile::rename(old + name, old + "/older" + ending));
        QCOMPARE(DbManager::instance()->open(old, true), 0);
        QVERIFY(m_user->messages.last().startsWith("Incompatible Catalog"));
        QVERIFY(QFile::exists(old + "/older") && QFile::exists(old + "/older_thumbs"));
        QVERIFY(Database(old + "/older").run("UPDATE Info SET value = '20' WHERE key = 'SchemaVersion'", {}, result));
        QCOMPARE(DbManager::instance()->open(old, true), 3);
        QVERIFY(CatalogFolder(old).hasAllFiles());
    }

    void aCopyOfAnOpenCatalogStaysClosed()
    {
        const DbSpec catalog = m_user->start()->firstSpec();
        m_user->stop();
        const QString copy = m_user->file("copy");
        QVERIFY(QDir().mkpath(copy));
        for (const QString &file : QDir(catalog.folder).entryList(QDir::Files))
            QVERIFY(QFile::copy(catalog.folder + '/' + file, copy + '/' + file));
        DbManager *const manager = m_user->start();
        QCOMPARE(manager->open(copy, true), 2); // returns the one that is open
        QCOMPARE(manager->spec(2), catalog);
        QCOMPARE(m_user->messages.size(), 1);
        QCOMPARE(m_user->messages[0].replace(copy, "COPY").replace(catalog.folder, "FOLDER").replace(catalog.name, "NAME"),
                 "Catalog in Use: The catalog (\"NAME\" @ COPY) is already in use as \"NAME\" (\"NAME\" @ FOLDER).");
        QVERIFY(!QFile::exists(copy + "/glintmark.lock"));
        QCOMPARE(manager->specCount(), 3);

        manager->unmount(2); // then the copy can be opened
        QCOMPARE(manager->open(copy, true), 3);
        QCOMPARE(manager->spec(3).folder, copy);
        QCOMPARE(m_user->messages.size(), 1);
    }

    void aCacheThatIsOnlyLockedKeepsItsFiles()
    {
        m_user->start();
        m_user->stop();
        const CatalogFolder cache(m_user->file("user/cache"));
        const QUuid other = QUuid::createUuid();
        QCOMPARE(cache.lock(other), CatalogFolder::LockMade);
        QVERIFY_EXCEPTION_THROWN(m_user->start(), BError);
        QVERIFY(cache.hasAllFiles());
        cache.unlock(other);

        // A missing cache is created again
        QVERIFY(QDir(cache.path()).removeRecursively());
        m_user->start();
        QCOMPARE(DbManager::s_tmpDb, 1);
        BSqlQuery query(DbManager::instance()->rootConnection(), false);
        QVERIFY(query.exec("SELECT localName, mounted FROM DB ORDER BY localName DESC"));
        QCOMPARE(query.size(), 2);
        QVERIFY(query.next());
        QCOMPARE(query.value(0).toString() + query.value(1).toString(), "cachedbfalse");
    }

    void aLostRootDatabaseDoesntLockTheUserOut()
    {
        DbManager *manager = m_user->start();
        const QUuid station = manager->stationId();
        const QUuid cache = manager->guid(1);
        const DbSpec catalog = manager->firstSpec();
        // A crash leaves the lock files.
        m_user->stop();
        QCOMPARE(CatalogFolder(m_user->file("user/cache")).lock(station), CatalogFolder::LockMade);
        QCOMPARE(CatalogFolder(catalog.folder).lock(station), CatalogFolder::LockMade);
        QVERIFY(QFile::remove(m_user->file("user/rootdb")));
        manager = m_user->start();
        QCOMPARE(manager->stationId(), station);
        QCOMPARE(manager->firstSpec().guid, catalog.guid);
        QCOMPARE(manager->guid(1), cache);
        QCOMPARE(m_user->messages, QStringList());
    }

    void aListFromABackupTakesTheCacheThatIsThere()
    {
        const QUuid before = m_user->start()->guid(1);
        m_user->stop();
        const QString list = m_user->file("user/rootdb"), backup = m_user->file("backup");
        QVERIFY(QFile::rename(list, backup) && QDir(m_user->file("user/cache")).removeRecursively());
        const QUuid cache = m_user->start()->guid(1);
        QVERIFY(cache != before);
        m_user->stop();
        QVERIFY(QFile::remove(list) && QFile::rename(backup, list));
        for (int start = 0; start < 2; ++start)
            QCOMPARE(m_user->start()->guid(1), cache);
        QCOMPARE(DbManager::instance()->closedCatalogs().size(), 0);
        QCOMPARE(m_user->messages, QStringList());
    }

    void aNameMakesNoCache()
    {
        DbManager *manager = m_user->start();
        const QString folder = m_user->file("cachedb");
        QDir().mkpath(folder);
        const DbIndex index = manager->open("cachedb", "cachedb", QUuid::createUuid(), folder, true, false, true);
        QCOMPARE(index, 3);
        manager->mount(index);
        manager = m_user->start();
        QCOMPARE(manager->mountedCatalogs(), QList<DbIndex>({2, 3}));
        QCOMPARE(manager->spec(1).folder, m_user->file("user/cache"));
    }

    void catalogsMoveWithTheHomeFolder_data()
    {
        QTest::addColumn<bool>("isWholePathBelow"); // "/home/anna" is now "/data/home/anna"
        QTest::newRow("to another name") << false;
        QTest::newRow("to another disk") << true;
    }
    void catalogsMoveWithTheHomeFolder()
    {
        QFETCH(bool, isWholePathBelow);
        DbManager *manager = m_user->start("anna/.Glintmark");
        const QUuid cache = manager->guid(1), work = QUuid::createUuid();
        const QString folder = m_user->file("anna/Pictures/Work"), outside = manager->firstSpec().folder;
        QVERIFY(QDir().mkpath(folder));
        manager->mount(manager->open("Work", "Work", work, folder, true, false, true));
        const QUuid station = manager->stationId();
        m_user->start("anna/.Glintmark");
        QCOMPARE(DbManager::instance()->stationId(), station);
        m_user->stop();
        CatalogFolder(folder).lock(station); // copied while the program was running
        const QString now = isWholePathBelow ? "data" + m_user->file("anna") : "ben";
        QVERIFY(QDir().mkpath(QFileInfo(m_user->file(now)).path()) && QDir().rename(m_user->file("anna"), m_user->file(now)));
        manager = m_user->start(now + "/.Glintmark");
        QCOMPARE(manager->guid(1), cache);
        QCOMPARE(manager->firstSpec().folder, outside);
        QCOMPARE(manager->spec(work).folder, m_user->file(now + "/Pictures/Work"));
        QVERIFY(manager->stationId() != station); // the old computer may still have catalogs open that both can access
    }

    void editsAreWrittenBeforeTheCacheIsTrimmed()
    {
        struct : NoLaterRooms
        {
            int trimmed = 0;
            bool isReduced = false;
            bool reduceCache(const DbSpec &) override { return ++trimmed && isReduced; }
        } rooms;
        m_user->start();
        QCOMPARE(rooms.trimmed, 1);
        QVERIFY(CatalogTables::instance().bXmpExportTable.addMaster({1, 5}, true));
        m_user->start();
        QCOMPARE(rooms.trimmed, 1);

        // Then only permanently removed photos are deleted. Photos whose files are temporarily missing stay.
        QVERIFY(CatalogTables::instance().bXmpExportTable.removeMaster({1, 5}));
        const auto photos = [](const char *sql) {
            BSqlQuery query(1, true);
            return query.exec(sql) && query.next() ? query.text(0) : query.lastError().text();
        };
        QCOMPARE(photos("INSERT INTO Version (id, remove) VALUES (2001, 0), (2002, 1), (2003, -1)"), "");
        rooms.isReduced = true;
        m_user->start();
        QCOMPARE(photos("SELECT group_concat(id) FROM Version"), "2001,2003");
    }

    void theCacheKeepsLooksButNoHistory()
    {
        m_user->start();
        VersionTableItem version;
        const DbIndex cache = DbManager::s_tmpDb;
        CatalogTables &t = CatalogTables::instance();
        SettingsTableItem now, imported;
        now.currentHistory = 5;
        imported.currentHistory = -1;
        version.settingID = t.settingsTable.addSettings(now, cache);
        version.importSettingID = t.settingsTable.addSettings(imported, cache);
        QVERIFY(t.versionTable.addItem(version, cache));
        {
            BSqlQuery query(cache, true);
            const QString insert = "INSERT INTO NewSettings (settingsID, layer, name, value, remove) VALUES (?, 0, 'exposure', ?, 0)";
            QVERIFY(query.exec(insert, {version.settingID.id, "1.5"}) && query.exec(insert, {version.importSettingID.id, "0"}));
            // A photo whose last edit isn't in its sidecar yet
            now.id = t.settingsTable.addSettings(now, cache);
            now.modifiedDate = "2026-07-01 10:00:00.000";
            QVERIFY(t.settingsTable.updateSettings(now));
            QVERIFY(query.exec("INSERT INTO MasterFile (id, filename, pathId, fileDate, xmpDate, remove) VALUES (5000, 'a', 1, '', '2026-06-30', 0)"));
            QVERIFY(query.exec("INSERT INTO Version (id, masterID, settingID, remove) VALUES (5001, 5000, ?, 0)", {now.id.id}));
            QVERIFY(query.exec("INSERT INTO History (settingsID, revision, remove) VALUES (?1, 5, 0), (?2, 5, 0)", {version.settingID.id, now.id.id}));
        }
        m_user->start();
        BSqlQuery query(cache, false);
        QVERIFY(query.exec("SELECT n.value, s.currentHistory, v.importSettingID = v.settingID FROM Version v JOIN NewSettings n ON "
                           "n.settingsID = v.importSettingID JOIN Settings s ON s.id = v.settingID"));
        QVERIFY(query.size() == 1 && query.next());
        QCOMPARE(query.text(0) + query.text(1) + query.text(2), "1.5-10");
        QVERIFY(query.exec("SELECT group_concat(settingsID), (SELECT currentHistory FROM Settings WHERE id = settingsID) FROM History") && query.next());
        QCOMPARE(query.text(0) + ' ' + query.text(1), QString::number(now.id.id) + " 5");
    }

    void olderFileLayoutsAreRenamed()
    {
        DbManager *manager = m_user->start();
        const QString folder = m_user->file("Trip");
        QDir().mkpath(folder);
        const QUuid guid = QUuid::createUuid();
        const DbIndex index = manager->open("Trip", "Trip", guid, folder, true, false, true);
        QVERIFY(index);
        m_user->stop();
        const QDir trip(folder);
        QVERIFY(QFile::rename(trip.filePath("base"), trip.filePath("Trip")));
        for (const QString name : {"meta", "settings", "thumbs"})
            QVERIFY(QFile::rename(trip.filePath(name), trip.filePath("Trip_" + name)));
        // The journal of a crash is renamed together with its file.
        QVERIFY(QFile(trip.filePath("Trip_meta-journal")).open(QIODevice::WriteOnly));

        m_user->answer = false;
        manager = m_user->start();
        QCOMPARE(manager->open(folder, true), 0);
        QVERIFY(QFile::exists(trip.filePath("Trip")));
        QCOMPARE(m_user->explained, "The catalog 'Trip' (" + folder + ") needs to be updated. The catalog will not be available until the update is performed. Update now?");
        m_user->answer = true;
        // The new name is taken, so no file is renamed.
        QVERIFY(QFile(trip.filePath("thumbs")).open(QIODevice::WriteOnly));
        const QStringList before = trip.entryList(QDir::Files);
        QCOMPARE(manager->open(folder, true), 0);
        QCOMPARE(trip.entryList(QDir::Files), before);
        QVERIFY(QFile::remove(trip.filePath("thumbs")));
        const DbIndex opened = manager->open(trip.filePath("Trip"), true);
        QVERIFY(opened);
        QCOMPARE(manager->spec(opened).guid, guid);
        QCOMPARE(manager->spec(opened).folder, folder);
        QVERIFY(CatalogFolder(folder).hasAllFiles());
        QCOMPARE(trip.entryList({"Trip*"}), QStringList());
        // The folder of imported files may also have the name of the catalog
        m_user->stop();
        QVERIFY(QDir().rename(trip.filePath("assets"), trip.filePath("Trip")));
        QVERIFY(m_user->start()->open(folder, true));
        QCOMPARE(trip.entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList("assets"));
        // The list of catalogs may contain the old name of the main file
        m_user->stop();
        for (const auto &[name, old] : {std::pair("base", "Trip"), {"meta", "Trip_meta"}, {"settings", "Trip_settings"}, {"thumbs", "Trip_thumbs"}})
            QVERIFY(QFile::rename(trip.filePath(name), trip.filePath(old)));
        SqlResult result;
        QVERIFY(Database(m_user->file("user/rootdb")).run("UPDATE DB SET url = ?, mounted = 'true' WHERE guid = ?", {trip.filePath("Trip"), guid.toString()}, result));
        for (int start = 0; start < 2; ++start)
            QCOMPARE(m_user->start()->spec(guid).folder, folder);
    }

    void pathsMoveWithCatalogsAndDrives()
    {
        DbManager *const manager = m_user->start();
        InfoTable &info = CatalogTables::instance().infoTable;
        const QString folder = manager->spec(2).folder;
        info.setProperty(2, "remap||Drive1", "/media/disk1");
        info.setProperty(2, "remap-note||Drive1", "note");
        info.setProperty(2, "remap||Inner", "/media/disk1/inner");
        manager->reloadPathRemappings(2);
        const struct
        {
            QString path, stored;
        } rows[] = {
            {folder + "/assets/img", "__CATALOG_ROOT__//assets/img"},
            {folder + "2/img", folder + "2/img"},
            {"/media/disk1/x", "Drive1//x"},
            {"/media/disk1/inner/x", "Inner//x"},
            {"/media/disk10/x", "/media/disk10/x"},
            {"/home/media/disk1/x", "/home/Drive1//x"},
        };
        for (const auto &row : rows) {
            QCOMPARE(manager->compressFilesystemPath(2, row.path), row.stored);
            QCOMPARE(QDir::cleanPath(manager->expandFilesystemPath(2, row.stored)), row.path);
        }
        QCOMPARE(manager->expandFilesystemPath(2, "__CATALOG_ROOT__/assets"), folder + "/assets");
        QCOMPARE(manager->expandFilesystemPath(9, "/x"), "");

        info.setProperty(manager->rootConnection(), "remap|" + manager->guid(2).toString() + "|Drive1", "/mnt/d/");
        manager->reloadPathRemappings(2);
        QCOMPARE(manager->expandFilesystemPath(2, "Drive1/photos"), "/mnt/d/photos");
        info.removeProperty(manager->rootConnection(), "remap|" + manager->guid(2).toString() + "|Drive1");
        manager->reloadPathRemappings(2);
        QCOMPARE(manager->expandFilesystemPath(2, "Drive1/photos"), "/media/disk1/photos");

        for (int i = 10; i < 60; ++i) // from a manipulated catalog: each entry doubles the path
            info.setProperty(2, QString("remap||b%1").arg(i), QString("b%1/b%1").arg(i + 1));
        manager->reloadPathRemappings(2);
        QCOMPARE(manager->expandFilesystemPath(2, "b10"), "");
    }

    void allStepsLeadToThePresentTables()
    {
        m_user->start();
        CatalogTables &t = CatalogTables::instance();
        VersionTableItem version;
        SettingsTableItem settings;
        version.settingID = t.settingsTable.addSettings(settings, 2);
        QVERIFY(t.versionTable.addItem(version, 2));
        MetaTableItem keyword;
        keyword.path = "Root of All Meta;Keywords; sea";
        keyword.type = "KW";
        QVERIFY(t.metaDataTable.addPath(keyword, 2));
        BSqlQuery query(2, true);
        const char *const older[] = {
            "ALTER TABLE ContainerInfo DROP COLUMN viewed",
            "ALTER TABLE Master ADD COLUMN cameraProperties TEXT",
            "INSERT INTO Master (id, camera, fileWidth, remove, cameraProperties) VALUES (5000, 'NefReader', 1, 0, "
            "'<rdf:RDF xmlns:rdf=\"http://www.w3.org/1999/02/22-rdf-syntax-ns#\"><rdf:Description rdf:about=\"\" "
            "xmlns:c=\"" GLINTMARK_NAMESPACE_BASE "PrivateCameraProperties/1.0/\" c:rawClipRect=\"0 0 3000 2000\"/></rdf:RDF>')",
            "UPDATE Info SET value = '1' WHERE key = 'SchemaVersion'"};
        for (const char *sql : older)
            QVERIFY2(query.exec(QLatin1String(sql)), qPrintable(query.lastError().text()));

        QVERIFY(DBUpdate::instance()->Update(2, false));
        QCOMPARE(DBUpdate::instance()->NeedsToUpdate(2), DBUpdate::UpToDate);
        QCOMPARE(t.masterTable.getItem({2, 5000}).fileWidth, 3000u);
        QVERIFY(t.versionTable.isIDValid(version.id));
        QVERIFY(t.metaDataTable.getIDForPath("Root of All Meta;Keywords;sea", 2) == keyword.id);
        QCOMPARE(t.pathTable.getNameRecursive({2, 1025}), "__CATALOG_ROOT__/assets");
        ContainerItem root;
        root.id = {2, 1};
        QVERIFY(t.containerInfoTable.getItem(root) && root.updateViewed());
        // When a catalog is opened, indexes of removed rows are limited to these. Otherwise
        // SQLite would also use them for other queries.
        QVERIFY(AssetDB::validateDb(2));
        QVERIFY(query.exec("SELECT count(*), sum(sql LIKE '% WHERE remove > 0') FROM main.sqlite_master WHERE name LIKE '%remove_Idx'") && query.next());
        QCOMPARE(query.text(0) + query.text(1), "44");
    }

    void upgradesStandOrFallAsAWhole()
    {
        m_user->start();
        InfoTable &info = CatalogTables::instance().infoTable;
        BSqlQuery query(2, true);
        const DbID version = CatalogTables::instance().idTable.addID(IDTable::Version, 2);
        QVERIFY(CatalogTables::instance().versionTable.addID(version, "u"));
        QVERIFY(query.exec("DROP TABLE Browse"));
        info.setProperty(2, "SchemaVersion", 5);
        QTest::ignoreMessage(QtDebugMsg, "  FAILED upgrade to schema  7  for DB  2");
        QVERIFY(!DBUpdate::instance()->Update(2, false, nullptr));
        QCOMPARE(info.property(2, "SchemaVersion").toString(), "5");
        QVERIFY(query.exec("SELECT remove FROM Container"));
        QVERIFY(CatalogTables::instance().versionTable.isIDValid(version));
    }

private:
    /// Also works while tasks are running.
    void endProgram()
    {
        m_tasks->endAllWork();
        m_user->stop();
        m_tasks.reset();
        m_tasks = std::make_unique<TaskRoom>();
    }

    std::unique_ptr<TaskRoom> m_tasks; ///< for tests that run tasks
    std::unique_ptr<UserFolder> m_user;
};

GLINTMARK_TEST(ManagerTest)
#include "ManagerTest.moc"
