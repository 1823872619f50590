#pragma once

#include "PluginData_0.h"
#include "PluginFilter_0.h"
#include "PluginImageSettings_0.h"
#include "PluginLayerFilter_0.h"
#include "PluginOptionList_0.h"

#include <QObject>

/// The interface of the program for plug-ins. GUI thread only, except for the look-ups. Never change the order of these
/// functions.
///
/// The last six functions are signals. A plug-in connects them by their text:
///
///     connect(hub, SIGNAL(settingsChanged(PluginImageSettings,PluginImageSettings,int)), this, SLOT(...));
class PluginHub_0 : public QObject
{
public:
    enum Placement { First = 0, Last = 1, BeforeStep = 2, AfterStep = 3 };

    /// Call these only within Plugin_0::registerFilters(). For BeforeStep and AfterStep, `step` is the name() of a
    /// filter in `src/Pipe/Pipe.cpp`, such as "Curves".
    virtual bool addFilter(PluginFilter_0 *filter, Placement placement, const QString &step) = 0;
    virtual bool addFilter(PluginLayerFilter_0 *filter, Placement placement, const QString &step) = 0;
    /// Return the position of a filter, or -1 if there is none. Final when all plug-ins have added their filters.
    virtual int step(const PluginFilter_0 *filter) = 0;
    virtual int step(const PluginLayerFilter_0 *filter) = 0;
    virtual int step(const QString &name) = 0;

    // Call these only within Plugin_0::registerOptions(). The plug-in chooses the id. `filter` is the step that reads
    // the option. At `zeroValue`, the option has no effect.
    virtual bool addBoolOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                               bool value, bool zeroValue, int flags) = 0;
    virtual bool addIntOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                              int value, int zeroValue, int flags) = 0;
    virtual bool addStringOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                 const QString &value, const QString &zeroValue, int flags) = 0;
    virtual bool addDoubleOption(int id, const QString &name, const QString &displayName, const QString &description, const QString &filter,
                                 double value, double zeroValue, int flags) = 0;

    /// Returns a list for the values to change in the photo that is being edited. Null if there is no such photo, and
    /// within a signal of the hub.
    virtual PluginOptionList_0 *beginSettingsChange(const QString &undoText) = 0;
    virtual void endSettingChange() = 0;

    /// Starts to compute data of the photo that is being edited. pluginDataComplete() is emitted when it is ready.
    virtual bool startPluginData(const QString &dataName) = 0;
    // -1 if there is none
    virtual int optionIdForName(const QString &optionName, int owner) = 0;
    virtual int exifIdForName(const QString &optionName) = 0;

    // Signals
    /// Another photo is being edited, or none any more.
    virtual void hotnessChanged(const PluginImageSettings &options) = 0;
    virtual void hotnessCleared() = 0;
    virtual void settingsChanged(const PluginImageSettings &options, const PluginImageSettings &changed, int currentLayer) = 0;
    /// The user has moved a control. Values that a plug-in adds to `changes` become part of the same undo step.
    virtual void controlChanged(const QString &optionName, int groupId, int layer, const PluginImageSettings &options,
                                const PluginOptionList &current, PluginOptionList &changes) = 0;
    virtual void pluginDataComplete(const QString &dataName, const PluginData *data) = 0;
    virtual void pluginDataInvalid(const QString &dataName) = 0;
};

using PluginHub = PluginHub_0;
