// Rating 5,000 photos in one step, and taking that back, against bare SQLite that writes the same rows in one transaction.
#include "Asset/CatalogAssets.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "metadata/ExifList.h"
#include "tasks/ShutDown.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tests/catalog/UserFolder.h"

#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QElapsedTimer>

#include <sqlite3.h>

static constexpr int photoCount = 5000;
static constexpr DbIndex catalog = 2;

/// Photos 100,001 and so on, with their masters and 150 options each.
static const char *const photos[] = {
    "CREATE TEMP TABLE N AS WITH RECURSIVE N(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM N WHERE i < 5000) SELECT i FROM N",
    "INSERT INTO Master (id, camera, dirty, remove) SELECT 200000 + i, 'GenericJpeg', 0, 0 FROM N",
    "INSERT INTO Settings (id, currentHistory, modifiedDate, remove) SELECT 300000 + i, -1, '', 0 FROM N",
    "INSERT INTO Version (id, masterID, settingID, name, rating, label, tag, remove) SELECT 100000 + i, 200000 + i, 300000 + i, 'a', 0, 0, 0, 0 FROM N",
    "INSERT INTO NewSettings (settingsID, layer, name, value) SELECT 300000 + N.i, 0, 'option' || M.i, M.i FROM N JOIN N M ON M.i <= 150",
    "DROP TABLE N",
};

static void must(bool done, const char *what)
{
    if (!done)
        qFatal("%s", what);
}

/// A database of its own with the catalog's tables and the same photos.
static sqlite3 *openBare(const QString &file)
{
    sqlite3 *bare = nullptr;
    must(sqlite3_open(qPrintable(file), &bare) == SQLITE_OK, "open");
    sqlite3_exec(bare, "PRAGMA synchronous = EXTRA", nullptr, nullptr, nullptr);
    BSqlQuery query(catalog, false);
    for (const char *schema : {"main", "settingsDb", "metaDb"}) {
        must(query.exec(QStringLiteral("SELECT sql FROM %1.sqlite_master WHERE sql != '' AND tbl_name IN ('Master', 'Version', 'Settings', 'NewSettings', "
                                       "'History', 'Browse') ORDER BY type DESC").arg(QLatin1String(schema))), "schema");
        while (query.next())
            must(sqlite3_exec(bare, qPrintable(query.text(0)), nullptr, nullptr, nullptr) == SQLITE_OK, qPrintable(query.text(0)));
    }
    for (const char *sql : photos)
        must(sqlite3_exec(bare, sql, nullptr, nullptr, nullptr) == SQLITE_OK, sql);
    return bare;
}

static double rateBare(sqlite3 *bare, int rating)
{
    QElapsedTimer timer;
    timer.start();
    std::vector<sqlite3_stmt *> statements;
    for (const char *sql : {"INSERT INTO History VALUES (300000 + ?1, 7, 'rating', ?2, '0', 0, 0)",
                            "INSERT OR REPLACE INTO NewSettings (settingsID, layer, name, value) VALUES (300000 + ?1, 0, 'rating', ?2)",
                            "UPDATE Settings SET currentHistory = 7 + ?2, modifiedDate = 'now' WHERE id = 300000 + ?1",
                            "UPDATE Version SET rating = ?2 WHERE id = 100000 + ?1", "UPDATE Master SET dirty = ?2 WHERE id = 200000 + ?1",
                            "DELETE FROM Browse WHERE childID = 100000 + ?1 AND id = 7 AND ?2",
                            "INSERT INTO Browse (id, childID, value, master, private, implied, remove) VALUES (7, 100000 + ?1, ?2, 0, 0, 0, 0)"}) {
        statements.push_back(nullptr);
        must(sqlite3_prepare_v2(bare, sql, -1, &statements.back(), nullptr) == SQLITE_OK, sql);
    }
    sqlite3_exec(bare, "BEGIN", nullptr, nullptr, nullptr);
    for (int photo = 1; photo <= photoCount; ++photo) {
        for (sqlite3_stmt *statement : statements) {
            sqlite3_bind_int(statement, 1, photo);
            sqlite3_bind_int(statement, 2, rating);
            must(sqlite3_step(statement) == SQLITE_DONE, "step");
            sqlite3_reset(statement);
        }
    }
    must(sqlite3_exec(bare, "COMMIT", nullptr, nullptr, nullptr) == SQLITE_OK, "commit");
    for (sqlite3_stmt *statement : statements)
        sqlite3_finalize(statement);
    return double(timer.nsecsElapsed());
}

static void rate(benchmark::State &state)
{
    static int argumentCount = 1;
    static char program[] = "bench", *arguments[] = {program, nullptr};
    static QCoreApplication application(argumentCount, arguments);
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext &, const QString &text) {
        if (type != QtDebugMsg)
            fprintf(stderr, "%s\n", qPrintable(text));
    });
    OptionList::buildFactoryDefaults();
    ExifList::buildFactoryDefaults();
    auto resources = std::make_unique<ResourceManager>();
    MemoryManager::instance();
    AssetHub::instance();
    UserFolder user;
    user.start();
    CatalogAssets::install();
    {
        BSqlQuery query(catalog, true);
        query.connection->transaction(true);
        for (const char *sql : photos)
            must(query.exec(QLatin1String(sql)), sql);
        query.commit();
    }
    sqlite3 *const bare = openBare(user.file("bare"));
    QList<DbID> versions;
    for (int photo = 1; photo <= photoCount; ++photo)
        versions << DbID{catalog, quint64(100000 + photo)};

    for (auto _ : state) {
        const double bareTime = rateBare(bare, 3);
        Settings rating(true);
        rating.mainLayer()->options->set(Options::rating, 3);
        BulkSettingsChangedCmd command(versions, &rating, QStringLiteral("3 Stars"));
        QElapsedTimer timer;
        timer.start();
        must(command.write(true), "write");
        const double done = double(timer.nsecsElapsed());
        timer.restart();
        must(command.write(false), "undo");
        state.counters["x bare SQLite"] = done / bareTime;
        state.counters["x bare, undone"] = double(timer.nsecsElapsed()) / bareTime;
        state.counters["ms bare"] = bareTime / 1e6;
    }
    sqlite3_close(bare);
    resources.reset();
    shutDownTasks(nullptr);
    user.stop();
}
BENCHMARK(rate)->Iterations(1)->Unit(benchmark::kMillisecond);
