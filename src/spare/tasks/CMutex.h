#pragma once

#include "tasks/scheduler/BMutex.h"

class Asset;

/// A lock that tells the log what happens to it if it belongs to a master. For the search for deadlocks.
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
    int m_count = 0; // under the mutex
};
