#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

class Asset;

/// Deletes and purges assets away from everybody's locks, on a thread of its own. Pointers only count down and drop what
/// they may have held last into its bin; it looks at each asset in there, and deletes it, or tells its family that it
/// could go. Purges are also done by the workers between two tasks, which keeps memory close to the budget.
class Sweeper
{
public:
    static Sweeper *instance();

    /// Waits until everything dropped so far is gone. Hold no lock. On the GUI thread it also deletes what belongs there.
    void flush();

    void drop(Asset *asset);
    void purgeLater(Asset *asset);
    /// Purges what waits for it, but leaves locked assets to the sweeper's thread.
    void purgeWaiting();

    /// Deletes the assets that are objects of the GUI thread. Called there.
    void deleteOnGuiThread();
    /// Ends the thread, with an empty bin.
    void stop();

private:
    template <class> friend class Sole;
    Sweeper();
    ~Sweeper();

    void work();
    void lookAt(Asset *asset);
    void remove(Asset *asset);
    Asset *takeToPurge(bool withLocked);

    std::mutex m_mutex;
    std::condition_variable m_news;
    std::condition_variable m_idle;
    Asset *m_bin = nullptr;
    Asset *m_toPurge = nullptr;
    Asset *m_lastToPurge = nullptr;
    Asset *m_locked = nullptr; // to be purged, but somebody held a lock
    Asset *m_guiBin = nullptr;
    std::atomic<int> m_purgesWaiting{0};
    int m_busy = 0;
    bool m_ending = false;
    std::thread m_thread;
};
