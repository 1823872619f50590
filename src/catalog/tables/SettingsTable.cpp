#include "catalog/tables/SettingsTable.h"

#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

static QString settingsTableSchema()
{
    return QStringLiteral("CREATE TABLE IF NOT EXISTS settingsDb.Settings ( id INTEGER PRIMARY KEY, currentHistory "
                          "INTEGER, modifiedDate TEXT NOT NULL, remove INTEGER, times TEXT, changed TEXT)");
}

bool SettingsTable::initialize(DbIndex db)
{
    return runOnce({db, true}, settingsTableSchema());
}

static const QString insertSettingsRow =
    QStringLiteral("INSERT INTO Settings (id, currentHistory, modifiedDate, remove) VALUES (?, ?, '', 0)");

DbID SettingsTable::addSettings(SettingsTableItem &item, DbIndex db)
{
    BSqlQuery query(db, true);
    DbID id;
    const bool isAdded = query.inTransaction([&] {
        id = CatalogTables::instance().idTable.addID(IDTable::Settings, db);
        return id.isValid() && run(query, insertSettingsRow, {id.id, item.currentHistory});
    });
    return isAdded ? id : DbID{db, 0};
}

bool SettingsTable::addSettings(DbID id, DbIndex db)
{
    return runOnce({db, true}, insertSettingsRow, {id.id, -1});
}

bool SettingsTable::getItem(SettingsTableItem &item) const
{
    if (!item.id.isValid())
        return false;
    BSqlQuery query(item.id.db, false);
    if (!run(query, QStringLiteral("SELECT currentHistory, modifiedDate, times, changed FROM Settings WHERE id = ? AND remove = 0"), {item.id.id})
        || !query.next())
        return false;
    item.currentHistory = query.value(0).toLongLong();
    item.modifiedDate = query.text(1);
    item.times = query.text(2);
    item.changed = query.text(3);
    return true;
}

QString SettingsTable::editDate(QLatin1String now)
{
    return QStringLiteral("(SELECT CASE WHEN %1 > known THEN %1 ELSE coalesce(strftime('%Y-%m-%d %H:%M:%f', known, '+0.001 seconds'), %1) END FROM "
                          "(SELECT max(Settings.modifiedDate, coalesce((SELECT max(f.xmpDate) FROM Version v JOIN MasterFile f ON f.id = v.masterID "
                          "WHERE v.settingID = Settings.id), '')) AS known))").arg(now);
}

bool SettingsTable::updateSettings(SettingsTableItem &item)
{
    if (!item.id.isValid())
        return false;
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE Settings SET currentHistory = ?1, modifiedDate = %1, times = ?3, changed = ?4 WHERE id = ?5")
                                           .arg(editDate(QLatin1String("?2"))),
                   {item.currentHistory, item.modifiedDate, item.times, item.changed, item.id.id});
}

bool SettingsTable::setSidecarDate(const DbID &id, const QDateTime &sidecar, const BString &seen)
{
    const auto text = [](const QDateTime &date) { return date.toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz")); };
    return runOnce({id.db, true}, QStringLiteral("UPDATE Settings SET modifiedDate = CASE WHEN modifiedDate = ? THEN ? ELSE ? END WHERE id = ?"),
                   {seen, text(sidecar), text(sidecar.addMSecs(1)), id.id});
}

bool SettingsTable::setTimes(const DbID &id, const QString &times, const BString &seen)
{
    return runOnce({id.db, true}, QStringLiteral("UPDATE Settings SET times = ?1, changed = '' WHERE id = ?2 AND (?3 = '' OR modifiedDate = ?3)"), {times, id.id, seen});
}

/// Adds the columns `times` and `changed` if the catalog doesn't have them.
void SettingsTable::opened(DbIndex db)
{
    BSqlQuery query(db, false);
    if (query.exec(QStringLiteral("SELECT 1 FROM pragma_table_info('Settings', 'settingsDb') WHERE name = 'times'")) && !query.next())
        query.inTransaction([&] {
            return std::ranges::all_of(std::array{"times", "changed"}, [&](const char *column) {
                return query.exec(QStringLiteral("ALTER TABLE settingsDb.Settings ADD COLUMN %1 TEXT").arg(QLatin1String(column)));
            });
        });
}

bool SettingsTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step != 6)
        return true;
    const bool done = rebuild(query, settingsTableSchema(), QStringLiteral("id, currentHistory, modifiedDate, remove"),
                              QStringLiteral("id, currentHistory, '', remove"));
    logUpgrade(step, db, done);
    return done;
}
