/*
 * Turns the settings into an immutable plan of all steps, and hands out the tiles that are
 * computed by it. A change of the settings builds a new plan without holding a lock, swaps it in
 * under gridMutex, drops the cells of steps that are no longer kept, and wakes the threads that
 * wait for affected tiles. Steps that are kept have one shared tile per cell, while other steps
 * get a new tile for each request. Where both locks are needed, dataLock() is taken before
 * gridMutex.
 */
#include "Pipe/core/TileStack.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/StackPlan.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"
#include "tasks/allocators/CachingAllocator.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/allocators/StackTileAllocator.h"
#include "tasks/scheduler/TMMangler.h"

#include <cmath>

static constexpr int s_largestSide = 160;

Allocator *TileStack::s_allocator = nullptr;
Allocator *TileStack::s_tileAllocator = nullptr;

static Allocator *createStackAllocator()
{
    return new CachingAllocator(&TileStack::s_allocator, 8, 8, 12, false, QStringLiteral("TileStack"));
}
static Allocator *createTileAllocator()
{
    return new StackTileAllocator(&TileStack::s_tileAllocator, 1000, false, QStringLiteral("StackTile"));
}
static const AllocatorRegistration s_tileAllocators{createStackAllocator, createTileAllocator};

TileStack::TileStack(ImagePipeline &pipeline, ExtraPipeSettings *extra, const AssetPtr<PipeVersion> &version, int mip, bool crop)
    : Asset(version, s_allocator)
    , pipeSettings(mip, crop, QSize(TileSize::s_width, TileSize::s_height), TileSize::s_pad, version.get(),
                   version ? version->camera() : BString(), extra)
    , m_pipeline(pipeline)
{
    // Needs pipeSettings and m_pipeline, so it comes after the initialisers. From here on m_plan
    // is never null, and readers don't check it.
    m_plan = makePlan(nullptr, 0);
}

TileStack::~TileStack() = default;

QString TileStack::caption() { return QStringLiteral("Tile stack of mip level %1").arg(pipeSettings.mip); }

TMReturnStatus TileStack::run()
{
    waitList()->lock();
    return {TMReturnStatus::Done, waitList()};
}

// --- The plan

std::shared_ptr<const StackPlan> TileStack::currentPlan() const
{
    const std::lock_guard grid(gridMutex);
    return m_plan;
}

/// Returns the plan of the run if this thread runs one of the stack's tiles, because a filter must not mix old settings
/// with new sizes. Otherwise returns the current plan.
std::shared_ptr<const StackPlan> TileStack::plan() const
{
    // The comparison with `this` matters because a running tile may ask another stack, whose plan
    // has nothing to do with that run.
    const TileRun *run = TileRun::current();
    return run && run->stack == this ? run->plan : currentPlan();
}

int TileStack::sourceRevision() const { return m_pipeline.count ? m_pipeline.filter(0)->sourceRevision(pipeSettings) : 0; }

