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
    // A sleeper that is missed here wakes by itself soon.
    if (m_sleepers > 0)
        m_wake.notify_all();
}
