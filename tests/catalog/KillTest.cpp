#include "support/TestMain.h"

#include "FourNumbers.h"
#include "UserFolder.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BError.h"
#include "tasks/requestors/AssetHub.h"

#include <QRandomGenerator>
#include <QTemporaryDir>

#include <atomic>
#include <csignal>
#include <sys/mman.h>
#include <sys/mount.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

/// If the program is killed at any moment, no data is lost that was reported as stored, and no
/// commit is incomplete, even if the catalog's folder is moved before the next start.
/// GLINTMARK_KILLS: the number of kills, which is small by default.
class KillTest : public QObject
{
    Q_OBJECT

private slots:
    void everyCommitIsWhole()
    {
        QTemporaryDir place;
        QString folder = place.filePath("one");
        QVERIFY(FourNumbers::create(folder));
        void *const shared = mmap(nullptr, sizeof(std::atomic<qint64>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        auto *const reported = new (shared) std::atomic<qint64>(0);
        const int kills = FourNumbers::environmentNumber("GLINTMARK_KILLS", 12);
        int inCommit = 0;
        for (int kill = 0; kill < kills; ++kill) {
            const qint64 before = *reported;
            const pid_t writer = fork();
            if (writer == 0)
                writeForEver(folder, *reported);
            while (*reported == before)
                std::this_thread::sleep_for(std::chrono::microseconds(100));
            std::this_thread::sleep_for(std::chrono::microseconds(QRandomGenerator::global()->bounded(40'000)));
            ::kill(writer, SIGKILL);
            waitpid(writer, nullptr, 0);
            inCommit += !QDir(folder).entryList({"*-journal"}).isEmpty();

            if (kill % 2) {
                const QString moved = place.filePath(QString::number(kill));
                QVERIFY(QDir().rename(folder, moved));
                folder = moved;
            }
            qint64 number = *reported;
            checkAfterCrash(folder, number);
            *reported = number;
            if (QTest::currentTestFailed())
                break;
        }
        munmap(shared, sizeof(std::atomic<qint64>));
        qInfo("%d kills, %d of them while a commit was under way", kills, inCommit);
    }

    /// The same with the data that the program writes, and with a complete start after each crash.
    void mastersComeWithAllTheirRows()
    {
        UserFolder user;
        user.start();
        user.stop();
        void *const shared = mmap(nullptr, sizeof(std::atomic<qint64>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        auto *const reported = new (shared) std::atomic<qint64>(0);
        const int kills = FourNumbers::environmentNumber("GLINTMARK_KILLS", 12) / 3;
        for (int kill = 0; kill < kills && !QTest::currentTestFailed(); ++kill) {
            const qint64 before = *reported;
            const pid_t writer = fork();
            if (writer == 0)
                addMastersForEver(user, *reported);
            while (*reported == before)
                std::this_thread::sleep_for(std::chrono::microseconds(100));
            std::this_thread::sleep_for(std::chrono::microseconds(QRandomGenerator::global()->bounded(40'000)));
            ::kill(writer, SIGKILL);
            waitpid(writer, nullptr, 0);

            user.start();
            QCOMPARE(user.messages, QStringList());
            {
                BSqlQuery query(2, false);
                QVERIFY(query.exec("SELECT (SELECT count(*) FROM MasterFile), (SELECT count(*) FROM Master), (SELECT count(*) FROM "
                                   "Version v JOIN Settings s ON s.id = v.settingID JOIN Thumb t ON t.id = v.thumbID), (SELECT "
                                   "count(*) FROM Container)"));
                QVERIFY(query.next());
                const qint64 found = qint64(query.number(0));
                for (int column = 1; column < 4; ++column)
                    QCOMPARE(qint64(query.number(column)), found);
                QVERIFY(found == *reported || found == *reported + 1);
                *reported = found;
                QVERIFY(query.exec("PRAGMA integrity_check") && query.next());
                QCOMPARE(query.text(0), QStringLiteral("ok"));
            }
            user.stop();
        }
        munmap(shared, sizeof(std::atomic<qint64>));
    }

    void aFullDiskTearsNothing()
    {
        QTemporaryDir place;
        const QByteArray disk = place.path().toUtf8();
        if (mount("none", disk.constData(), "tmpfs", 0, "size=3m") != 0)
            QSKIP("mounting a small disk takes more rights");
        struct Unmount
        {
            QByteArray disk;
            ~Unmount() { umount2(disk.constData(), MNT_DETACH); }
        } const unmount{disk};
        const QString folder = place.filePath("catalog");
        QVERIFY(FourNumbers::create(folder));
        ThreadedDbConnection catalog(folder, FourNumbers::station, false);
        QVERIFY(catalog.open(false));

        qint64 stored = 0;
        int refused = 0;
        for (int bytes = 50'000; refused < 5 && bytes < 3'000'000; bytes += 50'000) {
            BSqlQuery query(catalog, true);
            query.connection->transaction();
            const bool written = FourNumbers::addOne(query, bytes);
            try {
                query.commit();
                QVERIFY(written);
                ++stored;
            } catch (const BError &) {
                ++refused;
            }
            QCOMPARE(FourNumbers::read(query), stored);
        }
        AssetHub::instance()->clear(); // drops the notification that would tell the user and close the program
        QVERIFY(refused == 5 && stored > 0);

        BSqlQuery query(catalog, true);
        query.connection->transaction();
        QVERIFY(FourNumbers::addOne(query, 10));
        QVERIFY(query.commit());
        QCOMPARE(FourNumbers::read(query), stored + 1);
    }

private:
    [[noreturn]] static void addMastersForEver(UserFolder &user, std::atomic<qint64> &reported)
    {
        user.start();
        CatalogTables &t = CatalogTables::instance();
        for (;;) {
            BSqlQuery transaction(2, true);
            transaction.connection->transaction();
            PathTableItem path;
            const BString name = QString::number(reported);
            SettingsTableItem settings;
            VersionTableItem version;
            ContainerItem folder;
            ContainerChildItem entry;
            version.settingID = t.settingsTable.addSettings(settings, 2);
            version.thumbID = t.thumbTable.addThumb(QByteArray(20'000, 'x'), 2);
            if (!t.pathTable.getItemOrAdd(path, 2, "/photos") || !t.masterTable.getItemOrAdd(name, "/photos", "", path.id, {}).isNew
                || !t.versionTable.addItem(version, 2))
                _exit(1);
            entry.childID = version.id;
            if (!t.containerTable.addChildItem(folder, entry) || !transaction.commit())
                _exit(2);
            ++reported;
        }
    }

    [[noreturn]] static void writeForEver(const QString &folder, std::atomic<qint64> &reported)
    {
        ThreadedDbConnection catalog(folder, FourNumbers::station, false);
        if (!catalog.open(false))
            _exit(1);
        for (;;) {
            BSqlQuery query(catalog, true);
            query.connection->transaction();
            if (!FourNumbers::addOne(query, 20'000))
                _exit(2);
            query.commit();
            ++reported;
        }
    }

    static void checkAfterCrash(const QString &folder, qint64 &reported)
    {
        ThreadedDbConnection catalog(folder, FourNumbers::station, false);
        QVERIFY(catalog.open(false));
        std::vector<std::thread> threads;
        std::atomic<int> wrong = 0;
        std::atomic<qint64> seen = 0;
        for (int i = 0; i < 4; ++i)
            threads.emplace_back([&] {
                BSqlQuery query(catalog, false);
                const qint64 number = FourNumbers::read(query);
                seen = number;
                // The last commit may have been stored, but not reported yet.
                wrong += number != reported && number != reported + 1;
            });
        for (std::thread &thread : threads)
            thread.join();
        if (wrong)
            qWarning() << "reported" << reported << "found" << seen;
        QCOMPARE(wrong, 0);
        BSqlQuery query(catalog, false);
        for (const char *schema : {"main", "thumbDb", "settingsDb", "metaDb"}) {
            QVERIFY(query.exec(QStringLiteral("PRAGMA %1.integrity_check").arg(QLatin1String(schema))) && query.next());
            QCOMPARE(query.value(0).toString(), QStringLiteral("ok"));
        }
        QVERIFY(QDir(folder).entryList({"base-mj*"}).isEmpty());
        reported = seen;
    }
};

GLINTMARK_TEST(KillTest)
#include "KillTest.moc"
