#include "Asset/container/PathNamedAllocator.h"

#include "tasks/allocators/AssetIndex.h"
#include "tasks/io/IoAsset.h"

PathNamedAllocator::Name PathNamedAllocator::nameOf(const IoAsset *asset) { return {asset->path(), asset->fileName()}; }

/// Removes an entry only if it still belongs to this asset.
template <class Map, class Key>
void PathNamedAllocator::take(Map &map, const Key &key, const Asset *asset)
{
    const auto found = map.find(key);
    if (found != map.end() && found->second == asset)
        map.erase(found);
}

BaseAssetPtr PathNamedAllocator::livingAsset(const BString &name, const DbID &folder) const
{
    std::lock_guard lock(m_namedLock);
    const auto found = m_byName.find({folder, name});
    return found == m_byName.end() ? BaseAssetPtr() : BaseAssetPtr(found->second);
}

BaseAssetPtr PathNamedAllocator::livingAsset(const DbID &id) const
{
    std::lock_guard lock(m_namedLock);
    const auto found = m_byId.find(id);
    return found == m_byId.end() ? BaseAssetPtr() : BaseAssetPtr(found->second);
}

BaseAssetPtr PathNamedAllocator::findAsset(const BString &name, const DbID &folder)
{
    if (BaseAssetPtr found = livingAsset(name, folder))
        return found;
    FoundAssetKeeper keeper;
    return BaseAssetPtr(create(name, folder));
}

Asset *PathNamedAllocator::registerAssetNamed(IoAsset *asset)
{
    BaseAssetPtr drop; // deleted after the lock is released
    const Name name = nameOf(asset); // before the lock, because nothing of an asset may be locked while that is held
    {
        std::lock_guard lock(m_namedLock);
        Asset *const first = m_byName.emplace(name, asset).first->second;
        FoundAssetKeeper::keep(first);
        if (first != asset) {
            drop = asset;
            return first;
        }
        if (asset->dbId().isValid())
            m_byId[asset->dbId()] = asset;
    }
    std::lock_guard lock(listLock);
    pushLinkTail(asset);
    newItemPurgeTail();
    newItemCacheTail();
    return asset;
}

bool PathNamedAllocator::preDelete(Asset *asset)
{
    const Name name = nameOf(static_cast<IoAsset *>(asset));
    std::lock_guard lock(m_namedLock);
    if (asset->refs() > 0)
        return false;
    take(m_byName, name, asset);
    take(m_byId, asset->dbId(), asset);
    return true;
}

void PathNamedAllocator::rekey(IoAsset *asset, const BString &name, const DbID &folder)
{
    const Name before = nameOf(asset), after{folder, name};
    asset->setFileName(name);
    asset->setPath(folder);
    std::lock_guard lock(m_namedLock);
    take(m_byName, before, asset);
    m_byName[after] = asset;
}

void PathNamedAllocator::setFirstId(IoAsset *asset, const DbID &id)
{
    std::lock_guard lock(m_namedLock);
    if (asset->dbId().isValid())
        return;
    asset->setDbId(id);
    m_byId.emplace(id, asset);
}

void PathNamedAllocator::reid(IoAsset *asset, const DbID &id)
{
    std::lock_guard lock(m_namedLock);
    take(m_byId, asset->dbId(), asset);
    asset->setDbId(id);
    if (id.isValid())
        m_byId[id] = asset;
}
