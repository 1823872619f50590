#include "tasks/assets/Sweeper.h"

#include "core/application/GuiThread.h"
#include "core/application/Sole.h"
#include "tasks/assets/Allocator.h"
#include "tasks/assets/Asset.h"

#include <QCoreApplication>
#include <QThread>

// How long the sweeper waits before it tries again to purge a locked asset
static constexpr auto s_patience = std::chrono::milliseconds(2);
// How long the sweeper lets assets accumulate. Waking it for each asset would take a tenth of the workers' time.
static constexpr auto s_gathering = std::chrono::milliseconds(1);

static constinit Sole<Sweeper> s_sweeper;

static thread_local bool t_isNotifying = false;

Sweeper *Sweeper::instance() { return s_sweeper.get(); }

void Sweeper::destroy()
{
    if (Sweeper *sweeper = s_sweeper.ifMade())
        sweeper->flush();
    s_sweeper.destroy();
}

Sweeper::Sweeper() : m_thread([this] { work(); }) {}

Sweeper::~Sweeper()
{
    {
        std::lock_guard lock(m_mutex);
        m_ending = true;
        m_news.notify_one();
    }
    m_thread.join();
}

bool Sweeper::isNotifying() { return t_isNotifying; }

void Sweeper::append(Chain &chain, Asset *Asset::*next, Asset *asset)
{
    asset->*next = nullptr;
    (chain.last ? chain.last->*next : chain.first) = asset;
    chain.last = asset;
}

Asset *Sweeper::takeFirst(Chain &chain, Asset *Asset::*next)
{
    Asset *const asset = chain.first;
    chain.first = asset->*next;
    if (!chain.first)
        chain.last = nullptr;
    return asset;
}

/// Wakes the sweeper if it waits. Unlocks first, as the woken thread may preempt this one while others need the lock.
void Sweeper::wakeSweeper(std::unique_lock<std::mutex> &lock)
{
    const bool isWaiting = std::exchange(m_waiting, false);
    lock.unlock();
    if (isWaiting)
        m_news.notify_one();
}

void Sweeper::drop(Asset *asset)
{
    if (asset->m_inBin.exchange(true))
        return;
    std::unique_lock lock(m_mutex);
    append(m_bin, &Asset::m_nextInBin, asset);
    wakeSweeper(lock);
}

void Sweeper::purgeLater(Asset *asset)
{
    if (asset->m_purgeWaits.exchange(true))
        return;
    if (!asset->addReferenceIfAlive()) {
        asset->m_purgeWaits = false;
        return;
    }
    std::unique_lock lock(m_mutex);
    append(m_toPurge, &Asset::m_nextToPurge, asset);
    ++m_purgesWaiting;
    wakeSweeper(lock);
}

void Sweeper::purgeWaiting()
{
    if (m_purgesWaiting.load(std::memory_order_relaxed) == 0)
        return;
    std::unique_lock lock(m_mutex);
    while (purgeOne(lock)) {
    }
}

bool Sweeper::purgeOne(std::unique_lock<std::mutex> &lock)
{
    if (!m_toPurge.first)
        return false;
    Asset *const asset = takeFirst(m_toPurge, &Asset::m_nextToPurge);
    --m_purgesWaiting;
    ++m_atWork;
    lock.unlock();
    // Cleared before the purge, so that a later purgeLater() adds the asset again.
    asset->m_purgeWaits = false;
    const bool again = (asset->lruFlags & Asset::BeyondPurgeLine) && !asset->doPurge() && !asset->m_purgeWaits.exchange(true);
    if (!again)
        asset->removeReference();
    lock.lock();
    if (again)
        append(m_locked, &Asset::m_nextToPurge, asset);
    --m_atWork;
    if (std::exchange(m_waiting, false))
        m_news.notify_one();
    return true;
}

