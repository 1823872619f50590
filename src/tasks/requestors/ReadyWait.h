#pragma once

#include "tasks/assets/AssetPtr.h"

#include <utility>
#include <vector>

class AssetRequestor;
class TMRequestor;

/// Asks the requestors that follow an asset whether it may change. Calls their assetWantsToChange() one after the
/// other, the highest base priority first; each answers with submitState(), at once or later. After the last answer,
/// calls requestorsReady() of the asset. A member of its asset. GUI thread only.
class ReadyWait
{
public:
    enum ReadyStates {
        NotYet = 0,       ///< not ready: the requestor has to answer again, at the latest when it is destroyed
        ReadyFromHere = 1, ///< ready, and requestors with a lower base priority aren't asked
        Ready = 2,
    };

    explicit ReadyWait(Asset *asset) : m_asset(asset) {}

    /// Starts to ask the requestors. Does nothing if it is waiting for an answer.
    void go();
    void submitState(TMRequestor *requestor, ReadyStates state);

private:
    void askFrom(size_t position);

    Asset *const m_asset;
    BaseAssetPtr m_kept; // the asset while requestors are being asked, else null
    std::vector<std::pair<int, AssetRequestor *>> m_ordered;
    size_t m_position = 0;
    int m_level = -1;
    bool m_levelFixed = false;
};
