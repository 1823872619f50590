#pragma once

#include "PluginHub_0.h"

#include <QStringList>

class QWidget;

/// A plug-in: a folder "Name.gmplugin" with a manifest, "Info.gmpxml", and a library that makes one of these:
///
///     extern "C" Plugin_0 *z5plugin() { return new Toner; }
///
/// The program loads it at start-up and keeps it until it ends. Plug-ins are built apart from the program: the order of these operations is fixed.
class Plugin_0
{
public:
    virtual ~Plugin_0() = default;

    /// The version of these headers. Don't override it.
    virtual int version() { return 3; }
    /// Filters are added in this order, the lowest first.
    virtual int priority() { return 0; }
    virtual QString name() = 0;
    /// The group under which the plug-in's options are stored. Plug-ins may share one.
    virtual QString group() = 0;
    /// Options of the plug-in belong to the owner `groupId`. `folder` is where its files lie. False if it can't work.
    virtual bool init(PluginHub_0 *hub, int id, int groupId, const QString &folder) = 0;
    virtual bool registerFilters() { return true; }
    virtual bool registerOptions() { return true; }
    virtual bool finish() { return true; }
    /// A new PluginData_0, or null for a name that it doesn't know. Any thread.
    virtual PluginDependency *createDependency(const QString & /*name*/) { return nullptr; }
    /// For each widget in a form with the dynamic property "ZOLTRI_PLUGIN_NAME" and this plug-in's name.
    virtual void toolWidgetCreated(QWidget *) {}
    /// Forms of tools, in the folder "ui". In them "gain_slider" and "gain_edit" drive the option "gain".
    virtual QStringList toolFiles() { return {}; }
    /// Tools that need no form. The program takes the widgets over.
    virtual QList<QWidget *> toolWidgets() { return {}; }
};
