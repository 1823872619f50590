/*
 * Registers lists that have an owner with the scheduler, and passes changes of their floor on to
 * it.
 */
#include "tasks/scheduler/TMWaitList.h"

#include "tasks/scheduler/Scheduler.h"

TMWaitList::TMWaitList(TmTask *owner) : BMutex(WaitList), m_owner(owner)
{
    if (!m_owner)
        return;
    Scheduler::Hold hold;
    Scheduler::instance().add(this);
}

TMWaitList::~TMWaitList()
{
    Scheduler::Hold hold;
    // Remaining waiters still point to this list, so they have to leave before its memory goes.
    Scheduler::instance().wakeWaiters(this, TaskError::Outdated, false);
    if (m_owner)
        Scheduler::instance().remove(this);
}

void TMWaitList::setPriorityFloor(int floor)
{
    Scheduler::Hold hold;
    Scheduler::setFloor(this, floor);
    Scheduler::instance().changed(this);
    Scheduler::instance().settle();
}