std::shared_ptr<const StackPlan> TileStack::makePlan(const StackPlan *before, int fromStep) const
{
    static const auto noSettings = std::make_shared<const ProcessingSettings>();

    const auto plan = std::make_shared<StackPlan>();
    // Begins at 1, so a new StackTile, whose revision is 0, is older than every step.
    plan->revision = before ? before->revision + 1 : 1;
    plan->sourceRevision = sourceRevision(); // read first, so that any later change is noticed
    plan->settings = version() ? version()->processingSettings() : noSettings;
    if (!plan->settings)
        plan->settings = noSettings;
    const ProcessingSettings &settings = *plan->settings;
    plan->parameters = std::make_unique<PlanParameters>(settings, pipeSettings);
    const PlanParameters::Scope scope(plan->parameters.get());
    const bool usable = !version() || settings.mainLayer(); // if false, all tiles fail
    const PipeSettings &pipe = pipeSettings;
    const int count = m_pipeline.count;

    QSize size;
    QTransform transform;
    quint16 whitePoint = 65535;
    // At least one cell, even if the picture is empty.
    int needed = 1;
    for (int at = 0; at < count; ++at) {
        const PipeFilter &filter = *m_pipeline.filter(at);
        StackPlan::Step step;
        // A step that doesn't run still gets an entry. It takes over size, transform and white
        // point from the step before, because these variables carry on through the loop.
        step.runs = usable && filter.needsToRun(settings, pipe);
        if (step.runs) {
            const QSize input = at ? size : QSize(0, 0);
            size = filter.size(settings, pipe, input);
            // The first step has no input, so its transform is based on its own output size.
            const QTransform own = filter.transform(settings, pipe, at ? input : size);
            step.pixelSource = filter.isPixelSource(settings, pipe);
            // Such a step can't work in place on the picture of the previous step.
            // StackTile::searchBack() therefore stops here and waits for the prerequisites instead
            // of going back further.
            step.readsOthers = step.pixelSource || !own.isIdentity() || filter.isLargeRadius(settings, pipe);
            step.tempBuffer = filter.isTempBuffer(settings, pipe);
            step.kept = filter.isSlow(settings, pipe);
            // Zero means that the step leaves the white point as it was.
            if (const quint16 white = filter.whitePoint(settings, pipe))
                whitePoint = white;
            // Qt applies the left factor first, so the product applies the transforms in the order
            // of the steps.
            transform *= own;
            // Other cells read the tiles of the previous step, too.
            if (at && step.readsOthers && !step.pixelSource)
                plan->steps[at - 1].kept = true;
        }
        step.whitePoint = whitePoint;
        plan->steps.append(step);
        plan->sizes.append(size.isValid() ? size : QSize(0, 0));
        plan->transforms.append(transform);
        const double diagonal = std::hypot(plan->sizes[at].width(), plan->sizes[at].height());
        // Rounds up to whole tiles. With tiles 256 wide, a picture of 600 x 800 has a diagonal of
        // 1000, and (255 + 1000) / 256 gives 4 cells. The diagonal is never shorter than a side,
        // and the largest step decides.
        needed = std::max(needed, int((pipe.tileSize.width() - 1 + std::floor(diagonal)) / pipe.tileSize.width()));
    }
    if (count)
        plan->steps.last().kept = true;

    // If an earlier step differs, too, the change was larger than the caller has assumed.
    if (!before)
        fromStep = 0;
    // Setting fromStep to `at` also ends the loop. If the caller says 5 but the size of step 2
    // differs, fromStep becomes 2, and steps 3 and 4 needn't be compared.
    for (int at = 0; before && at < std::min(fromStep, count); ++at) {
        const StackPlan::Step &was = before->steps[at], &is = plan->steps[at];
        if (was.runs != is.runs || was.whitePoint != is.whitePoint || before->sizes[at] != plan->sizes[at]
            || before->transforms[at] != plan->transforms[at])
            fromStep = at;
    }
    // Tiles compare their revision with this number. If revision 8 changes things from step 3 on,
    // steps 0 to 2 keep their older number and their pictures stay usable, while the steps from 3
    // on get 8 and are outdated.
    for (int at = 0; at < count; ++at)
        plan->steps[at].changed = at < fromStep ? before->steps[at].changed : plan->revision;
    // Masks depend on the source as well as on the layers, so a new source revision outdates them
    // even if the layer settings are equal.
    const bool sameMasks = before && before->sourceRevision == plan->sourceRevision && LayerFilter::haveSameMasks(*before->settings, settings);
    plan->masksChanged = sameMasks ? before->masksChanged : plan->revision;
    // The next change probably affects the same step, so cache its input.
    for (int at = std::min(fromStep, count) - 1; at >= 0; --at) {
        // Steps that don't run are passed over, as they make no picture of their own. With
        // fromStep 6 and step 5 idle, step 4 is kept.
        if (plan->steps[at].runs) {
            plan->steps[at].kept = true;
            break;
        }
    }

    plan->tooLarge = needed > s_largestSide;
    if (plan->tooLarge)
        qCritical("Exceed the maximal tiles");
    // The grid never shrinks, so cells that were handed out stay within it when the picture gets
    // smaller. StackTile::compute() clears tiles that are now outside the picture.
    plan->gridSide = std::max(before ? before->gridSide : 0, std::min(needed, s_largestSide));
    return plan;
}

