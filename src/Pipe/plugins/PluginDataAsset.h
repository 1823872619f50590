#pragma once

#include "tasks/assets/Asset.h"

#include <QList>
#include <QString>

#include <map>

class PipeVersion;
class PluginData_0;
class PluginDataAsset;
class PluginDependency;
class TileStack;

/// A plug-in's data about one photo, worked out when somebody needs it, and again after a change of the step that it reads.
class PluginDataWrapperAsset : public Asset
{
public:
    PluginDataWrapperAsset(PluginDataAsset *all, const QString &name, PluginData_0 *data);

    const QString name; ///< "plug-in:data"
    PluginData_0 *const data; ///< the plug-in's

    /// False once the settings have changed what it was made from.
    bool isUpToDate();
    /// Data that isn't up to date is worked out anew when it is next asked for.
    void follow();

    bool valid() override { return m_valid; }
    TMResource *resource() const override;
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override { return name; }

private:
    AssetPtr<TileStack> stack() const;
    int inputRevision() const;
    void dropInputs();

    const QString m_filter;
    const bool m_usesDisk;

    // With the wait list locked
    std::atomic<bool> m_valid{false};
    int m_revision = 0;

    // Of the run
    QList<BaseAssetPtr> m_inputs;
    bool m_hasInputs = false;
    int m_inputsRevision = 0;
};

/// All data of plug-ins about one photo. A child of its small tile stack.
class PluginDataAsset : public Asset
{
public:
    explicit PluginDataAsset(const AssetPtr<TileStack> &stack);

    /// Null where there is no picture.
    static AssetPtr<PluginDataAsset> of(PipeVersion *version);

    /// Made on first use; null if no plug-in has such data.
    AssetPtr<PluginDataWrapperAsset> wrapper(const QString &name);
    /// Null for an object that didn't come from here.
    AssetPtr<PluginDataWrapperAsset> wrapper(const PluginData_0 *data) const;

    bool valid() override { return true; }
    TMReturnStatus run() override;
    void effectiveZeroRefs() override;

private:
    std::map<QString, ChildAssetPtr<PluginDataWrapperAsset>> m_wrappers; // under the data lock
};

/// The assets behind what a plug-in has named as prerequisites. `version` is that of the picture. What isn't the program's is left out.
QList<BaseAssetPtr> assetsOf(const QList<PluginDependency *> &dependencies, PipeVersion *version);
