// Compares commands that change 5,000 photos, their undo and redo, with plain SQLite code that writes the same rows to
// a copy of the catalog's four files in one transaction. Both must leave the same rows behind. The entries that a
// command adds to the queues of sidecars and previews are additional work.
#include "support/BenchCatalog.h"

#include "Commands/settings/SharedEditCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/DbConnection.h"
#include "settings/model/ChosenSettings.h"

#include <benchmark/benchmark.h>

#include <QDir>

#include <sqlite3.h>

#include <array>
#include <ctime>
#include <span>

// The recursive query below repeats this number as a literal, so the two must change together.
static constexpr int photoCount = 5000;
static constexpr DbIndex catalog = BenchCatalog::catalog;

/// Creates photos from 100,001 on, with their masters and 150 options each.
static const char *const photos[] = {
    "CREATE TEMP TABLE N AS WITH RECURSIVE N(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM N WHERE i < 5000) SELECT i FROM N",
    "INSERT INTO Master (id, camera, dirty, remove) SELECT 200000 + i, 'GenericJpeg', 0, 0 FROM N",
    "INSERT INTO Settings (id, currentHistory, modifiedDate, remove) SELECT 300000 + i, -1, '', 0 FROM N",
    "INSERT INTO Version (id, masterID, settingID, name, rating, label, tag, remove) SELECT 100000 + i, 200000 + i, 300000 + i, 'a', 0, 0, 0, 0 FROM N",
    "INSERT INTO NewSettings (settingsID, layer, name, value) SELECT 300000 + N.i, 0, 'option' || M.i, M.i FROM N JOIN N M ON M.i <= 150",
    "DROP TABLE N",
};

/// The rows that a command writes for photo ?1, and those that its undo writes.
struct Change
{
    // The option that the command sets and its new value, as text. The statements beside them must
    // describe the same change, or compare() stops the program.
    const char *option, *value;
    // Each statement runs once for every photo, with ?1 from 1 to photoCount. The first one in
    // `done` must be the history row, because the redo in changeMany() leaves out exactly that
    // one.
    std::vector<const char *> done, undone;
};
// Adjacent string literals are joined by the compiler, so name and value become part of the SQL
// text. The 9 is the number that PHOTO("9") stores as currentHistory.
#define HISTORY(name, value, before) "INSERT INTO History VALUES (300000 + ?1, 9, '" name "', '" value "', '" before "', 0, 0)"
// Changes an existing row and doesn't add one. That is why changeMany() first gives the photos a
// rating, a label and an exposure. If the row were missing, SQLite would report success and the
// difference would show up in compare().
#define OPTION(name, value) "UPDATE NewSettings SET value = '" value "' WHERE settingsID = 300000 + ?1 AND name = '" name "' AND layer = 0"
// Expands to two literals with a comma between them, and so to two statements in the list. The
// date can be a constant because the compared queries don't read modifiedDate.
#define PHOTO(revision) \
    "UPDATE Settings SET currentHistory = " revision ", modifiedDate = '2026-01-01T00:00:00' WHERE id = 300000 + ?1", "UPDATE Master SET dirty = 1 WHERE id = 200000 + ?1"
// The value stands without quotation marks, unlike in OPTION: Version gets a number where
// NewSettings gets text.
#define COLUMN(name, value) "UPDATE Version SET " name " = " value " WHERE id = 100000 + ?1"
// Looks up the id by path, as ids depend on the order in which the entries were made. Without such
// a path the subquery gives NULL, and an UPDATE or DELETE that compares with it matches no row.
#define NODE(path) "(SELECT id FROM MetaData WHERE path = 'Root of All Meta;" path "')"
// Replaces the photo's value below one node. Like OPTION, it needs a row that exists already.
#define FILED(path, value) "UPDATE Browse SET value = '" value "' WHERE childID = 100000 + ?1 AND id = " NODE(path)

