#include "catalog/tables/ContainerTable.h"

#include "catalog/tables/SingleStatement.h"

static QString containerSchema()
{
    return QStringLiteral("CREATE TABLE IF NOT EXISTS Container ( hid INTEGER PRIMARY KEY AUTOINCREMENT, id INTEGER, childID "
                          "INTEGER, userOrder INTEGER, name TEXT, type INTEGER, master INTEGER, isStack INTEGER, remove INTEGER)");
}

static QStringList containerIndexes()
{
    return {QStringLiteral("CREATE INDEX IF NOT EXISTS Container_Id_Idx on Container (id)"),
            QStringLiteral("CREATE INDEX IF NOT EXISTS Container_ChildId_Idx on Container (childID)")};
}

bool ContainerTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    bool made = run(query, containerSchema());
    for (const QString &index : containerIndexes())
        made = made && run(query, index);
    return made;
}

bool ContainerTable::insertEntry(BSqlQuery &query, const DbID &container, ContainerChildItem &child, DbIndex db)
{
    if (!run(query, QStringLiteral("INSERT INTO Container (id, childID, userOrder, name, type, master, isStack, remove) VALUES "
                                   "(?, ?, ?, ?, ?, ?, ?, 0)"),
             {container.id, child.childID.id, child.userOrder, child.name, child.type, child.master.id, child.isStack}))
        return false;
    child.hid = {db, quint64(query.lastInsertId())};
    return true;
}

bool ContainerTable::updateEntry(BSqlQuery &query, const DbID &container, const ContainerChildItem &child)
{
    return run(query, QStringLiteral("UPDATE Container SET id = ?, childID = ?, userOrder = ?, name = ?, type = ?, master = ?, "
                                     "isStack = ?, remove = 0 WHERE hid = ?"),
               {container.id, child.childID.id, child.userOrder, child.name, child.type, child.master.id, child.isStack, child.hid.hid});
}

bool ContainerTable::addItem(ContainerItem &item, QList<ContainerChildItem> &children, bool inTransaction)
{
    BSqlQuery query(item.id.db, true);
    const QList<ContainerChildItem> before = children;
    const auto addAll = [&] {
        return std::ranges::all_of(children, [&](ContainerChildItem &child) {
            return child.hid.isValid() ? updateEntry(query, item.id, child) : insertEntry(query, item.id, child, item.id.db);
        });
    };
    if (!(inTransaction ? addAll() : query.inTransaction(addAll))) {
        children = before; // the new rows are rolled back, and SQLite will use their keys for others
        return false;
    }
    for (const ContainerChildItem &child : children)
        item.addChild(child);
    return true;
}

bool ContainerTable::addChildItem(ContainerItem &item, ContainerChildItem &child, bool)
{
    BSqlQuery query(child.childID.db, true);
    if (!insertEntry(query, item.id, child, child.childID.db))
        return false;
    item.addChild(child);
    return true;
}

bool ContainerTable::updateItem(ContainerItem &item)
{
    BSqlQuery query(item.id.db, true);
    return query.inTransaction([&] {
        return std::ranges::all_of(std::as_const(item).childItemMap(), [&](const ContainerChildItem &child) { return updateEntry(query, item.id, child); });
    });
}

bool ContainerTable::updateChildItem(const ContainerChildItem &child)
{
    BSqlQuery query(child.hid.db, true);
    return updateEntry(query, child.id, child);
}

/// Reads an entry from a query for: hid, childID, userOrder, name, type, master, isStack, id.
static void readEntry(const BSqlQuery &query, ContainerChildItem &child, DbIndex db)
{
    child.hid = {db, query.number(0)};
    child.childID = {db, query.number(1)};
    child.userOrder = unsigned(query.number(2));
    child.name = query.text(3);
    child.type = query.value(4).toInt();
    child.master = {db, query.number(5)};
    child.isStack = query.number(6) != 0;
    child.id = {db, query.number(7)};
}

bool ContainerTable::getItem(ContainerItem &item) const
{
    if (!item.id.isValid())
        return false;
    BSqlQuery query(item.id.db, false);
    if (!run(query, QStringLiteral("SELECT hid, childID, userOrder, name, type, master, isStack, id FROM Container WHERE id = ? "
                                   "AND remove = 0 ORDER BY hid"),
             {item.id.id}))
        return false;
    ContainerChildItem child;
    while (query.next()) {
        readEntry(query, child, item.id.db);
        if (child.childID.id && child.hid.hid)
            item.addChild(child);
    }
    return true;
}

bool ContainerTable::getItemByHid(ContainerChildItem &child) const
{
    if (!child.hid.isValid())
        return false;
    BSqlQuery query(child.hid.db, false);
    if (!run(query, QStringLiteral("SELECT hid, childID, userOrder, name, type, master, isStack, id FROM Container WHERE hid = ? "
                                   "AND remove = 0"),
             {child.hid.hid}))
        return false;
    if (query.next())
        readEntry(query, child, child.hid.db);
    return true;
}

bool ContainerTable::getItemById(ContainerChildItem &child) const
{
    if (!child.childID.isValid())
        return false;
    const DbIndex db = child.childID.db;
    BSqlQuery query(db, false);
    if (!run(query, QStringLiteral("SELECT hid, master FROM Container WHERE id = ? AND remove = 0 LIMIT 1"), {child.childID.id}))
        return false;
    if (query.next()) {
        child.hid = {db, query.number(0)};
        child.master = {db, query.number(1)};
        child.id = child.childID;
    }
    return true;
}

QList<ContainerChildItem> ContainerTable::getCCIsByID(const QList<DbID> &ids) const
{
    QList<ContainerChildItem> entries;
    if (ids.isEmpty() || !ids.first().isValid())
        return entries;
    const DbIndex db = ids.first().db;
    BSqlQuery query(db, false);
    for (const DbID &id : ids) {
        run(query, QStringLiteral("SELECT hid, childID, userOrder, name, type, master, isStack, id FROM Container WHERE childID = ? "
                                  "AND remove = 0"),
            {id.id});
        while (query.next())
            readEntry(query, entries.emplaceBack(), db);
    }
    return entries;
}

int ContainerTable::countVersionRefs(const DbID &id) const
{
    return valueOf(id, QStringLiteral("SELECT count(*) FROM Container WHERE childID = ? AND remove = 0")).toInt();
}

bool ContainerTable::setEntryRemoved(const HID &hid, bool removed)
{
    return hid.isValid() && runOnce({hid.db, true}, QStringLiteral("UPDATE Container SET remove = ? WHERE hid = ?"), {removed, hid.hid});
}

bool ContainerTable::removeHID(HID hid)
{
    return setEntryRemoved(hid, true);
}

bool ContainerTable::unRemoveHID(HID hid)
{
    return setEntryRemoved(hid, false);
}

bool ContainerTable::isIDValid(const DbID &id) const
{
    return valueOf(id, QStringLiteral("SELECT 1 FROM Container WHERE id = ? LIMIT 1")).isValid();
}

bool ContainerTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step != 6)
        return true;
    bool done = run(query, QStringLiteral("DROP INDEX IF EXISTS Container_Id_Idx"))
        && run(query, QStringLiteral("DROP INDEX IF EXISTS Container_ChildId_Idx"));
    const QString columns = QStringLiteral("hid, id, childID, userOrder, name, type, master, isStack, remove");
    done = done && rebuild(query, containerSchema(), columns, columns);
    for (const QString &index : containerIndexes())
        done = done && run(query, index);
    logUpgrade(step, db, done);
    return done;
}
