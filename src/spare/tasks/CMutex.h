#pragma once

#include "tasks/scheduler/BMutex.h"

class Asset;

/// A mutex that logs its use if it belongs to a master. For finding deadlocks.
class CMutex
{
public:
    explicit CMutex(Asset *owner) : m_owner(owner) {}

    void lock();
    void unlock();
    bool tryLock();

private:
    bool isTraced() const;

    BMutex m_mutex;
    Asset *const m_owner;
    int m_count = 0; // guarded by the mutex
};
