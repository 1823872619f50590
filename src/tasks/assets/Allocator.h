#pragma once

#include <QString>

class Asset;

/// The memory policy of a kind of assets: keeps them in order of use, and purges the data of those used least recently
/// when there are more than its limit. It has a say in deletion, but never deletes by itself.
class Allocator
{
public:
    virtual ~Allocator() = default;

    virtual QString caption() = 0;
    virtual QString status() = 0;
    /// The memory manager's cache preference changed.
    virtual void sizeFactorChanged() = 0;
    /// From the asset's constructor and destructor.
    virtual void registerAsset(Asset *asset) = 0;
    virtual void unregisterAsset(Asset *asset) = 0;
    /// Whether an asset without references is deleted without asking preDelete().
    virtual bool easyDelete() = 0;
    /// May the asset be deleted, or did somebody find it meanwhile?
    virtual bool preDelete(Asset *asset) = 0;
    virtual void doDelete(Asset *asset) = 0;
    /// The asset was used: it becomes the most recent.
    virtual void touchAsset(Asset *asset) = 0;
    /// A holder gave it up: it becomes the least recent.
    virtual void untouchAsset(Asset *asset) = 0;
    /// The asset's data came or went without the allocator's doing.
    virtual void purgedChanged(Asset *asset, bool purged) = 0;
    /// The assets are cheap to keep.
    virtual bool lightweightAssets() = 0;
};
