#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>

class Asset;

/// Deletes and purges assets away from everybody's locks, on a thread of its own. Pointers only count down, and drop what
/// they may have held last into its bin. It looks at each asset in there, and deletes it or tells its family that it
/// could go. Purges are also done by the workers between two tasks, which keeps memory close to the budget.
class Sweeper
{
public:
    static Sweeper *instance();
    /// For the shut-down: empties the bin and ends the thread.
    static void destroy();

    /// Waits until everything dropped so far is gone. Hold no lock. On the GUI thread it also deletes what belongs there.
    void flush();

    void drop(Asset *asset);
    /// Whether this thread is just telling an asset that it could go.
    static bool isTelling();
    void purgeLater(Asset *asset);
    /// Purges what waits for it, but leaves locked assets to the sweeper's thread.
    void purgeWaiting();
    /// Deletes the assets that are objects of the GUI thread. Called there.
    void deleteOnGuiThread();

private:
    template <class> friend class Sole;
    Sweeper();
    ~Sweeper();

    struct Chain // a list of assets, each of which has the pointer to the next: needs no memory
    {
        Asset *first = nullptr;
        Asset *last = nullptr;
    };
    static void append(Chain &chain, Asset *Asset::*next, Asset *asset);
    static Asset *takeFirst(Chain &chain, Asset *Asset::*next);

    void tellSweeper(std::unique_lock<std::mutex> &lock);
    void work();
    static void waitForReleases(const Asset *asset);
    static void endTelling(Asset *asset);
    void lookAt(Asset *asset);
    void remove(Asset *asset);
    bool purgeOne(std::unique_lock<std::mutex> &lock);

    std::mutex m_mutex;
    std::condition_variable m_news;
    std::condition_variable m_idle;
    Chain m_bin;
    Chain m_toPurge;
    Chain m_locked; // to be purged, but somebody held a lock
    Chain m_guiBin;
    std::atomic<int> m_purgesWaiting{0};
    int m_atWork = 0;
    bool m_waiting = false;
    bool m_ending = false;
    std::thread m_thread;
};
