// Compares a catalog of 100,000 masters with plain SQLite code on the same rows.
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/tables/CatalogTables.h"
#include "tests/catalog/UserFolder.h"

#include <benchmark/benchmark.h>
#include <sqlite3.h>

#include <QCoreApplication>
#include <QElapsedTimer>

#include <atomic>
#include <cstdio>
#include <thread>

// Times an import of generated masters and four kinds of lookup, once through the catalog's table
// classes and once through hand-written SQLite statements. The import must come first:
// addThroughTables fills the mounted catalog and keeps the IDs of its keyword, first folder and
// first container in static variables, which both sides of the lookups search for. addBare writes
// similar rows to a second, unmounted catalog, so the two imports never share files. For the
// lookups, s_bare opens the folder of the mounted catalog instead.
static constexpr int masterCount = 100'000;
static constexpr int folderSize = 500;
// The batch loops run to start + batchSize without checking masterCount, so masterCount must be a
// multiple of this. Here it gives 100 transactions of two folders each.
static constexpr int batchSize = 1000;
static constexpr DbIndex catalog = 2;
// Set by addThroughTables while it handles the keyword and master 0. The lookups would search for
// empty IDs if they ran earlier.
static DbID s_keyword, s_firstFolder, s_firstContainer;

/// A single connection with the program's settings.
class BareSqlite
{
public:
    explicit BareSqlite(const QString &folder)
    {
        // Without SQLITE_OPEN_CREATE the file must exist already, so main first mounts and
        // unmounts the catalog in this folder. NOMUTEX means that only one thread at a time may
        // use the connection.
        sqlite3_open_v2(QFile::encodeName(folder + "/base").constData(), &m_handle, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr);
        // With cache_spill off, changed pages stay in memory until the commit instead of being
        // written in the middle of a transaction.
        run("PRAGMA synchronous=EXTRA; PRAGMA cache_spill=OFF");
        for (const auto &attached : CatalogFolder::attachedFiles)
            run(QStringLiteral("ATTACH '%1/%2' AS %3; PRAGMA %3.synchronous=EXTRA")
                    .arg(folder, QLatin1String(attached.file), QLatin1String(attached.schema)).toUtf8());
    }
    ~BareSqlite()
    {
        // Statements go first, because sqlite3_close refuses to close a connection that still has
        // unfinalized ones.
        for (sqlite3_stmt *statement : m_statements)
            sqlite3_finalize(statement);
        sqlite3_close(m_handle);
    }
    // The text may hold several statements separated by semicolons, which the constructor relies
    // on.
    void run(const QByteArray &sql) { sqlite3_exec(m_handle, sql.constData(), nullptr, nullptr, nullptr); }
    // The object keeps ownership of the statement and finalizes it in the destructor, so callers
    // must not do so. SQL that doesn't compile ends the program.
    sqlite3_stmt *prepare(const char *sql)
    {
        sqlite3_stmt *statement = nullptr;
        if (sqlite3_prepare_v2(m_handle, sql, -1, &statement, nullptr) != SQLITE_OK)
            qFatal("%s: %s", sql, sqlite3_errmsg(m_handle));
        m_statements.push_back(statement);
        return statement;
    }
    // Binds the numbers to the first placeholders in order and the text to the one after them, so
    // a text placeholder must be the last in the SQL. For example, {folder, versionId} with a name
    // fills places 1, 2 and 3. Bindings survive the reset, so each call has to pass all values
    // again. The returned row ID matters for inserts into ID, where it becomes the ID of the new
    // object.
    sqlite3_int64 insert(sqlite3_stmt *statement, std::initializer_list<sqlite3_int64> numbers, const QString &text = QString())
    {
        int place = 0;
        for (const sqlite3_int64 number : numbers)
            sqlite3_bind_int64(statement, ++place, number);
        // SQLITE_STATIC makes SQLite keep only the pointer, so these bytes must live until the
        // step is done.
        const QByteArray bytes = text.toUtf8();
        // A null string means that the statement has no text placeholder, while an empty one is
        // still bound.
        if (!text.isNull())
            sqlite3_bind_text(statement, ++place, bytes.constData(), int(bytes.size()), SQLITE_STATIC);
        if (sqlite3_step(statement) != SQLITE_DONE)
            qFatal("%s", sqlite3_errmsg(m_handle));
        sqlite3_reset(statement);
        return sqlite3_last_insert_rowid(m_handle);
    }

private:
    sqlite3 *m_handle = nullptr;
    std::vector<sqlite3_stmt *> m_statements;
};

// The file lookups rebuild names with this function, so they find exactly what the import stored.
static QString fileName(int master) { return QStringLiteral("IMG_%1.CR2").arg(master); }