void TileStack::versionSettingsChanged(int fromStep)
{
    std::vector<AssetPtr<StackTile>> waiting;
    while (true) {
        const std::shared_ptr<const StackPlan> before = currentPlan();
        std::shared_ptr<const StackPlan> plan = makePlan(before.get(), fromStep);
        // Declared before the guard, so it is destroyed after the mutex is released. Tiles that
        // lose their last reference here are thus not destroyed under the lock.
        std::vector<ChildAssetPtr<StackTile>> dropped;
        const std::lock_guard grid(gridMutex);
        // Comparing the pointers is enough: `before` keeps its plan alive, so a newer plan can't
        // have the same address.
        if (m_plan != before)
            continue; // another thread has changed the plan, so build on that one
        m_plan = std::move(plan);
        if (version())
            m_workingSpace = -1;
        // Has to come before the loop below, which may remove the last owner of a tile.
        collectWaiting(*before, waiting);
        for (auto cell = m_cells.begin(); cell != m_cells.end();) {
            // Tiles of kept steps stay in their cells even if the step has changed, so everyone
            // who holds such a tile goes on sharing the same object.
            if (m_plan->steps[cell->first.step].kept) {
                ++cell;
            } else {
                dropped.push_back(std::move(cell->second));
                cell = m_cells.erase(cell);
            }
        }
        break;
    }
    // Wake all waiting threads. A tile may have been valid when a thread asked for it, but no longer when it began to
    // wait, so that nothing computes it. Or a renderer will fill another tile in its place.
    for (const AssetPtr<StackTile> &tile : waiting) {
        std::unique_lock list(*tile->waitList());
        // Checked again under the lock, because collectWaiting() may have taken the tile without
        // looking. A queued tile that isn't blocked on itself is left alone: its run either starts
        // with the new plan or notices the change in isOver() or finish().
        if (!tile->waitList()->hasWaiters() || (tile->isQueued() && tile->blockedOn() != tile.get()))
            continue;
        // Gives up ownership without unlocking, so the list is still locked for setError() and
        // wake().
        list.release();
        tile->waitList()->setError(TaskError::Outdated);
        TMMangler::instance()->wake(tile->waitList());
    }
}

void TileStack::followSource()
{
    if (sourceRevision() != currentPlan()->sourceRevision)
        versionSettingsChanged(0);
}

/// Collects the tiles that the change from `before` to the current plan affects, if threads wait or are about to.
void TileStack::collectWaiting(const StackPlan &before, std::vector<AssetPtr<StackTile>> &tiles) const
{
    // The caller must hold gridMutex. m_tiles has plain pointers and also lists the tiles of steps
    // that aren't kept, which no cell would lead to.
    for (StackTile *tile : m_tiles) {
        const StackPlan::Step &step = m_plan->steps[tile->step];
        const bool dropped = before.steps[tile->step].kept && !step.kept;
        if (step.changed != m_plan->revision && !dropped)
            continue;
        // Must not block: StackTile::finish() locks the wait list first and gridMutex second, so
        // waiting here in the opposite order could deadlock. If the list is busy, the tile is
        // collected unchecked.
        if (tile->waitList()->try_lock()) {
            const bool lonely = !tile->waitList()->hasWaiters();
            tile->waitList()->unlock();
            if (lonely)
                continue;
        }
        // Another thread may just be releasing the last reference. The vector takes its own
        // reference before the temporary one is removed.
        if (tile->addReferenceIfAlive()) {
            tiles.emplace_back(tile);
            tile->removeReference();
        }
    }
}

