#include "tasks/requestors/AssetCallbackList.h"

#include "tasks/assets/Asset.h"
#include "tasks/scheduler/Scheduler.h"

AssetCallbackList::AssetCallbackList(const BaseAssetPtr &asset) : m_asset(asset)
{
    if (!m_asset)
        return;
    Scheduler::Hold hold;
    m_snapshot = Scheduler::followers(m_asset.get());
}

void AssetCallbackList::letGo()
{
    m_current = nullptr;
    if (TmTask *task = std::exchange(m_currentTask, nullptr))
        task->removeReference();
}

bool AssetCallbackList::next()
{
    while (m_position < m_snapshot.size())
        if (goTo(m_snapshot[m_position++]))
            return true;
    letGo();
    return false;
}

bool AssetCallbackList::goTo(AssetRequestor *requestor)
{
    letGo();
    Scheduler::Hold hold;
    if (!Scheduler::follows(requestor, m_asset.get(), &m_currentTask))
        return false;
    m_current = requestor;
    return true;
}

bool AssetCallbackList::contains(AssetRequestor *requestor) const
{
    return std::find(m_snapshot.begin(), m_snapshot.end(), requestor) != m_snapshot.end();
}