/// Writes 13 rows per master in batches, like an import, which has read the files' dates before on other threads.
static void addThroughTables()
{
    CatalogTables &t = CatalogTables::instance();
    MetaTableItem keyword;
    keyword.path = "Root of All Meta;Keywords;sea";
    keyword.type = "KW";
    t.metaDataTable.addPath(keyword, catalog);
    s_keyword = keyword.id;
    // The path and container live outside the loops, because the 499 masters after the first of a
    // folder reuse them.
    PathTableItem path;
    ContainerItem container;
    for (int start = 0; start < masterCount; start += batchSize) {
        // One transaction per batch, as with BEGIN and COMMIT in addBare, so both sides commit
        // equally often.
        BSqlQuery batch(catalog, true);
        batch.connection->transaction();
        for (int i = start; i < start + batchSize; ++i) {
            const BString folder = QStringLiteral("/photos/2026/%1").arg(i / folderSize);
            // Starts a new folder with every 500th master: i = 1000 gives "/photos/2026/2". The
            // fresh ContainerItem keeps the ID of the previous folder's container from being
            // carried over.
            if (i % folderSize == 0) {
                t.pathTable.getItemOrAdd(path, catalog, folder);
                container = ContainerItem();
                container.pathID = path.id;
                t.containerInfoTable.addItem(container, IDTable::Container, catalog);
                // The first folder holds masters 0 to 499, which findFile and folderEntries count
                // on.
                if (i == 0) {
                    s_firstFolder = path.id;
                    s_firstContainer = container.id;
                }
            }
            MasterFileTableItem file(fileName(i), path.id, {});
            // Looks for the file before adding it, a cost that addBare matches with its find
            // statement.
            t.masterFileTable.getFileExist(file);
            file.uuid = QUuid::createUuid().toString();
            t.masterFileTable.addItem(file, catalog);
            MasterTableItem master;
            // A master has the same ID as its file, so the file must be added first.
            master.id = file.id;
            t.masterTable.addItem(master);
            SettingsTableItem settings;
            VersionTableItem version;
            // The version refers to its master and settings by ID, so both have to be stored
            // before it.
            version.masterID = master.id;
            version.settingID = t.settingsTable.addSettings(settings, catalog);
            version.name = "Master";
            t.versionTable.addItem(version, catalog);
            QList<ContainerChildItem> entry(1);
            entry[0].childID = version.id;
            entry[0].type = ContainerChildItem::Version;
            entry[0].name = fileName(i);
            // The same container object serves the whole folder, so its children are cleared
            // before each new entry.
            container.clearChildren();
            t.containerTable.addItem(container, entry, true);
            QList<BrowseTableItem> values(5);
            for (BrowseTableItem &value : values) {
                value.childID = version.id;
                value.value = "sea";
            }
            // Every 100th master gets the keyword, 1000 in all, and the others are spread over IDs
            // 1027 to 1032. For i = 205 the remainder is 1, which gives 1028.
            t.browseTable.addVersions(i % 100 ? DbID{catalog, quint64(1027 + i % 6)} : s_keyword, values, true);
        }
        batch.commit();
    }
}