int TileStack::revision() const { return plan()->revision; }
std::shared_ptr<const ProcessingSettings> TileStack::processingSettings() const { return plan()->settings; }
QSize TileStack::size() const { return stepSize(m_pipeline.lastStep); }
QTransform TileStack::transform() const { return stepTransform(m_pipeline.lastStep); }
QVector<QSize> TileStack::stepSize() const { return plan()->sizes; }
// A step out of range gives an empty size here, whereas stepRuns(), stepKept() and the like need a
// valid step.
QSize TileStack::stepSize(int step) const { return plan()->sizes.value(step, QSize(0, 0)); }
QVector<QTransform> TileStack::stepTransform() const { return plan()->transforms; }
QTransform TileStack::stepTransform(int step) const { return plan()->transforms.value(step); }
bool TileStack::stepRuns(int step) const { return plan()->steps[step].runs; }
bool TileStack::stepKept(int step) const { return plan()->steps[step].kept; }
quint16 TileStack::stepWhitePoint(int step) const { return plan()->steps[step].whitePoint; }
// Asks the current plan even within a run, so a running tile sees here that its step has changed.
int TileStack::stepRevision(int step) const { return currentPlan()->steps[step].changed; }

QSize TileStack::activeSize(int col, int row, int step) const
{
    return plan()->activeSize(pipeSettings.tileSize, col, row, std::clamp(step, 0, m_pipeline.lastStep));
}

int TileStack::workingSpace() const
{
    const std::lock_guard grid(gridMutex);
    return m_workingSpace;
}

void TileStack::setWorkingSpace(int space)
{
    const std::lock_guard grid(gridMutex);
    m_workingSpace = space;
}

// --- Tiles

AssetPtr<StackTile> TileStack::tileOf(Cell cell, bool onlyKept)
{
    // Call it with gridMutex locked.
    const auto held = [&]() -> AssetPtr<StackTile> {
        const auto found = m_cells.find(cell);
        return found == m_cells.end() ? AssetPtr<StackTile>() : AssetPtr<StackTile>(found->second.get());
    };
    {
        const std::lock_guard grid(gridMutex);
        const int side = m_plan->gridSide;
        if (cell.col < 0 || cell.row < 0 || cell.col >= side || cell.row >= side)
            return {};
        if (!m_plan->steps[cell.step].kept) {
            if (onlyKept)
                return {};
        } else if (AssetPtr<StackTile> tile = held()) {
            return tile;
        }
    }
    // Created without the lock, because this calls the filter and the allocator.
    Allocator *allocator = m_pipeline.filter(cell.step)->tileAllocator(*currentPlan()->settings, pipeSettings);
    AssetPtr<StackTile> tile(new StackTile(this, allocator, cell.step, cell.col, cell.row));
    const std::lock_guard grid(gridMutex);
    // The plan may have changed while the lock was open, so both questions are asked again. If
    // another thread has filled the cell first, its tile wins and the new one is discarded.
    if (m_plan->steps[cell.step].kept) {
        if (AssetPtr<StackTile> first = held())
            return first;
        m_cells.emplace(cell, ChildAssetPtr<StackTile>(this)).first->second = tile;
    } else if (onlyKept) {
        return {};
    }
    // Also done for tiles without a cell, so that collectWaiting() can find their waiters.
    m_tiles.insert(tile.get());
    return tile;
}

AssetPtr<StackTile> TileStack::tileAt(int col, int row, int step)
{
    return tileOf({step == -1 ? m_pipeline.lastStep : step, col, row}, false);
}

AssetPtr<StackTile> TileStack::tileAtXY(int x, int y)
{
    // Integer division rounds towards zero, so x = -1 would otherwise land in column 0.
    return x < 0 || y < 0 ? AssetPtr<StackTile>() : tileAtXY(x, y, m_pipeline.lastStep);
}

AssetPtr<StackTile> TileStack::tileAtXY(int x, int y, int step)
{
    return tileAt(x / pipeSettings.tileSize.width(), y / pipeSettings.tileSize.height(), step);
}

AssetPtr<StackTile> TileStack::getCachedBuffer(int step, int col, int row) { return tileOf({step, col, row}, true); }

