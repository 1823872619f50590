/*
 * Computes a finding from the picture as it is before a certain step, and keeps it as a child of
 * the tile stack. child() creates or reuses the finding of a kind and drops an outdated result;
 * run() gathers the tiles of the preceding step in the areas given by areas() and passes them to
 * find(); found() hands out the result. Revisions decide throughout whether tiles and results are
 * still current.
 */
#include "Pipe/measure/StackFinding.h"

#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "core/values/BError.h"
#include "tasks/assets/EndRun.h"

StackFinding::StackFinding(const AssetPtr<TileStack> &stack, int step) : Asset(stack, Asset::s_allocator), m_step(step) {}

BaseAssetPtr StackFinding::child(const AssetPtr<TileStack> &stack, const char *kind, const std::function<StackFinding *()> &make)
{
    const QString name = QLatin1String(kind);
    AssetPtr<StackFinding> finding;
    {
        // Search and insertion share one lock, so a stack gets a single finding of each kind.
        const std::lock_guard data(*stack->dataLock());
        finding = stack->childAsset(name);
        if (!finding) {
            finding = make();
            stack->addChildAsset(name, finding);
        }
    }
    const std::lock_guard list(*finding->waitList());
    if (finding->m_found && finding->m_revision != finding->revision(*stack))
        finding->m_found.reset();
    return finding;
}

// A finding that doesn't read the settings of its own step depends only on the step before, and so
// survives changes to its own step alone.
int StackFinding::revision(const TileStack &stack) const { return stack.stepRevision(readsSettings() ? m_step : m_step - 1); }

std::shared_ptr<const void> StackFinding::found() const
{
    const std::lock_guard list(*waitList());
    // child() can drop the result again after it was computed, so callers must expect this error.
    if (!m_found)
        throw BError(QStringLiteral("A finding is out of date"), BError::StaleTileList);
    return m_found;
}

std::vector<QRect> StackFinding::joined(const std::vector<QRect> &areas)
{
    std::vector<QRect> result;
    for (QRect area : areas) {
        if (area.isEmpty())
            continue;
        for (auto other = result.begin(); other != result.end();) {
            if (!other->intersects(area)) {
                ++other;
                continue;
            }
            // With areas at x 0 to 9 and 20 to 29 in the result, a new one from 5 to 24 absorbs
            // the first, grows to 0 to 24, and then absorbs the second as well. The rectangles in
            // the result therefore never overlap.
            area |= *other;
            result.erase(other);
            other = result.begin(); // the larger area may overlap others now
        }
        result.push_back(area);
    }
    return result;
}

void StackFinding::dropTiles()
{
    for (const AssetPtr<StackTile> &tile : m_tiles)
        tile->removeDependent(this);
    m_tiles.clear();
}

/// Releases the tiles, also after a run that was interrupted at shutdown: they hold the stack, which holds this asset.
void StackFinding::dequeued()
{
    dropTiles();
    Asset::dequeued();
}

TMReturnStatus StackFinding::run()
{
    constexpr int urgency = 1000;
    const AssetPtr<TileStack> stack(parentAsset());
    const int revision = this->revision(*stack);
    const std::shared_ptr<const ProcessingSettings> settings = stack->processingSettings();
    // Tiles kept from an unfinished run are good only for the revision they were collected for.
    if (m_tilesRevision != revision)
        dropTiles();
    std::shared_ptr<const void> found;
    try {
        if (m_tiles.isEmpty()) {
            m_tilesRevision = revision;
            for (const QRect &area : areas(*stack, *settings)) {
                for (const AssetPtr<StackTile> &tile : stack->tilesIn(area, m_step - 1)) {
                    // Separate areas can touch the same tile. It is listed once, to match the
                    // single removal in dropTiles().
                    if (m_tiles.contains(tile))
                        continue;
                    m_tiles += tile;
                    tile->addDependent(this, urgency);
                    tile->validate();
                }
            }
        }
        AutoUser user;
        for (const AssetPtr<StackTile> &tile : m_tiles)
            tile->need(user);
        found = find({*stack, *settings, TileMapper(m_tiles, stack->pipeSettings.mip), user});
    } catch (const BError &) {
        // An error while the revision is unchanged is a real one. Otherwise it may merely result
        // from outdated tiles, so it is dropped and the check below repeats the run.
        if (this->revision(*stack) == revision)
            throw;
    }
    dropTiles();

    std::unique_lock list(*waitList());
    // Checked again under the lock, so that a result from earlier settings isn't stored as
    // current.
    if (this->revision(*stack) != revision)
        return TMReturnStatus(TMReturnStatus::Requeue);
    m_found = std::move(found);
    m_revision = revision;
    touch();
    return endRun(list);
}
