/*
 * Proves by counting that concurrent database work neither hangs nor loses edits. Each counted
 * commit adds one to a number stored in the database and one to m_committed, so both must agree
 * once all threads have joined. The worker threads loop in storm, which draws random actions from
 * step, while the test's own thread repeats workAsGuiThread and watches that the workers advance.
 * Errors met on the way go into atomic counters that are compared only at the end.
 */
#include "support/TestMain.h"

#include "FourNumbers.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/SimpleDbConnection.h"
#include "core/values/BError.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QElapsedTimer>
#include <QRandomGenerator>
#include <QTemporaryDir>

#include <array>
#include <atomic>
#include <thread>

/// Sixteen threads use two catalogs and the root database in random order, while one of the catalogs is closed and
/// opened, and the GUI thread edits and copies. GLINTMARK_STORM_SECONDS: the duration.
class ManyHandsTest : public QObject
{
    Q_OBJECT

private slots:
    void nobodyHangsAndNothingIsLost()
    {
        QTemporaryDir place;
        for (int i = 0; i < 2; ++i) {
            m_folders[i] = place.filePath(QString::number(i));
            QVERIFY(FourNumbers::create(m_folders[i]));
            m_catalogs[i] = std::make_unique<ThreadedDbConnection>(m_folders[i], FourNumbers::station, false);
            QVERIFY(m_catalogs[i]->open(false));
        }
        QVERIFY(m_root.open(place.filePath("rootdb")));
        {
            BSqlQuery query(m_root, true);
            QVERIFY(query.exec("CREATE TABLE N (n INTEGER)") && query.exec("INSERT INTO N VALUES (0)"));
        }

        const int seconds = FourNumbers::environmentNumber("GLINTMARK_STORM_SECONDS", 2);
        std::vector<std::thread> threads;
        for (int i = 0; i < threadCount; ++i)
            threads.emplace_back([this, i] { storm(i); });
        QElapsedTimer time;
        time.start();
        // Step counts at the previous check; a thread whose count has not moved since then is
        // taken as hung. qFatal ends the process, because joining such a thread could block
        // forever. Checks are at least five seconds apart, so a duration above 5 gives them time
        // to run.
        std::array<int, threadCount + 1> seen{};
        qint64 checked = 0;
        while (time.elapsed() < seconds * 1000) {
            workAsGuiThread();
            if (time.elapsed() - checked < 5000)
                continue;
            checked = time.elapsed();
            for (int i = 0; i < threadCount; ++i) {
                if (m_steps[i] == seen[i])
                    qFatal("thread %d stands still", i);
                seen[i] = m_steps[i];
            }
        }
        m_stop = true;
        for (std::thread &thread : threads)
            thread.join();

        // Comparisons wait for the joins: a failing QCOMPARE returns from the function, and
        // destroying a joinable std::thread terminates the process.
        QCOMPARE(m_torn, 0);
        QCOMPARE(m_failed, 0);
        for (int i = 0; i < 2; ++i) {
            BSqlQuery query(*m_catalogs[i], false);
            QCOMPARE(FourNumbers::read(query), m_committed[i]);
            // Without any commit the comparison above would hold trivially as 0 == 0.
            QVERIFY(m_committed[i] > 0);
        }
        BSqlQuery query(m_root, false);
        QVERIFY(query.exec("SELECT n FROM N") && query.next());
        QCOMPARE(query.value(0).toLongLong(), m_committed[2]);
        int steps = 0;
        for (const auto &count : m_steps)
            steps += count;
        qInfo("%d steps, %lld + %lld + %lld commits, %d tasks started again, GUI thread %d edits", steps,
              m_committed[0].load(), m_committed[1].load(), m_committed[2].load(), m_startedAgain.load(), m_edits);
    }

private:
    static constexpr int threadCount = 16;

    // Sorts the two error results of read into their counters. Other numbers are not compared
    // here, since other threads keep raising them.
    void check(BSqlQuery &query)
    {
        const qint64 number = FourNumbers::read(query);
        m_torn += number == -1;
        m_failed += number == -2;
    }

    // The count rises only after commit has returned, so an exception from any earlier call leaves
    // the edit uncounted.
    void edit(int catalog, int bytes = 100)
    {
        BSqlQuery query(*m_catalogs[catalog], true);
        query.connection->transaction();
        m_failed += !FourNumbers::addOne(query, bytes);
        query.commit();
        ++m_committed[catalog];
    }

    void editRoot()
    {
        BSqlQuery query(m_root, true);
        m_failed += !query.exec("SELECT n FROM N") || !query.next();
        const qint64 number = query.value(0).toLongLong();
        m_failed += !query.exec("UPDATE N SET n = ?", {number + 1}); // no other thread can write in between
        ++m_committed[2];
    }

