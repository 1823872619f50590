#pragma once

#include "core/values/DbID.h"
#include "tasks/allocators/CachingAllocator.h"
#include "tasks/assets/AssetPtr.h"

#include <map>

/// Finds the assets of an allocator by a key, and sees to it that nobody finds one that is being deleted.
/// The map holds no references.
template <class Key>
class AssetIndex
{
public:
    /// The living asset of a key, or null.
    BaseAssetPtr find(const Key &key);
    /// Enters the asset, and returns it or the one that was there first.
    BaseAssetPtr enter(const Key &key, Asset *asset);
    /// Forgets the asset, unless somebody has found it since its last reference went.
    bool leave(const Key &key, Asset *asset);

private:
    std::recursive_mutex m_lock;
    std::map<Key, Asset *> m_assets;
};

/// Keeps what registerAssetNamed() returned until findAsset() has wrapped it: another finder may drop its only reference.
class FoundAssetKeeper
{
public:
    FoundAssetKeeper();
    ~FoundAssetKeeper();
    static Asset *keep(const BaseAssetPtr &asset);

private:
    FoundAssetKeeper *const m_outer;
    BaseAssetPtr m_kept;
};

/// A caching allocator that finds its assets by their catalog id, or makes them.
class DbidNamedAllocator : public CachingAllocator
{
    Q_OBJECT

public:
    using CachingAllocator::CachingAllocator;

    void registerAsset(Asset *) override {} // that is registerAssetNamed()'s work, once the asset has its id
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override;

    virtual BaseAssetPtr findAsset(DbID id);
    /// Makes the asset of an id, gives it the id, and returns what registerAssetNamed() makes of it. May return null.
    virtual Asset *create(DbID id) = 0;
    /// Makes an asset findable. If another thread was faster, that one's asset is returned and this one dropped.
    virtual Asset *registerAssetNamed(Asset *asset);

protected:
    AssetIndex<DbID> m_index;
};

/// The same without a cache.
class UncachedDbidNamedAllocator : public AnonAllocator
{
    Q_OBJECT

public:
    using AnonAllocator::AnonAllocator;

    void registerAsset(Asset *) override {}
    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override;

    BaseAssetPtr findAsset(DbID id);
    virtual Asset *create(DbID id) = 0;
    virtual Asset *registerAssetNamed(Asset *asset);

protected:
    AssetIndex<DbID> m_index;
};

template <class Key>
BaseAssetPtr AssetIndex<Key>::find(const Key &key)
{
    std::lock_guard lock(m_lock);
    const auto found = m_assets.find(key);
    return found == m_assets.end() ? BaseAssetPtr() : BaseAssetPtr(found->second);
}

template <class Key>
BaseAssetPtr AssetIndex<Key>::enter(const Key &key, Asset *asset)
{
    std::lock_guard lock(m_lock);
    return BaseAssetPtr(m_assets.emplace(key, asset).first->second);
}
