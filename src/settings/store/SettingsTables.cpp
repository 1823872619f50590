#include "settings/store/SettingsTables.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "options/list/OptionList.h"
#include "options/list/OptionNames.h"

#include <set>

std::shared_timed_mutex NewSettingsTable::s_rwLock;

SettingsTables &SettingsTables::instance()
{
    static SettingsTables tables;
    return tables;
}

static const CatalogTables::Addition settingsTableAdditions[] = {
    CatalogTables::Addition(&SettingsTables::instance().newSettings),
    CatalogTables::Addition(&SettingsTables::instance().history),
    CatalogTables::Addition(&SettingsTables::instance().revisions),
};

static QString newSettingsMultiSchema(const char *name)
{
    return QStringLiteral("CREATE TABLE IF NOT EXISTS settingsDb.%1 ( settingsID INTEGER, layer INTEGER, name TEXT, value TEXT, "
                          "remove INTEGER, PRIMARY KEY (settingsID, name, layer, value))").arg(QLatin1String(name));
}

bool NewSettingsTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS settingsDb.NewSettings ( settingsID INTEGER, layer INTEGER, "
                                     "name TEXT, value TEXT, remove INTEGER, PRIMARY KEY (settingsID, name, layer))"))
        && run(query, newSettingsMultiSchema("NewSettingsMulti"));
}

/// Writes many rows per statement, which almost halves the time. These rows are most of what an import writes.
static bool insertSettingsRows(BSqlQuery &query, const QMultiMap<int, NewSettingsItem> &rows, bool multi)
{
    constexpr qsizetype columns = 4;
    QVariantList values;
    values.reserve(columns * rows.size());
    for (const NewSettingsItem &row : rows)
        if (row.multi == multi)
            values << row.settingsID << row.layer << row.name << row.value;
    qsizetype done = 0;
    for (const qsizetype atOnce : {32, 8, 1}) { // only three sizes, as the connection keeps a statement for each
        const QString sql = QStringLiteral("INSERT OR REPLACE INTO %1 (settingsID, layer, name, value) VALUES (?, ?, ?, ?)")
                                .arg(multi ? QLatin1String("NewSettingsMulti") : QLatin1String("NewSettings"))
            + QStringLiteral(", (?, ?, ?, ?)").repeated(atOnce - 1);
        for (; done + columns * atOnce <= values.size(); done += columns * atOnce) {
            if (!query.exec(sql, values.sliced(done, columns * atOnce))) {
                qDebug().noquote() << query.lastQuery() << '\n' << query.lastError().text();
                return false;
            }
        }
    }
    return true;
}

/// Adds the rows of plug-ins that aren't loaded. Only these plug-ins could write them again, when they are loaded
/// later.
bool NewSettingsTable::addRowsOfAbsentPlugins(BSqlQuery &query, quint64 settings, QMultiMap<int, NewSettingsItem> &rows)
{
    for (const bool multi : {false, true}) {
        const QString sql = QStringLiteral("SELECT layer, name, value FROM %1 WHERE settingsID = ? AND name LIKE '%.%' AND name NOT LIKE '-%'");
        if (!run(query, sql.arg(multi ? QLatin1String("NewSettingsMulti") : QLatin1String("NewSettings")), {settings}))
            return false;
        while (query.next()) {
            NewSettingsItem row;
            row.settingsID = settings;
            row.layer = query.value(0).toInt();
            row.name = query.value(1).toString();
            row.value = query.value(2).toString();
            row.multi = multi;
            if (rows.contains(row.layer) && OptionKey::fromName(*OptionList::s_table, row.name).isOfAbsentPlugin())
                rows.insert(row.layer, row);
        }
    }
    return true;
}

bool NewSettingsTable::addOrUpdate(QMultiMap<int, NewSettingsItem> rows, DbIndex db, Lists lists) const
{
    if (rows.isEmpty())
        return true;
    BSqlQuery query(db, true);
    return query.inTransaction([&] {
        const quint64 settings = rows.first().settingsID;
        if (lists == ReplaceAll && (!addRowsOfAbsentPlugins(query, settings, rows)
                                    || !run(query, QStringLiteral("DELETE FROM NewSettingsMulti WHERE settingsID = ?"), {settings})))
            return false;
        if (!run(query, QStringLiteral("DELETE FROM NewSettings WHERE settingsID = ?"), {settings}))
            return false;
        std::set<QString> written;
        for (const NewSettingsItem &row : rows) {
            if (row.multi && lists == ReplaceWritten)
                written.insert(row.name);
        }
        for (const QString &name : written) {
            if (!run(query, QStringLiteral("DELETE FROM NewSettingsMulti WHERE settingsID = ? AND name = ?"), {settings, name}))
                return false;
        }
        return insertSettingsRows(query, rows, false) && insertSettingsRows(query, rows, true);
    });
}

