#pragma once

#include "tasks/assets/AssetPtr.h"

#include <vector>

class AssetRequestor;
class TmTask;

/// Iterates over the requestors that follow an asset. The list is a snapshot; requestors that have been removed since
/// are skipped. No lock is held between two steps, so that callbacks may call anything.
///
///     for (AssetCallbackList list(asset); list.next();)
///         list.requestor()->assetChanged(asset);
class AssetCallbackList
{
public:
    explicit AssetCallbackList(const BaseAssetPtr &asset);
    ~AssetCallbackList() { letGo(); }
    AssetCallbackList(const AssetCallbackList &) = delete;
    AssetCallbackList &operator=(const AssetCallbackList &) = delete;

    bool next();
    /// Makes `requestor` the current one. Returns false if it no longer follows the asset.
    bool goTo(AssetRequestor *requestor);
    AssetRequestor *requestor() const { return m_current; }
    bool contains(AssetRequestor *requestor) const;
    const std::vector<AssetRequestor *> &snapshot() const { return m_snapshot; }

private:
    void letGo();

    BaseAssetPtr m_asset;
    std::vector<AssetRequestor *> m_snapshot;
    size_t m_position = 0;
    AssetRequestor *m_current = nullptr;
    // The current requestor if it is an asset itself. Referenced while it is the current one.
    TmTask *m_currentTask = nullptr;
};
