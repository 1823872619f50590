#pragma once

#include <condition_variable>
#include <mutex>

/// Counts down as tasks finish. finish() tells the last one, and releases the others if they have to wait for it.
class TaskCount
{
public:
    /// Returns false while the last count is running.
    bool reset(int count, bool wait);
    /// Returns true for the last task.
    bool finish();
    void release();

private:
    std::mutex m_mutex;
    std::condition_variable m_released;
    int m_count = 0;
    int m_round = 0;
    bool m_wait = false;
};
