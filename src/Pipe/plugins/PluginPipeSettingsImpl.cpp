/*
 * Answers the questions of plug-ins about a tile stack, in two ways. Outside a run,
 * PluginPipeSettingsImpl searches the stacks of the version and registers the tiles and data that
 * it returns with the thread's ThreadSharedAutoUser, because plug-ins get bare pointers. During a
 * run, PluginPipeSettingsTileMapper replaces these lookups with ones among the prerequisites, and
 * remembers if the list of tiles was stale. PipeSettings::proxy() creates an object of the first
 * kind on demand.
 */
#include "Pipe/plugins/PluginPipeSettingsImpl.h"

#include "Asset/version/VersionAsset.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/PluginTileImpl.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PluginDataAsset.h"
#include "core/plugins/PluginData_0.h"
#include "core/values/BError.h"

PluginPipeSettingsImpl *PipeSettings::proxy() const
{
    // Without the lock, two threads could both find no proxy, and one would return a pointer to an
    // object that the other replaces.
    static std::mutex making; // several tiles of the stack may call this at once
    const std::lock_guard lock(making);
    if (!m_proxy)
        m_proxy = std::make_shared<PluginPipeSettingsImpl>(*this);
    return m_proxy.get();
}

// A depth rather than a flag, so that scopes can be nested; one for each thread, so that lookups
// on other threads go on.
thread_local int PluginPipeSettingsImpl::NoStacks::s_depth = 0;

AssetPtr<TileStack> PluginPipeSettingsImpl::stack(int mip) const
{
    constexpr int coarsestMip = 4;
    // -1 means the mip of these settings. If that is 2, then -1 gives level 2, 0 gives level 0,
    // and 5 gives no stack.
    const int level = mip == -1 ? m_pipe.mip : mip;
    if (NoStacks::s_depth || !m_pipe.version || level < 0 || level > coarsestMip)
        return nullptr;
    return m_pipe.version->tileStack(level, m_pipe.crop);
}

// Relies on std::deque: emplace_back() keeps references to its elements valid, which a vector
// wouldn't. Equal values are stored once, so repeated questions don't make the list grow.
template<class T> const T &PluginPipeSettingsImpl::kept(std::deque<T> &known, const T &value) const
{
    const std::lock_guard lock(m_lock);
    const auto same = std::find(known.rbegin(), known.rend(), value);
    return same == known.rend() ? known.emplace_back(value) : *same;
}

int PluginPipeSettingsImpl::fileType() const { return m_pipe.fileType; }
int PluginPipeSettingsImpl::mip() const { return m_pipe.mip; }
QSize PluginPipeSettingsImpl::tileSize() const { return m_pipe.tileSize; }
int PluginPipeSettingsImpl::tilePad() const { return m_pipe.tilePad; }
// The pad is on both sides: a width of 256 with a pad of 8 gives 272.
int PluginPipeSettingsImpl::paddedWidth() const { return m_pipe.tileSize.width() + 2 * m_pipe.tilePad; }
int PluginPipeSettingsImpl::paddedHeight() const { return m_pipe.tileSize.height() + 2 * m_pipe.tilePad; }
int PluginPipeSettingsImpl::crop() const { return m_pipe.crop; }

const QSize &PluginPipeSettingsImpl::size(int step, int mip) const
{
    const AssetPtr<TileStack> stack = this->stack(mip);
    // Without a stack, or for a step that it has no size for, the answer is (0, 0).
    return kept(m_sizes, stack ? stack->stepSize().value(step, QSize(0, 0)) : QSize(0, 0));
}

const QTransform &PluginPipeSettingsImpl::transform(int step, int mip) const
{
    const AssetPtr<TileStack> stack = this->stack(mip);
    return kept(m_transforms, stack ? stack->stepTransform().value(step) : QTransform());
}

QString PluginPipeSettingsImpl::versionName() const
{
    // Gives null for a missing version and for one of another type; the name is empty in both
    // cases.
    const auto *const version = dynamic_cast<const VersionAsset *>(m_pipe.version);
    return version ? QString(version->name()) : QString();
}

