#pragma once

#include <functional>

class TmTask;
class TMResource;
class TMWaitList;

/// Is notified of all tasks, on the thread that queues or runs them.
class TMMonitor
{
public:
    virtual ~TMMonitor() = default;
    // An asset's wait list is locked during these two calls.
    virtual void taskQueued(TmTask *) {}
    virtual void taskComplete(TmTask *, int /*error*/) {}

    virtual void taskHeapExhausted(TmTask *) {}
    /// Called after each run, when the thread holds no locks.
    virtual void betweenRuns() {}
    /// Called on the GUI thread if wakeGui() interrupts its wait for a task: handle what can't wait until that ends.
    virtual void guiWaits() {}
};

/// The task manager: queues tasks, hands them to worker threads, parks and wakes them.
class TMMangler
{
public:
    static TMMangler *instance();

    void setMonitor(TMMonitor *monitor);
    /// True if the calling thread runs no task.
    bool isGui() const;
    /// Returns the task that the calling thread runs, or null.
    static TmTask *currentTask();

    /// Queues a task. If `mark` is true, calls its queued() first, and does nothing if the task is already queued.
    void run(TmTask *task, bool mark);
    /// Runs tasks of the resource on the calling thread: at least one, and no new ones after `milliseconds`.
    bool processTasks(TMResource *resource, int milliseconds);

    enum class Wait {
        Completed,   ///< the awaited run has ended
        Woken,       ///< the awaited run continues, or unblock() was called
        InGuiTask,   ///< didn't wait, as gui tasks never do
        ProgramEnds,
        Circle,      ///< didn't wait, as the awaited task waits for this one
    };
    /// Blocks until the list is woken. Meanwhile, other tasks can use this thread's slot. The caller has to lock the
    /// list, and no other wait list; it is locked again on return.
    Wait sleep(TMWaitList *list, int *error = nullptr);
    /// Like sleep(). Returns false if it couldn't wait: the result isn't available, so end the run with status 2.
    bool block(TMWaitList *list) { return sleep(list) <= Wait::Woken; }
    /// Calls `wait`, which waits for something other than a task, and lets other tasks use this thread's slot
    /// meanwhile. Then continues even if the slot is still in use, as the task that uses it may need a lock that this
    /// thread holds.
    void lendSlot(const std::function<void()> &wait);
    /// Completes a list that the caller has locked, and unlocks it. The waiters continue and receive the list's error.
    void wake(TMWaitList *list);
    /// Has the GUI thread call TMMonitor::guiWaits() if it is waiting for a task.
    void wakeGui();

    /// Ends all tasks: makes their priorities negative, cancels waits, joins the workers, and ends the remaining tasks
    /// with TaskError::Unwanted. Nothing runs afterwards until start().
    void shutDown();
    void start();

    // --- Neither program uses what follows

    /// Wakes the threads that wait for the list, without completing it.
    void unblock(TMWaitList *list);
};
