#include "plugins/PluginManager.h"

#include "core/plugins/Plugin_0.h"
#include "core/settings/Globals.h"
#include "plugins/BuiltinPlugin.h"
#include "plugins/PluginHubImpl.h"

#include <QDebug>
#include <QDir>

static constexpr int s_interfaceVersion = 3;

PluginManager::PluginManager() = default;

PluginManager *PluginManager::instance()
{
    static PluginManager *const manager = new PluginManager;
    return manager;
}

QString PluginManager::userFolder() { return globals->userHome + QLatin1String("/Plugins (64-bit)"); }

void PluginManager::init()
{
    loadPluginsInFolder(userFolder()); // first, so that these take precedence over those of the program
    loadPluginsInFolder(globals->systemHome + QLatin1String("/plugins"));
}

void PluginManager::loadPluginsInFolder(const QString &folder)
{
    QStringList paths;
    const QFileInfoList bundles = QDir(folder).entryInfoList({QStringLiteral("*.gmplugin")}, QDir::Dirs | QDir::NoDotAndDotDot, QDir::Name | QDir::IgnoreCase);
    for (const QFileInfo &bundle : bundles)
        paths += bundle.absoluteFilePath();
    if (!paths.isEmpty() && !lib(BuiltinPlugin::pluginName))
        paths.prepend(PluginLibrary::builtin);

    for (const QString &path : std::as_const(paths)) {
        auto library = std::make_unique<PluginLibrary>(path);
        if (!library->init()) {
            qDebug() << QStringLiteral("Error initializing plugin: %1").arg(path);
            qDebug() << library->errorText;
            qDebug() << "";
            continue;
        }
        try {
            load(*library);
            libraries += library.release();
        } catch (const QString &problem) {
            qDebug() << QStringLiteral("Error loading plugin: %1").arg(path);
            qDebug() << problem;
            qDebug() << "";
        }
    }
}

PluginLibrary::PluginLibrary(const QString &path) : path(path) {}

PluginLibrary::~PluginLibrary() = default;

bool PluginLibrary::init()
{
    if (path == builtin) {
        plugin = std::make_unique<BuiltinPlugin>();
        return true;
    }
    QStringList problems;
    if (!manifest.loadBundle(path)) {
        errorText = QStringLiteral("Error reading plugin manifest (Info.gmpxml).");
    } else if (!manifest.isValid(problems)) {
        errorText = QStringLiteral("Plugin did not validate: \n");
        for (const QString &problem : std::as_const(problems))
            errorText += QStringLiteral("\t%1\n").arg(problem);
    } else if (const QString file = manifest.absolutePath(manifest.libFile()); !QLibrary::isLibrary(file)) {
        errorText = QStringLiteral("Plugin lib file is not a library: %1").arg(file);
    } else {
        library.setFileName(file);
        if (const auto make = reinterpret_cast<Plugin_0 *(*)()>(library.resolve("z5plugin")))
            plugin.reset(make());
        else
            qDebug().noquote() << library.errorString();
    }
    return errorText.isEmpty();
}

/// Initialises a plug-in, and adds it to the lists. Throws a QString with the reason if that fails.
void PluginManager::load(PluginLibrary &library)
{
    Plugin_0 *const plugin = library.plugin.get();
    if (!plugin)
        throw QStringLiteral("Plugin library contained no recognizable symbols.");
    if (const int version = plugin->version(); version != s_interfaceVersion)
        throw QStringLiteral("Invalid plugin version number: %1. Plugin must be recompiled against the current SDK.").arg(version);
    const QString name = plugin->name(), group = plugin->group(), identifier = library.manifest.identifier();
    if (m_byName.contains(name))
        throw QStringLiteral("A plugin with the same name has already loaded.");
    if (std::ranges::any_of(libraries, [&](const PluginLibrary *other) { return other->manifest.identifier() == identifier; }))
        throw QStringLiteral("Plugin identifier (%1) is already in use.").arg(identifier);

    library.id = m_nextId;
    library.groupId = m_groupIds.value(group, m_nextId);
    if (!plugin->init(PluginHubImpl::instance(), library.id, library.groupId, library.path)) {
        library.plugin.release(); // never deleted, as it may have left connections to the program
        throw QStringLiteral("Plugin reported an initialization error.");
    }
    m_byName.insert(name, &library);
    m_groupIds.insert(group, library.groupId);
    ++m_nextId;
}

void PluginManager::initializePlugins()
{
    QMultiMap<int, Plugin_0 *> ordered; // for equal priorities, the latest comes first
    for (const PluginLibrary *const library : std::as_const(libraries))
        ordered.insert(library->plugin->priority(), library->plugin.get());
    for (Plugin_0 *const plugin : std::as_const(ordered)) {
        qDebug() << "Registering Glintmark plugin... " << plugin->name();
        plugin->registerFilters();
        plugin->finish();
    }
}
