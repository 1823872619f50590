#include "catalog/tables/MetaDataTable.h"

#include "catalog/LaterRooms.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

#include <QDebug>

static BString lastNameOfPath(const QString &path)
{
    return path.mid(path.lastIndexOf(u';') + 1);
}

static void tellPathAdded(const BString &path, DbIndex db)
{
    if (LaterRooms *const rooms = LaterRooms::instance())
        rooms->metadataAdded(path, db);
}

void MetaTableItem::clear()
{
    const BString kept = value;
    *this = MetaTableItem();
    value = kept;
}

void MetaTableItem::addChild(const MetaChildItem &child)
{
    if (!children.contains(child.id))
        children.insert(child.id, child);
}

BString MetaTableItem::getLastNameInPath() const
{
    return lastNameOfPath(path);
}

bool MetaDataTable::initialize(DbIndex db)
{
    return runOnce({db, true}, QStringLiteral("CREATE TABLE IF NOT EXISTS metaDb.MetaData ( id INTEGER PRIMARY KEY, parent INTEGER, path TEXT "
                                              "UNIQUE, value TEXT, type TEXT, private INTEGER, remove INTEGER)"));
}

static const QString selectNode = QStringLiteral("SELECT id, parent, path, value, type, private, remove FROM MetaData WHERE ");

static void readNode(const BSqlQuery &query, MetaTableItem &item, DbIndex db)
{
    item.id = {db, query.number(0)};
    item.parent = {db, query.number(1)};
    item.path = query.text(2);
    item.value = query.text(3);
    item.type = query.text(4);
    item.isPrivate = query.number(5) != 0;
}

bool MetaDataTable::findRow(BSqlQuery &query, const BString &path, DbIndex db, MetaTableItem &item, bool *removed)
{
    static const QString exactly = selectNode + QLatin1String("path = ?");
    static const QString blindToCase = selectNode + QLatin1String("path = ? COLLATE NOCASE AND remove = 0 ORDER BY id LIMIT 1");
    const bool found = run(query, exactly, {path}) && query.next();
    *removed = found && query.number(6) != 0;
    if (found)
        readNode(query, item, db);
    if (found && !*removed)
        return true;
    if (!run(query, blindToCase, {path}) || !query.next())
        return found;
    readNode(query, item, db);
    *removed = false;
    return true;
}

bool MetaDataTable::getItem(MetaTableItem &item, DbIndex db) const
{
    if (!item.id.isValid() && item.path.isEmpty()) {
        qDebug() << "MetaDataTable::getItem() - No id and no path, how am I supposed to look it up?";
        return false;
    }
    if (!item.id.isValid()) {
        BSqlQuery query(db, false);
        MetaTableItem found = item;
        bool removed = false;
        if (!findRow(query, item.path, db, found, &removed) || removed)
            return false;
        item = found;
        return true;
    }
    static const QString byId = selectNode + QLatin1String("id = ? AND remove = 0");
    BSqlQuery query(item.id.db, false);
    if (!run(query, byId, {item.id.id}) || !query.next())
        return false;
    readNode(query, item, item.id.db);
    return true;
}

DbID MetaDataTable::getIDForPath(const BString &path, DbIndex db) const
{
    BSqlQuery query(db, false);
    MetaTableItem item;
    bool removed = false;
    return findRow(query, path, db, item, &removed) && !removed ? item.id : DbID();
}

bool MetaDataTable::isIDValid(const DbID &id) const
{
    return valueOf(id, QStringLiteral("SELECT 1 FROM MetaData WHERE id = ?")).isValid();
}

bool MetaDataTable::getChildren(MetaTableItem &item) const
{
    if (!item.id.isValid()) {
        qDebug() << "MetaDataTable::getChildren() - Invalid id";
        return false;
    }
    BSqlQuery query(item.id.db, false);
    if (!run(query, QStringLiteral("SELECT id FROM MetaData WHERE parent = ?"), {item.id.id}))
        return false;
    item.clearChildren();
    while (query.next()) {
        MetaChildItem child;
        child.id = {item.id.db, query.number(0)};
        item.addChild(child);
    }
    return true;
}

bool MetaDataTable::getPopulatedChildren(MetaTableItem &item) const
{
    if (!item.id.isValid()) {
        qDebug() << "MetaDataTable::getChildren() - Invalid id";
        return false;
    }
    BSqlQuery query(item.id.db, false);
    if (!run(query, QStringLiteral("SELECT count(*) FROM Browse WHERE id = ? AND remove = 0"), {item.id.id}) || !query.next())
        return false;
    item.versionCount = query.value(0).toInt();
    return true;
}

bool MetaDataTable::insert(BSqlQuery &query, MetaTableItem &item, DbIndex db)
{
    item.id = CatalogTables::instance().idTable.addID(IDTable::MetaData, db);
    return item.id.isValid()
        && run(query, QStringLiteral("INSERT INTO MetaData (id, parent, path, value, type, private, remove) VALUES (?, ?, ?, ?, ?, ?, 0)"),
               {item.id.id, item.parent.id, item.path, lastNameOfPath(item.path), item.type, item.isPrivate});
}

