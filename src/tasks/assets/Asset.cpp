/*
 * Implements waiting for an asset's data, and the two counts that keep the asset and its data.
 * Waiters queue the asset and sleep or park on m_waitList, whose lock covers the check of valid().
 * When references drop far enough, the asset goes to the Sweeper. Uses hold off doPurge(), which
 * makes m_uses negative while it frees the data, so that addUse() can tell and wait.
 */
#include "tasks/assets/Asset.h"

#include "tasks/assets/Allocator.h"
#include "tasks/assets/Sweeper.h"
#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/Scheduler.h"

#include <typeinfo>

// The value from which uses are counted while an asset is being purged
static constexpr int s_purging = -(1 << 30);

Allocator *Asset::s_allocator = nullptr;
Allocator *Asset::s_heavyAllocator = nullptr;

Asset::Asset(const BaseAssetPtr &parent, Allocator *allocator) : m_waitList(this), m_allocator(allocator), m_parent(parent)
{
    if (!m_allocator)
        qFatal("An asset needs an allocator");
    // The subclass isn't constructed yet, so registerAsset() must not call its virtual functions;
    // valid() is still pure here.
    m_allocator->registerAsset(this);
}

Asset::~Asset() { m_allocator->unregisterAsset(this); }

QString Asset::caption() { return QStringLiteral("FIXME: %1 has no caption").arg(QLatin1String(typeid(*this).name())); }

TMResource *Asset::resource() const { return ResourceManager::cpu(); }

void Asset::queued()
{
    std::lock_guard lock(m_waitList);
    m_waitList.setComplete(false);
    // Clears the error of the previous run, which waiters would otherwise take for the result of
    // this one.
    m_waitList.setError(0);
    // Keeps the asset alive while it is queued, even if all other holders let go; dequeued() gives
    // this reference back.
    addReference();
}

void Asset::dequeued() { removeReference(); }

// --- Waiting

TMWaitList *Asset::waitRedispatchLocked()
{
    if (!valid() && !isQueued())
        TMMangler::instance()->run(this, true);
    return &m_waitList;
}

TMWaitList *Asset::waitRedispatch()
{
    m_waitList.lock();
    return waitRedispatchLocked();
}

TMWaitList *Asset::redispatchIfNotActive()
{
    m_waitList.lock();
    TMMangler::instance()->run(this, true);
    return &m_waitList;
}

bool Asset::validate()
{
    waitRedispatch();
    // Read before unlocking. The answer can be out of date as soon as the list is unlocked.
    const bool nothingPending = !isQueued();
    m_waitList.unlock();
    return nothingPending;
}

void Asset::need(AutoUser &user)
{
    TmTask *const task = TMMangler::currentTask();
    if (!task) {
        waitBlock(user);
        return;
    }
    user.use(this);
    std::unique_lock lock(m_waitList);
    if (valid())
        return;
    // A restarted run comes through here again. If it was parked on this asset, the wake error
    // tells why the asset is still invalid. Outdated isn't a failure: the asset is queued once
    // more below.
    const int error = task->blockedOn() == this ? task->wakeError() : 0;
    if (error && error != TaskError::Outdated) {
        // Passes the error on to those who wait for the current task. This asset's list is
        // unlocked first, so that the two wait lists aren't held together.
        lock.unlock();
        const QList<TMWaitList *> own = task->waitLists();
        if (own.isEmpty())
            throw TMReturnStatus(TMReturnStatus::Done);
        own.first()->lock();
        own.first()->setError(error);
        throw TMReturnStatus(TMReturnStatus::Done, own.first());
    }
    waitRedispatchLocked();
    // release() gives up the list without unlocking it. The asset therefore can't become valid
    // unnoticed between the check above and the parking.
    throw TMReturnStatus(TMReturnStatus::Parked, lock.release());
}

int Asset::waitBlock(AutoUser &user, BMutexLocker *locker)
{
    return TMMangler::instance()->isGui() ? waitAtGuiPriority(user, locker) : waitBlockPrivate(user, locker);
}

int Asset::waitAtGuiPriority(AutoUser &user, BMutexLocker *locker)
{
    // With GuiRequestor instead, removeTask() would also end a request that others have made with it for this asset.
    TMRequestor wait;
    wait.setBasePriority(Priority::GuiWaits);
    wait.addTask(this, 0);
    const int error = waitBlockPrivate(user, locker);
    wait.removeTask(this);
    return error;
}

int Asset::waitBlockPrivate(AutoUser &user, BMutexLocker *locker)
{
    user.use(this);
    waitRedispatch();
    int error = 0;
    // The list is locked whenever the loop checks the asset, so sleep() has to return with it
    // locked. A wake-up proves nothing by itself: the data may be gone again, so valid() decides
    // each time.
    while (!valid()) {
        if (!isQueued()) { // the run has failed, or its result is already invalid again
            error = m_waitList.error() ? m_waitList.error() : int(TaskError::Outdated);
            break;
        }
        using Wait = TMMangler::Wait;
        const Wait wait = TMMangler::instance()->sleep(&m_waitList, &error);
        if (wait == Wait::Woken) {
            error = 0;
            continue;
        }
        if (wait == Wait::ProgramEnds)
            error = TaskError::Unwanted;
        else if (wait == Wait::Circle)
            error = TaskError::CircularWait;
        break;
    }
    m_waitList.unlock();
    // The data lock is taken after the wait list is released, and also after an error, so callers
    // have to check the result before they read the data.
    if (locker)
        locker->lock(&m_dataLock);
    return error;
}

