/*
 * Records which tasks a requestor wants and at what offset. Each change happens under one Hold:
 * request() or withdraw() edits the entries, changed() marks the task, and a final settle() closes
 * the batch. References that followers hold on assets are taken before the Hold and given back
 * after it.
 */
#include "tasks/scheduler/TMRequestor.h"

#include "tasks/scheduler/Scheduler.h"

TMRequestor::~TMRequestor()
{
    std::vector<TmTask *> held;
    {
        Scheduler::Hold hold;
        // Ends because withdraw() takes the task out of m_tasks.
        while (!m_tasks.empty()) {
            TmTask *task = m_tasks.back();
            TmTask *kept = nullptr;
            Scheduler::withdraw(this, task, &kept);
            Scheduler::instance().changed(task);
            if (kept)
                held.push_back(kept);
        }
        Scheduler::instance().settle();
    }
    // Has to wait until the Hold is gone: if this destroys a task, ~TmTask() creates a Hold
    // itself.
    for (TmTask *task : held)
        task->removeReference();
}

void TMRequestor::addTask(TmTask *task, int offset)
{
    if (!task)
        return;
    AssetRequestor *follower = task->asAsset() ? asAssetRequestor() : nullptr;
    // Taken up front, so that the request never exists without its reference. If the task was
    // already requested, the surplus one is returned below: adding it with offset 2 and then 5
    // leaves one reference and offset 5.
    if (follower)
        task->addReference();
    bool added = false;
    {
        Scheduler::Hold hold;
        Scheduler::request(this, task, offset, follower, follower ? dynamic_cast<TmTask *>(this) : nullptr, &added);
        Scheduler::instance().changed(task);
        Scheduler::instance().settle();
    }
    if (follower && !added)
        task->removeReference();
}

void TMRequestor::removeTask(TmTask *task, bool)
{
    TmTask *held = nullptr;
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
    // Doesn't prove that the task is missing: a base of 1 and an offset of -1 also give 0.
    return 0;
}
