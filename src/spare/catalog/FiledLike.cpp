/*
 * Files a new version under the metadata nodes of another one. The browse table's rows are grouped
 * by node, and those nodes that exist and can be locked then get their rows within one transaction
 * on the new version's database.
 */
#include "spare/catalog/FiledLike.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/manager/AssetManager.h"

bool copyToNewVersion(const DbID &from, const DbID &to, MetaDataAsset::Associations *undo)
{
    bool read = false;
    MetaDataAsset::Associations copies;
    for (const BrowseTableItem &row : CatalogTables::instance().browseTable.rowsForNewVersion(from, to, &read))
        copies[row.id].versions += row;
    // Tells a failed query from one without rows, which succeeds with nothing to add.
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
    const bool isDone = BSqlQuery(to.db, true).inTransaction([&] {
        return std::ranges::all_of(filed, [&](auto &of) { return of.first->addVersions(of.second, true, &added); });
    });
    // Filled after success only, so that a failure leaves the caller's undo data as it was.
    if (isDone && undo)
        undo->insert(added);
    return isDone;
}
