/*
 * Keeps the data objects of plug-ins as assets below a photo's small tile stack, and calculates
 * them when they are needed. PluginDataAsset maps full names to wrappers. A wrapper's run()
 * collects the prerequisites that the data object names, needs them, runs the object and records
 * the revision of the step that it reads. When that revision changes, follow() withdraws the
 * validity. The map is protected by the data lock, validity and revision by the wait list.
 */
#include "Pipe/plugins/PluginDataAsset.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/PluginTileImpl.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PipePlugins.h"
#include "Pipe/plugins/PluginPipeSettingsImpl.h"
#include "core/plugins/PluginData_0.h"
#include "settings/model/PluginImageSettingsImpl.h"
#include "settings/model/Settings.h"
#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"

// Puts the stacks of the tiles behind everything else, each stack once: tiles A and B of stack S
// and a data object D give A, B, the wrapper of D, S. A null pointer fails both casts and is
// skipped.
QList<BaseAssetPtr> assetsOf(const QList<PluginDependency *> &dependencies, PipeVersion *version)
{
    QList<BaseAssetPtr> assets, stacks;
    for (PluginDependency *const dependency : dependencies) {
        if (const auto *const tile = dynamic_cast<PluginTileImpl *>(dependency)) {
            assets += BaseAssetPtr(tile->tile());
            if (const BaseAssetPtr stack = tile->tile()->stack(); !stacks.contains(stack))
                stacks += stack;
        } else if (const auto *const data = dynamic_cast<PluginData_0 *>(dependency)) {
            const AssetPtr<PluginDataAsset> all = PluginDataAsset::of(version);
            if (const BaseAssetPtr wrapper = all ? BaseAssetPtr(all->wrapper(data)) : BaseAssetPtr(); wrapper)
                assets += wrapper;
        }
    }
    return assets + stacks;
}

// --- All data of a photo

PluginDataAsset::PluginDataAsset(const AssetPtr<TileStack> &stack) : Asset(stack, Asset::s_allocator) {}

AssetPtr<PluginDataAsset> PluginDataAsset::of(PipeVersion *version)
{
    // A fixed mip, so that callers that work at different mips share one set of data.
    constexpr int coarsestMip = 4;
    static const QString name = QStringLiteral("Plug-in data");
    const AssetPtr<TileStack> stack = version ? version->tileStack(coarsestMip) : nullptr;
    if (!stack)
        return nullptr;
    // Held from the lookup to the insertion, so that two threads can't both create the asset.
    const std::lock_guard data(*stack->dataLock());
    AssetPtr<PluginDataAsset> all(stack->childAsset(name));
    if (!all) {
        all = new PluginDataAsset(stack);
        stack->addChildAsset(name, all);
    }
    return all;
}

// Takes the data lock twice, for the lookup and for the insertion. In between, makeData() and
// follow() run without it, so plug-in code isn't called with the lock held.
AssetPtr<PluginDataWrapperAsset> PluginDataAsset::wrapper(const QString &name)
{
    AssetPtr<PluginDataWrapperAsset> found;
    {
        const std::lock_guard lock(*dataLock());
        if (const auto known = m_wrappers.find(name); known != m_wrappers.end())
            found = known->second.get();
    }
    if (found) {
        found->follow();
        return found;
    }
    PluginData_0 *const made = PipePlugins::installed ? PipePlugins::installed->makeData(name) : nullptr;
    if (!made)
        return nullptr;
    const AssetPtr<PluginDataWrapperAsset> wrapper(new PluginDataWrapperAsset(this, name, made));
    const std::lock_guard lock(*dataLock());
    // Leaves an existing entry alone. The thread that comes second returns the stored wrapper and
    // doesn't store its own.
    ChildAssetPtr<PluginDataWrapperAsset> &place = m_wrappers.try_emplace(name, this).first->second;
    if (!place) // otherwise another thread was faster
        place = wrapper;
    return place;
}

// The map is sorted by name, so this compares the address of every entry's object.
AssetPtr<PluginDataWrapperAsset> PluginDataAsset::wrapper(const PluginData_0 *data) const
{
    AssetPtr<PluginDataWrapperAsset> found;
    {
        const std::lock_guard lock(*dataLock());
        for (const auto &[name, wrapper] : m_wrappers)
            if (wrapper->data == data)
                found = wrapper.get();
    }
    if (found) // the plug-in may hold an object from before an edit
        found->follow();
    return found;
}

// There is nothing to calculate: this asset only holds the wrappers and is valid from the start.
TMReturnStatus PluginDataAsset::run() { return endRun(this); }

