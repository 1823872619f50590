/*
 * Connects plug-ins with the pipeline, the options, the edited photo and the tool windows. At
 * startup it lends plug-ins a pipeline and an option group for the length of a call, and refuses
 * filters and options outside of it. Afterwards it follows the hot photo, watches its assets, and
 * turns their changes into signals for plug-ins. Plug-ins change settings the other way round:
 * beginSettingsChange() hands out an empty list, and endSettingChange() pushes what they put into
 * it as one command. Computed data is started on request and reported by signal.
 */
#include "plugins/PluginHubImpl.h"

#include "Commands/Commander.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PluginDataAsset.h"
#include "Pipe/plugins/PluginPipeFilter.h"
#include "core/plugins/Plugin_0.h"
#include "core/settings/Globals.h"
#include "metadata/ExifList.h"
#include "options/list/PluginOptionListImpl.h"
#include "plugins/PluginManager.h"
#include "settings/model/PluginImageSettingsImpl.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/scheduler/Priorities.h"

#include <QCoreApplication>
#include <QDir>
#include <QScopedValueRollback>
#include <QThread>
#include <QWidget>

PluginHubImpl *PluginHubImpl::instance()
{
    // Created by the first call and never deleted, so it remains usable while other static objects
    // are destroyed at exit. As a QObject it belongs to the thread of that first call unless it is
    // moved, and beginSettingsChange() accepts calls from its own thread only.
    static PluginHubImpl *const hub = new PluginHubImpl;
    return hub;
}

void PluginHubImpl::install()
{
    PluginOptionGroups::installed = instance();
    PipePlugins::installed = instance();
}

// For "5.3.1", part 1 gives 3. A part that is missing or not a number gives 0.
uint PluginHubImpl::versionPart(int part) { return QCoreApplication::applicationVersion().section(u'.', part, part).toUInt(); }

QString PluginHubImpl::pluginStorageHome() const
{
    const QDir home(globals->userHome);
    home.mkpath(QStringLiteral("PluginData"));
    return home.absoluteFilePath(QStringLiteral("PluginData"));
}

// --- Filters

void PluginHubImpl::addFilters(ImagePipeline &pipeline)
{
    // addStep() accepts filters only while this is set, so plug-ins have to add theirs during
    // initializePlugins(). The pointer is cleared afterwards because the hub doesn't own the
    // pipeline.
    m_pipeline = &pipeline;
    PluginManager::instance()->initializePlugins();
    m_pipeline = nullptr;
}

// Takes ownership of the filter in any case: it is deleted if the function returns false.
bool PluginHubImpl::addStep(PipeFilter *filter, int placement, QString step)
{
    std::unique_ptr<PipeFilter> made(filter);
    // Names have to be unique in the pipeline, because steps are found by name.
    if (!m_pipeline || m_pipeline->filter(filter->name()))
        return false;
    if (step == QLatin1String("NoiseReduction")) { // this step doesn't exist any more
        // Keeps the requested side of the old step by means of its neighbours: a filter meant to
        // go before it is placed before "Highlights", any other before "SpatialDistortion". Both
        // cases therefore end up as BeforeStep.
        step = placement == BeforeStep ? QStringLiteral("Highlights") : QStringLiteral("SpatialDistortion");
        placement = BeforeStep;
    }
    if (!m_pipeline->addFilter(filter, ImagePipeline::Placement(placement), step))
        return false;
    made.release(); // owned by the pipeline now
    return true;
}

bool PluginHubImpl::addFilter(PluginFilter_0 *filter, Placement placement, const QString &step)
{
    return filter && addStep(new PluginPipeFilter(*filter), placement, step);
}

bool PluginHubImpl::addFilter(PluginLayerFilter_0 *filter, Placement placement, const QString &step)
{
    return filter && addStep(new PluginPipeLayerFilter(*filter), placement, step);
}

