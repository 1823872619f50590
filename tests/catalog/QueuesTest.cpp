#include "support/TestMain.h"

#include "UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"

/// Work that outlives a run: imports, previews, sidecars.
class QueuesTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_user = std::make_unique<UserFolder>();
        m_user->start();
    }
    void cleanup()
    {
        AssetDB::s_removeImports = false;
        m_user.reset();
    }

    void previewsComeInTheirOrder()
    {
        ImportPreviewTable &queue = t.importPreviewTable;
        QVERIFY(queue.addVersions({{2, 7}, {2, 3}}, false));
        QVERIFY(queue.addVersion({2, 9}, QUuid(), true));
        QVERIFY(!queue.addVersion({2, 9}, QUuid(), true));
        const QList<DbID> inOrder{{2, 9}, {2, 3}, {2, 7}};
        QCOMPARE(queue.grabNextVersions(20), inOrder);
        QCOMPARE(queue.count(), 3);
        QVERIFY(queue.grabNextVersions(20).isEmpty());
        queue.cleanUp(true);
        QCOMPARE(queue.grabNextVersions(2), inOrder.first(2));

        // Changed while its preview was being made: once more.
        QVERIFY(queue.addVersions({{2, 9}, {2, 11}}, false));
        QVERIFY(queue.removeVersions(inOrder.first(2)));
        QCOMPARE(queue.grabNextVersions(20), QList<DbID>({{2, 9}, {2, 7}, {2, 11}}));
        QVERIFY(queue.containVersion({2, 11}) && !queue.containVersion({2, 3}));
        QVERIFY(queue.reserve({2, 7}, false) && queue.removeVersions({{2, 7}, {2, 11}})); // edited while its preview was being made
        QCOMPARE(queue.grabNextVersions(20), QList<DbID>({{2, 7}}));
    }

    void previewsOfEditsOutliveACrashUnasked()
    {
        ImportPreviewTable &queue = t.importPreviewTable;
        int asked = 0;
        m_user->resume = [&] { return ++asked == 0; };
        const auto crash = [this] { m_user->start("user", [] { globals->lastRunCrashed = true; }); };
        QVERIFY(queue.reserve({2, 3}, false));
        QVERIFY(queue.count() == 0 && queue.grabNextVersions(20).isEmpty());
        crash();
        QCOMPARE(asked, 0);
        QCOMPARE(queue.grabNextVersions(20), QList<DbID>({{2, 3}}));

        // What has been tried and may be the cause can be dropped
        QVERIFY(queue.reserve({2, 4}, false));
        crash();
        QCOMPARE(asked, 1);
        QCOMPARE(queue.grabNextVersions(20), QList<DbID>({{2, 4}}));
        // Batches that wait are asked for, too
        QVERIFY(queue.removeVersions({{2, 4}}));
        crash();
        QCOMPARE(asked, 1);
        QVERIFY(QDir().mkpath(globals->userHome + "/batches/unfinished/one"));
        crash();
        QCOMPARE(asked, 2);
    }

    void sidecarsWaitForTheirCatalog()
    {
        XmpExportTable &queue = t.bXmpExportTable;
        QVERIFY(queue.addMasters({{2, 5}, {2, 6}, {2, 5}}, false));
        QCOMPARE(queue.count(), 2);
        QCOMPARE(t.xmpExportTable.count(), 0);
        DbManager::instance()->unmount(2);
        QCOMPARE(queue.count(), 0);
        QCOMPARE(queue.grabNextMaster(), DbID());
        DbManager::instance()->mount(2);
        QVERIFY(queue.addMasters({{2, 6}, {2, 5}}, false)); // who is queued again counts as new, and the newest come first
        QCOMPARE(queue.grabNextMaster(), (DbID{2, 5}));
        QVERIFY(queue.addMaster({2, 5}, false)); // while it is written, but what was cancelled isn't written again
        QVERIFY(queue.removeAll());
        QCOMPARE(queue.count(), 1);
        QVERIFY(queue.removeMaster({2, 5}));
        QCOMPARE(queue.count(), 0);
        // What can't be written now is tried again at the next start, but what has changed since at once
        const QList<DbID> both{{2, 7}, {2, 8}};
        QVERIFY(queue.addMasters(both, false));
        QCOMPARE(queue.grab(5), QList<DbID>(both.rbegin(), both.rend()));
        QVERIFY(queue.addMaster(both[1], false) && queue.postpone(both));
        QCOMPARE(queue.grab(5), both.last(1));
        QCOMPARE(queue.count(), 1);
        queue.cleanUp(true);
        QCOMPARE(queue.grab({{2, 7}, {2, 9}}), both.first(1)); // out of turn
        QCOMPARE(queue.grab(5), both.last(1));
    }

    void anImportGoesOnAfterACrash()
    {
        const ImportJobTable::ImportJob wanted{{}, 0, DbManager::instance()->guid(2), false, "it's <xmp/>"};
        int told = 0;
        ImportJobTable::s_jobAdded = [&] { ++told; };
        const auto job = t.importJobTable.createJob(wanted, QUuid::createUuid());
        ImportJobTable::s_jobAdded = nullptr;
        QCOMPARE(told, 1);
        QCOMPARE(job.data, wanted.data);

        ImportMasterTable &files = t.importMasterTable;
        const QString folder = QStringLiteral("/p/Ann's/");
        QVERIFY(files.addMasters({{job.uid, folder + "b.CR2"}, {job.uid, folder + "a.CR2"}}));
        QVERIFY(files.addMasters({{job.uid, folder + "a.CR2"}}));
        QList<ImportMasterTable::ImportMaster> first = files.getMasters(job.uid, ImportMasterTable::Listed, 1);
        QCOMPARE(first.size(), 1);
        QCOMPARE(first[0].path, folder + "a.CR2");
        QCOMPARE(files.getProgress(job.uid), qMakePair(0, 2));
        first[0].state = ImportMasterTable::Done;
        QVERIFY(files.updateMaster(first));
        QVERIFY(!files.addMasters({{QUuid::createUuid(), "x"}}));
        QVERIFY(t.importJobTable.updateJobState(job, 1) && t.importJobTable.updateJobData(job, "more"));
        QCOMPARE(t.importJobTable.jobs(1).value(0).data, "more");
        QVERIFY(t.importJobTable.jobs(0).isEmpty());

        const auto browsed = t.importJobTable.createJob({{}, 0, wanted.db, true, {}}, QUuid::createUuid()); // folders are looked through again anyway
        QVERIFY(files.addMasters({{browsed.uid, folder + "c.CR2"}}));
        // After a clean end nobody is asked; after a crash the user may drop it.
        m_user->start();
        QCOMPARE(t.importJobTable.jobs(-1).size(), 1);
        QCOMPARE(files.getActiveJobs(2), QList<BString>{job.uid.toString()});
        QCOMPARE(files.getProgress(job.uid), qMakePair(1, 2));
        const auto shown = [] { return globals->settings.value("LastSelection/active").toString(); };
        globals->settings.setValue("LastSelection/active", "Library");
        int asked = 0;
        m_user->resume = [&] { return ++asked > 1; };
        m_user->start("user", [] { globals->lastRunCrashed = true; });
        QCOMPARE(asked, 1);
        QVERIFY(t.importJobTable.jobs(-1).isEmpty());
        QVERIFY(files.getActiveJobs(2).isEmpty());
        QCOMPARE(shown(), "Invalid"); // what was shown may have been the cause
    }

    /// After a crash the cache is to be made anew.
    void theCacheStaysWithWorkThatWaits()
    {
        const QUuid cache = DbManager::instance()->guid(DbManager::s_tmpDb);
        const auto isKept = [&](bool goesOn) {
            m_user->resume = [=] { return goesOn; };
            return m_user->start("user", [] { globals->offerResume = globals->rebuildCacheDb = true; })->guid(DbManager::s_tmpDb) == cache;
        };
        QVERIFY(isKept(true));
        QVERIFY(t.xmpExportTable.addMaster({DbManager::s_tmpDb, 5}, true)); // what the user has asked for, for other programs
        QVERIFY(isKept(false));
        QVERIFY(t.xmpExportTable.removeAll());
        QVERIFY(QDir().mkpath(globals->userHome + "/batches/unfinished/one")); // paused, and perhaps of browsed photos
        QVERIFY(isKept(false));
        QVERIFY(QDir().rmdir(globals->userHome + "/batches/unfinished/one"));
        QVERIFY(!isKept(false));
    }

private:
    std::unique_ptr<UserFolder> m_user;
    CatalogTables &t = CatalogTables::instance();
};

GLINTMARK_TEST(QueuesTest)
#include "QueuesTest.moc"
