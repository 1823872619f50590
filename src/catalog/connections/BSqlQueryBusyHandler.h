#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>

/// Lets statements wait that need a lock of another connection. There is one object for the whole process.
class BSqlQueryBusyHandler
{
public:
    /// Sleeps for 0.2 ms, after 10 attempts for 1 ms, or until another query ends.
    void pause(int attempt);
    /// Called at the end of every query.
    void wakeAll();

private:
    std::mutex m_mutex;
    std::condition_variable m_wake;
    std::atomic<int> m_sleepers = 0;
};