int PluginHubImpl::step(const QString &name) { return Pipe::instance()->stepOf(name); }
// The cast only makes name() callable through the const pointer. The filter must not be null.
int PluginHubImpl::step(const PluginFilter_0 *filter) { return step(const_cast<PluginFilter_0 *>(filter)->name()); }
int PluginHubImpl::step(const PluginLayerFilter_0 *filter) { return step(const_cast<PluginLayerFilter_0 *>(filter)->name()); }

QString PluginHubImpl::filterNameForStep(int step)
{
    const Pipe &pipe = *Pipe::instance();
    // Indices outside 0 to count - 1 give an empty string, so callers may pass a step that wasn't
    // found.
    return step >= 0 && step < pipe.count ? pipe.filter(step)->name() : QString();
}

// --- Options

int PluginHubImpl::groupId(const QString &group) const { return PluginManager::instance()->groupId(group); }
QString PluginHubImpl::groupName(int owner) const { return PluginManager::instance()->groupName(owner); }

void PluginHubImpl::registerPluginOptions()
{
    for (const PluginLibrary *const library : std::as_const(PluginManager::instance()->libraries)) {
        // Tells addOption() whose options are being registered. The old value returns at the end
        // of each pass, even after an exception, so no option can land in the group of the
        // previous plug-in.
        const QScopedValueRollback group(m_group, library->groupId);
        library->plugin->registerOptions();
    }
}

template<class T> bool PluginHubImpl::addOption(int id, const QString &name, const QString &displayName, const QString &description,
                                                const QString &filter, const T &value, const T &zeroValue, int flags)
{
    // Group 0 means that no registration is running; the option is then refused before the table
    // is touched. The typed functions below all end up here.
    return m_group && OptionList::madd(id, m_group, name, displayName, groupName(m_group), description, value, zeroValue, unsigned(flags), filter);
}

bool PluginHubImpl::addBoolOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                  bool value, bool zeroValue, int flags)
{
    return addOption(id, name, displayName, description, filter, value, zeroValue, flags);
}

bool PluginHubImpl::addIntOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                 int value, int zeroValue, int flags)
{
    return addOption(id, name, displayName, description, filter, value, zeroValue, flags);
}

bool PluginHubImpl::addStringOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                    const QString &value, const QString &zeroValue, int flags)
{
    return addOption(id, name, displayName, description, filter, value, zeroValue, flags);
}

bool PluginHubImpl::addDoubleOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                    double value, double zeroValue, int flags)
{
    return addOption(id, name, displayName, description, filter, value, zeroValue, flags);
}

int PluginHubImpl::optionIdForName(const QString &optionName, int owner)
{
    const OptionTable *const table = OptionList::s_ZeroTable;
    // Gives -1 as well while the table or its default list doesn't exist yet.
    return table && table->defaultList() ? table->idFromName(optionName, owner) : -1;
}

int PluginHubImpl::exifIdForName(const QString &optionName) { return ExifList::s_table ? ExifList::exifIdFromName(optionName) : -1; }

// --- The photo being edited

void PluginHubImpl::followPhoto()
{
    setBasePriority(Priority::HotPhoto);
    connect(Commander::the(), &Commander::hotnessChanged, this, &PluginHubImpl::doHotnessChanged);
    // The signal reports later changes only, so the photo that is already hot has to be picked up
    // by hand.
    doHotnessChanged(Commander::the()->hotness());
}

void PluginHubImpl::forgetPhoto()
{
    // Drops a change that was begun but not ended. The list that the plug-in received from
    // beginSettingsChange() is gone with it.
    m_change.reset();
    // Without a photo there is nothing to let go of, and plug-ins would get a needless
    // hotnessCleared.
    if (m_photo)
        doHotnessChanged(nullptr);
}

