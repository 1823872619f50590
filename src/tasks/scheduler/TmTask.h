#pragma once

#include "tasks/scheduler/TMReturnStatus.h"
#include "tasks/scheduler/TMWaitList.h"

#include <QList>

#include <map>
#include <vector>

class Asset;
class AssetRequestor;
class TMRequestor;
class TMResource;
struct Sleeper;

/// A place in a wait list: that of a parked task, or of a sleeping thread.
struct Waiter
{
    TmTask *task = nullptr;     ///< null for a thread that runs none
    Sleeper *sleeper = nullptr; ///< null for a parked task
    TMWaitList *list = nullptr;
    Waiter *previous = nullptr;
    Waiter *next = nullptr;
};

/// Where a task stands in its resource's queue. The smallest runs first.
struct QueuePlace
{
    quint64 rank;    ///< from the priority, and whether somebody waits
    quint64 arrival;

    auto operator<=>(const QueuePlace &) const = default;
};

/// A piece of work that a resource's threads run in order of priority. A run that can't go on parks on the wait list of
/// what it lacks and begins again from the top when that has come: so gather first, and change state last.
///
/// A task's priority is the highest that its requestors, the tasks that depend on it, and those who wait on its lists
/// give it. Below zero nobody wants the result: long loops look now and then, and give up.
class TmTask
{
public:
    TmTask();
    virtual ~TmTask();
    TmTask(const TmTask &) = delete;
    TmTask &operator=(const TmTask &) = delete;

    /// Where the task runs; asked anew each time it is queued. A task without a resource never runs.
    virtual TMResource *resource() const = 0;
    virtual TMReturnStatus run() = 0;
    /// Called by whoever queues the task, before it can run.
    virtual void queued() {}
    /// Called when the task is done, as the last thing. The next run waits until it has returned.
    virtual void dequeued() {}
    virtual Asset *asAsset() { return nullptr; }

    // The scheduler holds those it works with, and lets go of what a run has used. Only assets count that.
    virtual int addReference() { return 1; }
    virtual bool addReferenceIfAlive() { return true; }
    virtual int removeReference() { return 1; }
    virtual int removeUse() { return 0; }
    /// Whether the list is that of a step, which completes while the run goes on.
    virtual bool isOfStep(const TMWaitList *) const { return false; }

    /// From being queued until the run is done, parked or not. Falls with the task's list locked.
    bool isQueued() const { return m_queued.load(std::memory_order_acquire); }
    int priority() const;
    /// Whose list the task parked or slept on last, or null. Only for comparing: it may be gone.
    TmTask *blockedOn() const { return m_blockedOn.load(std::memory_order_relaxed); }
    /// The error with which that list woke it. Whoever parks by hand reads it first, or has a failed input
    /// computed for ever.
    int wakeError() const { return m_wakeError.load(std::memory_order_relaxed); }

    /// This task is at least as urgent as `dependent`, plus the offset, until removed. Adding again keeps the first offset.
    void addDependent(TmTask *dependent, int offset);
    void removeDependent(TmTask *dependent);
    QList<TMWaitList *> waitLists() const;

private:
    friend class Scheduler;
    friend class TMRequestor;
    friend class TMResource;

    enum State : quint8 { Idle, Queued, Running, Parked };
    struct Request
    {
        TMRequestor *requestor;
        int offset;
        size_t index;              // in the requestor's list
        AssetRequestor *follower;  // the requestor, if it hears of the asset and so holds a reference to it
        TmTask *followerTask;      // the requestor, if it is an asset itself
    };
    struct Dependent { TmTask *task; int offset; };
    using Queue = std::map<QueuePlace, TmTask *>;

    std::atomic<bool> m_queued{false};
    std::atomic<int> m_priority{0};
    std::atomic<int> m_wakeError{0};
    std::atomic<TmTask *> m_blockedOn{nullptr};
    std::atomic<int> m_followers{0};

    // Under the scheduler's lock
    std::atomic<State> m_state{Idle}; // falls to Idle without the lock
    bool m_changed = false;
    quint64 m_arrival = 0;
    TMResource *m_resource = nullptr;
    Queue::node_type m_spareNode;
    Queue::iterator m_place;
    TMWaitList *m_lists = nullptr;
    TMWaitList *m_waitsFor = nullptr; // parked or asleep
    Waiter m_parked;
    TmTask *m_previousParked = nullptr;
    TmTask *m_nextParked = nullptr;
    std::vector<Request> m_requests;
    std::vector<Dependent> m_dependents;
    std::vector<TmTask *> m_dependencies;

    // Of whoever runs the task: what its last run used, kept until the next has ended
    std::vector<TmTask *> m_keptUses;

public:
    // --- Neither program uses what follows

    bool hasRequestors() const;
    int waitListPriority() const;
};