QList<AssetPtr<StackTile>> TileStack::tilesIn(const QRect &rect, int step)
{
    if (step == -1)
        step = m_pipeline.lastStep;
    const int width = pipeSettings.tileSize.width(), height = pipeSettings.tileSize.height();
    const QSize size = stepSize(step);
    // With tiles 256 wide, a width of 600 gives (600 + 255) / 256 - 1 = 2. An empty picture would
    // give -1, which is raised to 0.
    const int lastCol = std::max((size.width() + width - 1) / width - 1, 0);
    const int lastRow = std::max((size.height() + height - 1) / height - 1, 0);
    QList<AssetPtr<StackTile>> tiles;
    // Clamping yields the nearest edge cells for a rectangle outside the picture, so the result
    // isn't empty just because nothing overlaps.
    for (int row = std::clamp(rect.top() / height, 0, lastRow); row <= std::clamp(rect.bottom() / height, 0, lastRow); ++row) {
        for (int col = std::clamp(rect.left() / width, 0, lastCol); col <= std::clamp(rect.right() / width, 0, lastCol); ++col) {
            if (const AssetPtr<StackTile> tile = tileAt(col, row, step))
                tiles.append(tile);
        }
    }
    return tiles;
}

void TileStack::purgeTiles(int step, const std::function<bool(const StackTile &)> &isDue)
{
    std::vector<AssetPtr<StackTile>> tiles;
    {
        const std::lock_guard grid(gridMutex);
        for (const auto &[cell, tile] : m_cells) {
            if (cell.step == step && tile->m_image)
                tiles.emplace_back(tile.get());
        }
    }
    // isDue and doPurge() run without gridMutex; the list keeps the tiles alive meanwhile.
    for (const AssetPtr<StackTile> &tile : tiles) {
        if (!isDue || isDue(*tile))
            tile->doPurge();
    }
}

// Tiles and renderers hold their stack, and the stack holds them. When nothing else holds the stack, it releases them.

void TileStack::addChildAsset(const QString &name, const BaseAssetPtr &asset)
{
    const std::lock_guard data(*dataLock());
    // An asset that already has this name is replaced.
    m_children.try_emplace(name, this).first->second = asset.get();
}

BaseAssetPtr TileStack::childAsset(const QString &name) const
{
    const std::lock_guard data(*dataLock());
    const auto found = m_children.find(name);
    return found == m_children.end() ? BaseAssetPtr() : BaseAssetPtr(found->second.get());
}

void TileStack::clearChildAsset(const QString &name)
{
    const std::lock_guard data(*dataLock());
    m_children.erase(name);
}

void TileStack::singleRefChild(Asset *child)
{
    const std::lock_guard data(*dataLock());
    const int owners = effectiveRefs();
    if (owners > 1)
        return; // the other owners may need the child again soon
    if (const auto *tile = dynamic_cast<StackTile *>(child)) {
        // A tile can only be found through its cell, so no other thread can get it after this check.
        const std::lock_guard grid(gridMutex);
        // The cell may be empty or hold a different tile, because tiles of steps that aren't kept
        // have no cell; hence the comparison with `child`. A single reference is the cell's own,
        // so nobody else uses the tile.
        const auto found = m_cells.find({tile->step, tile->col, tile->row});
        if (found != m_cells.end() && found->second == child && child->refs() == 1)
            m_cells.erase(found);
        return;
    }
    // Renderers aren't created again while the stack is in use, so keep them as long as it is.
    if (owners == 0 && child->effectiveRefs() == 1)
        std::erase_if(m_children, [=](const auto &entry) { return entry.second == child; });
}

void TileStack::effectiveZeroRefs()
{
    const std::lock_guard data(*dataLock());
    {
        const std::lock_guard grid(gridMutex);
        std::erase_if(m_cells, [](const auto &cell) { return cell.second->refs() == 1; });
        // While a tile is still in use elsewhere, the renderers are kept as well.
        if (!m_cells.empty())
            return;
    }
    std::erase_if(m_children, [](const auto &entry) { return !entry.second || entry.second->effectiveRefs() == 1; });
}
