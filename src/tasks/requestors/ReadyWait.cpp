#include "tasks/requestors/ReadyWait.h"

#include "tasks/assets/Asset.h"
#include "tasks/requestors/AssetCallbackList.h"
#include "tasks/requestors/AssetRequestor.h"

#include <algorithm>

void ReadyWait::go()
{
    const AssetCallbackList followers{BaseAssetPtr(m_asset)};
    // Keep waiting for the last requestor's answer, unless it no longer follows the asset.
    if (m_kept && followers.contains(m_ordered[m_position].second))
        return;
    if (followers.snapshot().empty()) {
        m_kept.clear();
        m_asset->requestorsReady(0);
        return;
    }
    m_ordered.clear();
    for (AssetRequestor *requestor : followers.snapshot())
        m_ordered.emplace_back(requestor->basePriority(), requestor);
    std::stable_sort(m_ordered.begin(), m_ordered.end(), [](const auto &a, const auto &b) { return a.first > b.first; });
    m_kept = BaseAssetPtr(m_asset);
    m_level = -1;
    m_levelFixed = false;
    askFrom(0);
}

void ReadyWait::submitState(TMRequestor *, ReadyStates state)
{
    if (!m_kept || state == NotYet)
        return;
    if (state == ReadyFromHere) {
        m_levelFixed = true;
        m_level = m_ordered[m_position].first;
    }
    askFrom(m_position + 1);
}

void ReadyWait::askFrom(size_t position)
{
    const BaseAssetPtr asset = m_kept;
    AssetCallbackList followers(asset);
    while (position < m_ordered.size() && !followers.goTo(m_ordered[position].second))
        ++position;
    if (position == m_ordered.size() || (m_levelFixed && m_ordered[position].first < m_level)) {
        m_kept.clear();
        m_asset->requestorsReady(m_level);
        return;
    }
    m_position = position;
    followers.requestor()->assetWantsToChange(asset, this);
}
