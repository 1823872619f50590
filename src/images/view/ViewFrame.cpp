#include "images/view/ViewFrame.h"

#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/Priorities.h"

/// Returns the columns and rows of the tiles that a rectangle covers. Empty without a source.
static QRect tilesBelow(const QRect &rect, const ViewTileList &list)
{
    const QRect part = rect & QRect(QPoint(), list.outputSize());
    if (part.isEmpty() || !list.hasSource())
        return {};
    constexpr int size = ViewTileList::tileSize;
    return QRect(QPoint(part.left() / size, part.top() / size), QPoint(part.right() / size, part.bottom() / size));
}

ViewFrame::ViewFrame(const std::shared_ptr<ViewTileList> &list, const QRect &rect)
    : Asset({}, s_allocator), list(list), rect(rect)
{
    waitList()->setPriorityFloor(Priority::Unwanted);
    const QRect tiles = tilesBelow(rect, *list);
    for (int row = tiles.top(); row <= tiles.bottom(); ++row)
        for (int column = tiles.left(); column <= tiles.right(); ++column)
            m_tiles.append(list->grabTile(row * list->tilesAcross() + column));
}

bool ViewFrame::isCompatibleWith(const QRect &other) const
{
    return tilesBelow(rect, *list) == tilesBelow(other, *list);
}

double ViewFrame::cost(const QRect &rect, const ViewTileList &list)
{
    if (!list.hasSource() || list.spec.mip == ViewFrameSpec::previewMip)
        return 0;
    const auto missing = std::ranges::count_if(list.placement.sourceTiles(rect), [](const AssetPtr<StackTile> &tile) { return !tile->valid(); });
    return double(missing) * (list.spec.mip == 0 ? 1.5 : 1);
}

void ViewFrame::startBorder()
{
    constexpr int border = ViewTileList::tileSize;
    if (!list->hasSource())
        return;
    for (const AssetPtr<StackTile> &tile : list->placement.sourceTiles(rect.adjusted(-border, -border, border, border))) {
        tile->addDependent(this, -1000); // as long as the frame is needed
        tile->validate();
    }
}

TMReturnStatus ViewFrame::run()
{
    // If a cancelled tile has woken the run, continue: the tile is still needed, so it is computed again. If one tile
    // is outdated, all of them are.
    if (const int error = wakeError(); error && error != TaskError::Unwanted)
        return finish(error);
    if (priority() < 0)
        return finish(TaskError::Unwanted);
    if (!list->hasSource())
        return finish(NoSource);
    AutoUser user;
    for (const AssetPtr<ViewTile> &tile : std::as_const(m_tiles)) {
        user.use(tile);
        tile->addDependent(this, 0);
        tile->validate();
    }
    for (const AssetPtr<ViewTile> &tile : std::as_const(m_tiles)) {
        TMWaitList *const waited = tile->waitRedispatch();
        if (!tile->valid())
            return {TMReturnStatus::Parked, waited};
        waited->unlock();
    }
    return finish(list->placement.isOutdated() ? int(TaskError::Outdated) : 0);
}

TMReturnStatus ViewFrame::finish(int error)
{
    for (const AssetPtr<ViewTile> &tile : std::as_const(m_tiles))
        tile->removeDependent(this);
    std::unique_lock lock(*waitList());
    if (error == TaskError::Unwanted && priority() >= 0)
        return TMReturnStatus::Requeue; // the frame was requested again meanwhile
    m_valid = !error;
    return endRun(lock, error);
}
