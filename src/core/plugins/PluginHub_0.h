#pragma once

#include "PluginData_0.h"
#include "PluginFilter_0.h"
#include "PluginImageSettings_0.h"
#include "PluginLayerFilter_0.h"
#include "PluginOptionList_0.h"

#include <QObject>

/// The program, as plug-ins reach it. All but the look-ups belongs to the GUI thread. The order of these operations is fixed.
///
/// The last six are signals, which a plug-in connects by their text:
///
///     connect(hub, SIGNAL(settingsChanged(PluginImageSettings,PluginImageSettings,int)), this, SLOT(...));
class PluginHub_0 : public QObject
{
public:
    enum Placement { First = 0, Last = 1, BeforeStep = 2, AfterStep = 3 };

    /// Only within Plugin_0::registerFilters(). `step` names the filter for BeforeStep and AfterStep.
    virtual bool addFilter(PluginFilter_0 *filter, Placement placement, const QString &step) = 0;
    virtual bool addFilter(PluginLayerFilter_0 *filter, Placement placement, const QString &step) = 0;
    /// Final once all plug-ins have added their filters; -1 if there is none.
    virtual int step(const PluginFilter_0 *filter) = 0;
    virtual int step(const PluginLayerFilter_0 *filter) = 0;
    virtual int step(const QString &name) = 0;

    // Only within Plugin_0::registerOptions(). The id is the plug-in's choice. `filter` is the step that reads the option; at `zeroValue` it does nothing.
    virtual bool addBoolOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                               bool value, bool zeroValue, int flags) = 0;
    virtual bool addIntOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                              int value, int zeroValue, int flags) = 0;
    virtual bool addStringOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                 const QString &value, const QString &zeroValue, int flags) = 0;
    virtual bool addDoubleOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                 double value, double zeroValue, int flags) = 0;

    /// The list to be filled with what shall change in the photo being edited; null if there is none, and within a signal of the hub.
    virtual PluginOptionList_0 *beginSettingsChange(const QString &undoText) = 0;
    virtual void endSettingChange() = 0;

    /// Has data of the photo being edited worked out; pluginDataComplete() tells when it is there.
    virtual bool startPluginData(const QString &dataName) = 0;
    // -1 if there is none
    virtual int optionIdForName(const QString &optionName, int owner) = 0;
    virtual int exifIdForName(const QString &optionName) = 0;

    // Signals
    /// Another photo is being edited, or none.
    virtual void hotnessChanged(const PluginImageSettings &options) = 0;
    virtual void hotnessCleared() = 0;
    virtual void settingsChanged(const PluginImageSettings &options, const PluginImageSettings &changed, int currentLayer) = 0;
    /// The user has moved a control. What is added to `changes` becomes part of the same step.
    virtual void controlChanged(const QString &optionName, int groupId, int layer, const PluginImageSettings &options,
                                const PluginOptionList &current, PluginOptionList &changes) = 0;
    virtual void pluginDataComplete(const QString &dataName, const PluginData *data) = 0;
    virtual void pluginDataInvalid(const QString &dataName) = 0;
};

using PluginHub = PluginHub_0;
