#include "support/TestMain.h"

#include "UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"

/// Queues that are kept when the program ends: imports, previews, sidecars.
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

        // Changed while its preview was being made, so this is repeated.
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

        // The user can drop previews that were being made, because they may have caused the crash
        QVERIFY(queue.reserve({2, 4}, false));
        crash();
        QCOMPARE(asked, 1);
        QCOMPARE(queue.grabNextVersions(20), QList<DbID>({{2, 4}}));
        // Unfinished batches also lead to the question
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
        // A master that is queued again counts as new, and the newest ones come first.
        QVERIFY(queue.addMasters({{2, 6}, {2, 5}}, false));
        QCOMPARE(queue.grabNextMaster(), (DbID{2, 5}));
        // Queued while it is being written; cancelled entries aren't written again.
        QVERIFY(queue.addMaster({2, 5}, false));
        QVERIFY(queue.removeAll());
        QCOMPARE(queue.count(), 1);
        QVERIFY(queue.removeMaster({2, 5}));
        QCOMPARE(queue.count(), 0);
        // Sidecars that can't be written are tried again at the next start,
        // or immediately if the photo has changed since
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

        // Browsed folders are scanned again anyway.
        const auto browsed = t.importJobTable.createJob({{}, 0, wanted.db, true, {}}, QUuid::createUuid());
        QVERIFY(files.addMasters({{browsed.uid, folder + "c.CR2"}}));
        // After a normal end there is no question. After a crash, the user can drop the import.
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
        QCOMPARE(shown(), "Invalid"); // the selected photos may have caused the crash
    }

    /// After a crash, the user has requested a new cache. It is only created if no work is waiting in the old one.
    void theCacheStaysWithWorkThatWaits()
    {
        const QUuid cache = DbManager::instance()->guid(DbManager::s_tmpDb);
        const auto isKept = [&](bool goesOn) {
            m_user->resume = [=] { return goesOn; };
            return m_user->start("user", [] { globals->offerResume = globals->rebuildCacheDb = true; })->guid(DbManager::s_tmpDb) == cache;
        };
        QVERIFY(isKept(true));
        // Sidecars for other programs, requested by the user.
        QVERIFY(t.xmpExportTable.addMaster({DbManager::s_tmpDb, 5}, true));
        QVERIFY(isKept(false));
        QVERIFY(t.xmpExportTable.removeAll());
        // A paused batch, which may contain browsed photos.
        QVERIFY(QDir().mkpath(globals->userHome + "/batches/unfinished/one"));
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
