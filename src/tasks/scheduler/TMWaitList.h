#pragma once

#include "tasks/scheduler/BMutex.h"

class TmTask;
struct Waiter;

/// Where tasks and threads wait for one task. It is its own lock: whoever looks whether a task has finished, and then
/// waits, does both with the list locked, and so does whoever completes it.
class TMWaitList : public BMutex
{
public:
    /// A list without an owner is completed by TMMangler::wake().
    explicit TMWaitList(TmTask *owner);
    ~TMWaitList();

    TmTask *owner() const { return m_owner; }

    /// What the waiters receive when the list completes.
    int error() const { return m_error.load(std::memory_order_relaxed); }
    void setError(int error) { m_error.store(error, std::memory_order_relaxed); }

    /// Nothing is pending.
    bool isComplete() const { return m_complete.load(std::memory_order_relaxed); }
    void setComplete(bool complete) { m_complete.store(complete, std::memory_order_relaxed); }

    /// Ask with the list locked, so that no new waiter can come.
    bool hasWaiters() const { return m_first; }

    /// The highest of the floor and the waiters' priorities; the owner runs at no less.
    int priority() const { return m_priority.load(std::memory_order_relaxed); }
    void setPriorityFloor(int floor);

private:
    friend class Scheduler;

    TmTask *const m_owner;
    std::atomic<int> m_error{0};
    std::atomic<bool> m_complete{true};

    // Under the scheduler's lock
    std::atomic<int> m_priority{0};
    int m_floor = 0;
    bool m_changed = false;
    TMWaitList *m_next = nullptr; // of the same owner
    std::atomic<Waiter *> m_first{nullptr}; // also read with the list locked, when nobody can come
    Waiter *m_last = nullptr;
};