PluginData_0 *PluginPipeSettingsImpl::dependency(QString dataName) const
{
    // Provides a scope for use() even if the caller has none. The returned pointer outlives this
    // function only if the caller has opened one as well, as prerequisites() of the filters does.
    const ThreadSharedAutoUser scope;
    const AssetPtr<PluginDataAsset> all = NoStacks::s_depth ? nullptr : PluginDataAsset::of(m_pipe.version);
    const AssetPtr<PluginDataWrapperAsset> data = all ? all->wrapper(dataName) : nullptr;
    ThreadSharedAutoUser::current()->use(data);
    return data ? data->data : nullptr;
}

static PluginTile_0 *handOut(const AssetPtr<StackTile> &tile)
{
    ThreadSharedAutoUser::current()->use(tile);
    return tile ? tile->proxy() : nullptr;
}

// The last step is included: if lastStep is 20, steps 0 to 20 are accepted. Checked before the
// stack is asked for a tile.
static bool hasStep(const AssetPtr<TileStack> &stack, int step) { return stack && step >= 0 && step <= stack->pipeline().lastStep; }

PluginTile_0 *PluginPipeSettingsImpl::tileAt(int col, int row, int step, int mip) const
{
    const ThreadSharedAutoUser scope;
    const AssetPtr<TileStack> stack = this->stack(mip);
    return hasStep(stack, step) ? handOut(stack->tileAt(col, row, step)) : nullptr;
}

PluginTile_0 *PluginPipeSettingsImpl::tileAtXY(int x, int y, int step, int mip) const
{
    const ThreadSharedAutoUser scope;
    const AssetPtr<TileStack> stack = this->stack(mip);
    return hasStep(stack, step) ? handOut(stack->tileAtXY(x, y, step)) : nullptr;
}

QList<PluginDependency *> PluginPipeSettingsImpl::tilesIn(QRect rect, int step, int mip) const
{
    const ThreadSharedAutoUser scope;
    const AssetPtr<TileStack> stack = this->stack(mip);
    QList<PluginDependency *> tiles;
    if (hasStep(stack, step))
        for (const AssetPtr<StackTile> &tile : stack->tilesIn(rect, step))
            tiles += handOut(tile);
    return tiles;
}

// --- During a run

PluginPipeSettingsTileMapper::PluginPipeSettingsTileMapper(const PipeSettings &pipe, const TileMapper &tiles, const QList<BaseAssetPtr> &prerequisites)
    : PluginPipeSettingsImpl(pipe), m_tiles(tiles)
{
    // Tiles and stacks in the list give null here and are skipped; tiles are found through the
    // mapper. The map holds references, so the data stays available as long as this view.
    for (const BaseAssetPtr &asset : prerequisites)
        if (const AssetPtr<PluginDataWrapperAsset> data(asset); data)
            m_data.insert_or_assign(data->name, data);
}

// Creates nothing: a name that isn't among the prerequisites gives null and, unlike a tile from a
// stale list, doesn't set m_rerun.
PluginData_0 *PluginPipeSettingsTileMapper::dependency(QString dataName) const
{
    const auto found = m_data.find(dataName);
    return found == m_data.end() ? nullptr : found->second->data;
}

template<class Find> PluginTile_0 *PluginPipeSettingsTileMapper::found(Find find) const
{
    try {
        return find()->proxy();
    } catch (const BError &error) {
        // Other errors of this type give null too, but without a rerun. Because of the |=, a later
        // lookup that fails for another reason doesn't reset the flag.
        m_rerun |= error.type() == BError::StaleTileList;
        return nullptr;
    }
}

PluginTile_0 *PluginPipeSettingsTileMapper::tileAt(int col, int row, int step, int mip) const
{
    return found([&] { return m_tiles.tileAt(col, row, step, mip); });
}

PluginTile_0 *PluginPipeSettingsTileMapper::tileAtXY(int x, int y, int step, int mip) const
{
    return found([&] { return m_tiles.tileAtXY(x, y, step, mip); });
}

// Returns an empty list during a run; single tiles come from tileAt() and tileAtXY().
QList<PluginDependency *> PluginPipeSettingsTileMapper::tilesIn(QRect rect, int step, int mip) const
{
    m_tiles.tilesIn(rect, step, mip); // logs that this isn't possible
    return {};
}
