#pragma once

#include "Asset/version/VersionAsset.h"
#include "Pipe/plugins/PipePlugins.h"
#include "core/plugins/PluginHub_0.h"
#include "options/list/OptionList.h"
#include "options/list/PluginOptionGroups.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QMap>

#include <optional>

class ImagePipeline;
class PipeFilter;
class PluginDataWrapperAsset;

/// The interface between the program and its plug-ins. Never deleted, as plug-ins may use it until the process ends.
///
///     PluginHubImpl::install();           // before option tables and pipe are built
///     PluginManager::instance()->init();
///     ...
///     PluginHubImpl::instance()->followPhoto();   // when photos can be edited
class PluginHubImpl : public PluginHub_0, public AssetRequestor, public PluginOptionGroups, public PipePlugins
{
    Q_OBJECT
    Q_PROPERTY(uint zoltriMajorVersion READ zoltriMajorVersion CONSTANT)
    Q_PROPERTY(uint zoltriMinorVersion READ zoltriMinorVersion CONSTANT)
    Q_PROPERTY(uint zoltriSubVersion READ zoltriSubVersion CONSTANT)
    Q_PROPERTY(QString zoltriRevision READ zoltriRevision CONSTANT)
    Q_PROPERTY(QString pluginStorageHome READ pluginStorageHome CONSTANT)

public:
    static PluginHubImpl *instance();
    static void install();
    /// Notifies plug-ins about the photo being edited from now on, until the Commander is deleted.
    void followPhoto();
    /// Releases the photo.
    void forgetPhoto();

    // For plug-ins
    bool addFilter(PluginFilter_0 *filter, Placement placement, const QString &step) override;
    bool addFilter(PluginLayerFilter_0 *filter, Placement placement, const QString &step) override;
    int step(const PluginFilter_0 *filter) override;
    int step(const PluginLayerFilter_0 *filter) override;
    int step(const QString &name) override;
    bool addBoolOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                       bool value, bool zeroValue, int flags) override;
    bool addIntOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                      int value, int zeroValue, int flags) override;
    bool addStringOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                         const QString &value, const QString &zeroValue, int flags) override;
    bool addDoubleOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                         double value, double zeroValue, int flags) override;
    PluginOptionList_0 *beginSettingsChange(const QString &undoText) override;
    void endSettingChange() override;
    bool startPluginData(const QString &dataName) override;

    uint zoltriMajorVersion() const { return versionPart(0); }
    uint zoltriMinorVersion() const { return versionPart(1); }
    uint zoltriSubVersion() const { return versionPart(2); }
    QString zoltriRevision() const { return {}; }
    /// The folder for the plug-ins' own files. Created on first use.
    QString pluginStorageHome() const;

    // For the tools panel
    struct Tools
    {
        QString group; ///< the group of the options that they edit
        QStringList files; ///< paths of forms
        QList<QWidget *> widgets;
    };
    /// The tools of each plug-in that has any. Plug-ins are only asked once.
    const QList<Tools> &tools();
    void settingWidgetCreated(QWidget *widget);
    /// Called when the user changes an option. Plug-ins may add other options to `changes`.
    void postControlChange(const QString &optionName, int owner, const AssetPtr<SettingsAsset> &settings, OptionList *changes);

    // For option tables and pipe
    int groupId(const QString &group) const override;
    QString groupName(int owner) const override;
    void registerPluginOptions() override;
    void addFilters(ImagePipeline &pipeline) override;
    PluginData_0 *makeData(const QString &name) override;

    // Called when the photo being edited has changed
    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *change, bool before) override;

public slots:
    int optionIdForName(const QString &optionName, int owner) override;
    int exifIdForName(const QString &optionName) override;
    QString filterNameForStep(int step);
    void doHotnessChanged(const AssetPtr<VersionAsset> &hotness);

signals:
    void hotnessChanged(const PluginImageSettings &options) override;
    void hotnessCleared() override;
    void settingsChanged(const PluginImageSettings &options, const PluginImageSettings &changed, int currentLayer) override;
    void controlChanged(const QString &optionName, int groupId, int layer, const PluginImageSettings &options,
                        const PluginOptionList &current, PluginOptionList &changes) override;
    void pluginDataComplete(const QString &dataName, const PluginData *data) override;
    void pluginDataInvalid(const QString &dataName) override;

private:
    PluginHubImpl() = default;
    static uint versionPart(int part);
    bool addStep(PipeFilter *filter, int placement, QString step);
    template<class T> bool addOption(int id, const QString &name, const QString &displayName, const QString &description,
                                     const QString &filter, const T &value, const T &zeroValue, int flags);

    /// The change that a plug-in is preparing, and its photo.
    struct Change
    {
        AssetPtr<VersionAsset> photo;
        QString text;
        int layer;
        int position;
        OptionList options;
    };

    ImagePipeline *m_pipeline = nullptr; ///< only set while plug-ins add filters
    int m_group = 0; ///< the group whose options are being registered
    bool m_isEmitting = false;
    AssetPtr<VersionAsset> m_photo;
    std::optional<Change> m_change;
    QMap<QString, AssetPtr<PluginDataWrapperAsset>> m_data; ///< the photo's data that plug-ins have asked for
    std::optional<QList<Tools>> m_tools;
};
