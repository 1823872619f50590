#pragma once

#include "core/plugins/PluginPipeSettings_0.h"
#include "tasks/assets/AssetPtr.h"

#include <deque>
#include <map>
#include <mutex>

class PipeSettings;
class PluginDataWrapperAsset;
class TileMapper;
class TileStack;

/// The properties of a tile stack as plug-ins see them. Tiles and data that it returns are valid until the end of the
/// thread's outermost ThreadSharedAutoUser.
class PluginPipeSettingsImpl : public PluginPipeSettings_0
{
public:
    explicit PluginPipeSettingsImpl(const PipeSettings &pipe) : m_pipe(pipe) {}

    const PipeSettings &pipeSettings() const { return m_pipe; }

    int fileType() const override;
    int mip() const override;
    const QSize &size(int step, int mip) const override;
    const QTransform &transform(int step, int mip) const override;
    QSize tileSize() const override;
    int tilePad() const override;
    int paddedWidth() const override;
    int paddedHeight() const override;
    PluginData_0 *dependency(QString dataName) const override;
    PluginTile_0 *tileAt(int col, int row, int step, int mip) const override;
    PluginTile_0 *tileAtXY(int x, int y, int step, int mip) const override;
    QList<PluginDependency *> tilesIn(QRect rect, int step, int mip) const override;
    int crop() const override;
    QString versionName() const override;

    /// Exists while a filter is asked about the whole picture: the new stack has no sizes or tiles yet.
    class NoStacks
    {
    public:
        NoStacks() { ++s_depth; }
        ~NoStacks() { --s_depth; }
        NoStacks(const NoStacks &) = delete;
        NoStacks &operator=(const NoStacks &) = delete;

    private:
        friend class PluginPipeSettingsImpl;
        static thread_local int s_depth;
    };

private:
    AssetPtr<TileStack> stack(int mip) const;
    /// Stores a value, because the interface returns references. They are valid as long as this object.
    template<class T> const T &kept(std::deque<T> &known, const T &value) const;

    const PipeSettings &m_pipe;
    mutable std::mutex m_lock;
    mutable std::deque<QSize> m_sizes;
    mutable std::deque<QTransform> m_transforms;
};

/// The same while a filter or a data object runs: returns only what was named as a prerequisite.
class PluginPipeSettingsTileMapper : public PluginPipeSettingsImpl
{
public:
    PluginPipeSettingsTileMapper(const PipeSettings &pipe, const TileMapper &tiles, const QList<BaseAssetPtr> &prerequisites);

    PluginData_0 *dependency(QString dataName) const override;
    PluginTile_0 *tileAt(int col, int row, int step, int mip) const override;
    PluginTile_0 *tileAtXY(int x, int y, int step, int mip) const override;
    QList<PluginDependency *> tilesIn(QRect rect, int step, int mip) const override;
    /// True if a tile was requested that isn't among the prerequisites.
    bool rerun() const { return m_rerun; }

private:
    template<class Find> PluginTile_0 *found(Find find) const;

    const TileMapper &m_tiles;
    std::map<QString, AssetPtr<PluginDataWrapperAsset>> m_data;
    mutable bool m_rerun = false;
};
