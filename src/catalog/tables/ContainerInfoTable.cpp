#include "catalog/tables/ContainerInfoTable.h"

#include "catalog/connections/CatalogFailure.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

#include <QDateTime>

static QString localTimeText(int secondsAgo = 0)
{
    return QDateTime::currentDateTime().addSecs(-secondsAgo).toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz"));
}

bool ContainerInfoTable::initialize(DbIndex db)
{
    return runOnce({db, true}, QStringLiteral("CREATE TABLE IF NOT EXISTS ContainerInfo ( id INTEGER PRIMARY KEY, pathID INTEGER, open "
                                              "INTEGER, topItemID INTEGER, parentID INTEGER, remove INTEGER, description TEXT, reference "
                                              "INTEGER, viewed INTEGER)"));
}

bool ContainerInfoTable::addItem(ContainerItem &item, IDTable::IDType, DbIndex db)
{
    BSqlQuery query(item.id.isValid() ? item.id.db : db, true);
    if (!item.id.isValid())
        item.id = CatalogTables::instance().idTable.addID(IDTable::Container, db);
    return item.id.isValid()
        && run(query, QStringLiteral("INSERT INTO ContainerInfo (id, pathID, open, topItemID, parentID, remove, description, "
                                     "reference, viewed) VALUES (?, ?, ?, ?, ?, 0, ?, ?, ?)"),
               {item.id.id, item.pathID.id, item.open, item.topItemID.id, item.parentID.id, item.description, item.reference.id,
                localTimeText()});
}

static const QString selectContainer =
    QStringLiteral("SELECT i.id, i.pathID, i.open, i.topItemID, i.parentID, i.description, c.hid, i.reference FROM ContainerInfo i "
                   "LEFT JOIN Container c ON c.childID = i.id WHERE i.%1 = ? AND i.remove = 0 LIMIT 1");

static void readContainer(const BSqlQuery &query, ContainerItem &item, DbIndex db)
{
    const auto reference = [&](int column) { return DbID{db, query.number(column)}; };
    item.id = reference(0);
    item.pathID = reference(1);
    item.open = query.number(2) != 0;
    item.topItemID = reference(3);
    item.parentID = reference(4);
    item.description = query.text(5);
    item.hid = {db, query.number(6)};
    item.reference = reference(7);
}

bool ContainerInfoTable::getItem(ContainerItem &item) const
{
    if (!item.id.isValid())
        return false;
    static const QString byId = selectContainer.arg(QLatin1String("id"));
    BSqlQuery query(item.id.db, false);
    if (!run(query, byId, {item.id.id}) || !query.next())
        return false;
    readContainer(query, item, item.id.db);
    return true;
}

bool ContainerInfoTable::getForLibPath(ContainerItem &item, DbIndex db) const
{
    static const QString byPath = selectContainer.arg(QLatin1String("pathID"));
    BSqlQuery query(db, false);
    if (!run(query, byPath, {item.pathID.id}) || !query.next())
        return false;
    readContainer(query, item, db);
    return true;
}

bool ContainerInfoTable::updateItem(ContainerItem &item)
{
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE ContainerInfo SET pathID = ?, open = ?, topItemID = ?, parentID = ?, description = ?, "
                                                      "reference = ?, remove = 0 WHERE id = ?"),
                   {item.pathID.id, item.open, item.topItemID.id, item.parentID.id, item.description, item.reference.id, item.id.id});
}

bool ContainerInfoTable::updateOpen(const ContainerItem &item)
{
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE ContainerInfo SET open = ? WHERE id = ?"), {item.open, item.id.id});
}

bool ContainerInfoTable::updateViewed(const ContainerItem &item)
{
    const DiskErrorCatcher ignoredErrors;
    // Written at most once an hour: the clean-up counts in days, and each commit waits for the disk.
    constexpr int hour = 3600;
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE ContainerInfo SET viewed = ? WHERE id = ? AND coalesce(viewed, '') < ?"),
                   {localTimeText(), item.id.id, localTimeText(hour)});
}

bool ContainerInfoTable::updateRefereceID(const ContainerItem &item)
{
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE ContainerInfo SET reference = ? WHERE id = ?"), {item.reference.id, item.id.id});
}

bool ContainerInfoTable::isIDValid(const DbID &id) const
{
    return valueOf(id, QStringLiteral("SELECT 1 FROM ContainerInfo WHERE id = ?")).isValid();
}

bool ContainerInfoTable::upgrade(unsigned step, DbIndex, BSqlQuery &query)
{
    return step != 11 || run(query, QStringLiteral("ALTER TABLE ContainerInfo ADD COLUMN viewed INTEGER"));
}
