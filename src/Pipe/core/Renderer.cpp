#include "Pipe/core/Renderer.h"

#include "Pipe/core/TileStack.h"
#include "core/values/BError.h"
#include "tasks/scheduler/TMMangler.h"

// The tiles of a renderer run before those that only need the picture of a neighbour.
static constexpr int s_urgency = 5000;

Renderer::Renderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator) : Asset(stack, allocator), step(step) {}

AssetPtr<TileStack> Renderer::stack() const { return AssetPtr<TileStack>(parentAsset()); }

void Renderer::queueTile(int col, int row)
{
    const std::lock_guard list(*waitList());
    const AssetPtr<TileStack> stack = this->stack();
    const AssetPtr<StackTile> tile = stack ? stack->tileAt(col, row, step) : AssetPtr<StackTile>();
    if (!tile)
        return;
    AssetPtr<StackTile> &queued = m_queued[{col, row}];
    if (queued && queued != tile)
        removeDependent(queued.get());
    queued = tile;
    addDependent(tile.get(), s_urgency);
    TMMangler::instance()->run(this, true);
}

void Renderer::removeTile(int col, int row)
{
    const std::lock_guard list(*waitList());
    const auto queued = m_queued.find({col, row});
    if (queued == m_queued.end())
        return;
    removeDependent(queued->second.get());
    m_queued.erase(queued);
}

void Renderer::abortTile(int col, int row)
{
    auto queued = m_queued.extract({col, row});
    if (!queued)
        return;
    removeDependent(queued.mapped().get());
    m_aborted.insert_or_assign(queued.key(), std::move(queued.mapped()));
}

void Renderer::dequeued()
{
    {
        // At shutdown, remaining requests would hold their tiles, and these the renderer: none would ever be deleted.
        const std::lock_guard list(*waitList());
        if (!isQueued() && waitList()->error() == TaskError::Unwanted) {
            m_queued.clear();
            m_aborted.clear();
        }
    }
    Asset::dequeued();
}

void Renderer::deliver(StackTile &tile, int revision, int error)
{
    tile.waitList()->lock();
    {
        // Meanwhile, the request may be for another tile that has replaced this one in the grid.
        const std::lock_guard list(*waitList());
        const auto queued = m_queued.find({tile.col, tile.row});
        if (queued != m_queued.end() && queued->second == &tile)
            removeTile(tile.col, tile.row);
    }
    tile.setRenderedRevision(revision, error);
}

static thread_local Filling *t_filling = nullptr;

Filling::Filling(const AssetPtr<TileStack> &stack, int step)
    : m_stack(stack.get()), m_step(step), m_outer(std::exchange(t_filling, this))
{
}

Filling::~Filling() { t_filling = m_outer; }

bool Filling::isAtWork(const StackTile &tile)
{
    for (const Filling *filling = t_filling; filling; filling = filling->m_outer) {
        if (filling->m_step == tile.step && filling->m_stack == tile.parentAsset().get())
            return true;
    }
    return false;
}

AssetPtr<StackTile> renderedTile(StackTile &tile, int step, const QString &name, AutoUser &user)
{
    const AssetPtr<TileStack> stack = tile.stack();
    const AssetPtr<StackTile> kept = stack->getCachedBuffer(step, tile.col, tile.row);
    if (!kept)
        throw BError(QStringLiteral("The step's tiles are no longer kept"), BError::StaleTileList);
    user.use(kept);
    const AssetPtr<Renderer> renderer(stack->childAsset(name));
    if (!renderer)
        throw BError(QStringLiteral("The tile stack has no %1").arg(name), BError::NoInput);

    std::unique_lock list(*kept->waitList());
    if (kept->valid()) {
        if (kept == &tile)
            throw TMReturnStatus(TMReturnStatus::Requeue); // the run ends with the picture that was delivered
        return kept;
    }
    // The renderer fills the tile that is in the cell by then. From here on, new settings wake this wait list.
    if (stack->getCachedBuffer(step, tile.col, tile.row) != kept)
        throw BError(QStringLiteral("The step's tiles are no longer the same"), BError::StaleTileList);
    renderer->queueTile(tile.col, tile.row);
    throw TMReturnStatus(TMReturnStatus::Parked, list.release());
}
