#pragma once

#include "tasks/assets/AssetPtr.h"

#include <vector>

class AssetRequestor;
class TmTask;

/// Walks the requestors that follow an asset, from a snapshot; those that leave meanwhile are skipped. No lock is held
/// between the steps, so that a callback may do what it likes.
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
    /// Goes to this one, if it still follows the asset.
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
    TmTask *m_currentTask = nullptr; // the requestor, if it is an asset: kept while it is called
};
