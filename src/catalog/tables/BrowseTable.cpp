#include "catalog/tables/BrowseTable.h"

#include "catalog/connections/CatalogFailure.h"
#include "catalog/tables/IDTable.h"
#include "catalog/tables/SingleStatement.h"

#include <QDebug>

static QString browseSchema(const char *name)
{
    return QStringLiteral("CREATE TABLE IF NOT EXISTS metaDb.%1 ( hid INTEGER PRIMARY KEY, id INTEGER, childID INTEGER, value TEXT, "
                          "master INTEGER, private INTEGER, implied INTEGER, remove INTEGER )").arg(QLatin1String(name));
}

static constexpr struct
{
    const char *name, *columns;
} browseIndexes[] = {{"Browse_Big_Idx", "id, remove, value, childid"},
                     {"Browse_Big2_Idx", "id, remove, childid"},
                     {"ChildId_Id_Idx", "childid, id"}};

static QString createBrowseIndex(const char *name, const char *columns)
{
    return QStringLiteral("CREATE INDEX IF NOT EXISTS metaDb.%1 on Browse(%2)").arg(QLatin1String(name), QLatin1String(columns));
}

bool BrowseTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    bool made = run(query, browseSchema("Browse"));
    for (const auto &[name, columns] : browseIndexes)
        made = made && run(query, createBrowseIndex(name, columns));
    return made;
}

bool BrowseTable::insert(BSqlQuery &query, const DbID &node, BrowseTableItem &row)
{
    if (!run(query, QStringLiteral("INSERT INTO Browse (id, childID, value, master, private, implied, remove) VALUES (?, ?, ?, ?, ?, ?, 0)"),
             {node.id, row.childID.id, row.value, row.master, row.isPrivate, row.implied}))
        return false;
    row.hid = {node.db, quint64(query.lastInsertId())};
    return true;
}

bool BrowseTable::addChildItem(const MetaTableItem &node, BrowseTableItem &row, DbIndex db, bool)
{
    BSqlQuery query(db, true);
    if (!insert(query, {db, node.id.id}, row))
        return false;
    row.id = node.id;
    return true;
}

bool BrowseTable::addVersions(const DbID &node, QList<BrowseTableItem> &rows, bool inTransaction)
{
    if (rows.isEmpty())
        return false;
    BSqlQuery query(node.db, true);
    const auto insertAll = [&] { return std::ranges::all_of(rows, [&](BrowseTableItem &row) { return insert(query, node, row); }); };
    const bool done = inTransaction ? insertAll() : query.inTransaction(insertAll);
    if (!done)
        for (BrowseTableItem &row : rows)
            row.hid = {};
    return done;
}

static const QString selectBrowseRow = QStringLiteral("SELECT hid, id, childID, private, implied, value FROM Browse WHERE remove = 0 AND ");

bool BrowseTable::getChildItem(BrowseTableItem &row) const
{
    const bool byKey = row.hid.isValid();
    if (!byKey && (!row.id.isValid() || !row.childID.isValid() || row.id.db != row.childID.db))
        return false;
    static const QString key = selectBrowseRow + QLatin1String("hid = ?");
    static const QString nodeAndVersion = selectBrowseRow + QLatin1String("id = ? AND childID = ? LIMIT 1");
    const DbIndex db = byKey ? row.hid.db : row.id.db;
    BSqlQuery query(db, false);
    if (!(byKey ? run(query, key, {row.hid.hid}) : run(query, nodeAndVersion, {row.id.id, row.childID.id})) || !query.next())
        return false;
    row.hid = {db, query.number(0)};
    row.id = {db, query.number(1)};
    row.childID = {db, query.number(2)};
    row.isPrivate = query.number(3) != 0;
    row.implied = query.number(4) != 0;
    row.value = query.text(5);
    return true;
}

bool BrowseTable::getVersionData(const DbID &version, QList<HID> &rows) const
{
    BSqlQuery query(version.db, false);
    if (!run(query, QStringLiteral("SELECT hid FROM Browse WHERE childID = ? AND remove = 0"), {version.id}))
        return false;
    while (query.next())
        rows.append({version.db, query.number(0)});
    return true;
}

bool BrowseTable::isIDValid(const HID &hid) const
{
    return valueOf({hid.db, hid.hid}, QStringLiteral("SELECT 1 FROM Browse WHERE hid = ? AND remove = 0")).isValid();
}

static const QString removeBrowseRow = QStringLiteral("UPDATE Browse SET remove = ? WHERE hid = ?");

bool BrowseTable::setRemoved(const HID &hid, bool remove)
{
    return runOnce({hid.db, true}, removeBrowseRow, {remove, hid.hid});
}

bool BrowseTable::setDataRemoved(const QList<HID> &rows, bool remove, bool inTransaction)
{
    if (rows.isEmpty())
        return false;
    BSqlQuery query(rows.first().db, true);
    const auto setAll = [&] { return std::ranges::all_of(rows, [&](const HID &row) { return run(query, removeBrowseRow, {remove, row.hid}); }); };
    return inTransaction ? setAll() : query.inTransaction(setAll);
}

