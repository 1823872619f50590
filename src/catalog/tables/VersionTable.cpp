#include "catalog/tables/VersionTable.h"

#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

#include <QDebug>

/// Catalogs contain the text "NULL" if a version has no name or UUID.
static QVariant textOrNull(const BString &text)
{
    return text.isEmpty() ? QVariant(QStringLiteral("NULL")) : QVariant(text);
}

static QString textFromNull(const QVariant &value)
{
    const QString text = value.toString();
    return text == QLatin1String("NULL") ? QString() : text;
}

bool VersionTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS Version ( id INTEGER PRIMARY KEY, masterID INTEGER, thumbID "
                                     "INTEGER, settingID INTEGER, importSettingID INTEGER, previewID INTEGER, name TEXT, rating "
                                     "INTEGER, label INTEGER, tag INTEGER, sortdate TEXT, remove INTEGER, uuid TEXT )"))
        && run(query, QStringLiteral("CREATE INDEX IF NOT EXISTS Version_Master_Idx  on Version (masterID)"))
        && run(query, QStringLiteral("CREATE INDEX IF NOT EXISTS Version_settingID_Idx  on Version (settingID)"));
}

bool VersionTable::getItem(VersionTableItem &item) const
{
    if (!item.id.isValid())
        return false;
    const DbIndex db = item.id.db;
    BSqlQuery query(db, false);
    if (!run(query, QStringLiteral("SELECT masterID, thumbID, settingID, importSettingID, name, rating, label, tag, sortdate, "
                                   "uuid FROM Version WHERE id = ? AND remove = 0"),
             {item.id.id}))
        return false;
    if (!query.next())
        return true;
    item.masterID = {db, query.number(0)};
    item.thumbID = {db, query.number(1)};
    item.settingID = {db, query.number(2)};
    item.importSettingID = {db, query.number(3)};
    item.name = textFromNull(query.value(4));
    item.rating = query.value(5).toInt();
    item.label = query.value(6).toInt();
    item.tag = query.value(7).toInt();
    item.sortdate = query.text(8);
    item.uuid = textFromNull(query.value(9));
    return true;
}

bool VersionTable::addItem(VersionTableItem &item, DbIndex db)
{
    if (item.id.isValid())
        qDebug() << "!! trying to insert item into version with non-null id";
    BSqlQuery query(db, true);
    const DbID id = CatalogTables::instance().idTable.addID(IDTable::Version, db);
    if (!id.isValid())
        return false;
    item.id = id;
    return run(query, QStringLiteral("INSERT INTO Version (id, masterID, thumbID, settingID, importSettingID, name, rating, label, "
                                     "tag, sortdate, remove, uuid) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, 0, ?)"),
               {id.id, item.masterID.id, item.thumbID.id, item.settingID.id, item.importSettingID.id, textOrNull(item.name),
                item.rating, item.label, item.tag, item.sortdate, textOrNull(item.uuid)});
}

bool VersionTable::addID(const DbID &id, const BString &uuid)
{
    return runOnce({id.db, true}, QStringLiteral("INSERT INTO Version (id, masterID, thumbID, settingID, importSettingID, name, rating, label, "
                                                 "tag, sortdate, remove, uuid) VALUES (?, 0, 0, 0, 0, NULL, 0, 0, 0, 0, 0, ?)"),
                   {id.id, textOrNull(uuid)});
}

bool VersionTable::updateItem(VersionTableItem &item)
{
    if (!item.id.isValid()) {
        qDebug() << "!! trying to update item into version with null id";
        return false;
    }
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE Version SET masterID = ?, thumbID = ?, settingID = ?, importSettingID = ?, name = ?, "
                                                      "rating = ?, label = ?, tag = ?, sortdate = ?, uuid = ? WHERE id = ?"),
                   {item.masterID.id, item.thumbID.id, item.settingID.id, item.importSettingID.id, textOrNull(item.name), item.rating,
                    item.label, item.tag, item.sortdate, textOrNull(item.uuid), item.id.id});
}

QList<DbID> VersionTable::versionsForMaster(const DbID &master) const
{
    QList<DbID> versions;
    if (!master.db)
        return versions;
    BSqlQuery query(master.db, false);
    run(query, QStringLiteral("SELECT id FROM Version WHERE masterID = ? AND remove = 0 ORDER BY id"), {master.id});
    while (query.next())
        versions.append({master.db, query.number(0)});
    return versions;
}

DbID VersionTable::reference(const DbID &version, const char *column) const
{
    const QVariant row = valueOf(version, QStringLiteral("SELECT %1 FROM Version WHERE id = ? AND remove = 0").arg(QLatin1String(column)));
    return row.isValid() ? DbID{version.db, row.toULongLong()} : DbID();
}

bool VersionTable::setReference(const DbID &version, const char *column, const DbID &other)
{
    return version.isValid()
        && runOnce({version.db, true}, QStringLiteral("UPDATE Version SET %1 = ? WHERE id = ?").arg(QLatin1String(column)), {other.id, version.id});
}

bool VersionTable::deleteID(const DbID &id) const
{
    return isIDValid(id) && AssetDB::deleteID(id);
}

/// Removes or restores the rows of a version, its thumbnail and its settings: all or none.
bool VersionTable::setAllRemoved(const DbID &id, bool removed)
{
    if (!id.isValid())
        return false;
    BSqlQuery query(id.db, true);
    CatalogTables &tables = CatalogTables::instance();
    const auto set = [removed](AssetDB *table, const DbID &row) {
        return !table || !row.isValid() || (removed ? table->removeID(row) : table->unRemoveID(row));
    };
    VersionTableItem item;
    item.id = id;
    return query.inTransaction([&] { // in this order, as getItem() ignores removed rows
        return (removed || AssetDB::unRemoveID(id)) && getItem(item) && set(&tables.thumbTable, item.thumbID)
            && set(tables.find("NEWSETTINGS"), item.settingID) && set(tables.find("NEWSETTINGS"), item.importSettingID)
            && (!removed || AssetDB::removeID(id));
    });
}

bool VersionTable::removeID(DbID id)
{
    return setAllRemoved(id, true);
}

bool VersionTable::unRemoveID(DbID id)
{
    return setAllRemoved(id, false);
}
