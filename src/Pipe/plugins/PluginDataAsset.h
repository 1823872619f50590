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

/// Data of a plug-in about one photo. Calculated on request, and again after a change of the step that it reads.
class PluginDataWrapperAsset : public Asset
{
public:
    PluginDataWrapperAsset(PluginDataAsset *all, const QString &name, PluginData_0 *data);

    const QString name; ///< "plug-in:data"
    PluginData_0 *const data; ///< owned by the plug-in

    /// False if the settings have changed the input since the data was calculated.
    bool isUpToDate();
    /// Makes outdated data invalid, so that the next request calculates it again.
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

    // Protected by the wait list
    std::atomic<bool> m_valid{false};
    int m_revision = 0;

    // Used by the run
    QList<BaseAssetPtr> m_inputs;
    bool m_hasInputs = false;
    int m_inputsRevision = 0;
};

/// All data of plug-ins about one photo. A child asset of its small tile stack.
class PluginDataAsset : public Asset
{
public:
    explicit PluginDataAsset(const AssetPtr<TileStack> &stack);

    /// Null if there is no picture.
    static AssetPtr<PluginDataAsset> of(PipeVersion *version);

    /// Creates the asset on first use. Returns null if no plug-in has such data.
    AssetPtr<PluginDataWrapperAsset> wrapper(const QString &name);
    /// Returns null if the object wasn't created here.
    AssetPtr<PluginDataWrapperAsset> wrapper(const PluginData_0 *data) const;

    bool valid() override { return true; }
    TMReturnStatus run() override;
    void effectiveZeroRefs() override;

private:
    std::map<QString, ChildAssetPtr<PluginDataWrapperAsset>> m_wrappers; // protected by the data lock
};

/// Returns the assets for the prerequisites that a plug-in has named. `version` is that of the picture. Skips objects
/// that don't come from the program.
QList<BaseAssetPtr> assetsOf(const QList<PluginDependency *> &dependencies, PipeVersion *version);
