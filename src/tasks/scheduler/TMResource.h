#pragma once

#include "tasks/scheduler/TmTask.h"

#include <QString>

class TMResource;
struct TMThread;

/// Runs the tasks of a resource with TMMangler::processTasks(), instead of worker threads.
class TMResourceDispatcher
{
public:
    virtual ~TMResourceDispatcher() = default;
    /// Called when the resource has tasks to run. Must be thread-safe.
    virtual void aboutToDispatch(TMResource *resource) = 0;
};

/// A queue of tasks, with the number of tasks that may run at once.
class TMResource
{
public:
    TMResource(int threads, TMResourceDispatcher *dispatcher, const QString &description = QString());
    ~TMResource();
    TMResource(const TMResource &) = delete;
    TMResource &operator=(const TMResource &) = delete;

    int maxConcurrent() const { return m_slots; }
    QString description() const { return m_description; }
    void setDescription(const QString &description) { m_description = description; }

private:
    friend class Scheduler;

    const int m_slots;
    TMResourceDispatcher *const m_dispatcher;
    QString m_description;

    // Guarded by the scheduler's mutex
    TmTask::Queue m_queue;
    int m_running = 0;
    int m_asleep = 0;
    bool m_halted = false;
    TMThread *m_workerOnItsWay = nullptr; // woken, but not running yet
    bool m_toDispatch = false;
    std::vector<Sleeper *> m_waitingForSlot; // threads that were woken inside a task and wait for a slot
};
