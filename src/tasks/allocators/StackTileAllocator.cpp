/*
 * Limits the tiles to what the image pool can hold and lends part of that limit to large buffers.
 * pin() and unpin() move places between the limit and m_pinned under `listLock`, while audit()
 * checks the list from a timer.
 */
#include "tasks/allocators/StackTileAllocator.h"

#include "tasks/assets/Asset.h"

#include <QTimer>

static constexpr int s_leastTiles = 600;

StackTileAllocator::StackTileAllocator(Allocator **slot, unsigned tiles, bool lightweight, const QString &name, size_t poolBlocks)
    : AnonAllocator(slot, tiles, lightweight, name)
{
    if (size_t(limit()) > 2 * poolBlocks)
        setLimit(int(2 * poolBlocks));
}

void StackTileAllocator::pin(int count)
{
    std::lock_guard lock(listLock);
    // Counts the full request even if less is granted. With a limit of 1000, pin(500) takes 400,
    // leaving a limit of 600, m_pinRequested at 500 and m_pinned at 400.
    m_pinRequested += count;
    const int amount = std::min(count, limit() - s_leastTiles);
    if (amount <= 0)
        return;
    m_pinned += amount;
    setLimit(limit() - amount);
}

void StackTileAllocator::unpin(int count)
{
    std::lock_guard lock(listLock);
    m_pinRequested -= count;
    // As long as the remaining requests cover all that was taken, nothing goes back. After
    // pin(500) got 400, unpin(50) leaves 450 requested and returns nothing; unpin(450) then
    // returns all 400.
    if (m_pinRequested >= m_pinned)
        return;
    const int amount = m_pinned - m_pinRequested;
    m_pinned = m_pinRequested;
    setLimit(limit() + amount);
}

void StackTileAllocator::audit()
{
    if (!inOrder())
        qFatal("oops");
    const std::vector<BaseAssetPtr> behind = behindPurgeLine();
    int violations = 0;
    for (const BaseAssetPtr &asset : behind) {
        // isPurged() calls valid() by default, which requires the wait list to be locked.
        std::lock_guard list(*asset->waitList());
        if (!asset->isPurged()) {
            ++violations;
            qDebug("Violation - %d uses", asset->uses());
        }
    }
    const int assets = count();
    qDebug("Audit: %d assets (%d / %d) %d violations", assets, assets - int(behind.size()), limit(), violations);
    // Each run schedules the next one, so a single call starts the audit for the lifetime of the
    // allocator.
    QTimer::singleShot(4000, this, &StackTileAllocator::audit);
}