void PluginDataAsset::effectiveZeroRefs()
{
    // Declared before the lock and therefore destroyed after it: the wrappers are released when
    // the data lock is open again.
    std::map<QString, ChildAssetPtr<PluginDataWrapperAsset>> gone;
    const std::lock_guard lock(*dataLock());
    // Tested under the lock, so that the wrappers stay if somebody has started to use the asset
    // again.
    if (effectiveRefs() == 0)
        gone.swap(m_wrappers);
}

// --- One piece of data

PluginDataWrapperAsset::PluginDataWrapperAsset(PluginDataAsset *all, const QString &name, PluginData_0 *data)
    : Asset(BaseAssetPtr(all), Asset::s_allocator), name(name), data(data), m_filter(data->filterName()), m_usesDisk(data->requiresDisk())
{
}

TMResource *PluginDataWrapperAsset::resource() const { return m_usesDisk ? ResourceManager::io() : ResourceManager::cpu(); }

AssetPtr<TileStack> PluginDataWrapperAsset::stack() const { return AssetPtr<TileStack>(parentAsset()->parentAsset()); }

// For a filter that the pipeline doesn't contain, the answer is a constant 0, so edits don't make
// its data outdated.
int PluginDataWrapperAsset::inputRevision() const
{
    const AssetPtr<TileStack> stack = this->stack();
    const int step = stack->pipeline().stepOf(m_filter);
    return step < 0 ? 0 : stack->stepRevision(step);
}

bool PluginDataWrapperAsset::isUpToDate()
{
    // Read before the wait list is locked, as in follow(), so that the stack isn't queried while
    // this lock is held.
    const int revision = inputRevision();
    const std::lock_guard list(*waitList());
    return m_valid && m_revision == revision;
}

void PluginDataWrapperAsset::follow()
{
    const int revision = inputRevision();
    const std::lock_guard list(*waitList());
    // Data calculated at revision 7 becomes invalid here once the step is at 8. Data that isn't
    // valid needs no change.
    if (m_valid && m_revision != revision)
        m_valid = false;
}

// Undoes the registration made in run() before the references are given up. A repeated call finds
// an empty list.
void PluginDataWrapperAsset::dropInputs()
{
    for (const BaseAssetPtr &asset : std::as_const(m_inputs))
        asset->removeDependent(this);
    m_inputs.clear();
    m_hasInputs = false;
}

/// Releases the inputs, also after a run that was interrupted at shutdown: they hold the stack, which holds this asset.
void PluginDataWrapperAsset::dequeued()
{
    dropInputs();
    Asset::dequeued();
}

TMReturnStatus PluginDataWrapperAsset::run()
{
    const AssetPtr<TileStack> stack = this->stack();
    const PipeSettings &pipe = stack->pipeSettings;
    const std::shared_ptr<const ProcessingSettings> settings = stack->processingSettings();
    // Taken before the data object runs, so that an edit in the meantime shows up as a difference
    // at the end.
    const int revision = inputRevision();
    int result = 0;
    {
        // Pointers that the data object looks up stay valid at least until this scope ends, which
        // covers both its prerequisites and its run.
        const ThreadSharedAutoUser scope;
        // If an earlier run ended before it dropped its inputs, they are used again, but only for
        // the same revision: a list made at 4 is dropped at 5.
        if (m_hasInputs && m_inputsRevision != revision)
            dropInputs();
        if (!m_hasInputs) {
            m_inputs = assetsOf(data->prerequisites(*settings->proxy(), *pipe.proxy()), pipe.version);
            m_inputsRevision = revision;
            m_hasInputs = true;
            for (const BaseAssetPtr &asset : std::as_const(m_inputs)) {
                asset->addDependent(this, -1);
                asset->validate();
            }
        }
        AutoUser user;
        for (const BaseAssetPtr &asset : std::as_const(m_inputs))
            asset->need(user);
        const TileMapper tiles(m_inputs, pipe.mip);
        result = data->run(*settings->proxy(), PluginPipeSettingsTileMapper(pipe, tiles, m_inputs));
    }
    // Comes before the requeue too, so that the next run asks for the prerequisites anew.
    dropInputs();
    if (result == PluginData_0::RunAgain || inputRevision() != revision)
        return TMReturnStatus(TMReturnStatus::Requeue);

    constexpr int dataFailed = 1033;
    // Validity and revision change under one lock, which is then passed to endRun(), so
    // isUpToDate() can't combine the new validity with the old revision.
    std::unique_lock list(*waitList());
    m_valid = result == PluginData_0::Done;
    m_revision = revision;
    return endRun(list, m_valid ? 0 : dataFailed);
}
