#include "spare/tasks/BLock.h"

#include <QtGlobal>

void BLock::acquire(int count)
{
    std::unique_lock guard(m_mutex);
    m_released.wait(guard, [&] { return m_available >= count; });
    m_available -= count;
}

void BLock::release(int count)
{
    {
        const std::lock_guard guard(m_mutex);
        m_available += count;
    }
    m_released.notify_all();
}

int BLock::available() const
{
    const std::lock_guard guard(m_mutex);
    return m_available;
}

void BLockShare::lock(bool exclusive)
{
    if (exclusive) {
        if (m_exclusive == 0)
            m_lock->acquire(m_shared > 0 ? BLock::permits - 1 : BLock::permits);
        ++m_exclusive;
    } else {
        if (m_exclusive == 0 && m_shared == 0)
            m_lock->acquire(1);
        ++m_shared;
    }
}

int BLockShare::unlock(bool exclusive)
{
    int &held = exclusive ? m_exclusive : m_shared;
    if (held == 0)
        qFatal("BLockShare error: Cannot unlock without the lock");
    --held;
    if (exclusive && held == 0)
        m_lock->release(m_shared > 0 ? BLock::permits - 1 : BLock::permits);
    else if (!exclusive && held == 0 && m_exclusive == 0)
        m_lock->release(1);
    return held;
}
