/*
 * Keeps assets in a linked list ordered by use, the most recent at the head, and decides which may
 * lose their data. Two lines divide the list by position: touched assets from the purge line on
 * are offered to the sweeper, and those up to the cache line are kept alive by a reference.
 * Registering, touching and untouching relink an asset under listLock, and settle() then moves the
 * lines to match the limits. Lines, counters and the marks on the assets describe the same state,
 * so they have to change together.
 */
#include "tasks/allocators/AnonAllocator.h"

#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/Sweeper.h"

// The allocators of all assets whose class has none of its own
static Allocator *createAllocator()
{
    return new AnonAllocator(&Asset::s_allocator, AnonAllocator::Unlimited, true, QStringLiteral("Asset"));
}
static Allocator *createHeavyAllocator()
{
    return new AnonAllocator(&Asset::s_heavyAllocator, AnonAllocator::Unlimited, false, QStringLiteral("Heavy Asset"));
}
static const AllocatorRegistration s_assetAllocators{createAllocator, createHeavyAllocator};

// Limits of at least this value count as unlimited
static constexpr int s_unreachable = 1 << 30;

AnonAllocator::AnonAllocator(Allocator **slot, unsigned limit, bool lightweight, const QString &name)
    : m_lightweight(lightweight), m_name(name), m_limit(MemoryManager::scaled(limit, MemoryManager::s_sizePreference))
{
    if (slot)
        *slot = this;
}

QString AnonAllocator::status()
{
    return QStringLiteral("%1 ass, %2 res, %3 max (%4%)").arg(count()).arg(1).arg(1).arg(100);
}

int AnonAllocator::count() const
{
    std::lock_guard lock(listLock);
    return m_count;
}

int AnonAllocator::limit() const
{
    std::lock_guard lock(listLock);
    return m_limit;
}

int AnonAllocator::cacheSize() const
{
    std::lock_guard lock(listLock);
    return m_cacheSize;
}

Asset *AnonAllocator::next(const Asset *asset) { return asset->lruNext; }

std::vector<BaseAssetPtr> AnonAllocator::behindPurgeLine() const
{
    std::vector<BaseAssetPtr> assets;
    std::lock_guard lock(listLock);
    for (Asset *asset = m_purgeLine; asset; asset = asset->lruNext) {
        // An asset whose first reference has no owner yet is still being created.
        if (asset->m_floating || !asset->addReferenceIfAlive())
            continue;
        assets.emplace_back(asset);
        asset->removeReference();
    }
    return assets;
}

bool AnonAllocator::isBeyondPurgeLine(const Asset *asset) { return asset->lruFlags & Asset::BeyondPurgeLine; }

bool AnonAllocator::orderMatters() const
{
    // Without a limit within reach, the position of an asset decides nothing, and touchAsset() can
    // skip the lock.
    return m_limit < s_unreachable - 1 || (m_cacheSize && m_cacheSize < s_unreachable - 1);
}

void AnonAllocator::registerAsset(Asset *asset)
{
    std::lock_guard lock(listLock);
    pushLinkTail(asset);
    settle();
}

void AnonAllocator::unregisterAsset(Asset *asset)
{
    std::lock_guard lock(listLock);
    asset->lruFlags &= ~Asset::HoldsCacheReference; // must not be released, as the asset is being deleted
    removeLink(asset);
    settle();
}

void AnonAllocator::doDelete(Asset *asset) { delete asset; }

void AnonAllocator::touchAsset(Asset *asset)
{
    const bool known = asset->lruFlags & Asset::Touched;
    // Read without the lock, a head that is out of date costs at most a needless or missed move.
    // The first touch always goes on to the lock, since purgeLater() depends on the mark.
    if (known && (m_head.load(std::memory_order_relaxed) == asset || !orderMatters()))
        return;
    std::lock_guard lock(listLock);
    asset->lruFlags |= Asset::Touched;
    if (!(asset->lruFlags & Asset::Linked) || m_head == asset)
        return;
    // Uses unlink() and not removeLink(), so that a reference held for the cache stays with the
    // asset while it moves.
    unlink(asset);
    link(asset, true);
    settle();
}

void AnonAllocator::untouchAsset(Asset *asset)
{
    std::lock_guard lock(listLock);
    // The cache's own reference does not count as use. With 3 references, one of them the cache's,
    // 2 remain and the asset stays; with 2 it moves to the tail.
    const int own = asset->lruFlags & Asset::HoldsCacheReference ? 1 : 0;
    if (asset->refs() - own > 1 || !(asset->lruFlags & Asset::Linked))
        return;
    removeLink(asset);
    pushLinkTail(asset);
    settle();
    // An asset added behind an existing purge line is marked by link(), which does not call the
    // sweeper.
    if (isBeyondPurgeLine(asset))
        purgeLater(asset);
}

void AnonAllocator::purgedChanged(Asset *asset, bool purged)
{
    // A purged asset keeps its place in the list, as it has no data left to purge.
    if (!purged)
        touchAsset(asset);
}

void AnonAllocator::dropCache()
{
    std::lock_guard lock(listLock);
    setCacheSize(0);
}

void AnonAllocator::setLimit(int limit)
{
    m_limit = limit;
    settle();
}

// Takes no lock, so the caller has to hold listLock, as dropCache() does.
void AnonAllocator::setCacheSize(int size)
{
    m_cacheSize = size;
    // Raises the limit where needed, so that cached assets stay before the purge line. A smaller
    // cache does not lower it again.
    m_limit = std::max(m_limit.load(), size);
    settle();
}

void AnonAllocator::pushLinkTail(Asset *asset) { link(asset, false); }

