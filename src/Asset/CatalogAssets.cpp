#include "Asset/CatalogAssets.h"

#include "Asset/cache/CacheCleanUp.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/query/NContainerAllocator.h"
#include "Asset/writing/XmpWriterAsset.h"
#include "catalog/LaterRooms.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/manager/AssetManager.h"

namespace {
class CatalogDuties : public LaterRooms
{
public:
    BaseAssetPtr makeImport(const QUuid &job) override { return BaseAssetPtr(new FolderImportAsset(job)); }
    void cancelImport(const BaseAssetPtr &import) override { static_cast<FolderImportAsset *>(import.get())->setCancel(); }
    BaseAssetPtr makeSidecarWriter(const DbID &master, bool ownFormat) override { return BaseAssetPtr(new XmpWriterAsset(master, ownFormat)); }
    void metadataAdded(const BString &path, DbIndex catalog) override { MetadataTree::nodeAdded(path, catalog); }
    bool reduceCache(const DbSpec &cache) override { return ::reduceCache(cache); }
};
}

void CatalogAssets::install()
{
    AssetManager::instance()->setCatalog(std::make_unique<CatalogAssets>());
    static CatalogDuties duties;
    LaterRooms::set(&duties);
}

int CatalogAssets::kindOf(const DbID &id) { return CatalogTables::instance().idTable.getIDType(id); }

DbID CatalogAssets::folderOfContainer(const DbID &container, BString *path)
{
    ContainerItem item;
    item.id = container;
    if (!CatalogTables::instance().containerInfoTable.getItem(item) || !item.pathID.isValid())
        return {};
    *path = CatalogTables::instance().pathTable.getNameRecursive(item.pathID);
    return item.pathID;
}

BString CatalogAssets::metaDataPath(const DbID &node)
{
    MetaTableItem item;
    item.id = node;
    return CatalogTables::instance().metaDataTable.getItem(item, node.db) ? item.path : BString();
}

Asset *CatalogAssets::newContainer(const DbID &id) { return new ContainerAsset({}, id); }

// PathAllocator keeps all folders in memory, so the plain pointer is safe
Asset *CatalogAssets::newFolder(const DbID &id) { return PathAllocator::instance()->findAsset(id).get(); }

Asset *CatalogAssets::newNamed(const BString &name, const char *type, const DbID &id)
{
    if (qstrcmp(type, "path") == 0)
        return PathAllocator::instance()->findAsset(name, id.db).get();
    if (qstrcmp(type, "container") == 0)
        return new ContainerAsset(id);
    return qstrcmp(type, "metadata") == 0 ? new MetaDataAsset(name, id.db) : nullptr;
}

BaseAssetPtr CatalogAssets::master(const BString &file, const DbID &folder) { return ImageMasterAllocator::instance()->findAsset(file, folder); }

BaseAssetPtr CatalogAssets::liveContainer(const HID &entry) { return NContainerAllocator::instance()->findAsset(entry); }
