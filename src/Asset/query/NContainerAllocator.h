#pragma once

#include "tasks/allocators/DbidNamedAllocator.h"

/// Finds the live queries that show a single container.
class NContainerAllocator : public UncachedDbidNamedAllocator
{
public:
    using UncachedDbidNamedAllocator::UncachedDbidNamedAllocator;

    static NContainerAllocator *instance();

    using UncachedDbidNamedAllocator::findAsset;
    /// Returns the live query of the container that an entry is in.
    BaseAssetPtr findAsset(const HID &entry) { return findAsset(containerOf(entry)); }
    Asset *create(DbID container) override;
    /// The id is 0 if there is no such entry.
    static DbID containerOf(const HID &entry);

    static Allocator *s_allocator;
};