bool NewSettingsTable::getItems(QMultiMap<int, NewSettingsItem> &rows, DbID settings, int layer) const
{
    BSqlQuery query(settings.db, false);
    bool readAll = true;
    for (const bool multi : {false, true}) {
        // Rows are written in the order of a QMultiMap, which is reversed. Reading them backwards keeps the order of
        // lists.
        const QString sql = QStringLiteral("SELECT layer, name, value FROM %1 WHERE settingsID = ? AND (layer = ? OR ? = -1) "
                                           "ORDER BY rowid DESC").arg(multi ? QLatin1String("NewSettingsMulti") : QLatin1String("NewSettings"));
        if (!run(query, sql, {settings.id, layer, layer})) {
            readAll = false;
            continue;
        }
        while (query.next()) {
            NewSettingsItem row;
            row.settingsID = settings.id;
            row.layer = query.value(0).toInt();
            row.name = query.value(1).toString();
            row.value = query.value(2).toString();
            row.multi = multi; // needed if the rows are written again for another version
            rows.insert(row.layer, row);
        }
    }
    return readAll;
}

bool NewSettingsTable::deleteSettings(DbID settings)
{
    BSqlQuery query(settings.db, true);
    return query.inTransaction([&] {
        for (const char *sql : {"DELETE FROM NewSettings WHERE settingsID = ?", "DELETE FROM NewSettingsMulti WHERE settingsID = ?",
                                "DELETE FROM Revision WHERE revision IN (SELECT revision FROM History WHERE settingsID = ?1) AND NOT EXISTS "
                                "(SELECT 1 FROM History WHERE revision = Revision.revision AND settingsID != ?1)",
                                "DELETE FROM History WHERE settingsID = ?"}) {
            if (!run(query, QLatin1String(sql), {settings.id}))
                return false;
        }
        return true;
    });
}

DbID NewSettingsTable::duplicateSettings(DbID from, DbID to)
{
    BSqlQuery query(from.db, true);
    const bool copied = query.inTransaction([&] {
        if (!to.isValid())
            to = CatalogTables::instance().idTable.addID(IDTable::Settings, from.db);
        if (!to.isValid()) {
            qDebug("Invalid ID in NewSettingsTable::duplicateSettings()");
            return false;
        }
        for (const char *table : {"NewSettings", "NewSettingsMulti"}) {
            if (!run(query, QStringLiteral("INSERT INTO %1 (settingsID, layer, name, value, remove) SELECT ?, layer, name, value, "
                                           "remove FROM %1 WHERE settingsID = ? ORDER BY rowid").arg(QLatin1String(table)), {to.id, from.id}))
                return false;
        }
        return true;
    });
    return copied ? to : DbID();
}

bool NewSettingsTable::setAllRemoved(DbID settings, bool removed)
{
    if (!settings.isValid())
        return false;
    BSqlQuery query(settings.db, true);
    return query.inTransaction([&] {
        for (const char *table : {"NewSettings", "NewSettingsMulti"})
            run(query, QStringLiteral("UPDATE %1 SET remove = ? WHERE settingsID = ?").arg(QLatin1String(table)), {removed, settings.id});
        // Steps that were replaced by later edits already have the mark 1, and must stay hidden. So steps in use get
        // the mark 2.
        constexpr int inUse = 0, removedWithSettings = 2;
        run(query, QStringLiteral("UPDATE History SET remove = ? WHERE settingsID = ? AND remove = ?"),
            {removed ? removedWithSettings : inUse, settings.id, removed ? inUse : removedWithSettings});
        return run(query, QStringLiteral("UPDATE Settings SET remove = ? WHERE id = ?"), {removed, settings.id});
    });
}

bool NewSettingsTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    bool done = true;
    if (step == 9) {
        // Options that no longer exist
        done = run(query, QStringLiteral("DELETE FROM NewSettings WHERE name IN ('d1color', 'nfringe', 'gamma3', 'disablegains', "
                                         "'zoomX', 'zoomY', 'ZoomZoom', 'resetrb', 'highqinterpon', 'dmedge', 'dmdetail', 'dmblur', "
                                         "'kiterations')"));
    } else if (step == 15) {
        done = run(query, newSettingsMultiSchema("NewSettingsMulti_new"))
            && run(query, QStringLiteral("INSERT INTO NewSettingsMulti_new SELECT settingsID, layer, name, replace(value, '; ', ';'), 0 "
                                         "FROM NewSettingsMulti WHERE remove != 1 OR remove IS NULL"))
            && run(query, QStringLiteral("DROP TABLE NewSettingsMulti"))
            && run(query, QStringLiteral("ALTER TABLE NewSettingsMulti_new RENAME TO NewSettingsMulti"));
    }
    logUpgrade(step, db, done);
    return done;
}

