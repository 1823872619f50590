#pragma once

#include <QSemaphore>

/// A lock that up to 2006 holders can share, or that one can hold exclusively. Use it through BLocker or BLockShare.
class BLock : public QSemaphore
{
public:
    static constexpr int permits = 2006;

    BLock() : QSemaphore(permits) {}
};

/// Holds a BLock for a scope.
class BLocker
{
public:
    BLocker(BLock *lock, bool exclusive) : m_lock(lock), m_exclusive(exclusive) { m_lock->acquire(count()); }
    ~BLocker() { m_lock->release(count()); }
    BLocker(const BLocker &) = delete;
    BLocker &operator=(const BLocker &) = delete;

private:
    int count() const { return m_exclusive ? BLock::permits : 1; }

    BLock *m_lock;
    bool m_exclusive;
};

/// Holds a BLock several times on one thread, shared and exclusive in any nesting.
class BLockShare
{
public:
    explicit BLockShare(BLock *lock) : m_lock(lock) {}

    void lock(bool exclusive);
    /// Returns how many holds of this kind are left. Terminates the program if there was none.
    int unlock(bool exclusive);

private:
    int permits() const { return m_exclusive > 0 ? BLock::permits : m_shared > 0 ? 1 : 0; }

    BLock *m_lock;
    int m_exclusive = 0;
    int m_shared = 0;
};
