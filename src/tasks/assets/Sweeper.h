#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>

class Asset;

/// Deletes and purges assets on a thread of its own, which holds no locks of other classes. An asset pointer only
/// decreases the reference count. If the asset may no longer be needed, it is added to the sweeper's bin. The sweeper
/// checks each asset in the bin: it deletes the asset, or tells the asset or its parent that it can release its
/// children. The workers also purge assets between two tasks, which keeps memory close to the budget.
class Sweeper
{
public:
    static Sweeper *instance();
    /// Empties the bin and ends the thread. Called at shutdown.
    static void destroy();

    /// Blocks until all assets that were released so far are deleted or purged. Call it without holding locks. On the
    /// GUI thread, also deletes the assets that belong to that thread.
    void flush();

    void drop(Asset *asset);
    /// True while this thread calls effectiveZeroRefs() or singleRefChild() of an asset.
    static bool isNotifying();
    void purgeLater(Asset *asset);
    /// Purges the assets that purgeLater() has added, except locked ones, which the sweeper's thread tries again.
    void purgeWaiting();
    /// Deletes the assets that are QObjects of the GUI thread. GUI thread only.
    void deleteOnGuiThread();

private:
    template <class> friend class Sole;
    Sweeper();
    ~Sweeper();

    // A linked list whose links are members of the assets, so that it allocates no memory
    struct Chain
    {
        Asset *first = nullptr;
        Asset *last = nullptr;
    };
    static void append(Chain &chain, Asset *Asset::*next, Asset *asset);
    static Asset *takeFirst(Chain &chain, Asset *Asset::*next);

    void wakeSweeper(std::unique_lock<std::mutex> &lock);
    void work();
    static void waitForReleases(const Asset *asset);
    static void endNotifying(Asset *asset);
    void sweep(Asset *asset);
    void remove(Asset *asset);
    bool purgeOne(std::unique_lock<std::mutex> &lock);

    std::mutex m_mutex;
    std::condition_variable m_news;
    std::condition_variable m_idle;
    Chain m_bin;
    Chain m_toPurge;
    Chain m_locked; // to be purged, but were locked at the last try
    Chain m_guiBin;
    std::atomic<int> m_purgesWaiting{0};
    int m_atWork = 0;
    bool m_waiting = false;
    bool m_ending = false;
    std::thread m_thread;
};
