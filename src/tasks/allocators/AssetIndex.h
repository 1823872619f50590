#pragma once

#include "tasks/assets/Asset.h"

#include <map>
#include <mutex>

/// While it lives, what AssetIndex::enter() returns on this thread stays alive: else another finder could drop a new
/// asset's only reference before its maker has wrapped it.
class FoundAssetKeeper
{
public:
    FoundAssetKeeper();
    ~FoundAssetKeeper();
    FoundAssetKeeper(const FoundAssetKeeper &) = delete;
    FoundAssetKeeper &operator=(const FoundAssetKeeper &) = delete;

    static void keep(Asset *asset);

private:
    FoundAssetKeeper *const m_outer;
    std::vector<BaseAssetPtr> m_kept;
};

/// Finds the living assets of an allocator by a key, and sees to it that nobody finds one that is being deleted.
/// It holds no references.
template <class Key>
class AssetIndex
{
public:
    BaseAssetPtr find(const Key &key)
    {
        std::lock_guard lock(m_lock);
        const auto found = m_assets.find(key);
        return found == m_assets.end() ? BaseAssetPtr() : BaseAssetPtr(found->second);
    }

    std::vector<BaseAssetPtr> all()
    {
        std::lock_guard lock(m_lock);
        std::vector<BaseAssetPtr> assets;
        for (const auto &[key, asset] : m_assets)
            assets.emplace_back(asset);
        return assets;
    }

    /// Enters the asset, and returns it or the one that was there first.
    Asset *enter(const Key &key, Asset *asset)
    {
        std::lock_guard lock(m_lock);
        Asset *const first = m_assets.emplace(key, asset).first->second;
        FoundAssetKeeper::keep(first);
        return first;
    }

    /// For Allocator::preDelete(): forgets the asset, unless somebody has found it since its last reference went.
    bool leave(const Key &key, Asset *asset)
    {
        std::lock_guard lock(m_lock);
        if (asset->refs() > 0)
            return false;
        const auto found = m_assets.find(key);
        if (found != m_assets.end() && found->second == asset)
            m_assets.erase(found);
        return true;
    }

    /// The asset gets another key.
    void rekey(const Key &from, const Key &to, Asset *asset)
    {
        std::lock_guard lock(m_lock);
        const auto found = m_assets.find(from);
        if (found != m_assets.end() && found->second == asset)
            m_assets.erase(found);
        m_assets[to] = asset;
    }

private:
    std::recursive_mutex m_lock;
    std::map<Key, Asset *> m_assets;
};
