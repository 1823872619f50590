#pragma once

#include <condition_variable>
#include <mutex>

/// Counts several finishers down. The last one is told so, and releases the others if they were to wait for it.
class TaskCount
{
public:
    /// False while an older count is running.
    bool reset(int count, bool wait);
    /// True for the last.
    bool finish();
    void release();

private:
    std::mutex m_mutex;
    std::condition_variable m_released;
    int m_count = 0;
    int m_round = 0;
    bool m_wait = false;
};
