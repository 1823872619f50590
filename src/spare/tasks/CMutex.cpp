/*
 * Wraps a BMutex and counts its holds, logging each step for traced owners.
 */
#include "spare/tasks/CMutex.h"

#include "tasks/assets/Allocator.h"
#include "tasks/assets/Asset.h"

bool CMutex::isTraced() const { return m_owner && m_owner->allocator()->caption() == QLatin1String("ImageMaster"); }

void CMutex::lock()
{
    m_mutex.lock();
    ++m_count;
    if (isTraced())
        qDebug("<+> Locked %p (%d)", static_cast<void *>(m_owner), m_count);
}

void CMutex::unlock()
{
    // Has to happen before the mutex is released, which guards the count. A remainder above 0
    // means that the lock was nested.
    --m_count;
    if (isTraced()) {
        if (m_count > 0)
            qDebug("Gotcha!");
        qDebug("<-> Unlocked %p (%d)", static_cast<void *>(m_owner), m_count);
    }
    m_mutex.unlock();
}

bool CMutex::tryLock()
{
    const bool locked = m_mutex.tryLock();
    if (locked)
        ++m_count;
    // After a failure another thread may be changing the count, so 0 is logged instead.
    if (isTraced())
        qDebug("<+> TryLocked() %p (%d) %s", static_cast<void *>(m_owner), locked ? m_count : 0, locked ? "True" : "false");
    return locked;
}
