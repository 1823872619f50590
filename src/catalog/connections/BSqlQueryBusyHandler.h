#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>

/// Where statements pause that met a lock of another connection. There is one for the whole process.
class BSqlQueryBusyHandler
{
public:
    /// Sleeps for a moment, longer after the first attempts, or until a query has ended.
    void pause(int attempt);
    /// Called at the end of every query.
    void wakeAll();

private:
    std::mutex m_mutex;
    std::condition_variable m_wake;
    std::atomic<int> m_sleepers = 0;
};