// The exposure has neither a column in Version nor a row in Browse, so its lists are the shortest.
// The keyword takes two rows in Browse: Italy below Travel, and the implied Travel below Keywords.
// The plus signs in the DELETE statements keep SQLite from using an index on those columns, so
// that it can search by childID.
static const Change changes[] = {
    {"rating", "3", {HISTORY("rating", "3", "1"), OPTION("rating", "3"), PHOTO("9"), COLUMN("rating", "3"), FILED("Rating", "3")},
     {OPTION("rating", "1"), PHOTO("8"), COLUMN("rating", "1"), FILED("Rating", "1")}},
    {"label", "4", {HISTORY("label", "4", "1"), OPTION("label", "4"), PHOTO("9"), COLUMN("label", "4"), FILED("Color Label", "4")},
     {OPTION("label", "1"), PHOTO("8"), COLUMN("label", "1"), FILED("Color Label", "1")}},
    {"keywordlist", "Travel;Italy",
     {HISTORY("keywordlist", "Travel;Italy", ""), "INSERT INTO NewSettingsMulti (settingsID, layer, name, value) VALUES (300000 + ?1, 0, 'keywordlist', 'Travel;Italy')",
      PHOTO("9"), "INSERT INTO Browse (id, childID, value, master, private, implied, remove) VALUES (" NODE("Keywords;Travel") ", 100000 + ?1, 'Italy', 0, 0, 0, 0)",
      "INSERT INTO Browse (id, childID, value, master, private, implied, remove) VALUES (" NODE("Keywords") ", 100000 + ?1, 'Travel', 0, 0, 1, 0)"},
     {"DELETE FROM NewSettingsMulti WHERE settingsID = 300000 + ?1 AND name = 'keywordlist' AND layer = 0 AND value = 'Travel;Italy'", PHOTO("8"),
      "DELETE FROM Browse WHERE childID = 100000 + ?1 AND +id = " NODE("Keywords;Travel") " AND +value = 'Italy'",
      "DELETE FROM Browse WHERE childID = 100000 + ?1 AND +id = " NODE("Keywords") " AND +value = 'Travel'"}},
    {"exposureval", "1.5", {HISTORY("exposureval", "1.5", "0.5"), OPTION("exposureval", "1.5"), PHOTO("9")}, {OPTION("exposureval", "0.5"), PHOTO("8")}},
};

/// Queries whose results must be the same on both sides.
static const char *const results[] = {
    "SELECT settingsID, name, newValue, oldValue FROM History WHERE remove >= 0 ORDER BY 1, 2, 3",
    "SELECT settingsID, name, value FROM NewSettings WHERE name NOT LIKE 'option%' ORDER BY 1, 2",
    "SELECT settingsID, name, value FROM NewSettingsMulti ORDER BY 1, 2, 3",
    "SELECT id, rating, label FROM Version ORDER BY 1",
    "SELECT childID, path, B.value, implied, B.remove FROM Browse B JOIN MetaData M USING (id) ORDER BY 1, 2, 3",
};

static void must(bool done, const char *what)
{
    // qFatal() ends the process, so no times are reported for work that failed or left different
    // rows. The text is passed through %s because some of the SQL contains a percent sign, as in
    // 'option%'.
    if (!done)
        qFatal("%s", what);
}