void PluginHubImpl::doHotnessChanged(const AssetPtr<VersionAsset> &hotness)
{
    // Both members get their new state before assets are released and signals go out, so a slot
    // that calls back into the hub already sees the new photo and no data of the old one.
    const AssetPtr<VersionAsset> before = std::exchange(m_photo, hotness);
    for (const AssetPtr<PluginDataWrapperAsset> &data : std::exchange(m_data, {}))
        removeAsset(data);
    if (before) {
        removeAsset(before->settingsAsset());
        removeAsset(before);
    }
    // While this is set, beginSettingsChange() returns null. Otherwise a slot could answer a
    // change with another change and start an endless chain.
    const QScopedValueRollback emitting(m_isEmitting, true);
    if (!m_photo) {
        emit hotnessCleared();
        return;
    }
    addAsset(m_photo, 0);
    addAsset(m_photo->settingsAsset(), 0);
    // Holds the settings until all directly connected slots have returned, since they get a
    // reference to the proxy inside.
    const std::shared_ptr<const Settings> settings = m_photo->settingsAsset()->settings();
    emit hotnessChanged(*settings->proxy());
}

void PluginHubImpl::settingsChanged(const AssetPtr<SettingsAsset> &asset, const AssetPtr<VersionAsset> &, Settings *change, bool before)
{
    // Plug-ins hear of a change once it is done, and only if it is known what has changed.
    if (before || !change)
        return;
    const std::shared_ptr<const Settings> settings = asset->settings();
    // Slots get the proxy of a copy, not of the caller's object.
    const Settings changed(*change);
    const QScopedValueRollback emitting(m_isEmitting, true);
    emit settingsChanged(*settings->proxy(), *changed.proxy(), settings->proxy()->currentLayer());
}

void PluginHubImpl::postControlChange(const QString &optionName, int owner, const AssetPtr<SettingsAsset> &asset, OptionList *changes)
{
    // Saves the work below if nobody listens. The text has to match the declaration of
    // controlChanged exactly, as Qt compares signatures as strings; otherwise the count is 0 and
    // the signal never goes out.
    if (!receivers(SIGNAL(controlChanged(QString,int,int,PluginImageSettings,PluginOptionList,PluginOptionList&))))
        return;
    const std::shared_ptr<const Settings> settings = asset->settings();
    const int layer = settings->proxy()->currentLayer();
    // The last argument is the view of the caller's own list and not a copy, so slots work on the
    // changes themselves.
    if (const PluginOptionList_0 *const current = settings->proxy()->options(layer))
        emit controlChanged(optionName, owner, layer, *settings->proxy(), *current, *changes->pluginView());
}

PluginOptionList_0 *PluginHubImpl::beginSettingsChange(const QString &undoText)
{
    // Returns null on another thread, during one of the hub's guarded signals, and without a
    // photo. Plug-ins have to check the result.
    if (QThread::currentThread() != thread() || m_isEmitting || !m_photo)
        return nullptr;
    const std::shared_ptr<const Settings> settings = m_photo->settingsAsset()->settings();
    const SettingsLayer *const layer = settings->layerByID(settings->curLayer);
    if (!layer)
        return nullptr;
    // Remembers photo and layer as they are now, so the change still reaches them if the user
    // selects others before it ends. A change that was not ended is replaced and lost.
    m_change = Change{m_photo, undoText, layer->id, layer->position, OptionList()};
    // Points into m_change, so it is valid until the change ends, is forgotten or is replaced by
    // another one.
    return m_change->options.pluginView();
}

void PluginHubImpl::endSettingChange()
{
    // Taken out before anything else, so the hub is ready for a new change while the command runs.
    // Without a matching begin the function does nothing.
    const std::optional<Change> change = std::exchange(m_change, std::nullopt);
    // An empty list produces no command.
    if (!change || !change->options.count())
        return;
    // The pushed settings consist of this one layer with just the options that the plug-in has
    // set. Its id and position are those noted at the beginning.
    SettingsLayer layer(change->options, change->layer, change->position);
    layer.keepsEnabled = true;
    Settings settings;
    settings.addLayer(layer);
    settings.curLayer = change->layer;
    Commander::the()->push(new SettingsChangedCmd({change->photo->dbId()}, settings, change->text));
}

// --- Data

