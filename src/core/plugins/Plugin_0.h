#pragma once

#include "PluginHub_0.h"

#include <QStringList>

class QWidget;

/// A plug-in is a folder "Name.gmplugin" with a library that creates an object of this class:
///
///     extern "C" Plugin_0 *z5plugin() { return new Toner; }
///
/// and with a manifest, "Info.gmpxml":
///
///     <!DOCTYPE PropertyScribe>
///     <PropertyScribe version="1">
///         <PluginFileData name="Toner" identifier="example.toner" majorVersion="1" sdkVersion="8" linuxLibFile="lib/libtoner.so"/>
///     </PropertyScribe>
///
/// Users install a zip archive of this folder, "Name.gmzplug". The program loads plug-ins at start-up and keeps them
/// until it ends. `~/.Glintmark/GlintmarkPro.log` tells why one wasn't loaded. Plug-ins are built separately from the
/// program, so never change the order of these functions.
class Plugin_0
{
public:
    virtual ~Plugin_0() = default;

    /// The version of these headers. Don't override it.
    virtual int version() { return 3; }
    /// Plug-ins add their filters in this order, the lowest first.
    virtual int priority() { return 0; }
    virtual QString name() = 0;
    /// The group under which the plug-in's options are stored. Several plug-ins may share a group.
    virtual QString group() = 0;
    /// `groupId` is the owner of the plug-in's options, `folder` contains its files. False if the plug-in can't work.
    virtual bool init(PluginHub_0 *hub, int id, int groupId, const QString &folder) = 0;
    virtual bool registerFilters() { return true; }
    virtual bool registerOptions() { return true; }
    virtual bool finish() { return true; }
    /// Returns a new PluginData_0, or null if the name is unknown. Called on any thread.
    virtual PluginDependency *createDependency(const QString & /*name*/) { return nullptr; }
    /// Called for each widget in a form whose dynamic property "ZOLTRI_PLUGIN_NAME" is this plug-in's name.
    virtual void toolWidgetCreated(QWidget *) {}
    /// Returns the forms of the plug-in's tools, from its folder "ui". Widgets called "gain_slider" and "gain_edit"
    /// control the option "gain", and "gain_label" names it. Put the plug-in's own control into a widget called
    /// "gain_widget", so that a reset of the tool includes the option.
    virtual QStringList toolFiles() { return {}; }
    /// Returns tools that need no form. The program takes ownership of the widgets.
    virtual QList<QWidget *> toolWidgets() { return {}; }
};
