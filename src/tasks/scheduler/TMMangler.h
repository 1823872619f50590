#pragma once

#include <functional>

class TmTask;
class TMResource;
class TMWaitList;

/// Hears of every task. Called on the thread that queued or ran it.
class TMMonitor
{
public:
    virtual ~TMMonitor() = default;
    // These two with the task's list locked
    virtual void taskQueued(TmTask *) {}
    virtual void taskComplete(TmTask *, int /*error*/) {}

    virtual void taskHeapExhausted(TmTask *) {}
    /// A run has ended or parked, and this thread holds nothing.
    virtual void betweenRuns() {}
    /// The GUI thread sleeps in a wait and was woken by TMMangler::wakeGui(): serve what can't wait until it is back.
    virtual void guiWaits() {}
};

/// The task manager: queues tasks, hands them to worker threads, parks and wakes them.
class TMMangler
{
public:
    static TMMangler *instance();

    void setMonitor(TMMonitor *monitor);
    /// This thread runs no task.
    bool isGui() const;
    /// The task that this thread runs, or null.
    static TmTask *currentTask();

    /// Queues a task. Marking it calls its queued() first, and does nothing if it is queued already.
    void run(TmTask *task, bool mark);
    /// Runs the resource's tasks on this thread for about so many milliseconds, at least one.
    bool processTasks(TMResource *resource, int milliseconds);

    enum class Wait {
        Completed,   ///< the awaited run has ended
        Woken,       ///< it goes on, or somebody called unblock()
        InGuiTask,   ///< these never sleep, nor do the next two
        ProgramEnds,
        Circle,      ///< the awaited task waits for this one
    };
    /// Sleeps until the list is woken, and lends this thread's slot to other tasks meanwhile. The caller holds the list,
    /// and no other, before and after.
    Wait sleep(TMWaitList *list, int *error = nullptr);
    /// The same; false if it could not sleep: then the awaited thing isn't there, so end the run with status 2.
    bool block(TMWaitList *list) { return sleep(list) <= Wait::Woken; }
    /// Lends this thread's slot while `wait` waits for what is no task. Afterwards it goes on at once, whoever has the slot:
    /// he may need a lock that this thread holds.
    void lendSlot(const std::function<void()> &wait);
    /// Completes a list that the caller holds: its waiters go on, with its error. Unlocks it.
    void wake(TMWaitList *list);
    /// Has TMMonitor::guiWaits() called if the GUI thread sleeps.
    void wakeGui();

    /// Ends all work: priorities turn negative, sleep ends, the workers are joined, and what is left is dequeued with
    /// error 1042. Nothing runs after it until start().
    void shutDown();
    void start();

    // --- Neither program uses what follows

    /// Wakes the threads that sleep on the list, without completing it.
    void unblock(TMWaitList *list);
};
