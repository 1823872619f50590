/*
 * Collects assets that must stay in memory for a scope, each with one reference and one use.
 * clear() gives these up in one step, either to the running task or to the scheduler. The shared
 * variant keeps one such collection per thread.
 */
#include "tasks/assets/AutoUser.h"

#include "tasks/assets/Asset.h"
#include "tasks/scheduler/Scheduler.h"

void AutoUser::use(Asset *asset)
{
    if (!asset)
        return;
    // Makes room before the counts rise, so push_back() can't throw and leave counts without an
    // entry.
    if (m_used.size() == m_used.capacity())
        m_used.reserve(std::max<size_t>(4, 2 * m_used.size()));
    asset->addReference();
    asset->addUse();
    m_used.push_back(asset);
}

void AutoUser::clear()
{
    if (m_used.empty())
        return;
    RunningTask &running = Scheduler::current();
    if (running.task && BMutex::waitListsHeld()) {
        // The run is probably about to park. Without these uses, its inputs would be purged before it runs again.
        running.keptUses.insert(running.keptUses.end(), m_used.begin(), m_used.end());
        m_used.clear();
    } else {
        Scheduler::releaseUses(m_used);
    }
}

static thread_local int t_sharedUserDepth = 0;
static thread_local std::unique_ptr<AutoUser> t_sharedUser;

ThreadSharedAutoUser::ThreadSharedAutoUser()
{
    // Nested scopes only count: the outermost one creates the AutoUser and deletes it.
    if (t_sharedUserDepth++ == 0)
        t_sharedUser = std::make_unique<AutoUser>();
}

ThreadSharedAutoUser::~ThreadSharedAutoUser()
{
    if (--t_sharedUserDepth == 0)
        t_sharedUser.reset();
}

AutoUser *ThreadSharedAutoUser::current() { return t_sharedUser.get(); }