bool HistoryTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS settingsDb.History ( settingsID INTEGER, revision INTEGER, name TEXT, "
                                     "newValue TEXT, oldValue TEXT, layer INTEGER, remove INTEGER )"))
        && run(query, QStringLiteral("CREATE INDEX IF NOT EXISTS settingsDb.History_settings_revision_name_Idx ON History "
                                     "( settingsID, revision, name )"))
        && run(query, QStringLiteral("CREATE INDEX IF NOT EXISTS settingsDb.History_revision_Idx ON History ( revision )"));
}

bool HistoryTable::addHistory(const QMultiMap<int, NewSettingsItem> &rows, DbID settings)
{
    BSqlQuery query(settings.db, true);
    return query.inTransaction([&] {
        const QString sql = QStringLiteral("INSERT INTO History (settingsID, revision, name, newValue, oldValue, layer, remove) "
                                           "VALUES (?, ?, ?, ?, ?, ?, 0)");
        return std::ranges::all_of(rows, [&](const NewSettingsItem &row) {
            return run(query, sql, {settings.id, row.revision, row.name, row.value, row.oldValue, row.layer});
        });
    });
}

bool HistoryTable::getHistory(QMultiMap<qint64, NewSettingsItem> &rows, DbID settings) const
{
    BSqlQuery query(settings.db, false);
    if (!run(query, QStringLiteral("SELECT revision, name, newValue, oldValue, layer FROM History WHERE settingsID = ? AND remove = 0 "
                                   "ORDER BY rowid"), {settings.id}))
        return false;
    while (query.next()) {
        NewSettingsItem row;
        row.settingsID = settings.id;
        row.revision = query.value(0).toLongLong();
        row.name = query.value(1).toString();
        row.value = query.value(2).toString();
        row.oldValue = query.value(3).toString();
        row.layer = query.value(4).toInt();
        rows.insert(row.revision, row);
    }
    return true;
}

bool HistoryTable::setStepsRemoved(DbID settings, const QList<qint64> &revisions, bool removed)
{
    BSqlQuery query(settings.db, true);
    return query.inTransaction([&] {
        return std::ranges::all_of(revisions, [&](qint64 revision) {
            // A step of many versions stays visible as long as one of them has it.
            return run(query, QStringLiteral("UPDATE History SET remove = ? WHERE settingsID = ? AND revision = ?"),
                       {removed, settings.id, revision})
                && run(query, QStringLiteral("UPDATE Revision SET remove = NOT EXISTS (SELECT 1 FROM History WHERE revision = ?1 AND "
                                             "remove = 0) WHERE revision = ?1"), {revision});
        });
    });
}

bool HistoryTable::setImported(DbID settings)
{
    BSqlQuery query(settings.db, true);
    return run(query, QStringLiteral("INSERT INTO History (settingsID, revision, name, layer, remove) VALUES (?, -2, '-imported', -1, 1)"), {settings.id});
}

bool RevisionTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    if (!run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS settingsDb.Revision ( revision INTEGER PRIMARY KEY, newValue TEXT, "
                                   "remove INTEGER )")))
        return false;
    initRevisions(db);
    return true;
}

void RevisionTable::initRevisions(DbIndex db)
{
    BSqlQuery query(db, false);
    if (!query.exec(QStringLiteral("SELECT max(revision) FROM settingsDb.Revision")) || !query.next() || query.value(0).isNull())
        return;
    const qint64 next = query.value(0).toLongLong() + 1;
    std::lock_guard lock(m_mutex);
    m_next[db] = std::max(m_next.value(db), next); // numbers may have been drawn before the catalog was closed
}

qint64 RevisionTable::drawRevision(DbIndex db)
{
    std::lock_guard lock(m_mutex);
    return m_next[db]++;
}

qint64 RevisionTable::newRevision(DbIndex db, const QString &name)
{
    BSqlQuery query(db, true);
    const qint64 revision = drawRevision(db);
    if (run(query, QStringLiteral("INSERT INTO Revision (revision, newValue, remove) VALUES (?, ?, 0)"), {revision, name}))
        return revision;
    std::lock_guard lock(m_mutex);
    if (m_next[db] == revision + 1)
        m_next[db] = revision;
    return -1;
}

qint64 RevisionTable::writeRevision(DbIndex db, const QString &name, qint64 revision)
{
    BSqlQuery query(db, true);
    return run(query, QStringLiteral("INSERT OR IGNORE INTO Revision (revision, newValue, remove) VALUES (?, ?, 0)"), {revision, name})
        ? revision : -1;
}

bool RevisionTable::revisionNames(QMap<qint64, QString> &names, const QList<qint64> &revisions, DbIndex db) const
{
    BSqlQuery query(db, false);
    QStringList numbers;
    for (const qint64 revision : revisions)
        numbers << QString::number(revision);
    if (!run(query, QStringLiteral("SELECT revision, newValue FROM Revision WHERE revision IN (%1)").arg(numbers.join(u','))))
        return false;
    while (query.next())
        names[query.value(0).toLongLong()] = query.value(1).toString();
    return true;
}
