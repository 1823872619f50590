/*
 * Registers a resource with the scheduler for exactly its lifetime, with a Hold around both
 * changes to the shared list of resources.
 */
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
