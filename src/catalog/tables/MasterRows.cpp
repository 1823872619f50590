#include "catalog/tables/MasterRows.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "options/texts/BModulator.h"

static bool deleteMasterRows(BSqlQuery &query, quint64 master)
{
    if (!query.exec(QStringLiteral("SELECT id, thumbID, settingID, importSettingID FROM Version WHERE masterID = ?"), {master}))
        return false;
    BSqlQuery change(query.connection);
    const auto run = [&change](const char *sql, const QVariant &value) { return change.exec(QLatin1String(sql), {value}); };
    while (query.next()) {
        const quint64 version = query.number(0);
        QList<quint64> holders;
        if (!run("SELECT DISTINCT id FROM Container WHERE childID = ?", version))
            return false;
        while (change.next())
            holders.append(change.number(0));
        if (!run("DELETE FROM Container WHERE childID = ?", version))
            return false;
        for (const quint64 holder : std::as_const(holders)) {
            if (!run("SELECT 1 FROM ContainerInfo i WHERE id = ? AND pathID = 0 AND NOT EXISTS (SELECT 1 FROM Container c WHERE c.id = i.id AND c.remove <= 0)", holder))
                return false;
            if (change.next()
                && !(run("DELETE FROM Container WHERE isStack = 1 AND childID = ?", holder) && run("DELETE FROM ContainerInfo WHERE id = ?", holder)))
                return false;
        }
        for (const int settings : {2, 3})
            for (const char *sql : {"DELETE FROM NewSettings WHERE settingsID = ?", "DELETE FROM NewSettingsMulti WHERE settingsID = ?",
                                    "DELETE FROM History WHERE settingsID = ?", "DELETE FROM Settings WHERE id = ?"})
                if (!run(sql, query.number(settings)))
                    return false;
        if (!run("DELETE FROM Browse WHERE childID = ?", version) || !run("DELETE FROM Thumb WHERE id = ?", query.number(1))
            || !run("DELETE FROM Version WHERE id = ?", version))
            return false;
    }
    return run("DELETE FROM Thumb WHERE id = (SELECT thumbID FROM Master WHERE id = ?)", master)
        && run("DELETE FROM Exif WHERE id = (SELECT exifID FROM Master WHERE id = ?)", master)
        && run("DELETE FROM Master WHERE id = ?", master) && run("DELETE FROM MasterFile WHERE id = ?", master);
}

bool MasterRows::deleteForGood(const QList<DbID> &masters)
{
    if (masters.isEmpty())
        return true;
    BSqlQuery query(masters.first().db, true);
    return query.inTransaction([&] {
        const bool isDone = std::ranges::all_of(masters, [&](const DbID &master) { return deleteMasterRows(query, master.id); });
        if (!isDone)
            qDebug() << query.lastQuery() << query.lastError();
        return isDone;
    });
}

/// Returns a master's versions, and the stacks that contain them.
static QList<DbID> shownWith(const DbID &master)
{
    QList<DbID> shown = CatalogTables::instance().versionTable.versionsForMaster(master);
    BSqlQuery query(master.db, false);
    query.exec(QStringLiteral("SELECT DISTINCT i.id FROM Version v JOIN Container c ON c.childID = v.id JOIN ContainerInfo i ON i.id = c.id AND i.pathID = 0 "
                              "WHERE v.masterID = ?"),
               {master.id});
    while (query.next())
        shown += {master.db, query.number(0)};
    return shown;
}

static bool setMasterAside(BSqlQuery &query, quint64 master, int from, int to)
{
    const QVariantList values{master, from, to};
    const QString versions = QStringLiteral("(SELECT id FROM Version WHERE masterID = ?1 AND remove = 0)");
    return query.exec(QStringLiteral("UPDATE MasterFile SET remove = ?3 WHERE id = ?1 AND remove = ?2"), values)
        && query.exec(QStringLiteral("UPDATE Browse SET remove = ?3 WHERE remove = ?2 AND childID IN ") + versions, values)
        && query.exec(QStringLiteral("UPDATE Container SET remove = ?3 WHERE remove = ?2 AND childID IN ") + versions, values)
        // A stack is shown as long as one of its photos is.
        && query.exec(QStringLiteral("UPDATE Container SET remove = ?3 WHERE remove = ?2 AND isStack = 1 AND childID IN (SELECT id FROM Container WHERE childID IN %1) "
                                     "AND EXISTS (SELECT 1 FROM Container c WHERE c.id = Container.childID AND c.remove = 0) = (?3 = 0)")
                          .arg(versions), values);
}

bool MasterRows::setAside(const QList<DbID> &masters, bool aside, EntryChanges *changes)
{
    if (masters.isEmpty())
        return true;
    constexpr int isShown = 0, isAside = -1; // removed rows have 1, and are deleted later
    const ContainerTable &entries = CatalogTables::instance().containerTable;
    const auto addMissing = [](const QList<ContainerChildItem> &these, const QList<ContainerChildItem> &others, QList<ContainerChildItem> &missing) {
        for (const ContainerChildItem &entry : these)
            if (std::ranges::find(others, entry.hid, &ContainerChildItem::hid) == others.end())
                missing += entry;
    };
    BSqlQuery query(masters.first().db, true);
    return query.inTransaction([&] {
        return std::ranges::all_of(masters, [&](const DbID &master) {
            const QList<DbID> shown = shownWith(master);
            const QList<ContainerChildItem> before = entries.getCCIsByID(shown);
            if (!setMasterAside(query, master.id, aside ? isShown : isAside, aside ? isAside : isShown))
                return false;
            const QList<ContainerChildItem> after = entries.getCCIsByID(shown);
            addMissing(before, after, changes->removed);
            addMissing(after, before, changes->moved);
            return true;
        });
    });
}

QSet<DbID> MasterRows::withSettingsOnlyHere(DbIndex catalog, quint64 master)
{
    const QString all = QStringLiteral("SELECT DISTINCT v.masterID FROM Version v JOIN Settings s ON s.id = v.settingID JOIN MasterFile f ON f.id = "
                                       "v.masterID WHERE v.remove = 0 AND s.modifiedDate > f.xmpDate");
    BSqlQuery query(catalog, false);
    master ? query.exec(all + QLatin1String(" AND v.masterID = ?"), {master}) : query.exec(all);
    QSet<DbID> masters;
    while (query.next())
        masters += {catalog, query.number(0)};
    return masters;
}

QSet<DbID> MasterRows::markImportsUnwritten(DbIndex catalog)
{
    const QString written = QStringLiteral("SELECT DISTINCT s.id, v.masterID FROM History h JOIN Settings s ON s.id = h.settingsID JOIN Version v ON v.settingID = s.id "
                                           "JOIN MasterFile f ON f.id = v.masterID WHERE h.revision = -2 AND v.remove = 0 AND s.modifiedDate <= f.xmpDate");
    const QString note = QStringLiteral("UPDATE Settings SET modifiedDate = %1 WHERE id = ?1").arg(SettingsTable::editDate(QLatin1String("?2")));
    const BString now = BModulator().toSQLDate(QDateTime::currentDateTimeUtc());
    BSqlQuery query(catalog, true), change(query.connection);
    QSet<DbID> masters;
    const bool isNoted = query.inTransaction([&] {
        bool isDone = query.exec(written);
        for (; isDone && query.next(); masters += {catalog, query.number(1)})
            isDone = change.exec(note, {query.number(0), now});
        return isDone && change.exec(QStringLiteral("DELETE FROM History WHERE revision = -2"));
    });
    return isNoted ? masters : QSet<DbID>();
}
