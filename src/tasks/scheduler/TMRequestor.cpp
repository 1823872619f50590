#include "tasks/scheduler/TMRequestor.h"

#include "tasks/assets/Asset.h"
#include "tasks/scheduler/Scheduler.h"

TMRequestor::~TMRequestor()
{
    std::vector<Asset *> held;
    {
        Scheduler::Hold hold;
        while (!m_tasks.empty()) {
            TmTask *task = m_tasks.back();
            Asset *asset = nullptr;
            Scheduler::withdraw(this, task, &asset);
            Scheduler::instance().changed(task);
            if (asset)
                held.push_back(asset);
        }
        Scheduler::instance().settle();
    }
    for (Asset *asset : held)
        asset->removeReference();
}

void TMRequestor::addTask(TmTask *task, int offset)
{
    if (!task)
        return;
    AssetRequestor *follower = task->asAsset() ? asAssetRequestor() : nullptr;
    if (follower)
        task->asAsset()->addReference();
    bool added = false;
    {
        Scheduler::Hold hold;
        Scheduler::request(this, task, offset, follower, follower ? dynamic_cast<Asset *>(this) : nullptr, &added);
        Scheduler::instance().changed(task);
        Scheduler::instance().settle();
    }
    if (follower && !added)
        task->asAsset()->removeReference();
}

void TMRequestor::removeTask(TmTask *task, bool)
{
    Asset *held = nullptr;
    {
        Scheduler::Hold hold;
        if (!Scheduler::withdraw(this, task, &held))
            return;
        Scheduler::instance().changed(task);
        Scheduler::instance().settle();
    }
    if (held)
        held->removeReference();
}

void TMRequestor::setPriority(TmTask *task, int offset)
{
    addTask(task, offset);
}

void TMRequestor::setBasePriority(int priority)
{
    Scheduler::Hold hold;
    m_basePriority.store(priority, std::memory_order_relaxed);
    for (TmTask *task : m_tasks)
        Scheduler::instance().changed(task);
    Scheduler::instance().settle();
}

int TMRequestor::priority(TmTask *task) const
{
    Scheduler::Hold hold;
    for (const TmTask::Request &request : task->m_requests)
        if (request.requestor == this)
            return Scheduler::sum(basePriority(), request.offset);
    return 0;
}
