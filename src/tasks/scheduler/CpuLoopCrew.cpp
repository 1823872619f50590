#include "tasks/scheduler/CpuLoopCrew.h"

#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/TMResource.h"

namespace {
/// Runs `help` once and deletes itself.
class LoopHelper : public TmTask
{
public:
    LoopHelper(const std::function<void()> &help, int priority) : m_help(help), m_list(this)
    {
        m_list.setPriorityFloor(priority);
    }
    TMResource *resource() const override { return ResourceManager::cpu(); }
    TMReturnStatus run() override
    {
        m_help();
        m_list.lock();
        return {TMReturnStatus::Done, &m_list};
    }
    void dequeued() override { delete this; }

private:
    const std::function<void()> m_help;
    TMWaitList m_list;
};
}

int CpuLoopCrew::size() const
{
    const TMResource *const cpu = ResourceManager::cpu();
    return cpu ? cpu->maxConcurrent() : 1;
}

void CpuLoopCrew::call(int helpers, const std::function<void()> &help)
{
    const TmTask *const caller = TMMangler::currentTask();
    const int priority = caller ? std::max(caller->priority(), 0) : Priority::GuiWaits;
    for (int i = 0; i < helpers; ++i)
        TMMangler::instance()->run(new LoopHelper(help, priority + (priority < Priority::GuiWaits)), true);
}
