#pragma once

#include "tasks/allocators/DbidNamedAllocator.h"

/// Finds the live queries over single containers.
class NContainerAllocator : public UncachedDbidNamedAllocator
{
public:
    using UncachedDbidNamedAllocator::UncachedDbidNamedAllocator;

    static NContainerAllocator *instance();

    using UncachedDbidNamedAllocator::findAsset;
    /// The live query of the container in which an entry stands.
    BaseAssetPtr findAsset(const HID &entry) { return findAsset(containerOf(entry)); }
    Asset *create(DbID container) override;
    /// 0 as its row when there is no such entry.
    static DbID containerOf(const HID &entry);

    static Allocator *s_allocator;
};
