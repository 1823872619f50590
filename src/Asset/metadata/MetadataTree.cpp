#include "Asset/metadata/MetadataTree.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/legacy/LegacyFiles.h"
#include "tasks/manager/AssetManager.h"

#include <QTextStream>

void MetadataTree::nodeAdded(const BString &path, DbIndex db)
{
    const AssetPtr<MetaDataAsset> parent = AssetManager::instance()->known(path.left(path.lastIndexOf(u';')), "metadata", {db, 0});
    MetaTableItem node;
    node.path = path;
    if (!parent || !parent->valid() || !CatalogTables::instance().metaDataTable.getItem(node, db))
        return;
    MetaChildItem child;
    child.id = node.id;
    child.name = node.getLastNameInPath();
    child.type = node.type;
    parent->addChild(child);
}

bool MetadataTree::refile(const DbID &version, const FiledMetadata::Nodes &nodes, bool *isNews)
{
    CatalogTables &tables = CatalogTables::instance();
    const DbIndex db = version.db;
    QList<HID> before;
    if (!tables.browseTable.getVersionData(version, before))
        return false;
    QMultiMap<std::pair<QString, QString>, BrowseTableItem> old; // by path and value
    {
        BSqlQuery query(db, false);
        if (!query.exec(QStringLiteral("SELECT M.path, B.value, B.hid, B.id FROM Browse B JOIN MetaData M ON M.id = B.id WHERE B.childID = ? AND "
                                       "B.remove = 0"),
                        {version.id}))
            return false;
        while (query.next()) {
            BrowseTableItem row;
            row.childID = version;
            row.hid = {db, query.number(2)};
            row.id = {db, query.number(3)};
            old.insert({query.text(0), query.text(1)}, row);
        }
    }
    // Create and load all nodes before the transaction: other threads load them, and can't see rows before the commit
    std::vector<std::pair<AssetPtr<MetaDataAsset>, QList<BrowseTableItem>>> added, removed;
    AutoUser user;
    const auto load = [&user](const AssetPtr<MetaDataAsset> &node) { return node && node->waitBlock(user) == 0; };
    for (const MetaVersionList &list : nodes) {
        // Without duplicates, as the fields of a group share their parent nodes
        QMap<std::pair<QString, DbID>, BrowseTableItem> wanted;
        for (const BrowseTableItem &row : list.versions)
            wanted.insert({row.value, row.childID}, row);
        QList<BrowseTableItem> rows;
        for (const BrowseTableItem &row : std::as_const(wanted))
            if (!old.remove({list.item.path, row.value}))
                rows += row;
        MetaTableItem item = list.item;
        if (rows.isEmpty())
            continue;
        if (!tables.metaDataTable.addPath(item, db))
            return false;
        const AssetPtr<MetaDataAsset> node = AssetManager::instance()->getAsset(item.path, "metadata", DbID{db, 0});
        if (!load(node))
            return false;
        added.emplace_back(node, rows);
    }
    for (const BrowseTableItem &row : std::as_const(old))
        if (const AssetPtr<MetaDataAsset> node = AssetManager::instance()->getAsset(row.id); load(node))
            removed.emplace_back(node, QList<BrowseTableItem>{row});
    if (isNews)
        *isNews = !added.empty() || !removed.empty();
    if (added.empty() && removed.empty())
        return true;

    bool isOutdated = false; // another thread has filed the version meanwhile
    const bool isStored = BSqlQuery(db, true).inTransaction([&] {
        QList<HID> now;
        isOutdated = tables.browseTable.getVersionData(version, now) && now != before;
        return !isOutdated && std::ranges::all_of(removed, [](auto &of) { return of.first->removeVersions(of.second, true, nullptr); })
            && std::ranges::all_of(added, [](auto &of) { return of.first->addVersions(of.second, true, nullptr); });
    });
    return isOutdated ? refile(version, nodes, isNews) : isStored;
}

bool MetadataTree::importKeywords(QTextStream &list, const DbID &parent)
{
    MetaDataTable &table = CatalogTables::instance().metaDataTable;
    const DbIndex db = parent.db ? parent.db : DbManager::instance()->firstSpec().index;
    MetaTableItem base;
    base.id = parent;
    if (!parent.isValid())
        base.path = "Root of All Meta;Keywords";
    if (!table.getItem(base, db)) {
        qWarning() << "importKeywords() - couldn't get parent keyword with ID:" << parent;
        return false;
    }
    std::vector<std::pair<qsizetype, QString>> above; // possible parents of the next line, with their depths
    bool added = true;
    BSqlQuery query(db, true);
    query.connection->transaction(); // a single transaction, as lists may be long
    while (!list.atEnd()) {
        // Commas separate keywords
        const QString line = list.readLine(), keyword = trimKeywordList(QString(line).replace(u',', QLatin1String(" / ")));
        const qsizetype depth = line.count(u'\t');
        if (keyword.isEmpty()) { // deeper lines after this one belong under the last keyword
            if (!above.empty())
                above.back().first = depth;
            continue;
        }
        while (!above.empty() && above.back().first >= depth)
            above.pop_back();
        MetaTableItem node;
        node.type = "STRING";
        node.path = (above.empty() ? QString(base.path) : above.back().second) + u';' + keyword;
        added = table.addPath(node, db) && added;
        above.emplace_back(depth, node.path);
    }
    return query.commit() && added;
}
