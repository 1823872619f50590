#include "Asset/metadata/MetadataTree.h"

#include "DbManager/BSqlQuery.h"
#include "DbManager/DbConnection.h"
#include "DbManager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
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

bool MetadataTree::copyToNewVersion(const DbID &from, const DbID &to, MetaDataAsset::Associations *undo)
{
    bool read = false;
    MetaDataAsset::Associations copies;
    for (const BrowseTableItem &row : CatalogTables::instance().browseTable.rowsForNewVersion(from, to, &read))
        copies[row.id].versions += row;
    if (!read)
        return false;
    std::vector<std::pair<AssetPtr<MetaDataAsset>, QList<BrowseTableItem>>> filed;
    AutoUser user;
    for (const auto &[id, list] : copies.asKeyValueRange()) {
        const AssetPtr<MetaDataAsset> node = AssetManager::instance()->getAsset(id);
        if (node && node->waitBlock(user) == 0)
            filed.emplace_back(node, list.versions);
    }
    MetaDataAsset::Associations added;
    BSqlQuery query(to.db, true);
    query.connection->transaction(true);
    for (auto &[node, rows] : filed) {
        if (!node->addVersions(rows, true, &added)) {
            query.rollback();
            return false;
        }
    }
    if (!query.commit())
        return false;
    if (undo)
        undo->insert(added);
    return true;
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
    std::vector<std::pair<qsizetype, QString>> above; // each keyword under which the next line may belong, with its depth
    bool added = true;
    while (!list.atEnd()) {
        const QString line = list.readLine(), keyword = line.simplified();
        if (keyword.isEmpty())
            continue;
        const qsizetype depth = line.count(u'\t');
        while (!above.empty() && above.back().first >= depth)
            above.pop_back();
        MetaTableItem node;
        node.type = "STRING";
        node.path = (above.empty() ? QString(base.path) : above.back().second) + u';' + keyword;
        added = table.addPath(node, db) && added;
        above.emplace_back(depth, node.path);
    }
    return added;
}
