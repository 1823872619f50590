#pragma once

#include "plugins/PluginFileData.h"

#include <QLibrary>
#include <QMap>

#include <memory>

class Plugin_0;

/// A loaded plug-in. Exists until the program ends.
struct PluginLibrary
{
    explicit PluginLibrary(const QString &path);
    ~PluginLibrary();

    /// Creates the plug-in's object. Returns false and sets `errorText` if the folder has no valid plug-in.
    bool init();

    QLibrary library;
    PluginFileData manifest;
    const QString path; ///< the plug-in's folder, or `builtin` for the program's own plug-in
    int id = -1;
    int groupId = -1; ///< the owner ID of its options
    QString errorText;
    std::unique_ptr<Plugin_0> plugin;

    static inline const QString builtin = QStringLiteral("##builtin##");
};

/// Finds plug-ins in the user's folder and in the program's folder, and loads them at start-up. Also installs packages,
/// which are loaded at the next start. Belongs to the GUI thread.
class PluginManager : public QObject
{
    Q_OBJECT

public:
    PluginManager();
    /// Created on first use and never deleted, because plug-ins may use its objects until the process ends.
    static PluginManager *instance();

    void init();
    void loadPluginsInFolder(const QString &folder);
    /// Lets the plug-ins add their filters, in ascending order of their priorities.
    void initializePlugins();

    /// In the order in which they were loaded.
    QList<PluginLibrary *> libraries;
    // Null, -1 or empty if there is none
    PluginLibrary *lib(const QString &name) const { return m_byName.value(name); }
    int groupId(const QString &group) const { return m_groupIds.value(group, -1); }
    QString groupName(int id) const { return m_groupIds.key(id); }

    /// Asks the user about each package. Continues with the next one after errors.
    void installPlugins(const QStringList &files);
    /// Returns the plug-in's name. Empty if it wasn't installed.
    QString installPlugin(const QString &file);
    static QString userFolder();

private:
    void load(PluginLibrary &library);
    void install(const QString &file, PluginFileData &package);

    QMap<QString, PluginLibrary *> m_byName;
    QMap<QString, int> m_groupIds;
    int m_nextId = 1;
};
