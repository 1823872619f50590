/*
 * Lets a group of tasks find its last member, which has to call release() if the others wait.
 */
#include "spare/tasks/TaskCount.h"

#include <QtGlobal>

bool TaskCount::reset(int count, bool wait)
{
    std::lock_guard lock(m_mutex);
    if (m_count)
        return false;
    m_count = count;
    m_wait = wait;
    return true;
}

bool TaskCount::finish()
{
    std::unique_lock lock(m_mutex);
    if (--m_count == 0)
        return true;
    if (m_count < 0)
        qFatal("TaskCount corrupted");
    // Waits for a new round instead of a count, because reset() may already have set another count
    // before this thread wakes.
    if (m_wait)
        m_released.wait(lock, [this, round = m_round] { return m_round != round; });
    return false;
}

void TaskCount::release()
{
    std::lock_guard lock(m_mutex);
    ++m_round;
    m_released.notify_all();
}
