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

/// A tile stack's context as plug-ins see it. Tiles and data that it hands out last until the thread's outermost ThreadSharedAutoUser ends.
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

    /// While a filter is asked about the whole picture, the stack is still being made: there are no sizes or tiles yet.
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
    /// The interface hands out references: they last as long as this.
    template<class T> const T &kept(std::deque<T> &known, const T &value) const;

    const PipeSettings &m_pipe;
    mutable std::mutex m_lock;
    mutable std::deque<QSize> m_sizes;
    mutable std::deque<QTransform> m_transforms;
};

/// The same while a filter or data object runs: it finds what has been named as prerequisites, and nothing else.
class PluginPipeSettingsTileMapper : public PluginPipeSettingsImpl
{
public:
    PluginPipeSettingsTileMapper(const PipeSettings &pipe, const TileMapper &tiles, const QList<BaseAssetPtr> &prerequisites);

    PluginData_0 *dependency(QString dataName) const override;
    PluginTile_0 *tileAt(int col, int row, int step, int mip) const override;
    PluginTile_0 *tileAtXY(int x, int y, int step, int mip) const override;
    QList<PluginDependency *> tilesIn(QRect rect, int step, int mip) const override;
    /// A tile was asked for that isn't there.
    bool rerun() const { return m_rerun; }

private:
    template<class Find> PluginTile_0 *found(Find find) const;

    const TileMapper &m_tiles;
    std::map<QString, AssetPtr<PluginDataWrapperAsset>> m_data;
    mutable bool m_rerun = false;
};