// --- Counting

int Asset::effectiveRefs() const
{
    // One read gives both numbers from the same moment. With 5 references, 3 of them from
    // children, the result is 5 - 3 = 2.
    const quint64 counts = m_counts;
    const int effective = references(counts) - int(counts / s_childReference);
    if (effective < 0)
        qWarning() << "Danger: negative effective refs:" << effective << static_cast<const void *>(this) << typeid(*this).name();
    return effective;
}

int Asset::addReference()
{
    bool floating = true;
    // A new asset already counts 1 without an owner. The first caller wins the exchange and takes
    // that reference over, so the count stays 1; the second call makes it 2.
    if (m_floating.load(std::memory_order_relaxed) && m_floating.compare_exchange_strong(floating, false))
        return refs();
    return references(++m_counts);
}

int Asset::addCacheReference() { return references(++m_counts); }

bool Asset::addReferenceIfAlive()
{
    quint64 counts = m_counts;
    // A failed exchange reloads `counts`, so the loop checks for 0 again and can't revive an asset
    // that has lost its last reference meanwhile.
    while (references(counts) > 0)
        if (m_counts.compare_exchange_weak(counts, counts + 1))
            return true;
    return false;
}

int Asset::removeReference()
{
    // The sweeper doesn't delete an asset while a thread is inside this function.
    ++m_releasing;
    // Changes just the lower half as long as the caller owns a reference. At 0 it would borrow
    // from the children's count.
    const quint64 counts = --m_counts;
    const int left = references(counts), children = int(counts / s_childReference);
    // The sweeper has to check an asset as soon as only its children and its parent hold it. While it calls
    // effectiveZeroRefs() or singleRefChild(), it holds references of its own, which distort the count: so then it
    // checks again after every release by another thread.
    const bool news = m_isBeingNotified ? !Sweeper::isNotifying() : left <= children + (m_parent ? 1 : 0);
    // Zero is reported in any case. Otherwise, with a parent and two children, 3 references left
    // are news, since 3 <= 2 + 1, but 4 aren't.
    if (left == 0 || news)
        Sweeper::instance()->drop(this);
    // The asset may be deleted from here on, so nothing after this line may access its members.
    --m_releasing;
    return left;
}

// Changes the upper half alone; the reference itself is counted separately in the lower half. A
// change of -1 works because unsigned arithmetic wraps around.
void countChildReference(Asset *parent, int change) { parent->m_counts += quint64(change) * Asset::s_childReference; }

BMutex &dataLockOf(Asset *asset) { return *asset->dataLock(); }

int Asset::uses() const
{
    const int uses = m_uses;
    // During a purge the uses are counted from s_purging: s_purging + 2 means 2 uses.
    return uses < 0 ? uses - s_purging : uses;
}

int Asset::addUse()
{
    m_allocator->touchAsset(this);
    // Counted before waiting, so the use outlasts the current purge and prevents the next one. A
    // negative result means that a purge is going on.
    const int uses = ++m_uses;
    if (uses > 0)
        return uses;
    waitForPurge();
    return this->uses();
}

void Asset::waitForPurge()
{
    // The thread that runs purge() holds the data lock and must not wait for itself. Other
    // threads' uses also change the value, so it is reloaded after each wake-up.
    for (int uses = m_uses; uses < 0 && !m_dataLock.heldByMe(); uses = m_uses)
        m_uses.wait(uses);
}

int Asset::removeUse()
{
    const int left = --m_uses;
    // Before the purge line the data stays for later users. During a purge the count is negative
    // and can't reach 0 here.
    if (left == 0 && (lruFlags & BeyondPurgeLine))
        Sweeper::instance()->purgeLater(this);
    return left;
}

bool Asset::doPurge()
{
    if (m_uses != 0)
        return true; // the last removeUse() has it purged
    // Both locks are merely tried, so that a purge doesn't block on a thread that is working with
    // the asset; false asks the caller to come back.
    std::unique_lock list(m_waitList, std::try_to_lock);
    if (!list)
        return false;
    std::unique_lock data(m_dataLock, std::try_to_lock);
    if (!data)
        return false;
    int unused = 0;
    // Fails if a use was added since the check above, and then the data stays. Once it succeeds,
    // new uses see a negative count and wait.
    if (m_uses.compare_exchange_strong(unused, s_purging)) {
        purge();
        // Subtracts instead of storing 0, to preserve uses that were added during the purge:
        // s_purging + 2 becomes 2.
        m_uses -= s_purging;
        m_uses.notify_all();
    }
    return true;
}

// Releases no children, so a class whose children hold references to it has to override this.
void Asset::effectiveZeroRefs() { qDebug("Effective Zero Refs = %d", refs()); }

void Asset::singleRefChild(Asset *) {}

void Asset::touch() { m_allocator->touchAsset(this); }

void Asset::tryRelease(BaseAssetPtr &pointer)
{
    // Has to come before clear(), which may release the last reference and so let the asset be
    // deleted.
    m_allocator->untouchAsset(this);
    pointer.clear();
}

// --- Stored form and notifications

bool Asset::read(const BaseAssetPtr &)
{
    // The base class has no stored form, so reading, writing and removing just mark the asset as
    // up to date; reading also announces a change.
    setDirty(false);
    sendAssetChanged();
    return true;
}

bool Asset::write(const BaseAssetPtr &)
{
    setDirty(false);
    return true;
}

void Asset::remove() { setDirty(false); }

bool Asset::isFollowed() const { return Scheduler::isFollowed(this); }

void Asset::requestorsReady(int) {}