bool MetaDataTable::addItem(MetaTableItem &item, DbIndex db)
{
    BSqlQuery query(db, true);
    if (!insert(query, item, db))
        return false;
    tellPathAdded(item.path, db);
    return true;
}

bool MetaDataTable::addChildren(const MetaTableItem &parent, const QList<MetaChildItem> &children, bool inTransaction)
{
    const DbIndex db = parent.id.db;
    BSqlQuery query(db, true);
    QList<BString> paths;
    const auto addAll = [&] {
        return std::ranges::all_of(children, [&](const MetaChildItem &child) {
            MetaTableItem item;
            item.parent = parent.id;
            item.path = parent.path + u';' + child.name;
            item.type = child.type;
            item.isPrivate = parent.isPrivate;
            paths.append(item.path);
            return insert(query, item, db);
        });
    };
    if (!(inTransaction ? addAll() : query.inTransaction(addAll)))
        return false;
    for (const BString &path : paths)
        tellPathAdded(path, db);
    return true;
}

bool MetaDataTable::updateItem(MetaTableItem &item)
{
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE MetaData SET parent = ?, path = ?, value = ?, type = ?, private = ?, remove = 0 WHERE id = ?"),
                   {item.parent.id, item.path, lastNameOfPath(item.path), item.type, item.isPrivate, item.id.id});
}

bool MetaDataTable::setRemoved(const DbID &id, bool remove)
{
    BSqlQuery query(id.db, true);
    return query.inTransaction([&] {
        const QVariantList values{remove, id.id};
        return run(query, QStringLiteral("UPDATE MetaData SET remove = ? WHERE id = ?"), values)
            && run(query, QStringLiteral("UPDATE MetaData SET remove = ? WHERE parent = ?"), values)
            && run(query, QStringLiteral("UPDATE Browse SET remove = ? WHERE id = ?"), values);
    });
}

bool MetaDataTable::setPathRemoved(const BString &path, bool remove, DbIndex db)
{
    const DbID id = getIDForPath(path, db);
    return id.isValid() && setRemoved(id, remove);
}

bool MetaDataTable::getMetaRoot(MetaTableItem &item, DbIndex db)
{
    item.path = "Root of All Meta";
    item.value.clear();
    item.parent = {};
    item.isPrivate = false;
    item.type = "INTERNAL";
    return getItem(item, db) || addItem(item, db);
}

DbID MetaDataTable::getMetaRootID(DbIndex db)
{
    MetaTableItem root;
    if (getMetaRoot(root, db))
        return root.id;
    qDebug() << "Couldn't add the root of all meta!";
    return {};
}

bool MetaDataTable::addPath(MetaTableItem &item, DbIndex db, QList<DbID> *added)
{
    const QStringList names = item.path.split(u';');
    if (names.size() < 2)
        return false;
    if (const DbID there = getIDForPath(item.path, db); there.isValid()) {
        item.id = there;
        return getItem(item, db);
    }

    BSqlQuery query(db, true);
    MetaTableItem node;
    QList<MetaTableItem> made;
    const bool isDone = query.inTransaction([&] {
        bool removed = false;
        bool done = findRow(query, names.first(), db, node, &removed) && !removed;
        for (qsizetype i = 1; done && i < names.size(); ++i) {
            const MetaTableItem parent = std::exchange(node, MetaTableItem());
            node.path = parent.path + u';' + names.at(i);
            if (findRow(query, node.path, db, node, &removed) && !removed)
                continue;
            node.parent = parent.id;
            node.type = item.type;
            done = node.id.isValid() ? updateItem(node) : insert(query, node, db);
            made.append(node);
        }
        return done;
    });
    if (!isDone)
        return false;
    item.id = node.id;
    item.parent = node.parent;
    for (const MetaTableItem &one : made) {
        if (added)
            added->append(one.id);
        tellPathAdded(one.path, db);
    }
    return true;
}

bool MetaDataTable::buildQueryForKeywords(const QString &keywords, bool matchAll, QString &query, QVariantList &values)
{
    const QStringList pieces = keywords.split(u',', Qt::SkipEmptyParts);
    if (pieces.isEmpty())
        return false;
    values.clear();
    QStringList tests;
    for (const QString &piece : pieces) {
        tests << QStringLiteral("MetaData.path LIKE ?");
        values << u'%' + piece.simplified() + u'%';
    }
    query = QStringLiteral("SELECT Browse.childID FROM Browse JOIN MetaData ON MetaData.id = Browse.id WHERE Browse.remove = 0 AND (%1)")
                .arg(tests.join(matchAll ? QLatin1String(" AND ") : QLatin1String(" OR ")));
    return true;
}
