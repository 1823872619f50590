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

/// An entry in a wait list: a parked task or a sleeping thread.
struct Waiter
{
    TmTask *task = nullptr;     ///< null for a thread that runs no task
    Sleeper *sleeper = nullptr; ///< null for a parked task
    TMWaitList *list = nullptr;
    Waiter *previous = nullptr;
    Waiter *next = nullptr;
};

/// The position of a task in its resource's queue. The smallest runs first.
struct QueuePlace
{
    quint64 rank;    ///< from the priority, and whether the task has waiters
    quint64 arrival;

    auto operator<=>(const QueuePlace &) const = default;
};

/// A unit of work. The threads of a resource run its tasks in the order of their priorities. A run that lacks an input
/// parks on the input's wait list, and restarts from the beginning when the input is available: so collect all inputs
/// first, and change state last.
///
/// The priority of a task is the maximum of what its requestors, the tasks that depend on it, and the waiters of its
/// lists give it. If it is negative, the result is no longer wanted: check this in long loops, and end the run.
class TmTask
{
public:
    TmTask();
    virtual ~TmTask();
    TmTask(const TmTask &) = delete;
    TmTask &operator=(const TmTask &) = delete;

    /// Returns the resource that runs the task. Called each time the task is queued; if null, the task never runs.
    virtual TMResource *resource() const = 0;
    virtual TMReturnStatus run() = 0;
    /// Called before the task can run, on the thread that queues it.
    virtual void queued() {}
    /// Called last when the task is done. The next run doesn't start until it has returned.
    virtual void dequeued() {}
    virtual Asset *asAsset() { return nullptr; }

    // The scheduler holds references to tasks, and releases what a run has used. Only assets count references and uses.
    virtual int addReference() { return 1; }
    virtual bool addReferenceIfAlive() { return true; }
    virtual int removeReference() { return 1; }
    virtual int removeUse() { return 0; }
    /// True if the list belongs to a step of the task, which can complete while the run continues.
    virtual bool isOfStep(const TMWaitList *) const { return false; }

    /// True from queueing until the run is done, even while the task is parked. Cleared with the wait list locked.
    bool isQueued() const { return m_queued.load(std::memory_order_acquire); }
    int priority() const;
    /// The owner of the list on which the task last parked or slept, or null. Only for comparison: it may be deleted.
    TmTask *blockedOn() const { return m_blockedOn.load(std::memory_order_relaxed); }
    /// The error with which that list has woken the task. Runs that park without Asset::need() have to check it first.
    /// Otherwise they would have a failed input computed again and again.
    int wakeError() const { return m_wakeError.load(std::memory_order_relaxed); }

    /// Gives this task at least the priority of `dependent` plus `offset`. Adding it again keeps the first offset.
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
        AssetRequestor *follower;  // the requestor if it follows the asset, and so holds a reference to it
        TmTask *followerTask;      // the requestor if it is an asset itself
    };
    struct Dependent { TmTask *task; int offset; };
    using Queue = std::map<QueuePlace, TmTask *>;

    std::atomic<bool> m_queued{false};
    std::atomic<int> m_priority{0};
    std::atomic<int> m_wakeError{0};
    std::atomic<TmTask *> m_blockedOn{nullptr};
    std::atomic<int> m_followers{0};

    // Guarded by the scheduler's mutex
    std::atomic<State> m_state{Idle}; // set to Idle without the mutex
    bool m_changed = false;
    quint64 m_arrival = 0;
    TMResource *m_resource = nullptr;
    Queue::node_type m_spareNode;
    Queue::iterator m_place;
    TMWaitList *m_lists = nullptr;
    TMWaitList *m_waitsFor = nullptr; // the list on which the task is parked or asleep
    Waiter m_parked;
    TmTask *m_previousParked = nullptr;
    TmTask *m_nextParked = nullptr;
    std::vector<Request> m_requests;
    std::vector<Dependent> m_dependents;
    std::vector<TmTask *> m_dependencies;

    // What the last run has used, kept until the next run has ended. Only accessed by the thread that runs the task.
    std::vector<TmTask *> m_keptUses;

public:
    // --- Neither program uses what follows

    bool hasRequestors() const;
    int waitListPriority() const;
};
