#pragma once

#include "tasks/assets/Asset.h"

#include <map>
#include <mutex>

/// Keeps the assets that AssetIndex::enter() returns on this thread alive while this object exists. Otherwise another
/// thread that finds a new asset could release its only reference before the creating thread has taken one.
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

/// Finds the assets of an allocator by a key, but never returns an asset that is being deleted. Holds no references.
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

    /// Adds the asset and returns it. If the key already has an asset, returns that one and adds nothing.
    Asset *enter(const Key &key, Asset *asset)
    {
        std::lock_guard lock(m_lock);
        Asset *const first = m_assets.emplace(key, asset).first->second;
        FoundAssetKeeper::keep(first);
        return first;
    }

    /// For Allocator::preDelete(). Removes the asset, or returns false if it has got a new reference meanwhile.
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

    /// Changes the key of an asset.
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
