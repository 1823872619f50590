/*
 * Tests the database layer on real files in a temporary folder. Every test starts with a fresh
 * catalog, used through m_catalog by several threads, and a small separate database, m_root, with
 * one table T. Queries are opened in nested scopes, because the end of a query releases its access
 * and undoes what was not committed. Tests with several threads wait until the catalog counts a
 * blocked thread instead of sleeping, which makes their order predictable. The later tests close
 * the catalog and alter its files by hand before opening it again.
 */
#include "support/TestMain.h"

#include "FourNumbers.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/SimpleDbConnection.h"
#include "core/values/BError.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QTemporaryDir>
#include <QtEndian>

#include <future>
#include <numeric>
#include <thread>

using FourNumbers::station;

/// The guarantees of queries, transactions and connections.
class ConnectionTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test runs this before each test function and cleanup() after it, so no test sees the data
    // of another.
    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        QVERIFY(FourNumbers::create(m_folder->path()));
        m_catalog = std::make_unique<ThreadedDbConnection>(m_folder->path(), station, false);
        QVERIFY(m_catalog->open(false));
        QVERIFY(m_root.open(m_folder->filePath("rootdb")));
        BSqlQuery query(m_root, true);
        // The UNIQUE column lets tests provoke a constraint error by inserting the same text
        // twice.
        QVERIFY(query.exec("CREATE TABLE T (id INTEGER PRIMARY KEY, text TEXT UNIQUE)"));
    }

    void cleanup()
    {
        m_root.close();
        // Does nothing if a test has already closed the catalog itself.
        m_catalog.reset();
    }

    void valuesComeBackAsTheyWentIn()
    {
        BSqlQuery query(*m_catalog, true);
        // The column v has no declared type, so SQLite keeps each value in the type it was bound
        // with instead of converting it.
        QVERIFY(query.exec("CREATE TABLE V (id INTEGER PRIMARY KEY, v)"));
        // Picked to break careless handling: quotes, placeholders, a comment mark, a line break, a
        // character outside the 16-bit range, bytes that are not text, and an integer too large
        // for 32 bits.
        const QVariantList values{
            QStringLiteral("Ann's \"50%\" a_b %1 %2;\n-- Ж 📷"), QString(), QByteArray("\0\1\xff", 3), 1.1, 42,
            qint64(1) << 62};
        QVERIFY(query.prepare("INSERT INTO V (v) VALUES (?)"));
        for (const QVariant &value : values) {
            query.addBindValue(value);
            QVERIFY(query.exec());
            QCOMPARE(query.numRowsAffected(), 1);
        }
        // The ids of a new table count from 1, so after six values the last one is 6.
        QCOMPARE(query.lastInsertId(), values.size());
        // Positions count from 0. The prepared statement is used once more and adds a seventh row,
        // which holds NULL.
        query.bindValue(0, QVariant());
        QVERIFY(query.exec());

        QVERIFY(query.exec("SELECT v, typeof(v) AS kind FROM V ORDER BY id"));
        for (const QVariant &value : values) {
            QVERIFY(query.next());
            QCOMPARE(query.value(0).toString(), value.toString());
        }
        QVERIFY(query.next());
        QCOMPARE(query.value("kind").toString(), QStringLiteral("null"));
        QVERIFY(query.value(0).isNull());
        QVERIFY(!query.next());
        // SQLite starts a finished statement again if it is stepped once more, so the second call
        // checks that the query stays at its end.
        QVERIFY(!query.next());

        QVERIFY(query.prepare("SELECT count(*) FROM V WHERE v = :v"));
        query.bindValue(":v", values.first());
        QVERIFY(query.exec() && query.next());
        QCOMPARE(query.value(0).toInt(), 1);
    }

    void keptStatementsFollowATableThatChanges()
    {
        BSqlQuery query(m_root, true);
        QVERIFY(query.exec("SELECT * FROM T"));
        QCOMPARE(query.columns(), QStringList({"id", "text"}));
        // The same SELECT text runs before and after this change. If its old compiled form were
        // used unchanged, the new column would be missing from the result.
        QVERIFY(query.exec("ALTER TABLE T ADD COLUMN more INTEGER DEFAULT 7"));
        QVERIFY(query.exec("INSERT INTO T (text) VALUES ('a')"));
        QVERIFY(query.exec("SELECT * FROM T") && query.next());
        QCOMPARE(query.value("more").toInt(), 7);
    }

    void failuresAreAnswers()
    {
        BSqlQuery query(m_root, true);
        QVERIFY(query.exec("INSERT INTO T VALUES (1, 'a')"));
        // Repeats the text 'a' under a new id, so only the UNIQUE rule is violated.
        QVERIFY(!query.exec("INSERT INTO T VALUES (2, 'a')"));
        QCOMPARE(query.lastError().number(), SqlError::constraint);
        QVERIFY(!query.isActive());
        // In turn: no statement at all, no SQL, two statements in one text, and a parameter
        // without a value. Each must return false and leave an error to read.
        for (const char *text : {"", "nonsense", "SELECT 1; DROP TABLE T", "SELECT ?"})
            QVERIFY2(!query.exec(QLatin1String(text)) && query.lastError().isValid(), text);
        // Fails before any execution, since SQLite looks up tables while it compiles a statement.
        QVERIFY(!query.prepare("SELECT x FROM nowhere"));

        Database missing(m_folder->filePath("missing"));
        BSqlQuery nothing(missing);
        QVERIFY(!nothing.exec("SELECT 1"));
        // SQLite creates missing files by default, so this makes sure that a mere query leaves
        // none behind.
        QVERIFY(!QFile::exists(m_folder->filePath("missing")));
    }

    void anInnerRollbackUndoesEverything()
    {
        {
            BSqlQuery outer(m_root, true);
            outer.connection->transaction();
            QVERIFY(outer.exec("INSERT INTO T VALUES (1, 'a')"));
            {
                BSqlQuery inner(m_root, true);
                // Joins the transaction that outer has begun on the same connection, so the
                // rollback below concerns both rows.
                inner.connection->transaction();
                QVERIFY(inner.exec("INSERT INTO T VALUES (2, 'b')"));
                QVERIFY(inner.rollback());
            }
            // After the inner rollback, the outer transaction is doomed: row 3 is refused and the
            // commit returns false. That commit also ends the transaction, so row 4 is written
            // normally and is the only one left.
            QVERIFY(!outer.exec("INSERT INTO T VALUES (3, 'c')"));
            QVERIFY(!outer.commit());
            QVERIFY(outer.exec("INSERT INTO T VALUES (4, 'd')"));
            QVERIFY(outer.exec("SELECT id FROM T"));
            QCOMPARE(outer.size(), 1);
        }
        // The same nesting on the catalog, where the failed commit throws instead of returning
        // false. The number is still 0 afterwards, so the earlier addOne() was undone.
        BSqlQuery outer(*m_catalog, true);
        outer.connection->transaction();
        QVERIFY(FourNumbers::addOne(outer));
        outer.connection->transaction();
        outer.rollback();
        try {
            outer.commit();
            // Reached only if commit() returns normally.
            QFAIL("a catalog's commit throws");
        } catch (const BError &error) {
            QCOMPARE(int(error.type()), 1044);
        }
        QCOMPARE(FourNumbers::read(outer), 0);
    }

    void whatIsLeftOpenIsUndone()
    {
        {
            // Leaves the scope with an open transaction, and the query's end must roll it back.
            // The next block does the same for the other database.
            BSqlQuery query(*m_catalog, false);
            query.connection->transaction();
            QVERIFY(FourNumbers::addOne(query));
        }
        {
            BSqlQuery query(m_root, true);
            query.connection->transaction();
            QVERIFY(query.exec("INSERT INTO T VALUES (1, 'a')"));
        }
        BSqlQuery root(m_root, false);
        QVERIFY(root.exec("SELECT 1 FROM T"));
        QCOMPARE(root.size(), 0);
        std::async(std::launch::async, [this] {
            BSqlQuery query(*m_catalog, true);
            // Runs in a second thread, and get() waits for it to finish.
            QCOMPARE(FourNumbers::read(query), 0);
        }).get();
    }

    void readersSeeTheOldStateUntilTheCommit()
    {
        BSqlQuery writer(*m_catalog, true);
        writer.connection->transaction();
        // Far more data than the page cache can hold.
        QVERIFY(FourNumbers::addOne(writer, 5'000'000));
        // Each call starts a thread with a query of its own and waits for the answer, so the
        // writer's transaction stays open meanwhile.
        const auto others = [this] {
            return std::async(std::launch::async, [this] {
                BSqlQuery query(*m_catalog, false);
                return FourNumbers::read(query);
            }).get();
        };
        // The writer's changes outgrow its memory and have to go to disk before the commit, yet
        // other threads must still read 0.
        QCOMPARE(others(), 0);
        QVERIFY(writer.commit());
        QCOMPARE(others(), 1);
    }

    void newsWaitsForTheCommit()
    {
        struct News : AssetNotification
        {
            explicit News(int &told) : told(told) {}
            void run() override { ++told; }
            // Refers to the counter in the test, which therefore has to outlive the notification.
            int &told;
        };
        int told = 0;
        BSqlQuery outer(*m_catalog, true), root(m_root, true);
        outer.connection->transaction();
        root.connection->transaction();
        AssetHub::instance()->send(new News(told));
        // Ends only one of the two open transactions, so the notification must still be held back.
        root.commit();
        AssetHub::instance()->runAll();
        QCOMPARE(told, 0);
        outer.rollback();
        AssetHub::instance()->runAll();
        // A rollback releases the notification as well: what matters is that no transaction is
        // open any more.
        QCOMPARE(told, 1);
    }

    void writersWaitInTurn()
    {
        std::vector<std::thread> threads;
        std::vector<int> order;
        {
            // Holds the catalog while the threads line up. The end of this scope lets the first of
            // them go on.
            BSqlQuery first(*m_catalog, true);
            for (int i = 0; i < 5; ++i) {
                threads.emplace_back([this, &order, i] {
                    BSqlQuery query(*m_catalog, false);
                    query.exec("UPDATE N_main SET n = 5"); // writes, although it was created as a reader
                    // Needs no mutex, because the query still holds the right to write here and so
                    // only one thread at a time gets this far.
                    order.push_back(i);
                });
                // Starts the next thread only when this one is waiting: for i = 2, the count has
                // to reach 3. Otherwise the threads could queue up in a different order.
                while (m_catalog->blockedReaderCount() <= i)
                    std::this_thread::yield();
            }
        }
        for (std::thread &thread : threads)
            thread.join();
        QCOMPARE(order, std::vector<int>({0, 1, 2, 3, 4}));
    }

    /// When two threads wait for each other, the one that starts again is never the one with the user's edit.
    void theWindowHasTheRightOfWay()
    {
        // Declared before edit so that it is destroyed after it. The destructor of such a future
        // waits for its thread, which could not finish while edit still holds the catalog.
        std::future<bool> isStartedAgain;
        BSqlQuery edit(*m_catalog, true);
        isStartedAgain = std::async(std::launch::async, [this] {
            // Takes the two databases in the opposite order to the main thread, which is what
            // makes them wait for each other.
            BSqlQuery root(m_root, true);
            try {
                BSqlQuery catalog(*m_catalog, true);
            } catch (const TMReturnStatus &) {
                return true;
            }
            return false;
        });
        // Once the other thread is blocked at the catalog, it already holds the root database, so
        // the next query completes the circle.
        while (m_catalog->blockedReaderCount() == 0)
            std::this_thread::yield();
        // Can succeed only after the exception in the other thread has released its root query.
        BSqlQuery root(m_root, true);
        QVERIFY(isStartedAgain.get());
    }

    void closesWithItsLastUserAndOpensForALateOne()
    {
        const QString lock = m_folder->filePath("glintmark.lock");
        QCOMPARE(QFileInfo(lock).size(), 38);
        {
            BSqlQuery query(*m_catalog, false);
            // Called while a query is alive, so the catalog must remain usable and locked until
            // that query ends.
            m_catalog->closeWhenUnused();
            QCOMPARE(FourNumbers::read(query), 0);
            QVERIFY(QFile::exists(lock));
        }
        QVERIFY(!QFile::exists(lock));
        {
            // A query that comes after the closing opens the catalog again, lock file included,
            // and its end closes it once more.
            BSqlQuery late(*m_catalog, true);
            late.connection->transaction();
            QVERIFY(FourNumbers::addOne(late));
            QVERIFY(late.commit());
            QVERIFY(QFile::exists(lock));
        }
        QVERIFY(!QFile::exists(lock));

        // Meanwhile, another computer has locked the catalog.
        const CatalogFolder folder(m_folder->path());
        const QUuid other = QUuid::createUuid();
        QCOMPARE(folder.lock(other), CatalogFolder::LockMade);
        // The catalog is closed at this point, so a new query would have to lock it and fails
        // because of the other holder.
        QVERIFY_EXCEPTION_THROWN(BSqlQuery(*m_catalog, false), BError);
        // Must not remove a lock that belongs to someone else, which the next attempt to lock
        // proves.
        folder.unlock(station);
        QUuid holder;
        QCOMPARE(folder.lock(station, &holder), CatalogFolder::LockIsTaken);
        QCOMPARE(holder, other);
    }

    /// After a crash during a commit, the journals contain the path of a file beside
    /// them, which is wrong if the catalog was moved.
    void journalsFollowAMovedCatalog()
    {
        // Closes the catalog, so that its files can be replaced by hand.
        m_catalog.reset();
        const auto write = [this](const QString &name, const QByteArray &content) {
            QFile file(m_folder->filePath(name));
            return file.open(QIODevice::WriteOnly) && file.write(content) == content.size();
        };
        // Imitates the end of a SQLite journal: the record, its length and the sum of its bytes,
        // both as four bytes with the highest first, then eight fixed bytes. The length has only
        // one byte that is not zero, so records must stay short: "/then/base-mj12" gives 0, 0, 0,
        // 15.
        const auto journal = [](const QByteArray &record) {
            const quint32 sum = qToBigEndian(std::accumulate(record.begin(), record.end(), quint32(0)));
            return "pages" + QByteArray(4, 'n') + record + QByteArray(3, 0) + char(record.size()) + QByteArray(reinterpret_cast<const char *>(&sum), 4)
                + QByteArray::fromHex("d9d505f920a163d7");
        };
        QVERIFY(write("base-mj12", "record"));
        for (const char *name : {"base", "thumbs", "settings", "meta"}) {
            // In torn, the name changes after its sum was computed, so the two no longer match.
            const QByteArray torn = journal("/then/base-mj12").replace("then", "Then"), taken = journal("/home/photo.raw");
            // Pairs of a journal and what must become of it. A name whose file lies beside it
            // costs the journal its last byte, so SQLite no longer recognises the name. If that
            // file is missing, or the name is a foreign one, the journal is removed. mid(9) cuts
            // off "pages" and the four letters, so that the record starts the file. A wrong sum or
            // an empty name leaves the journal as it was.
            for (const auto &[before, after] : {std::pair(journal("/then/base-mj12"), journal("/then/base-mj12").chopped(1)), {journal("/then/base-mj13"), "none"},
                                                {taken, "none"}, {taken.mid(9), "none"}, {torn, torn}, {journal(""), journal("")}}) {
                QVERIFY(write(name + QString("-journal"), before) && CatalogFolder(m_folder->path()).mendJournals());
                QFile mended(m_folder->filePath(name + QString("-journal")));
                // A removed journal cannot be opened and counts as "none".
                QCOMPARE(mended.open(QIODevice::ReadOnly) ? mended.readAll() : QByteArray("none"), after);
            }
        }

        // SQLite would delete a file that is named in a manipulated journal, whether the journal already
        // exists or is written while the catalog is open
        const QTemporaryDir elsewhere;
        for (const char *name : {"photo.raw", "places-journal", "places-wal"}) {
            const QString file = elsewhere.filePath(name);
            const QByteArray foreign = journal(file.toUtf8());
            // The foreign record stands directly before the ordinary one, so cutting off the whole
            // last record would bring the foreign name to the end.
            QVERIFY(QFile(file).open(QIODevice::WriteOnly) && write("base-journal", foreign + journal("/then/base-mj12")) && write("base-mj12", "record"));
            m_catalog = std::make_unique<ThreadedDbConnection>(m_folder->path(), station, false);
            // Writes the foreign journal again, this time behind the back of the open catalog, so
            // that the next query comes upon it.
            QVERIFY(m_catalog->open(false) && QFile::exists(file) && write("base-journal", foreign));
            {
                BSqlQuery query(*m_catalog, false);
                QCOMPARE(FourNumbers::read(query), 0);
            }
            QVERIFY(QFile::exists(file) && !QFile::exists(m_folder->filePath("base-journal")));
            m_catalog.reset();
        }
    }

    /// SQLite would jump to an address stored in a table of a manipulated catalog. Newer versions refuse the table itself.
    void tablesBringNoCode()
    {
        BSqlQuery query(*m_catalog, true);
        // A CHECK is evaluated only when a row is written, so if the table is accepted, the INSERT
        // has to fail.
        QVERIFY(!query.exec("CREATE TABLE Trap (a CHECK (fts3_tokenizer('simple', x'4141414141414141') NOT NULL))")
                || !query.exec("INSERT INTO Trap VALUES (1)"));
    }

    void refusesACatalogThatLacksAFile()
    {
        m_catalog.reset();
        QVERIFY(QFile::remove(m_folder->filePath("settings")));
        ThreadedDbConnection catalog(m_folder->path(), station, false);
        QVERIFY(!catalog.open(false));
        // Opening must not replace the missing file with an empty one, which would hide the loss.
        QVERIFY(!QFile::exists(m_folder->filePath("settings")));
    }

    void idleClosesWhatNobodyUsed()
    {
        // Makes a second thread use the catalog and end, which leaves a connection that nobody
        // needs.
        std::async(std::launch::async, [this] { BSqlQuery other(*m_catalog, false); }).get();
        m_catalog->idle();
        m_catalog->idle();
        // Counts this process's open files whose path starts with that of "base", using the links
        // that Linux keeps for each of them.
        const auto openFiles = [this] {
            int count = 0;
            for (const QFileInfo &file : QDir("/proc/self/fd").entryInfoList(QDir::Files | QDir::System))
                count += file.symLinkTarget().startsWith(m_folder->path() + "/base");
            return count;
        };
        QCOMPARE(openFiles(), 0);
        // Closing idle files must not be final: a new query opens them again.
        BSqlQuery query(*m_catalog, false);
        QCOMPARE(FourNumbers::read(query), 0);
    }

private:
    // Declared first and so destroyed last, after the connections that have files in it.
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<ThreadedDbConnection> m_catalog;
    SimpleDbConnection m_root;
};

// The include below supplies the code that moc generates, which is needed here because the
// Q_OBJECT class is declared in a .cpp file.
GLINTMARK_TEST(ConnectionTest)
#include "ConnectionTest.moc"
