#pragma once

#include "tasks/scheduler/BMutex.h"

class TmTask;
struct Waiter;

/// The tasks and threads that wait for a task. The list is also a mutex: lock it before you check whether the task has
/// finished, and keep it locked until the wait begins. The task completes under the same lock.
class TMWaitList : public BMutex
{
public:
    /// A list without an owner is completed by TMMangler::wake().
    explicit TMWaitList(TmTask *owner);
    ~TMWaitList();

    TmTask *owner() const { return m_owner; }

    /// The error that the waiters receive when the list completes.
    int error() const { return m_error.load(std::memory_order_relaxed); }
    void setError(int error) { m_error.store(error, std::memory_order_relaxed); }

    /// True if no run is pending.
    bool isComplete() const { return m_complete.load(std::memory_order_relaxed); }
    void setComplete(bool complete) { m_complete.store(complete, std::memory_order_relaxed); }

    /// Call it with the list locked, so that no waiter can be added meanwhile.
    bool hasWaiters() const { return m_first; }

    /// The maximum of the floor and the waiters' priorities. The priority of the owner is at least as high.
    int priority() const { return m_priority.load(std::memory_order_relaxed); }
    void setPriorityFloor(int floor);

private:
    friend class Scheduler;

    TmTask *const m_owner;
    std::atomic<int> m_error{0};
    std::atomic<bool> m_complete{true};

    // Guarded by the scheduler's mutex
    std::atomic<int> m_priority{0};
    int m_floor = 0;
    bool m_changed = false;
    TMWaitList *m_next = nullptr; // the next list of the same owner
    // Also read without the mutex while the list is locked, as no waiter can be added then.
    std::atomic<Waiter *> m_first{nullptr};
    Waiter *m_last = nullptr;
};
