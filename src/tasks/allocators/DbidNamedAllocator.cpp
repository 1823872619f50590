/*
 * Finds assets by catalog id and creates the missing ones, with the same steps for both
 * allocators. The index decides which asset wins if two threads create the same id, and just the
 * winner joins the list.
 */
#include "tasks/allocators/DbidNamedAllocator.h"

#include "tasks/allocators/UncachedDbidNamedAllocator.h"

bool DbidNamedAllocator::preDelete(Asset *asset) { return m_index.leave(asset->dbId(), asset); }

BaseAssetPtr DbidNamedAllocator::findAsset(DbID id)
{
    if (BaseAssetPtr found = m_index.find(id))
        return found;
    // The returned pointer is built before the keeper is destroyed, so the new asset has a holder
    // throughout.
    FoundAssetKeeper keeper;
    return BaseAssetPtr(create(id));
}

Asset *DbidNamedAllocator::registerAssetNamed(Asset *asset)
{
    Asset *const first = m_index.enter(asset->dbId(), asset);
    if (first != asset) {
        // Takes over the unowned first reference of the losing asset and releases it at the end of
        // the block.
        BaseAssetPtr drop(asset);
        return first;
    }
    std::lock_guard lock(listLock);
    pushLinkTail(asset);
    newItemPurgeTail();
    return asset;
}

bool UncachedDbidNamedAllocator::preDelete(Asset *asset) { return m_index.leave(asset->dbId(), asset); }

BaseAssetPtr UncachedDbidNamedAllocator::findAsset(DbID id)
{
    if (BaseAssetPtr found = m_index.find(id))
        return found;
    FoundAssetKeeper keeper;
    return BaseAssetPtr(create(id));
}

Asset *UncachedDbidNamedAllocator::registerAssetNamed(Asset *asset)
{
    Asset *const first = m_index.enter(asset->dbId(), asset);
    if (first != asset) {
        BaseAssetPtr drop(asset);
        return first;
    }
    // Locked after enter() has released the index, so the two locks aren't nested here.
    std::lock_guard lock(listLock);
    pushLinkTail(asset);
    newItemPurgeTail();
    return asset;
}