// Writes the same 13 rows per master: three in ID, one each in MasterFile, Master, Settings,
// Version and Container, and five in Browse. The statements are prepared once and reused for all
// batches.
static void addBare(BareSqlite &sqlite)
{
    sqlite3_stmt *const id = sqlite.prepare("INSERT INTO ID (type, refcount, remove) VALUES (?, 0, 0)");
    sqlite3_stmt *const find = sqlite.prepare("SELECT id, uuid, remove FROM MasterFile WHERE pathID = ? AND filename = ? ORDER BY remove LIMIT 1");
    sqlite3_stmt *const file = sqlite.prepare("INSERT INTO MasterFile (id, pathId, filename, fileDate, xmpDate, remove, uuid) VALUES (?, ?, ?, '', '', 0, '{00000000-0000-0000-0000-000000000000}')");
    sqlite3_stmt *const master = sqlite.prepare("INSERT INTO Master (id, exifID, thumbID, iptcID, previewID, fileWidth, fileHeight, masterVersionHID, reference, dirty, camera, date, remove) VALUES (?, 0, 0, 0, 0, 0, 0, 0, 0, 0, '', '', 0)");
    sqlite3_stmt *const settings = sqlite.prepare("INSERT INTO Settings (id, currentHistory, modifiedDate, remove) VALUES (?, 0, '', 0)");
    sqlite3_stmt *const version = sqlite.prepare("INSERT INTO Version (id, masterID, settingID, thumbID, importSettingID, rating, label, tag, name, sortdate, remove, uuid) VALUES (?, ?, ?, 0, 0, 0, 0, 0, ?, '', 0, 'NULL')");
    sqlite3_stmt *const entry = sqlite.prepare("INSERT INTO Container (id, childID, userOrder, type, master, isStack, name, remove) VALUES (?, ?, 0, 2, 0, 0, ?, 0)");
    sqlite3_stmt *const browse = sqlite.prepare("INSERT INTO Browse (id, childID, value, master, private, implied, remove) VALUES (?, ?, ?, 0, 0, 0, 0)");
    for (int start = 0; start < masterCount; start += batchSize) {
        sqlite.run("BEGIN");
        for (int i = start; i < start + batchSize; ++i) {
            // Stands for both the path and the container, for which no rows are written here.
            // Master 1234 gets 5,000,002.
            const sqlite3_int64 folder = 5'000'000 + i / folderSize;
            const QByteArray name = fileName(i).toUtf8();
            sqlite3_bind_int64(find, 1, folder);
            sqlite3_bind_text(find, 2, name.constData(), int(name.size()), SQLITE_STATIC);
            // Only the cost of the search counts, so the result isn't read.
            sqlite3_step(find);
            sqlite3_reset(find);
            // The row in ID comes first, since its row ID is the key for the rows that follow.
            const sqlite3_int64 masterId = sqlite.insert(id, {1});
            sqlite.insert(file, {masterId, folder}, fileName(i));
            sqlite.insert(master, {masterId});
            const sqlite3_int64 settingsId = sqlite.insert(id, {3});
            sqlite.insert(settings, {settingsId});
            const sqlite3_int64 versionId = sqlite.insert(id, {2});
            sqlite.insert(version, {versionId, masterId, settingsId}, QStringLiteral("Master"));
            sqlite.insert(entry, {folder, versionId}, fileName(i));
            for (int value = 0; value < 5; ++value)
                sqlite.insert(browse, {i % 100 ? 1027 + i % 6 : 1033, versionId}, QStringLiteral("sea"));
        }
        sqlite.run("COMMIT");
    }
}

