#include "Asset/container/PathAllocator.h"

#include "Asset/container/PathAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/allocators/AssetIndex.h"

PathAllocator *PathAllocator::instance() { return dynamic_cast<PathAllocator *>(AssetFinder::named("Path")); }

BaseAssetPtr PathAllocator::findAsset(DbID id)
{
    if (BaseAssetPtr found = livingAsset(id))
        return found;
    PathTableItem row;
    row.id = id;
    if (!id.isValid() || !CatalogTables::instance().pathTable.getItem(row) || row.nodeName.isEmpty()) {
        qDebug() << "PathAllocator::findAsset() - id is not a path id" << id;
        return {};
    }
    const AssetPtr<PathAsset> parent = row.parentID.isValid() ? AssetPtr<PathAsset>(findAsset(row.parentID)) : nullptr;
    if (row.parentID.isValid() && !parent)
        return {};
    FoundAssetKeeper keeper;
    return BaseAssetPtr(registerAssetNamed(new PathAsset(row, parent)));
}

AssetPtr<PathAsset> PathAllocator::findAsset(const BString &path, DbIndex catalog)
{
    QStringList names = path.split(u'/', Qt::SkipEmptyParts);
    if (path.startsWith(u'/') && (path.size() == 1 || !names.isEmpty()))
        names.prepend(QStringLiteral("/"));
    if (names.isEmpty())
        return {};
    BaseAssetPtr folder;
    for (DbID parent{catalog, 0}; const QString &name : std::as_const(names)) {
        folder = livingAsset(name, parent);
        if (!folder)
            break;
        parent = folder->dbId();
    }
    if (folder)
        return AssetPtr<PathAsset>(folder);
    PathTableItem row;
    if (!CatalogTables::instance().pathTable.getItemOrAdd(row, catalog, path)) {
        qWarning().noquote() << "The catalog can't take up the folder" << path;
        return {};
    }
    return AssetPtr<PathAsset>(findAsset(row.id));
}
