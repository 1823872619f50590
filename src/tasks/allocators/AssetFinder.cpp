/*
 * Searches the memory manager's allocators by caption; an unknown caption and an allocator of
 * another kind both give null.
 */
#include "tasks/allocators/AssetFinder.h"

#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/Allocator.h"

AssetFinder *AssetFinder::named(const char *allocator)
{
    return dynamic_cast<AssetFinder *>(MemoryManager::instance()->getAllocatorByName(QLatin1String(allocator)));
}
