#pragma once

#include "tasks/assets/AssetPtr.h"

#include <utility>
#include <vector>

class AssetRequestor;
class TMRequestor;

/// Asks those who follow an asset whether it may change: one after the other from the highest base priority down, by
/// AssetRequestor::assetWantsToChange(). They answer at once or later. After the last answer the asset's
/// requestorsReady() is called. Belongs to its asset, and to the GUI thread.
class ReadyWait
{
public:
    enum ReadyStates {
        NotYet = 0,       ///< the requestor will answer again, at the latest when it is destroyed
        ReadyFromHere = 1, ///< less important ones needn't be asked
        Ready = 2,
    };

    explicit ReadyWait(Asset *asset) : m_asset(asset) {}

    /// Starts asking; does nothing while it is.
    void go();
    void submitState(TMRequestor *requestor, ReadyStates state);

private:
    void askFrom(size_t position);

    Asset *const m_asset;
    BaseAssetPtr m_kept; // the asset, while it is asking
    std::vector<std::pair<int, AssetRequestor *>> m_ordered;
    size_t m_position = 0;
    int m_level = -1;
    bool m_levelFixed = false;
};
