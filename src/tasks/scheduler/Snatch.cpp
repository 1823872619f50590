/*
 * Occupies a worker by running a task that only waits. snatch() queues it, and queued() sets both
 * flags; run() then blocks on the worker until release() clears m_active. dequeued() clears
 * m_underWay, which the destructor and the next snatch() wait for.
 */
#include "tasks/scheduler/Snatch.h"

#include "tasks/scheduler/TMMangler.h"

#include <QThread>

#include <limits>

Snatch::Snatch(TMResource *resource) : m_resource(resource), m_list(this)
{
    // The owner's priority is at least its list's, so this floor lifts the task above those with
    // lower priorities.
    m_list.setPriorityFloor(std::numeric_limits<int>::max());
    m_release.setSingleShot(true);
    connect(&m_release, &QTimer::timeout, this, &Snatch::release);
}

Snatch::~Snatch()
{
    release();
    std::unique_lock lock(m_mutex);
    m_changed.wait(lock, [this] { return !m_underWay; });
}

void Snatch::snatch()
{
    if (!m_enabled)
        return;
    if (m_release.thread() == QThread::currentThread())
        m_release.start(10);
    {
        std::unique_lock lock(m_mutex);
        if (m_active)
            return;
        // A released run may not have ended yet. Without this wait, its dequeued() could clear the
        // m_underWay that queued() sets for the new run.
        m_changed.wait(lock, [this] { return !m_underWay; });
    }
    TMMangler::instance()->run(this, true);
}

void Snatch::queued()
{
    std::lock_guard lock(m_mutex);
    m_active = m_underWay = true;
}

TMReturnStatus Snatch::run()
{
    {
        std::unique_lock lock(m_mutex);
        m_changed.wait(lock, [this] { return !m_active; });
    }
    m_list.lock();
    return {TMReturnStatus::Done, &m_list};
}

void Snatch::release()
{
    std::lock_guard lock(m_mutex);
    m_active = false;
    m_changed.notify_all();
}

void Snatch::dequeued()
{
    std::lock_guard lock(m_mutex);
    m_underWay = false;
    m_changed.notify_all();
}