PluginData_0 *PluginHubImpl::makeData(const QString &name)
{
    const PluginLibrary *const library = PluginManager::instance()->lib(name.section(u':', 0, 0));
    // Only the first colon separates: "ZoltriBuiltin:histogram_Highlights" asks the plug-in
    // "ZoltriBuiltin" for "histogram_Highlights", and later colons stay in the second part. Null
    // if there is no colon, no such plug-in, or the dependency isn't a PluginData_0.
    return library && name.contains(u':') ? dynamic_cast<PluginData_0 *>(library->plugin->createDependency(name.section(u':', 1))) : nullptr;
}

// True means that the request was accepted, not that the data is there. The data arrives through
// pluginDataComplete.
bool PluginHubImpl::startPluginData(const QString &dataName)
{
    const AssetPtr<PluginDataAsset> all = PluginDataAsset::of(m_photo.get());
    const AssetPtr<PluginDataWrapperAsset> data = all ? all->wrapper(dataName) : nullptr;
    if (!data)
        return false;
    // Registers each wrapper once, however often its data is requested.
    if (!m_data.contains(dataName)) {
        m_data.insert(dataName, data);
        addAsset(data, 0);
    }
    // Data that is ready is reported before this function returns, so callers have to connect to
    // the signal first. Otherwise assetComplete() reports it.
    if (data->valid())
        emit pluginDataComplete(dataName, data->data);
    else
        startAsset(data);
    return true;
}

void PluginHubImpl::assetComplete(const BaseAssetPtr &asset, int)
{
    // The photo and its settings are watched too and can also arrive here; they aren't data
    // wrappers and are passed over.
    if (const AssetPtr<PluginDataWrapperAsset> data(asset); data && data->valid())
        emit pluginDataComplete(data->name, data->data);
}

/// Called when the photo's settings have changed. Drops the data that is out of date.
void PluginHubImpl::assetChanged(const BaseAssetPtr &asset)
{
    if (asset != m_photo)
        return;
    // Collects the names first, because taking entries out of m_data would disturb the loop over
    // it. Data that isn't valid yet is left alone.
    QStringList stale;
    for (const AssetPtr<PluginDataWrapperAsset> &data : std::as_const(m_data))
        if (data->valid() && !data->isUpToDate())
            stale += data->name;
    for (const QString &name : std::as_const(stale)) {
        // Removed before the signal goes out, so that a slot can call startPluginData() at once
        // and have the data watched again.
        removeAsset(m_data.take(name));
        emit pluginDataInvalid(name);
    }
}

// --- Tools

const QList<PluginHubImpl::Tools> &PluginHubImpl::tools()
{
    // The list is built once and then kept, so the plug-ins have to be loaded before the first
    // call; later ones would not appear.
    if (m_tools)
        return *m_tools;
    m_tools.emplace();
    for (const PluginLibrary *const library : std::as_const(PluginManager::instance()->libraries)) {
        Tools tools{groupName(library->groupId), library->manifest.absoluteUiFiles(), library->plugin->toolWidgets()};
        const QDir forms(library->path + QLatin1String("/ui"));
        // A form can be named both in the manifest and by the plug-in. Comparing absolute paths
        // keeps it from being listed twice.
        for (const QString &file : library->plugin->toolFiles())
            if (const QString path = forms.absoluteFilePath(file); !tools.files.contains(path))
                tools.files += path;
        // Plug-ins without forms and widgets get no entry.
        if (!tools.files.isEmpty() || !tools.widgets.isEmpty())
            m_tools->append(tools);
    }
    return *m_tools;
}

void PluginHubImpl::settingWidgetCreated(QWidget *widget)
{
    // Widgets without this property give an empty name and are ignored, as are names that belong
    // to no loaded plug-in.
    const QString name = widget->property("ZOLTRI_PLUGIN_NAME").toString();
    if (const PluginLibrary *const library = name.isEmpty() ? nullptr : PluginManager::instance()->lib(name))
        library->plugin->toolWidgetCreated(widget);
}
