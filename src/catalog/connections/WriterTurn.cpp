#include "catalog/connections/WriterTurn.h"

#include "catalog/connections/CatalogFailure.h"
#include "core/application/GuiThread.h"

#include <algorithm>
#include <condition_variable>
#include <mutex>

struct WriterTurn::Thread
{
    std::condition_variable wake;
    /// The turn that the thread waits for, or null. Cleared at once by the thread that ends the wait, so that the
    /// search for deadlocks never follows a wait that is over.
    WriterTurn *waitsFor = nullptr;
    bool mustGiveWay = false;
};

// One mutex for all turns, because a deadlock involves several. Only locked for a few lines.
static std::mutex s_turns;

void WriterTurn::take()
{
    thread_local Thread self;
    std::unique_lock lock(s_turns);
    m_queue.push_back(&self);
    Thread *const holder = m_queue.front();
    if (holder == &self)
        return;

    Thread *last = holder;
    while (last != &self && last->waitsFor)
        last = last->waitsFor->m_queue.front();
    if (last == &self) {
        Thread *const loser = isGuiThread() ? holder : &self;
        std::deque<Thread *> &queue = loser == &self ? m_queue : loser->waitsFor->m_queue;
        queue.erase(std::find(queue.begin(), queue.end(), loser));
        if (loser == &self) {
            lock.unlock();
            throwStartAgain();
        }
        loser->waitsFor = nullptr;
        loser->mustGiveWay = true;
        loser->wake.notify_one();
    }

    self.waitsFor = this;
    self.wake.wait(lock, [] { return !self.waitsFor; });
    if (self.mustGiveWay) {
        self.mustGiveWay = false;
        lock.unlock();
        throwStartAgain();
    }
}

void WriterTurn::giveBack()
{
    const std::lock_guard lock(s_turns);
    m_queue.pop_front();
    if (m_queue.empty())
        return;
    m_queue.front()->waitsFor = nullptr;
    m_queue.front()->wake.notify_one();
}

int WriterTurn::waiting() const
{
    const std::lock_guard lock(s_turns);
    return m_queue.empty() ? 0 : int(m_queue.size()) - 1;
}
