#include "Asset/container/PathAllocator.h"

#include "Asset/container/PathAsset.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/allocators/AssetIndex.h"

PathAllocator *PathAllocator::instance() { return dynamic_cast<PathAllocator *>(AssetFinder::named("Path")); }

BaseAssetPtr PathAllocator::findAsset(DbID id)
{
    QList<PathTableItem> missing; // beginning with the folder itself
    BaseAssetPtr found = livingAsset(id);
    for (DbID above = id; !found; found = livingAsset(above)) {
        PathTableItem row;
        row.id = above;
        const bool isRing = std::ranges::any_of(missing, [&above](const PathTableItem &below) { return below.id == above; });
        if (isRing || !above.isValid() || !CatalogTables::instance().pathTable.getItem(row) || row.nodeName.isEmpty()) {
            qDebug() << "PathAllocator::findAsset() - id is not a path id" << id;
            return {};
        }
        missing += row;
        above = row.parentID;
        if (!above.isValid())
            break;
    }
    while (!missing.isEmpty()) {
        FoundAssetKeeper keeper;
        found = BaseAssetPtr(registerAssetNamed(new PathAsset(missing.takeLast(), AssetPtr<PathAsset>(found))));
    }
    return found;
}

BaseAssetPtr PathAllocator::livingFolder(const BString &path, DbIndex catalog) const
{
    QStringList names = path.split(u'/', Qt::SkipEmptyParts);
    if (path.startsWith(u'/') && (path.size() == 1 || !names.isEmpty()))
        names.prepend(QStringLiteral("/"));
    BaseAssetPtr folder;
    for (DbID parent{catalog, 0}; const QString &name : std::as_const(names)) {
        folder = livingAsset(name, parent);
        if (!folder)
            break;
        parent = folder->dbId();
    }
    return folder;
}

QList<DbID> PathAllocator::knownFolders(const QString &folder, DbIndex catalog) const
{
    QList<DbID> rows;
    for (const QString &path : DbManager::instance()->storedPaths(catalog, folder)) {
        PathTableItem row;
        if (const BaseAssetPtr living = livingFolder(path, catalog))
            row.id = living->dbId();
        else if (!CatalogTables::instance().pathTable.doesPathExist(row, catalog, path))
            continue;
        if (!rows.contains(row.id))
            rows += row.id;
    }
    return rows;
}

AssetPtr<PathAsset> PathAllocator::findAsset(const BString &path, DbIndex catalog)
{
    if (path.isEmpty())
        return {};
    if (const BaseAssetPtr folder = livingFolder(path, catalog))
        return AssetPtr<PathAsset>(folder);
    PathTableItem row;
    if (!CatalogTables::instance().pathTable.getItemOrAdd(row, catalog, path)) {
        qWarning().noquote() << "The catalog can't take up the folder" << path;
        return {};
    }
    return AssetPtr<PathAsset>(findAsset(row.id));
}
