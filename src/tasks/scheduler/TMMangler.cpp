/*
 * Passes calls on to the one Scheduler, which holds all state. What concerns the calling thread
 * comes from Scheduler::current(). The functions that do more than forward create a
 * Scheduler::Hold before they touch waiters, the GUI's news flag or a resource's queue.
 */
#include "tasks/scheduler/TMMangler.h"

#include "tasks/scheduler/Scheduler.h"

#include <QElapsedTimer>

TMMangler *TMMangler::instance()
{
    // Constant initialisation also means that concurrent first calls need no guard.
    static constinit TMMangler mangler; // has no state of its own
    return &mangler;
}

void TMMangler::setMonitor(TMMonitor *monitor) { Scheduler::instance().m_monitor = monitor; }

bool TMMangler::isGui() const { return !Scheduler::current().resource; }

TmTask *TMMangler::currentTask() { return Scheduler::current().task; }

void TMMangler::run(TmTask *task, bool mark) { Scheduler::instance().run(task, mark); }

TMMangler::Wait TMMangler::sleep(TMWaitList *list, int *error) { return Scheduler::instance().sleep(list, error); }

void TMMangler::lendSlot(const std::function<void()> &wait) { Scheduler::instance().lendSlot(wait); }

void TMMangler::wake(TMWaitList *list) { Scheduler::instance().wake(list); }

void TMMangler::shutDown() { Scheduler::instance().shutDown(); }

void TMMangler::start() { Scheduler::instance().start(); }

void TMMangler::unblock(TMWaitList *list)
{
    Scheduler::Hold hold;
    Scheduler::instance().wakeWaiters(list, list->error(), true);
}

void TMMangler::wakeGui()
{
    Scheduler &scheduler = Scheduler::instance();
    Scheduler::Hold hold;
    // Set before the notification, which is lost if nobody sleeps at that moment; the flag
    // remains.
    scheduler.m_guiNews = true;
    if (scheduler.m_guiSleeper)
        scheduler.m_guiSleeper->condition.notify_one();
    scheduler.m_shutDownNews.notify_one();
}

bool TMMangler::processTasks(TMResource *resource, int milliseconds)
{
    QElapsedTimer timer;
    timer.start();
    Scheduler::Hold hold;
    // The time is checked only between tasks: with a limit of 0, one call of processOne() is made,
    // and with a limit of 5, a first task of 20 ms still runs to its end.
    while (Scheduler::instance().processOne(hold, resource) && timer.elapsed() < milliseconds) {
    }
    return true;
}
