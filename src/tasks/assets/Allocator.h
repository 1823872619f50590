#pragma once

#include <QString>

class Asset;

/// The memory policy for one kind of assets. An allocator keeps its assets in order of use, and purges the data of the
/// least recently used ones beyond its limit. The Sweeper asks it before it deletes an asset.
class Allocator
{
public:
    virtual ~Allocator() = default;

    virtual QString caption() = 0;
    virtual QString status() = 0;
    /// Called when the memory manager's cache preference has changed.
    virtual void sizeFactorChanged() = 0;
    /// Called by the asset's constructor and destructor.
    virtual void registerAsset(Asset *asset) = 0;
    virtual void unregisterAsset(Asset *asset) = 0;
    /// True if assets without references are deleted without calls of preDelete() and doDelete().
    virtual bool easyDelete() = 0;
    /// Called before an asset is deleted. Returns false to keep it, if it has got a new reference meanwhile.
    virtual bool preDelete(Asset *asset) = 0;
    virtual void doDelete(Asset *asset) = 0;
    /// Called when an asset is used. Makes it the most recently used one.
    virtual void touchAsset(Asset *asset) = 0;
    /// Called when a holder releases the asset. Makes it the least recently used one if nothing else holds it.
    virtual void untouchAsset(Asset *asset) = 0;
    /// Called when an asset's data was created or purged without the allocator.
    virtual void purgedChanged(Asset *asset, bool purged) = 0;
    /// True if the assets need little memory.
    virtual bool lightweightAssets() = 0;
};
