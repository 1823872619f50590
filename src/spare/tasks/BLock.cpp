/*
 * Turns nested holds into semaphore permits by moving only the difference: an exclusive hold
 * inside a shared one acquires 2005 more, a second shared one none.
 */
#include "spare/tasks/BLock.h"

void BLockShare::lock(bool exclusive)
{
    const int before = permits();
    ++(exclusive ? m_exclusive : m_shared);
    m_lock->acquire(permits() - before);
}

int BLockShare::unlock(bool exclusive)
{
    int &held = exclusive ? m_exclusive : m_shared;
    if (held == 0)
        qFatal("BLockShare error: Cannot unlock without the lock");
    const int before = permits();
    --held;
    m_lock->release(before - permits());
    return held;
}
