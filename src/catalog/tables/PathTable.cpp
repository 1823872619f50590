#include "catalog/tables/PathTable.h"

#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

#include <QDebug>

static QStringList pathNames(const QString &path)
{
    QStringList names = path.split(u'/', Qt::SkipEmptyParts);
    if (!names.isEmpty() && path.startsWith(u'/'))
        names.prepend(QStringLiteral("/"));
    return names;
}

bool PathTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS Paths ( id INTEGER PRIMARY KEY AUTOINCREMENT, nodeName TEXT "
                                     "NOT NULL, parentID INTEGER, remove INTEGER)"))
        && run(query, QStringLiteral("CREATE INDEX IF NOT EXISTS Path_ParentID_NodeName_Idx  on Paths (parentID,nodeName)"));
}

bool PathTable::getItem(PathTableItem &item) const
{
    if (!item.id.isValid())
        return false;
    BSqlQuery query(item.id.db, false);
    if (!run(query, QStringLiteral("SELECT nodeName, parentID FROM Paths WHERE id = ? AND remove = 0"), {item.id.id}) || !query.next())
        return false;
    item.nodeName = query.text(0);
    item.parentID = {item.id.db, query.number(1)};
    return true;
}

bool PathTable::find(BSqlQuery &query, PathTableItem &item, DbIndex db)
{
    if (!run(query, QStringLiteral("SELECT id FROM Paths WHERE parentID = ? AND nodeName = ? AND remove = 0 ORDER BY id LIMIT 1"),
             {item.parentID.id, item.nodeName})
        || !query.next())
        return false;
    item.id = {db, query.number(0)};
    return true;
}

bool PathTable::insert(BSqlQuery &query, PathTableItem &item, DbIndex db)
{
    const DbID id = CatalogTables::instance().idTable.addID(IDTable::Path, db);
    if (!id.isValid()
        || !run(query, QStringLiteral("INSERT INTO Paths (id, nodeName, remove, parentID) VALUES (?, ?, 0, ?)"),
                {id.id, item.nodeName, item.parentID.id}))
        return false;
    item.id = id;
    return true;
}

bool PathTable::getItemByPath(PathTableItem &item, const BString &, DbIndex db) const
{
    if (item.id.isValid()) {
        qDebug() << "Non Zero id in PT getItemBy path";
        return false;
    }
    if (item.nodeName.isEmpty())
        return false;
    BSqlQuery query(db, false);
    return find(query, item, db);
}

bool PathTable::doesPathExist(PathTableItem &item, DbIndex db, const BString &path) const
{
    const QStringList names = pathNames(path);
    if (names.isEmpty())
        return false;
    BSqlQuery query(db, false);
    PathTableItem node;
    node.id.db = db;
    for (const QString &name : names) {
        node = {{}, {db, node.id.id}, name};
        if (!find(query, node, db))
            return false;
    }
    item = node;
    return true;
}

bool PathTable::addItem(PathTableItem &item, DbIndex db)
{
    if (item.nodeName.isEmpty())
        return false;
    BSqlQuery query(db, true);
    return insert(query, item, db);
}

/// Uses one transaction for the whole path: if two threads add the same folder, the second one finds it.
bool PathTable::addItems(PathTableItem &item, DbIndex db, const BString &path)
{
    const QStringList names = pathNames(path);
    if (names.isEmpty())
        return false;
    BSqlQuery query(db, true);
    PathTableItem node;
    node.id.db = db;
    const bool isAdded = query.inTransaction([&] {
        return std::ranges::all_of(names, [&](const QString &name) {
            node = {{}, {db, node.id.id}, name};
            return find(query, node, db) || insert(query, node, db);
        });
    });
    if (isAdded)
        item = node;
    return isAdded;
}

bool PathTable::getItemOrAdd(PathTableItem &item, DbIndex db, const BString &path)
{
    return doesPathExist(item, db, path) || addItems(item, db, path);
}

bool PathTable::updateItem(PathTableItem &item)
{
    if (item.nodeName.isEmpty())
        return false;
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE Paths SET nodeName = ?, parentID = ? WHERE id = ?"),
                   {item.nodeName, item.parentID.id, item.id.id});
}

BString PathTable::getNameRecursive(const DbID &id) const
{
    if (!id.isValid())
        return BString();
    BSqlQuery query(id.db, false);
    QStringList names;
    QList<quint64> seen; // a damaged catalog may contain a cycle
    for (quint64 node = id.id; node && !seen.contains(node); node = query.number(1)) {
        if (!run(query, QStringLiteral("SELECT nodeName, parentID FROM Paths WHERE id = ? AND remove = 0"), {node}) || !query.next())
            break;
        seen.append(node);
        names.prepend(query.text(0));
    }
    QString path;
    for (const QString &name : names) {
        if (!path.isEmpty() && path != QLatin1String("/"))
            path += u'/';
        path += name;
    }
    return path;
}