/// Returns the processor time of this thread, which doesn't depend on other programs.
static double milliseconds()
{
    timespec now;
    // Counts what the calling thread computes. Waiting for the disk and work on other threads are
    // left out, on both sides of the comparison.
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

template <class Work>
static double timeOf(Work work)
{
    const double start = milliseconds();
    work();
    return milliseconds() - start;
}

/// Copies the catalog's files and opens them with the catalog's own settings.
static sqlite3 *openCopy(const QString &folder)
{
    // SQLite creates files but not folders, so the folder must be there before the first copy.
    must(QDir().mkpath(folder), "folder");
    const CatalogFolder copy(folder);
    sqlite3 *bare = nullptr;
    const auto run = [&](const QString &sql) { must(sqlite3_exec(bare, qPrintable(sql), nullptr, nullptr, nullptr) == SQLITE_OK, qPrintable(sql)); };
    BSqlQuery query(catalog, true);
    // VACUUM INTO writes a complete, compacted copy while the catalog stays open. It refuses a
    // target that already has content and can't run within a transaction.
    must(query.exec(QStringLiteral("VACUUM main INTO '%1'").arg(copy.file(CatalogFolder::mainFile))), "copy");
    must(sqlite3_open(qPrintable(copy.file(CatalogFolder::mainFile)), &bare) == SQLITE_OK, "open");
    run("PRAGMA synchronous = EXTRA");
    // Changed pages stay in memory until the commit instead of being written early when the cache
    // is full.
    run("PRAGMA cache_spill = OFF");
    // Each file is copied before it is attached, as ATTACH would otherwise create an empty
    // database. The schema names are those of the catalog, so the same SQL text finds its tables
    // on both sides.
    for (const auto &[file, schema] : CatalogFolder::attachedFiles) {
        must(query.exec(QStringLiteral("VACUUM %1 INTO '%2'").arg(QLatin1String(schema), copy.file(file))), "copy");
        run(QStringLiteral("ATTACH '%1' AS %2").arg(copy.file(file), QLatin1String(schema)));
        run(QStringLiteral("PRAGMA %1.synchronous = EXTRA").arg(QLatin1String(schema)));
    }
    // The caller owns the connection and must close it.
    return bare;
}

static void writeBare(sqlite3 *bare, const std::vector<const char *> &texts)
{
    std::vector<sqlite3_stmt *> statements;
    // Compiles each statement once and reuses it for all photos, so parsing hardly counts.
    for (const char *sql : texts) {
        statements.push_back(nullptr);
        // The address of the last element is used before the next push_back() can move the
        // vector's memory.
        must(sqlite3_prepare_v2(bare, sql, -1, &statements.back(), nullptr) == SQLITE_OK, sql);
    }
    sqlite3_exec(bare, "BEGIN", nullptr, nullptr, nullptr);
    // Runs one statement for all photos before the next one, so the writes to a table stay
    // together. All of them share one transaction, and therefore one commit.
    for (sqlite3_stmt *statement : statements) {
        for (int photo = 1; photo <= photoCount; ++photo) {
            sqlite3_bind_int(statement, 1, photo);
            must(sqlite3_step(statement) == SQLITE_DONE, "step");
            // A statement must be reset before another value can be bound to it. Without this, the
            // bind for the second photo would be refused.
            sqlite3_reset(statement);
        }
    }
    // The commit belongs to the measured work. Its result is checked because delayed errors, such
    // as a full disk, can first appear here.
    must(sqlite3_exec(bare, "COMMIT", nullptr, nullptr, nullptr) == SQLITE_OK, "commit");
    for (sqlite3_stmt *statement : statements)
        sqlite3_finalize(statement);
}

static void compare(sqlite3 *bare)
{
    // Walks through the results of both sides in step, so row n is compared with row n. This
    // depends on the ORDER BY of the queries.
    for (const char *sql : results) {
        BSqlQuery query(catalog, false);
        must(query.exec(QLatin1String(sql)), sql);
        sqlite3_stmt *statement = nullptr;
        must(sqlite3_prepare_v2(bare, sql, -1, &statement, nullptr) == SQLITE_OK, sql);
        while (sqlite3_step(statement) == SQLITE_ROW) {
            // Fails if the catalog has fewer rows than the copy. The check after the loop catches
            // the opposite case.
            must(query.next(), sql);
            // Columns are compared as text, whatever their type. A NULL in the copy becomes a null
            // QString, which Qt considers equal to an empty one.
            for (int column = 0; column < sqlite3_column_count(statement); ++column)
                must(query.text(column) == QString::fromUtf8(reinterpret_cast<const char *>(sqlite3_column_text(statement, column))), sql);
        }
        must(!query.next(), sql);
        sqlite3_finalize(statement);
    }
}

static Settings settingsWith(const char *option, const char *value)
{
    Settings settings(true);
    settings.mainLayer()->options->setOption(QLatin1String(option), QLatin1String(value));
    return settings;
}

/// A catalog that contains these photos.
struct BigCatalog : BenchCatalog
{
    BigCatalog()
    {
        // The rows must exist before a command can refer to them. They are written with plain SQL,
        // so no command has a part in creating them.
        run(photos);
        for (int photo = 1; photo <= photoCount; ++photo)
            versions << DbID{catalog, quint64(100000 + photo)};
    }
    static void run(std::span<const char *const> statements)
    {
        // One query object runs all statements, which keeps them on one connection. The temporary
        // table N is visible on that connection alone.
        BSqlQuery query(catalog, true);
        // A single transaction: with one for each statement, every statement would wait for the
        // disk.
        query.connection->transaction();
        for (const char *sql : statements)
            must(query.exec(QLatin1String(sql)), sql);
        query.commit();
    }
    std::unique_ptr<BulkSettingsChangedCmd> step(const Settings &change) const
    {
        return std::make_unique<BulkSettingsChangedCmd>(versions, &change, QStringLiteral("Change"));
    }

    // The ids 100,001 to 105,000 in ascending order, matching the offset of 100000 in the SQL
    // above.
    QList<DbID> versions;
};

static void changeMany(benchmark::State &state)
{
    BigCatalog big;

    // The photos have a rating, a label and edits, and the keyword exists
    Settings before = settingsWith("rating", "1");
    // These values are the "before" values in `changes`: 1 for rating and label, 0.5 for the
    // exposure. If one differs, the history rows or the undone values no longer match.
    before.mainLayer()->options->setOption("label", "1");
    before.mainLayer()->options->setOption("exposureval", "0.5");
    must(big.step(before)->write(true), "before");
    const Settings keyword = settingsWith("keywordlist", "Travel;Italy");
    // One photo is enough, because the entries for Travel and Italy in MetaData are shared by all
    // photos. Undoing takes the keyword from the photo again but leaves the entries that NODE
    // looks up.
    BulkSettingsChangedCmd known(big.versions.first(1), &keyword, QStringLiteral("Keyword"));
    must(known.write(true) && known.write(false), "keyword");

    const Change &change = changes[state.range(0)];
    state.SetLabel(change.option);
    // Copied after the preparation, so both sides start with the same rows, including the
    // keyword's entries.
    sqlite3 *const bare = openCopy(big.file("bare"));
    for (auto _ : state) {
        const auto command = big.step(settingsWith(change.option, change.value));
        // Creating the command isn't timed. The initializers run from left to right: first the
        // catalog, then the copy.
        const double done = timeOf([&] { must(command->write(true), "write"); }), bareDone = timeOf([&] { writeBare(bare, change.done); });
        compare(bare);
        // Undo starts from the state that both sides have just reached, so the order of write,
        // undo and redo must not change.
        const double undone = timeOf([&] { must(command->write(false), "undo"); }), bareUndone = timeOf([&] { writeBare(bare, change.undone); });
        compare(bare);
        const std::vector<const char *> rows(change.done.begin() + 1, change.done.end()); // the history row exists
        const double again = timeOf([&] { must(command->write(true), "redo"); }), bareAgain = timeOf([&] { writeBare(bare, rows); });
        compare(bare);
        // Multiples of the bare time: 300 ms for the command and 100 ms for plain SQLite give 3.
        state.counters["done"] = done / bareDone;
        state.counters["undone"] = undone / bareUndone;
        state.counters["again"] = again / bareAgain;
        state.counters["ms bare"] = bareDone;
        state.counters["ms"] = done;
        // Timed separately, so "ms" and the multiples above stay limited to the writing.
        state.counters["ms told"] = timeOf([&] { command->tell(true); });
    }
    // sqlite3_close() refuses while statements are still open. Both helpers finalize theirs before
    // they return.
    sqlite3_close(bare);
}
// The range follows the array, so a new entry in `changes` is measured without further edits. One
// iteration, as the loop leaves the change applied and a second round would start from other
// values.
BENCHMARK(changeMany)->DenseRange(0, std::size(changes) - 1)->Iterations(1)->Unit(benchmark::kMillisecond);

/// Makes half of the photos raw files, with various light sources and lenses.
static const char *const kinds[] = {
    "UPDATE Master SET camera = 'CanonCR2' WHERE id % 2 AND id > 200000",
    "UPDATE Master SET fileWidth = 4000, fileHeight = 3000 WHERE id > 200000",
    "INSERT INTO NewSettings (settingsID, layer, name, value) SELECT id, 0, 'okelvin', 4000 + id % 1500 FROM Settings WHERE id > 300000",
    "INSERT INTO NewSettings (settingsID, layer, name, value) SELECT id, 0, 'otint', id % 30 FROM Settings WHERE id > 300000",
    "INSERT INTO NewSettings (settingsID, layer, name, value) SELECT id, 0, 'warpfocal', 24 + id % 46 FROM Settings WHERE id > 300000",
};

/// Pastes all adjustments of a photo to the others, each of which stores them differently. Compared with a
/// command that writes the same values to all photos.
static void pasteMany(benchmark::State &state)
{
    BigCatalog big;
    // Needs the rows that the constructor made. The remainders spread the values: photo 1, with
    // settings 300001, gets a temperature of 4001 and a focal length of 24 + 300001 % 46.
    big.run(kinds);
    Settings photo(true);
    photo.mergeWithDefaults();
    // A reference into the main layer, so the changes below reach `photo` before it is copied.
    OptionList &options = *photo.mainLayer()->options;
    // Case 0 has no branch: it pastes the defaults as they are.
    if (state.range(0) == 1) {
        options.set(Options::whitetype, 7);
        options.set(Options::kelvin, 6000);
    } else if (state.range(0) == 2) {
        options.set(Options::rotateangle, 5);
        options.set(Options::cropon, true);
    }
    // The labels are in the order of the cases above, and their number must match the DenseRange
    // at the end.
    state.SetLabel(std::array{"as shot", "a light", "an angle"}[size_t(state.range(0))]);
    // Leaves out metadata and the options whose names begin with "profile". Both commands then
    // receive the same selection of options.
    const Settings copied = copyChosen(photo, [](const OptionDefinition &option) { return !(option.flags & OptionIsMetadata) && !option.name.startsWith("profile"); });
    for (auto _ : state) {
        const auto plain = big.step(copied);
        const double same = timeOf([&] { must(plain->write(true), "write"); });
        // Puts the previous values back, so the paste starts from the same settings as the plain
        // command. This isn't timed.
        must(plain->write(false), "undo");
        SharedEditCommand paste(QStringLiteral("Paste"), big.versions, copied);
        const double pasted = timeOf([&] { must(paste.write(true), "paste"); });
        // A value of 1 means that adapting the settings to each photo costs nothing beyond writing
        // the same values everywhere.
        state.counters["pasted"] = pasted / same;
        state.counters["ms"] = pasted;
        state.counters["ms told"] = timeOf([&] { paste.tell(true); });
    }
}
BENCHMARK(pasteMany)->DenseRange(0, 2)->Iterations(1)->Unit(benchmark::kMillisecond);
