/*
 * Keeps one wait list per step; m_lock guards the vector, and each list's own lock guards its
 * completion.
 */
#include "spare/tasks/SerialAsset.h"

#include "tasks/scheduler/TMMangler.h"

void SerialAsset::setSubtaskCount(int count)
{
    std::lock_guard lock(m_lock);
    while (int(m_steps.size()) < count)
        m_steps.push_back(std::make_unique<TMWaitList>(this));
    // Only ever shrinks, as the loop has added the missing lists; growing here would add null
    // pointers.
    m_steps.resize(size_t(count));
}

void SerialAsset::resetSubTasks()
{
    std::lock_guard lock(m_lock);
    for (const auto &step : m_steps) {
        std::lock_guard list(*step);
        step->setComplete(false);
    }
}

TMWaitList *SerialAsset::waitSubtaskRedispatch(int step)
{
    std::lock_guard lock(m_lock);
    TMWaitList *const list = m_steps.at(size_t(step)).get();
    // Stays locked on return, so the caller has to unlock it.
    list->lock();
    if (!list->isComplete())
        TMMangler::instance()->run(this, true);
    return list;
}