void Sweeper::work()
{
    std::unique_lock lock(m_mutex);
    while (true) {
        if (m_bin.first) {
            Asset *const asset = takeFirst(m_bin, &Asset::m_nextInBin);
            lock.unlock();
            sweep(asset);
            lock.lock();
        } else if (purgeOne(lock)) {
        } else if (m_locked.first) {
            m_waiting = true;
            m_news.wait_for(lock, s_patience);
            m_waiting = false;
            while (m_locked.first) {
                append(m_toPurge, &Asset::m_nextToPurge, takeFirst(m_locked, &Asset::m_nextToPurge));
                ++m_purgesWaiting;
            }
        } else {
            if (m_atWork == 0) {
                m_idle.notify_all();
                if (m_ending)
                    return;
            }
            m_waiting = true;
            m_news.wait(lock, [this] { return !m_waiting || m_ending; });
            m_waiting = false;
            lock.unlock();
            std::this_thread::sleep_for(s_gathering);
            lock.lock();
        }
    }
}

void Sweeper::waitForReleases(const Asset *asset)
{
    while (asset->m_releasing)
        std::this_thread::yield();
}

/// Clears `m_isBeingNotified`. Waits first for threads that are releasing a reference: they have counted the sweeper's
/// own references, too, and must still see the flag.
void Sweeper::endNotifying(Asset *asset)
{
    waitForReleases(asset);
    asset->m_isBeingNotified = false;
}

void Sweeper::sweep(Asset *asset)
{
    asset->m_inBin = false;
    if (asset->m_condemned) {
        remove(asset);
        return;
    }
    if (asset->refs() == 0) {
        if (!asset->m_allocator->easyDelete() && !asset->m_allocator->preDelete(asset))
            return;
        // Lookups no longer return the asset, but threads inside removeReference() may have added it to the bin again.
        asset->m_condemned = true;
        waitForReleases(asset);
        if (!asset->m_inBin)
            remove(asset);
        return;
    }
    const BaseAssetPtr &parent = asset->m_parent;
    t_isNotifying = true;
    asset->m_isBeingNotified = true;
    const int beyondChildren = asset->effectiveRefs();
    if (beyondChildren == 0) {
        asset->effectiveZeroRefs();
    } else if (beyondChildren == 1 && parent) {
        parent->m_isBeingNotified = true;
        parent->singleRefChild(asset);
        endNotifying(parent.get());
    }
    endNotifying(asset);
    t_isNotifying = false;
    // The parent has released an asset that is now held only by its own children, so the asset has to be checked again.
    if (beyondChildren == 1 && asset->refs() > 0 && asset->effectiveRefs() == 0)
        drop(asset);
}

void Sweeper::remove(Asset *asset)
{
    const QCoreApplication *application = QCoreApplication::instance();
    const auto *object = dynamic_cast<const QObject *>(asset);
    if (object && application && object->thread() == application->thread() && QThread::currentThread() != object->thread()) {
        {
            std::lock_guard lock(m_mutex);
            append(m_guiBin, &Asset::m_nextInBin, asset);
        }
        onGuiThread(QCoreApplication::instance(), [] {
            if (Sweeper *sweeper = s_sweeper.ifMade())
                sweeper->deleteOnGuiThread();
        });
        return;
    }
    if (asset->m_allocator->easyDelete())
        delete asset;
    else
        asset->m_allocator->doDelete(asset);
}

void Sweeper::deleteOnGuiThread()
{
    std::unique_lock lock(m_mutex);
    while (m_guiBin.first) {
        Asset *const asset = takeFirst(m_guiBin, &Asset::m_nextInBin);
        lock.unlock();
        remove(asset);
        lock.lock();
    }
}

void Sweeper::flush()
{
    if (std::this_thread::get_id() == m_thread.get_id())
        return;
    const QCoreApplication *application = QCoreApplication::instance();
    const bool isGui = application && QThread::currentThread() == application->thread();
    std::unique_lock lock(m_mutex);
    while (true) {
        m_idle.wait(lock, [this] { return !m_bin.first && !m_toPurge.first && !m_locked.first && !m_atWork && m_waiting; });
        if (!isGui || !m_guiBin.first)
            return;
        lock.unlock();
        deleteOnGuiThread();
        lock.lock();
    }
}
