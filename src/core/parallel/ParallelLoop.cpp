/*
 * Splits a number of steps into pieces, which the calling thread and helpers from the LoopCrew
 * take from one shared counter until none is left. Both public functions lead to runLoop(), which
 * offers the shared state to the helpers, works itself and then waits. The counters change under
 * one mutex, while the work and the callbacks run outside it. A cancellation or an exception stops
 * the handing out of pieces.
 */
#include "core/parallel/ParallelLoop.h"

#include "core/parallel/LoopCrew.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <exception>
#include <memory>
#include <mutex>

namespace {

/// The state that the threads of a loop share. A helper that starts after the end finds no piece left and accesses
/// nothing else: `work` and `control` belong to the caller, which only waits for pieces that were begun.
class SharedLoop
{
public:
    // Needs a count and a piece of at least 1. The number of pieces is rounded up: 10 steps in
    // pieces of 4 give 9 / 4 + 1 = 3.
    SharedLoop(int count, int piece, const std::function<void(int, int)> &work, const LoopControl &control)
        : m_count(count), m_piece(piece), m_pieces((count - 1) / piece + 1), m_work(work), m_control(control)
    {
    }

    int pieces() const { return m_pieces; }

    void help(bool isCaller)
    {
        for (int piece; (piece = begin()) >= 0;) {
            const int first = piece * m_piece;
            // The last piece may be shorter: here piece 2 would go from 8 to 8 + min(4, 2) = 10.
            const int end = first + std::min(m_piece, m_count - first);
            std::exception_ptr thrown;
            bool cancelled = false;
            try {
                cancelled = m_control.cancelled && m_control.cancelled();
                if (!cancelled)
                    m_work(first, end);
                if (isCaller && m_control.progress)
                    m_control.progress(m_done + (cancelled ? 0 : end - first), m_count);
            } catch (...) {
                thrown = std::current_exception();
            }
            // Must also run after an exception, or m_running would never return to 0 and
            // waitForAll() would block forever.
            finish(cancelled ? 0 : end - first, cancelled, thrown);
        }
    }

    bool waitForAll()
    {
        std::unique_lock guard(m_mutex);
        m_idle.wait(guard, [this] { return m_running == 0; });
        if (m_thrown)
            std::rethrow_exception(m_thrown);
        return !m_cancelled;
    }

private:
    int begin()
    {
        const std::lock_guard guard(m_mutex);
        if (m_next >= m_pieces)
            return -1;
        // Counted under the same lock that hands out the piece, so waitForAll() can't miss it.
        ++m_running;
        return m_next++;
    }

    void finish(int steps, bool cancelled, std::exception_ptr thrown)
    {
        const std::lock_guard guard(m_mutex);
        m_done += steps;
        if (cancelled || thrown)
            m_next = m_pieces;
        m_cancelled |= cancelled;
        if (thrown && !m_thrown)
            m_thrown = thrown;
        if (--m_running == 0 && m_next >= m_pieces)
            m_idle.notify_all();
    }

    const int m_count;
    const int m_piece;
    const int m_pieces;
    const std::function<void(int, int)> &m_work;
    const LoopControl &m_control;

    std::mutex m_mutex;
    std::condition_variable m_idle;
    int m_next = 0;
    int m_running = 0;
    std::atomic<int> m_done = 0;
    bool m_cancelled = false;
    std::exception_ptr m_thrown;
};

}

static bool runLoop(int count, int piece, const std::function<void(int, int)> &work, const LoopControl &control)
{
    LoopCrew &crew = LoopCrew::current();
    // A helper may start after this function has returned, so its copy of the pointer keeps the
    // mutex and the counters alive.
    const auto loop = std::make_shared<SharedLoop>(count, piece, work, control);
    const int helpers = std::min(crew.size(), loop->pieces()) - 1;
    if (helpers > 0)
        crew.call(helpers, [loop] { loop->help(false); });
    loop->help(true);
    return loop->waitForAll();
}

bool parallelRows(int count, int atLeast, const std::function<void(int, int)> &work, const LoopControl &control)
{
    if (count <= 0)
        return true;
    // A few pieces per thread, so that all threads end at about the same time.
    const int piece = std::clamp((count - 1) / (LoopCrew::current().size() * 4) + 1, std::clamp(atLeast, 1, count), count);
    // For 1000 rows and a crew of 8, a piece has 999 / 32 + 1 = 32 rows, unless `atLeast` is
    // larger.
    return runLoop(count, piece, work, control);
}

bool parallelItems(int count, const std::function<void(int)> &work, const LoopControl &control)
{
    return count <= 0 || runLoop(count, 1, [&](int first, int) { work(first); }, control);
}
