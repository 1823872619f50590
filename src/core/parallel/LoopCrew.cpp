/*
 * Supplies helper threads for loops, from a crew that can be replaced at run time. The built-in
 * crew puts one copy of the work into a queue for each helper requested. Its threads sleep until
 * the queue has an entry, then take one and run it.
 */
#include "core/parallel/LoopCrew.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <system_error>
#include <thread>
#include <vector>

#include <sys/resource.h>
#include <unistd.h>

namespace {

/// Threads that are created for the first loop and then wait for the next ones.
class PlainCrew : public LoopCrew
{
public:
    ~PlainCrew() override
    {
        {
            // The flag is set under the mutex, so no thread can miss it between its check and its
            // sleep. Calls still in the queue are dropped.
            const std::lock_guard guard(m_mutex);
            m_stopping = true;
        }
        m_changed.notify_all();
        for (std::thread &thread : m_threads)
            thread.join();
    }

    int size() const override { return m_size; }

    void call(int helpers, const std::function<void()> &help) override
    {
        {
            const std::lock_guard guard(m_mutex);
            try {
                // One less than the size, as the caller works, too. Threads are added only when a
                // loop asks for more than exist.
                while (int(m_threads.size()) < std::min(helpers, m_size - 1))
                    m_threads.emplace_back([this] { serve(); });
            } catch (const std::system_error &) {
                // If no more threads can be created, the existing ones do the work.
            }
            m_calls.insert(m_calls.end(), size_t(helpers), help);
        }
        m_changed.notify_all();
    }

private:
    void serve()
    {
        leaveProcessorsToGui();
        std::unique_lock guard(m_mutex);
        for (;;) {
            m_changed.wait(guard, [this] { return m_stopping || !m_calls.empty(); });
            if (m_stopping)
                return;
            const std::function<void()> help = std::move(m_calls.front());
            m_calls.pop_front();
            // The work runs without the lock, so other threads can take calls meanwhile.
            guard.unlock();
            help();
            guard.lock();
        }
    }

    // hardware_concurrency() may return 0, so the size is set to at least 1.
    const int m_size = int(std::max(1u, std::thread::hardware_concurrency()));
    std::mutex m_mutex;
    std::condition_variable m_changed;
    std::deque<std::function<void()>> m_calls;
    std::vector<std::thread> m_threads;
    bool m_stopping = false;
};

std::atomic<LoopCrew *> crewInPlace{nullptr};

}

LoopCrew &LoopCrew::current()
{
    if (LoopCrew *crew = crewInPlace)
        return *crew;
    static PlainCrew plain;
    return plain;
}

void leaveProcessorsToGui()
{
    // Given a thread ID, Linux changes the nice value of that thread alone.
    setpriority(PRIO_PROCESS, id_t(gettid()), 5);
}

void LoopCrew::setCurrent(LoopCrew *crew)
{
    crewInPlace = crew;
}
