#pragma once

#include "plugins/PluginFileData.h"

#include <QLibrary>
#include <QMap>

#include <memory>

class Plugin_0;

/// A loaded plug-in. It stays until the program ends.
struct PluginLibrary
{
    explicit PluginLibrary(const QString &path);
    ~PluginLibrary();

    /// Makes the plug-in's object. False, with errorText, if the folder holds no sound plug-in.
    bool init();

    QLibrary library;
    PluginFileData manifest;
    const QString path; ///< of its folder, or that of the program's own plug-in
    int id = -1;
    int groupId = -1; ///< the owner of its options
    QString errorText;
    std::unique_ptr<Plugin_0> plugin;

    static inline const QString builtin = QStringLiteral("##builtin##");
};

/// Finds plug-ins in the user's folder and in that beside the program, and loads them once, at start-up. Installs packages, which are loaded at the
/// next start. Belongs to the GUI thread.
class PluginManager : public QObject
{
    Q_OBJECT

public:
    PluginManager();
    /// Made when first asked for, and kept: plug-ins may use what they have got until the process ends.
    static PluginManager *instance();

    void init();
    void loadPluginsInFolder(const QString &folder);
    /// Has them add their filters, by ascending priority.
    void initializePlugins();

    /// In the order in which they were loaded.
    QList<PluginLibrary *> libraries;
    // Null, -1 or empty if there is none
    PluginLibrary *lib(const QString &name) const { return m_byName.value(name); }
    int groupId(const QString &group) const { return m_groupIds.value(group, -1); }
    QString groupName(int id) const { return m_groupIds.key(id); }

    /// Asks the user, and installs one after the other; what fails doesn't stop the others.
    void installPlugins(const QStringList &files);
    /// The plug-in's name; empty if it wasn't installed.
    QString installPlugin(const QString &file);
    static QString userFolder();

private:
    void load(PluginLibrary &library);
    void install(const QString &file, PluginFileData &package);

    QMap<QString, PluginLibrary *> m_byName;
    QMap<QString, int> m_groupIds;
    int m_nextId = 1;
};