void AnonAllocator::removeLink(Asset *asset)
{
    if (!(asset->lruFlags & Asset::Linked))
        return;
    unlink(asset);
    // The old marks returned by fetch_and tell whether this call cleared the bit, so the reference
    // is released once.
    if (asset->lruFlags.fetch_and(~Asset::HoldsCacheReference) & Asset::HoldsCacheReference)
        asset->removeReference();
}

// Leaves the lines for settle() to correct: an asset at the head counts as before the purge line
// and, if there is a cache, as cached, even when that exceeds a limit for the moment.
void AnonAllocator::link(Asset *asset, bool atHead)
{
    Asset *const neighbour = atHead ? m_head.load() : m_tail;
    asset->lruPrev = atHead ? nullptr : neighbour;
    asset->lruNext = atHead ? neighbour : nullptr;
    if (atHead) {
        (neighbour ? neighbour->lruPrev : m_tail) = asset;
        m_head = asset;
    } else {
        if (neighbour)
            neighbour->lruNext = asset;
        else
            m_head = asset;
        m_tail = asset;
    }
    ++m_count;
    int marks = Asset::Linked;
    if (!atHead && m_purgeLine) {
        marks |= Asset::BeyondPurgeLine;
    } else {
        ++m_beforePurgeLine;
    }
    if (atHead && m_cacheSize) {
        marks |= Asset::Cached;
        ++m_cached;
        if (!m_cacheLine)
            m_cacheLine = asset;
        // The bit is still set if touchAsset() is moving a cached asset, which must not get a
        // second reference.
        if (!(asset->lruFlags & Asset::HoldsCacheReference) && asset->addReferenceIfAlive())
            marks |= Asset::HoldsCacheReference;
    }
    asset->lruFlags |= marks;
}

void AnonAllocator::unlink(Asset *asset)
{
    if (asset->lruPrev)
        asset->lruPrev->lruNext = asset->lruNext;
    else
        m_head = asset->lruNext;
    (asset->lruNext ? asset->lruNext->lruPrev : m_tail) = asset->lruPrev;
    --m_count;
    if (!isBeyondPurgeLine(asset))
        --m_beforePurgeLine;
    else if (m_purgeLine == asset)
        m_purgeLine = asset->lruNext;
    if (asset->lruFlags & Asset::Cached) {
        --m_cached;
        if (m_cacheLine == asset)
            m_cacheLine = asset->lruPrev;
    }
    asset->lruFlags &= ~(Asset::Linked | Asset::BeyondPurgeLine | Asset::Cached);
}

/// Moves both lines to where the limits put them. After one asset was added or removed, that is one step at most.
void AnonAllocator::settle()
{
    // With a limit of 2, the list A, B and, behind the line, C becomes C, A, B when C is touched.
    // That makes 3 before the line, so one step back puts B behind it.
    while (m_beforePurgeLine > m_limit) {
        // A null line means that nothing lies beyond it, so the first step goes to the tail.
        m_purgeLine = m_purgeLine ? m_purgeLine->lruPrev : m_tail;
        --m_beforePurgeLine;
        m_purgeLine->lruFlags |= Asset::BeyondPurgeLine;
        purgeLater(m_purgeLine);
    }
    while (m_purgeLine && m_beforePurgeLine < m_limit) {
        m_purgeLine->lruFlags &= ~Asset::BeyondPurgeLine;
        m_purgeLine = m_purgeLine->lruNext;
        ++m_beforePurgeLine;
    }
    while (m_cached > m_cacheSize) {
        Asset *const last = m_cacheLine;
        // Line and count are updated first, as the asset is not used again once its reference is
        // released.
        m_cacheLine = last->lruPrev;
        --m_cached;
        const int marks = last->lruFlags.fetch_and(~(Asset::Cached | Asset::HoldsCacheReference));
        if (marks & Asset::HoldsCacheReference)
            last->removeReference();
    }
    // Stops at the end of a list shorter than the cache. An asset that is no longer alive counts
    // as cached but gets no reference, so the line still matches the positions.
    while (m_cached < m_cacheSize && m_cached < m_count) {
        m_cacheLine = m_cacheLine ? m_cacheLine->lruNext : m_head.load();
        ++m_cached;
        m_cacheLine->lruFlags |= Asset::Cached;
        if (!(m_cacheLine->lruFlags & Asset::HoldsCacheReference) && m_cacheLine->addReferenceIfAlive())
            m_cacheLine->lruFlags |= Asset::HoldsCacheReference;
    }
}

void AnonAllocator::purgeLater(Asset *asset)
{
    // An asset that was never touched has no data yet, and its constructor may still be running.
    if (asset->lruFlags & Asset::Touched)
        Sweeper::instance()->purgeLater(asset);
}

// Walks the whole list and compares links, marks and lines with what each position demands. With a
// limit of 2 and a cache of 1, position 0 is cached and positions from 2 on lie beyond the purge
// line.
bool AnonAllocator::inOrder() const
{
    std::lock_guard lock(listLock);
    int position = 0;
    const Asset *previous = nullptr;
    for (const Asset *asset = m_head; asset; previous = asset, asset = asset->lruNext, ++position) {
        const bool beyond = position >= m_limit;
        const bool cached = position < m_cacheSize;
        if (asset->lruPrev != previous || isBeyondPurgeLine(asset) != beyond || (beyond && position == m_limit && m_purgeLine != asset)
            || bool(asset->lruFlags & Asset::Cached) != cached || (position == m_cacheSize - 1 && m_cacheLine != asset))
            return false;
    }
    return m_tail == previous && position == m_count;
}
