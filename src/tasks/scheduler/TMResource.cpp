#include "tasks/scheduler/TMResource.h"

#include "tasks/scheduler/Scheduler.h"

TMResource::TMResource(int threads, TMResourceDispatcher *dispatcher, const QString &description)
    : m_slots(threads), m_dispatcher(dispatcher), m_description(description)
{
    Scheduler::Hold hold;
    Scheduler::instance().m_resources.push_back(this);
}

TMResource::~TMResource()
{
    Scheduler::Hold hold;
    std::erase(Scheduler::instance().m_resources, this);
}

int TMResource::threadsNeeded() const
{
    Scheduler::Hold hold;
    return std::min(int(m_queue.size()), m_slots - m_running);
}

bool TMResource::hasTasks() const
{
    Scheduler::Hold hold;
    return !m_queue.empty() && !m_halted;
}