    void step(QRandomGenerator &random)
    {
        const int catalog = int(random.bounded(2));
        const int other = 1 - catalog;
        switch (random.bounded(10)) {
        case 0:
            edit(catalog, int(random.bounded(1'000'000)));
            break;
        case 1: { // both catalogs, in either order
            BSqlQuery query(*m_catalogs[catalog], true);
            query.connection->transaction();
            m_failed += !FourNumbers::addOne(query);
            // Commits and counts the other catalog while the outer transaction is still open. If
            // this throws, the outer edit is neither committed nor counted.
            edit(other);
            query.commit();
            ++m_committed[catalog];
            break;
        }
        case 2: {
            BSqlQuery query(*m_catalogs[catalog], true);
            query.connection->transaction();
            m_failed += !FourNumbers::addOne(query);
            // After the nested rollback the outer commit must throw BError; a normal return counts
            // as a failure. Nothing is added to m_committed, so a surviving addOne would show in
            // the final comparison.
            BSqlQuery inner(*m_catalogs[catalog], true);
            inner.connection->transaction();
            inner.rollback();
            try {
                query.commit();
                ++m_failed;
            } catch (const BError &) {
            }
            break;
        }
        case 3: {
            BSqlQuery query(*m_catalogs[catalog], false);
            query.connection->transaction();
            m_failed += !FourNumbers::addOne(query);
            // Abandons the open transaction by an exception that storm swallows. The edit is not
            // counted and so must not persist.
            throw 1;
        }
        case 4: {
            BSqlQuery query(*m_catalogs[catalog], false);
            check(query);
            editRoot();
            check(query);
            break;
        }
        case 5: { // from the root database to a catalog: the wrong order
            BSqlQuery query(m_root, true);
            edit(catalog);
            break;
        }
        case 6:
            m_catalogs[1]->closeWhenUnused();
            break;
        case 7:
            m_catalogs[catalog]->idle();
            break;
        default: {
            BSqlQuery query(*m_catalogs[catalog], false);
            check(query);
            // Tested while the query is still in scope, because case 6 may run in another thread
            // at any time.
            if (!QFile::exists(m_folders[catalog] + "/glintmark.lock"))
                ++m_failed;
        }
        }
    }

    // A TMReturnStatus ends the step, and the loop goes on with a newly drawn one. Steps that
    // threw also count as progress. Any exception type not caught here would terminate the
    // process.
    void storm(int number)
    {
        QRandomGenerator random(quint32(number) + 1);
        while (!m_stop) {
            try {
                step(random);
            } catch (const TMReturnStatus &) {
                ++m_startedAgain;
            } catch (int) {
            }
            ++m_steps[number];
        }
    }

    void workAsGuiThread()
    {
        {
            // Holds catalog 1 while editing 0, when a worker in case 1 may hold 0 and want 1. The
            // block releases it before the root database is taken.
            BSqlQuery first(*m_catalogs[1], true);
            edit(0);
        }
        BSqlQuery root(m_root, true);
        edit(1);
        BSqlQuery writer(*m_catalogs[0], true);
        writer.connection->transaction();
        m_failed += !FourNumbers::addOne(writer);
        // A separate connection reads both files of catalog 0 while the writer's transaction is
        // open; the numbers in them must match. The first failing statement skips the rest and
        // adds one failure.
        Database copy(QStringLiteral(":memory:"));
        BSqlQuery copier(copy);
        m_failed += !copier.exec("ATTACH ? AS a", {m_folders[0] + "/base"})
            || !copier.exec("ATTACH ? AS b", {m_folders[0] + "/meta"})
            || !copier.exec("CREATE TABLE c AS SELECT a.n AS x, b.n AS y FROM a.N_main a, b.N_metaDb b")
            || !copier.exec("SELECT x = y FROM c") || !copier.next() || !copier.value(0).toBool();
        writer.commit();
        ++m_committed[0];
        ++m_edits;
    }

    QString m_folders[2];
    std::unique_ptr<ThreadedDbConnection> m_catalogs[2];
    SimpleDbConnection m_root;
    // Indexes 0 and 1 are the catalogs, 2 is the root database.
    std::atomic<qint64> m_committed[3]{};
    std::atomic<int> m_steps[threadCount]{};
    std::atomic<int> m_torn = 0;
    std::atomic<int> m_failed = 0;
    std::atomic<int> m_startedAgain = 0;
    std::atomic<bool> m_stop = false;
    // Needs no atomic, as only the test's own thread touches it. It counts rounds: one round adds
    // 1 here, but 2 commits to catalog 0 and 1 to catalog 1.
    int m_edits = 0;
};

GLINTMARK_TEST(ManyHandsTest)
#include "ManyHandsTest.moc"