// Measures the import through the tables while a second thread reads masters, then the bare import
// without a reader. The printed ratio is table time divided by bare time.
static void compareImport(const QString &bareFolder)
{
    // Only the reader touches this until it is joined, so it needs no lock.
    std::vector<qint64> reads;
    std::atomic<bool> stop = false;
    std::thread reader([&] {
        QElapsedTimer timer;
        for (int i = 0; !stop; ++i) {
            timer.start();
            // Cycles through the IDs 1100 to 6099, whether or not the import has reached them yet.
            CatalogTables::instance().masterTable.getItem({catalog, quint64(1100 + i % 5000)});
            reads.push_back(timer.nsecsElapsed());
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    });
    QElapsedTimer timer;
    timer.start();
    addThroughTables();
    const double tables = double(timer.elapsed());
    // The time has been taken already, so waiting for the reader doesn't count.
    stop = true;
    reader.join();

    // Opened before the timer restarts, which keeps opening and attaching out of the result.
    BareSqlite sqlite(bareFolder);
    timer.start();
    addBare(sqlite);
    const double bare = double(timer.elapsed());
    // Sorting lets the median and the 99th percentile be picked by index: of 1000 reads, those at
    // 500 and 990.
    std::sort(reads.begin(), reads.end());
    std::printf("%d masters with 13 rows each: %.1f s, bare SQLite %.1f s, ratio %.2f\n", masterCount, tables / 1000, bare / 1000, tables / bare);
    std::printf("%zu reads meanwhile: median %.3f ms, 99 of 100 within %.3f ms, worst %.1f ms\n", reads.size(),
                double(reads[reads.size() / 2]) / 1e6, double(reads[reads.size() * 99 / 100]) / 1e6, double(reads.back()) / 1e6);
}

// Exists only while main runs the benchmarks.
static std::unique_ptr<BareSqlite> s_bare;

/// Runs a statement directly in SQLite and reads all columns.
static void bareSelect(benchmark::State &state, const char *sql, const std::function<void(sqlite3_stmt *, int)> &bind)
{
    // Prepared outside the measured loop, so compiling the SQL isn't timed. It stays with s_bare
    // until that is reset.
    sqlite3_stmt *const statement = s_bare->prepare(sql);
    int i = 0;
    for (auto _ : state) {
        // The counter starts at 1 and lets the caller bind another value in each round.
        bind(statement, ++i);
        while (sqlite3_step(statement) == SQLITE_ROW)
            for (int column = 0; column < sqlite3_column_count(statement); ++column)
                benchmark::DoNotOptimize(sqlite3_column_type(statement, column) == SQLITE_TEXT
                                             ? qint64(sqlite3_column_text(statement, column)[0]) : sqlite3_column_int64(statement, column));
        sqlite3_reset(statement);
    }
}

// Cycles through the 500 names of the first folder, so each search finds a row.
static void findFileBare(benchmark::State &state)
{
    // Declared outside the lambda because SQLite reads the bytes only after the lambda has
    // returned.
    QByteArray name;
    bareSelect(state, "SELECT id, uuid, remove FROM MasterFile WHERE filename = ? AND pathID = ? ORDER BY remove LIMIT 1", [&](sqlite3_stmt *s, int i) {
        name = fileName(i % folderSize).toUtf8();
        sqlite3_bind_text(s, 1, name.constData(), int(name.size()), SQLITE_STATIC);
        sqlite3_bind_int64(s, 2, sqlite3_int64(s_firstFolder.id));
    });
}
static void findFile(benchmark::State &state)
{
    int i = 0;
    for (auto _ : state) {
        MasterFileTableItem file(fileName(++i % folderSize), s_firstFolder, "");
        // A miss would make the time meaningless, so it is reported as an error.
        if (CatalogTables::instance().masterFileTable.getFileExist(file) != MasterFileTable::Live)
            state.SkipWithError("not found");
    }
}
BENCHMARK(findFileBare);
BENCHMARK(findFile);

static void folderEntriesBare(benchmark::State &state)
{
    bareSelect(state, "SELECT hid, childID, userOrder, name, type, master, isStack, id FROM Container WHERE id = ? AND remove = 0 ORDER BY hid",
               [](sqlite3_stmt *s, int) { sqlite3_bind_int64(s, 1, sqlite3_int64(s_firstContainer.id)); });
}
static void folderEntries(benchmark::State &state)
{
    for (auto _ : state) {
        // A new item in each round, so that no children are left from the round before.
        ContainerItem container;
        container.id = s_firstContainer;
        CatalogTables::instance().containerTable.getItem(container);
        // Master 0 to 499 each added one entry to this container.
        if (container.childItemMap().size() != folderSize)
            state.SkipWithError("not all found");
    }
}
BENCHMARK(folderEntriesBare);
BENCHMARK(folderEntries);

// Both sides run this same text, so the difference is the cost of runQuery.
static const char keywordVersions[] = "SELECT childID AS dbid, 2 AS dbtype FROM Browse WHERE id = ? AND remove = 0";
static void keywordVersionsBare(benchmark::State &state)
{
    bareSelect(state, keywordVersions, [](sqlite3_stmt *s, int) { sqlite3_bind_int64(s, 1, sqlite3_int64(s_keyword.id)); });
}
static void keywordVersionsThroughTable(benchmark::State &state)
{
    for (auto _ : state) {
        QList<DbID> versions, masters;
        CatalogTables::instance().browseTable.runQuery(keywordVersions, versions, masters, catalog, {s_keyword.id});
        benchmark::DoNotOptimize(versions.size());
    }
}
BENCHMARK(keywordVersionsBare);
BENCHMARK(keywordVersionsThroughTable);

// Climbs from the first folder to the root with one query per node, until a parentID of 0 ends the
// loop.
static void nodePathBare(benchmark::State &state)
{
    sqlite3_stmt *const statement = s_bare->prepare("SELECT nodeName, parentID FROM Paths WHERE id = ? AND remove = 0");
    for (auto _ : state) {
        for (sqlite3_int64 node = sqlite3_int64(s_firstFolder.id); node;) {
            sqlite3_bind_int64(statement, 1, node);
            sqlite3_step(statement);
            benchmark::DoNotOptimize(sqlite3_column_text(statement, 0));
            // The parent must be read before the reset, which discards the current row.
            node = sqlite3_column_int64(statement, 1);
            sqlite3_reset(statement);
        }
    }
}
static void nodePath(benchmark::State &state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(CatalogTables::instance().pathTable.getNameRecursive(s_firstFolder));
}
BENCHMARK(nodePathBare);
BENCHMARK(nodePath);

int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    // Drops debug messages and sends the others to stderr, apart from the results on stdout.
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext &, const QString &text) {
        if (type != QtDebugMsg)
            std::fprintf(stderr, "%s\n", qPrintable(text));
    });
    benchmark::Initialize(&argc, argv);
    UserFolder user;
    DbManager *const manager = user.start();
    const QString copy = user.file("bare");
    QDir().mkpath(copy);
    // Mounting this second catalog at index 3 and unmounting it again leaves files that BareSqlite
    // can open. The tables work on index 2.
    manager->open("bare", "bare", QUuid::createUuid(), copy, true, false, true);
    manager->mount(3);
    manager->unmount(3); // closes the catalog
    compareImport(copy);
    // Both sides read the same rows.
    s_bare = std::make_unique<BareSqlite>(manager->spec(catalog).folder);
    benchmark::RunSpecifiedBenchmarks();
    // Closes the connection before the user folder and the application are destroyed at the end of
    // main.
    s_bare.reset();
}
