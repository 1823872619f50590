#include "support/TestMain.h"

#include "NoLaterRooms.h"
#include "UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/QueueSidecars.h"
#include "catalog/jobs/Workie.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/values/BError.h"
#include "tasks/TaskRoom.h"
#include "tasks/assets/Asset.h"

#include <QSet>
#include <QSignalSpy>

#include <semaphore>

/// The managers that run the jobs stored in the root database, and remove them afterwards.
class JobsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_tasks = std::make_unique<TaskRoom>();
        m_user = std::make_unique<UserFolder>();
        m_user->start();
    }
    void cleanup()
    {
        m_tasks->endAllWork();
        ImportManager::destroy();
        XmpManager::destroy();
        m_user.reset();
        m_tasks.reset();
    }

    void importsRunAndGo()
    {
        struct Started
        {
            QUuid job;
            AssetPtr<Work> import;
        };
        struct : NoLaterRooms
        {
            QList<Started> started;
            BaseAssetPtr makeImport(const QUuid &job) override
            {
                started.append({job, new Work(false)});
                return started.last().import;
            }
        } rooms;
        QList<Started> &started = rooms.started;
        ImportJobTable &jobs = CatalogTables::instance().importJobTable;
        const QUuid catalog = DbManager::instance()->guid(2);
        const QList<QUuid> uids{QUuid::createUuid(), QUuid::createUuid(), QUuid::createUuid(), QUuid::createUuid()};
        jobs.createJob({{}, 0, catalog, false, ""}, uids[0]);
        ImportManager *const manager = ImportManager::instance();
        manager->setTopJob(uids[1]);
        manager->init();
        for (int i = 1; i < 4; ++i) // browsed folders: two jobs run at the same time
            jobs.createJob({{}, 0, catalog, true, ""}, uids[i]);
        QTRY_COMPARE(started.size(), 3);
        QCOMPARE(started[1].import->priority(), 121000);
        CatalogTables::instance().importMasterTable.addMasters({{uids[1], "/a"}, {uids[1], "/b"}, {uids[1], "/c"}});
        QVERIFY(CatalogTables::instance().importMasterTable.updateMaster({{uids[1], "/b", 7, ImportMasterTable::Done}}));

        started[1].import->end(1);
        QTRY_COMPARE(started.size(), 4);
        QCOMPARE(started[3].job, uids[3]);
        QTRY_COMPARE(m_user->messages.size(), 1); // the next job may start before this one is removed
        QCOMPARE(jobs.jobs(-1).size(), 3);
        QCOMPARE(m_user->messages[0], QString("Import: An import into the catalog %1 has failed: 2 of 3 files are missing.").arg(DbManager::instance()->spec(2).name));

        // If a job fails because of its catalog, it continues when the catalog is opened again, and not before.
        started[0].import->end(BError::NoDatabaseConnection);
        started[2].import->end(0);
        QTRY_COMPARE(jobs.jobs(-1).size(), 2);
        manager->jobAdded();
        QTest::qWait(50);
        QCOMPARE(started.size(), 4);
        started[3].import->end(0);
        QTRY_COMPARE(jobs.jobs(-1).size(), 1);
        QCOMPARE(jobs.jobs(-1)[0].uid, uids[0]);
        QCOMPARE(m_user->messages.size(), 1);
        DbManager *const catalogs = DbManager::instance();
        catalogs->unmount(2);
        catalogs->mount(catalogs->open(catalogs->spec(2).folder, true));
        QTRY_COMPARE(started.size(), 5);
        started[4].import->end(BError::NoDatabaseConnection);
        QTRY_VERIFY(!manager->isImporting());
        emit catalogs->databaseBack(2); // after its disk was missing
        QTRY_COMPARE(started.size(), 6);
        QCOMPARE(QSet<QUuid>({started[4].job, started[5].job}), QSet<QUuid>{uids[0]});
        started[5].import->end(0);
        QTRY_VERIFY(jobs.jobs(-1).isEmpty());
    }

    void importsAreCancelled()
    {
        struct : NoLaterRooms
        {
            QList<AssetPtr<Work>> started;
            BaseAssetPtr makeImport(const QUuid &) override { return started.emplace_back(new Work(false)); }
            void cancelImport(const BaseAssetPtr &import) override { AssetPtr<Work>(import)->end(1); }
        } rooms;
        ImportJobTable &jobs = CatalogTables::instance().importJobTable;
        const QUuid catalog = DbManager::instance()->guid(2);
        const QList<QUuid> uids{QUuid::createUuid(), QUuid::createUuid(), QUuid::createUuid(), QUuid::createUuid()};
        ImportManager *const manager = ImportManager::instance();
        manager->init();
        for (int i = 0; i < 3; ++i)
            jobs.createJob({{}, 0, catalog, true, ""}, uids[i]); // browsed folders: the third waits
        QTRY_COMPARE(rooms.started.size(), 2);
        QVERIFY(!manager->isImporting()); // browsing doesn't count as an import
        manager->cancelJob(uids[2]);
        QTRY_COMPARE(jobs.jobs(-1).size(), 2);
        jobs.createJob({{}, 0, catalog, false, ""}, uids[3]);
        CatalogTables::instance().importMasterTable.addMasters({{uids[3], "/a"}});
        QTRY_COMPARE(rooms.started.size(), 3);
        QVERIFY(manager->isImporting());
        manager->setTopJob(uids[1]);
        manager->setTopJob(uids[3]);
        QCOMPARE(QList<int>({rooms.started[0]->priority(), rooms.started[1]->priority(), rooms.started[2]->priority()}), QList<int>({120000, 120000, 121000}));
        for (const int i : {3, 0, 1})
            manager->cancelJob(uids[i]);
        QTRY_VERIFY(jobs.jobs(-1).isEmpty());
        QCOMPARE(rooms.started.size(), 3);
        QCOMPARE(m_user->messages, QStringList()); // the user has cancelled it himself
    }

    /// Even if the previous one takes long.
    void onlyTheLastQuestionIsAnswered()
    {
        CatalogChores chores;
        QStringList answers;
        std::binary_semaphore isAnswered{0};
        auto first = std::make_shared<int>();
        const std::weak_ptr<int> isUnderWay = first;
        chores.ask([&isAnswered, first = std::move(first)] { isAnswered.acquire(); }, [&] { answers += "old"; }, true);
        chores.ask([] {}, [&] {
            answers += "new";
            isAnswered.release();
        }, true);
        QTRY_VERIFY(isUnderWay.expired());
        QCOMPARE(answers, QStringList("new"));
    }

    void sidecarsAreWrittenOneAtATime()
    {
        struct : NoLaterRooms
        {
            QList<quint64> written;
            AssetPtr<Work> held;
            BaseAssetPtr makeSidecarWriter(const DbID &master, bool own) override
            {
                written.append(own ? master.id : 0);
                held = new Work(written.size() != 30);
                return held;
            }
        } rooms;
        QList<quint64> &written = rooms.written;
        AssetPtr<Work> &held = rooms.held;
        XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
        QList<DbID> masters;
        for (quint64 id = 1; id <= 45; ++id)
            masters.append({2, id});
        QVERIFY(queue.addMasters(masters, false));
        XmpManager *const manager = XmpManager::instanceZoltri();
        QString told;
        const QObject listener;
        connect(WorkieHub::instance(), &WorkieHub::statusChanged, &listener, [&](const WorkStatus &status) {
            if (status.id == manager->workieId)
                told = QString("%1: %2 of %3, %4 left").arg(status.name).arg(status.completed).arg(status.totalJobs).arg(status.remaining);
        });
        manager->init();
        QTRY_COMPARE(written.size(), 30);
        QTRY_COMPARE(told, "Save Settings: 29 of 45, 16 left");
        const quint64 writing = written.last();
        QVERIFY(queue.addMasters({{2, writing}}, false)); // changed while it is being written
        QSignalSpy noResultExpected(manager, &QueueRunner::noResultExpected);
        manager->serveFirst({{2, 2}, {2, 1}, {2, 99}, {2, writing}});
        QTRY_COMPARE(noResultExpected.size(), 1);
        QCOMPARE(noResultExpected[0][0].value<DbID>(), (DbID{2, 99}));
        held->end(0);
        QTRY_COMPARE(queue.count(), 0);
        QTRY_COMPARE(manager->remaining(), 0);
        QCOMPARE(written.size(), 46);
        QCOMPARE(written.mid(30, 2), QList<quint64>({2, 1}));
        QCOMPARE(written.count(writing), 2);
        QCOMPARE(manager->completed(), 46);
        QVERIFY(queueSidecars({{2, 1}, {2, 2}}, true)); // counting starts again
        QTRY_COMPARE(written.size(), 48);
        QTRY_COMPARE(manager->remaining(), 0);
        QCOMPARE(manager->completed(), 2);
        for (int more = 1; more <= 30; ++more) { // also sidecars that are queued while the manager reads the queue
            manager->itemAdded();
            QVERIFY(queue.addMaster({2, 100u + more}, false));
            manager->itemAdded();
            QTRY_COMPARE(written.size(), 48 + more);
        }
        QVERIFY(m_user->messages.isEmpty());
    }

    void sidecarsOfOtherDisksGoOnWhileOneHangs()
    {
        struct : NoLaterRooms
        {
            QList<DbID> there; ///< masters on the disk that doesn't respond
            AssetPtr<Work> hangs;
            int written = 0, begunThere = 0;
            BaseAssetPtr makeSidecarWriter(const DbID &master, bool) override
            {
                const AssetPtr<Work> writer(new Work(!there.contains(master) || begunThere > 0));
                ++(there.contains(master) ? begunThere : written);
                return hangs ? writer : there.contains(master) ? hangs = writer
                                                               : writer;
            }
        } rooms;
        QList<DbID> masters;
        for (const char *const disk : {"/dev/shm", "/proc"}) {
            PathTableItem folder;
            QVERIFY(CatalogTables::instance().pathTable.getItemOrAdd(folder, 2, disk));
            for (int photo = 0; photo < 30; ++photo)
                masters += CatalogTables::instance().masterTable.getItemOrAdd(QString::number(photo), disk, {}, folder.id, {}).id;
        }
        rooms.there = masters.mid(30); // the newest come first
        QVERIFY(queueSidecars(masters, true));
        QTRY_COMPARE(rooms.written, 30);
        QCOMPARE(rooms.begunThere, 1);
        rooms.hangs->end(0);
        QTRY_COMPARE(rooms.begunThere, 30);
        QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    }

    void failuresAreToldAtTheEnd()
    {
        struct : NoLaterRooms
        {
            BaseAssetPtr makeSidecarWriter(const DbID &, bool) override
            {
                const AssetPtr<Work> writer(new Work(false));
                writer->end(1);
                return writer;
            }
        } rooms;
        PathTableItem folder;
        QVERIFY(CatalogTables::instance().pathTable.getItemOrAdd(folder, 2, "/away"));
        QList<DbID> masters;
        for (int photo = 0; photo < 45; ++photo)
            masters += CatalogTables::instance().masterTable.getItemOrAdd(QString::number(photo), "/away", {}, folder.id, {}).id;
        QVERIFY(queueSidecars(masters, false));
        QTRY_COMPARE(m_user->messages.size(), 1);
        QCOMPARE(m_user->messages[0].count("\n/away/"), 45);
    }

    void exportsOfMetadataAreCancelled()
    {
        struct : NoLaterRooms
        {
            QList<AssetPtr<Work>> written;
            BaseAssetPtr makeSidecarWriter(const DbID &, bool) override { return written.emplace_back(new Work(false)); }
        } rooms;
        XmpExportTable &queue = CatalogTables::instance().xmpExportTable;
        QList<DbID> masters;
        for (quint64 id = 1; id <= 45; ++id)
            masters.append({2, id});
        QVERIFY(queue.addMasters(masters, false));
        XmpManager *const manager = XmpManager::instanceStandard();
        manager->init();
        QTRY_COMPARE(rooms.written.size(), 1);
        QVERIFY(!XmpManager::instanceZoltri()->isCancelable()); // sidecars with the user's edits
        emit WorkieHub::instance()->doCancelJob(XmpManager::instanceZoltri()->workieId);
        QVERIFY(!manager->isCancelled());
        emit WorkieHub::instance()->doCancelJob(manager->workieId);
        QVERIFY(manager->isCancelled());
        rooms.written[0]->end(0);
        QTRY_COMPARE(queue.count(), 0);
        QTRY_COMPARE(manager->remaining(), 0);
        QCOMPARE(rooms.written.size(), 1);
        QVERIFY(queueSidecars({{2, 46}}, false)); // later requests aren't cancelled
        QTRY_COMPARE(rooms.written.size(), 2);
        QTRY_VERIFY(!manager->isCancelled());
        rooms.written[1]->end(0);
        QTRY_COMPARE(manager->remaining(), 0);

        // Also cancels an entry that the manager is just taking from the queue
        QVERIFY(queue.addMasters({{2, 47}}, false));
        const auto isTaken = [] {
            BSqlQuery query(DbManager::instance()->rootConnection(), false);
            return query.exec("SELECT 1 FROM XmpExport WHERE inflight = 1") && query.next();
        };
        manager->itemAdded();
        onGuiThread(manager, [&] {
            while (!isTaken())
                QTest::qSleep(1);
            manager->cancel();
        });
        QTRY_COMPARE(queue.count(), 0);
        QTRY_VERIFY(manager->isCancelled() && manager->remaining() == 0);
        QCOMPARE(rooms.written.size(), 2);
    }

    void photosCountAsChangedUntilTheirSidecarsAreQueued()
    {
        const auto run = [](DbIndex catalog, const QString &sql) {
            BSqlQuery query(catalog, true);
            return query.exec(sql) ? query.next() ? query.text(0) : QString() : query.lastError().text();
        };
        const auto changed = [&] { return run(2, "SELECT group_concat(id) FROM Master WHERE dirty = 1"); };
        QCOMPARE(run(2, "INSERT INTO Master (id, dirty, remove) VALUES (5, 1, 0), (6, 1, 0), (7, 1, 0)"), "");
        for (const bool ownFormat : {true, false}) {
            XmpExportTable &queue = ownFormat ? CatalogTables::instance().bXmpExportTable : CatalogTables::instance().xmpExportTable;
            const auto rename = [&](const QString &from, const QString &to) {
                BSqlQuery query(DbManager::instance()->rootConnection(), true);
                QVERIFY(query.exec(QStringLiteral("ALTER TABLE %1 RENAME TO %2").arg(from, to)));
            };
            const QList<DbID> masters = ownFormat ? QList<DbID>{{2, 7}, {2, 5}} : QList<DbID>{{2, 6}};
            const QString before = changed();
            rename(queue.tableName(), "Elsewhere");
            QVERIFY(!queueSidecars(masters, ownFormat));
            QCOMPARE(changed(), before);
            rename("Elsewhere", queue.tableName());
            QVERIFY(queueSidecars(masters, ownFormat));
            QCOMPARE(changed(), ownFormat ? "6" : "");
            QCOMPARE(queue.count(), masters.size());
        }
    }

    void workGoesOnWithItsCatalog()
    {
        struct : NoLaterRooms
        {
            int written = 0;
            BaseAssetPtr makeSidecarWriter(const DbID &, bool) override
            {
                const AssetPtr<Work> writer(new Work(false));
                writer->end(++written == 1 ? int(BError::NoDatabaseConnection) : 0);
                return writer;
            }
        } rooms;
        DbManager *const catalogs = DbManager::instance();
        const QString folder = catalogs->firstSpec().folder;
        catalogs->unmount(2);
        XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
        QVERIFY(queue.addMaster({2, 1}, false));
        QSignalSpy looked(WorkieHub::instance(), &WorkieHub::statusChanged);
        XmpManager::instanceZoltri()->init();
        QTRY_VERIFY(!looked.isEmpty());
        QCOMPARE(rooms.written, 0);
        catalogs->mount(catalogs->open(folder, true));
        QTRY_COMPARE(rooms.written, 1);
        QTRY_COMPARE(XmpManager::instanceZoltri()->completed(), 1);
        QCOMPARE(queue.count(), 1);
        emit catalogs->databaseBack(2); // its disk was missing in the meantime
        QTRY_COMPARE(rooms.written, 2);
        QTRY_COMPARE(queue.count(), 0);
    }

private:
    /// Ends immediately, or when the test requests it.
    class Work : public Asset
    {
    public:
        explicit Work(bool atOnce) : Asset(nullptr, s_allocator), m_status(atOnce ? 0 : -1) {}
        TMResource *resource() const override { return ResourceManager::cpu(); }
        bool valid() override { return m_done; }
        void end(int status) { m_status = status; }
        TMReturnStatus run() override
        {
            while (m_status < 0 && priority() >= 0)
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            std::unique_lock lock(*waitList());
            m_done = true;
            waitList()->setError(m_status);
            return {TMReturnStatus::Done, lock.release()};
        }

    private:
        std::atomic<int> m_status;
        std::atomic<bool> m_done = false;
    };

    std::unique_ptr<TaskRoom> m_tasks;
    std::unique_ptr<UserFolder> m_user;
};

GLINTMARK_TEST(JobsTest)
#include "JobsTest.moc"
