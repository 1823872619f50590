#include "catalog/connections/BSqlQueryBusyHandler.h"

#include <chrono>

void BSqlQueryBusyHandler::pause(int attempt)
{
    std::unique_lock lock(m_mutex);
    ++m_sleepers;
    m_wake.wait_for(lock, std::chrono::microseconds(attempt < 10 ? 200 : 1000));
    --m_sleepers;
}

void BSqlQueryBusyHandler::wakeAll()
{
    // Without the mutex, this may miss a thread that is just going to sleep. It wakes by itself after a moment.
    if (m_sleepers > 0)
        m_wake.notify_all();
}
