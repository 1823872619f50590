/*
 * Maintains the links between tasks that depend on each other, and detaches a task from the
 * scheduler when it is destroyed. A link is stored at both ends, in m_dependents and in the other
 * task's m_dependencies, so both change under one Hold before changed() and settle() update the
 * priorities.
 */
#include "tasks/scheduler/TmTask.h"

#include "tasks/scheduler/Scheduler.h"

TmTask::TmTask() = default;

TmTask::~TmTask()
{
    {
        Scheduler::Hold hold;
        Scheduler::instance().forget(this);
    }
    Scheduler::releaseUses(m_keptUses);
}

int TmTask::priority() const
{
    // One flag overrides the stored priorities at shutdown, so loops that check for a negative
    // value stop without an update of each task.
    return Scheduler::instance().m_ending.load(std::memory_order_relaxed) ? -1 : m_priority.load(std::memory_order_relaxed);
}

void TmTask::addDependent(TmTask *dependent, int offset)
{
    Scheduler::Hold hold;
    for (const Dependent &known : m_dependents)
        if (known.task == dependent)
            return;
    m_dependents.push_back({dependent, offset});
    dependent->m_dependencies.push_back(this);
    Scheduler::instance().changed(this);
    Scheduler::instance().settle();
}

void TmTask::removeDependent(TmTask *dependent)
{
    Scheduler::Hold hold;
    const auto known = std::find_if(m_dependents.begin(), m_dependents.end(),
                                    [=](const Dependent &entry) { return entry.task == dependent; });
    if (known == m_dependents.end())
        return;
    m_dependents.erase(known);
    std::erase(dependent->m_dependencies, this);
    Scheduler::instance().changed(this);
    Scheduler::instance().settle();
}

bool TmTask::hasRequestors() const
{
    Scheduler::Hold hold;
    return !m_requests.empty();
}

QList<TMWaitList *> TmTask::waitLists() const
{
    Scheduler::Hold hold;
    return Scheduler::listsOf(this);
}

int TmTask::waitListPriority() const
{
    // Remains the result for a task without lists, so it can't be confused with a list's priority
    // of 0.
    int highest = std::numeric_limits<int>::min();
    // The Hold ends inside waitLists(), so the lists have to outlive this loop.
    for (const TMWaitList *list : waitLists())
        highest = std::max(highest, list->priority());
    return highest;
}
