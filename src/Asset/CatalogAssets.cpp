#include "Asset/CatalogAssets.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/sidecar/XmpWriterAsset.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/manager/AssetManager.h"

std::function<Asset *(const DbID &)> CatalogAssets::s_newContainer;
std::function<Asset *(const BString &, const char *, const DbID &)> CatalogAssets::s_newNamed;
std::function<BaseAssetPtr(const HID &)> CatalogAssets::s_liveContainer;

void CatalogAssets::install()
{
    AssetManager::instance()->setCatalog(std::make_unique<CatalogAssets>());
    XmpManager::s_makeWriter = [](const DbID &master, bool ownFormat) { return BaseAssetPtr(new XmpWriterAsset(master, ownFormat)); };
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

Asset *CatalogAssets::newContainer(const DbID &id) { return s_newContainer ? s_newContainer(id) : nullptr; }

// The folders' allocator keeps them all, so that the plain pointer is safe
Asset *CatalogAssets::newFolder(const DbID &id) { return PathAllocator::instance()->findAsset(id).get(); }

Asset *CatalogAssets::newNamed(const BString &name, const char *type, const DbID &id)
{
    if (qstrcmp(type, "path") == 0)
        return PathAllocator::instance()->findAsset(name, id.db).get();
    return s_newNamed ? s_newNamed(name, type, id) : nullptr;
}

BaseAssetPtr CatalogAssets::master(const BString &file, const DbID &folder) { return ImageMasterAllocator::instance()->findAsset(file, folder); }

BaseAssetPtr CatalogAssets::liveContainer(const HID &entry) { return s_liveContainer ? s_liveContainer(entry) : BaseAssetPtr(); }
