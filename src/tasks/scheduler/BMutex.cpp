#include "tasks/scheduler/BMutex.h"

static thread_local int t_waitListsHeld = 0;

int BMutex::waitListsHeld() { return t_waitListsHeld; }

void BMutex::taken(int depth)
{
    m_holder.store(std::this_thread::get_id(), std::memory_order_relaxed);
    m_depth = depth;
    if (m_kind == WaitList)
        ++t_waitListsHeld;
}

void BMutex::lock()
{
    if (heldByMe()) {
        ++m_depth;
        return;
    }
    m_mutex.lock();
    taken(1);
}

bool BMutex::try_lock()
{
    if (heldByMe()) {
        ++m_depth;
        return true;
    }
    if (!m_mutex.try_lock())
        return false;
    taken(1);
    return true;
}

void BMutex::unlock()
{
    if (--m_depth == 0)
        releaseWhole();
}

int BMutex::releaseWhole()
{
    const int depth = m_depth;
    m_depth = 0;
    if (m_kind == WaitList)
        --t_waitListsHeld;
    m_holder.store(std::thread::id(), std::memory_order_relaxed);
    m_mutex.unlock();
    return depth;
}

void BMutex::lockAgain(int depth)
{
    m_mutex.lock();
    taken(depth);
}