bool BrowseTable::setVersionsRemoved(const MetaVersionList &list, bool remove, bool inTransaction)
{
    QList<HID> rows;
    for (const BrowseTableItem &row : list.versions)
        rows.append({list.item.id.db, row.hid.hid});
    return setDataRemoved(rows, remove, inTransaction);
}

bool BrowseTable::moveItem(BrowseTableItem row, const DbID &node, const QString &value, bool)
{
    if (!getChildItem(row)) {
        qDebug("BrowseTable::moveItem() - %lld doesn't have child %lld", qlonglong(row.id.id), qlonglong(row.childID.id));
        return false;
    }
    return runOnce({node.db, true}, QStringLiteral("UPDATE Browse SET id = ?, value = ? WHERE hid = ?"), {node.id, value, row.hid.hid});
}

bool BrowseTable::runQuery(const QString &sql, QList<DbID> &versions, QList<DbID> &masters, DbIndex db, const QVariantList &values) const
{
    BSqlQuery query(db, false);
    if (!run(query, sql, values))
        return false;
    versions.clear();
    masters.clear();
    while (query.next()) {
        const DbID id{db, query.value(QStringLiteral("dbid")).toULongLong()};
        const int type = query.value(QStringLiteral("dbtype")).toInt();
        if (type == IDTable::Version)
            versions.append(id);
        else if (type == IDTable::Master)
            masters.append(id);
        else
            qDebug("ID %d is not a master or version type (%d)", int(id.id), type);
    }
    return true;
}

bool BrowseTable::getKeywordsForVersion(BString &keywords, const DbID &version, const BString &option) const
{
    BSqlQuery query(version.db, false);
    if (!run(query, QStringLiteral("SELECT s.value FROM Version v JOIN NewSettingsMulti s ON s.settingsID = v.settingID WHERE v.id = ? "
                                   "AND s.name = ? AND s.value != ''"),
             {version.id, option}))
        return false;
    keywords.clear();
    while (query.next())
        keywords += query.text(0).simplified() + u',';
    return true;
}

bool BrowseTable::getKeywordsForVersions(QMap<QString, int> &counts, const QList<DbID> &versions, const BString &option) const
{
    QMap<DbIndex, QList<quint64>> byCatalog;
    for (const DbID &version : versions)
        byCatalog[version.db].append(version.id);
    bool isAnyRead = versions.isEmpty();
    for (const auto &[catalog, ids] : byCatalog.asKeyValueRange())
        isAnyRead |= ifAvailable([&, catalog = catalog, &ids = ids] {
            QStringList numbers; // there may be too many for bound values
            for (const quint64 id : ids)
                numbers << QString::number(id);
            BSqlQuery query(catalog, false);
            const bool isRead = run(query, QStringLiteral("SELECT value, count(*) FROM NewSettingsMulti WHERE settingsID IN (SELECT settingID FROM Version "
                                                          "WHERE id IN (%1)) AND name = ? AND value != '' GROUP BY value ORDER BY value")
                                               .arg(numbers.join(u',')),
                                    {option});
            while (query.next())
                counts[query.text(0)] += query.value(1).toInt();
            return isRead;
        });
    return isAnyRead;
}

QList<BrowseTableItem> BrowseTable::rowsForNewVersion(const DbID &from, const DbID &to, bool *read) const
{
    QList<BrowseTableItem> rows;
    BSqlQuery query(to.db, false);
    *read = run(query, QStringLiteral("SELECT id, value, master, private, implied FROM Browse WHERE childID = ? AND remove = 0"), {from.id});
    while (query.next())
        rows.append({to, {}, {to.db, query.number(0)}, query.number(2) != 0, query.number(3) != 0,
                     query.number(4) != 0, query.text(1)});
    return rows;
}

bool BrowseTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    bool done = true;
    if (step == 1) {
        done = run(query, createBrowseIndex("Browse_Big2_Idx", "id, remove, childid"));
    } else if (step == 7) {
        done = run(query, createBrowseIndex("Browse_remove_Idx", "remove"));
    } else if (step == 15) {
        // The new table has no removed or duplicate rows, and no spaces before values.
        done = run(query, browseSchema("Browse_new"))
            && run(query, QStringLiteral("INSERT INTO Browse_new SELECT DISTINCT NULL, id, childID, ltrim(value, ' '), master, 0, implied, 0 "
                                         "FROM Browse WHERE remove = 0"))
            && run(query, QStringLiteral("DROP TABLE Browse"))
            && run(query, QStringLiteral("ALTER TABLE Browse_new RENAME TO Browse"));
        for (const auto &[name, columns] : browseIndexes)
            done = done && run(query, createBrowseIndex(name, columns));
    }
    logUpgrade(step, db, done);
    return done;
}
