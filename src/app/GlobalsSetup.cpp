// Fills Globals at start-up, and cleans it up at shutdown.
#include "Asset/naming/Rename.h"
#include "Pipe/core/PipeSettings.h"
#include "app/OpenCLStart.h"
#include "app/StoredPreferences.h"
#include "core/image/BImagePool.h"
#include "core/settings/DefaultFiles.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "plugins/PluginHubImpl.h"
#include "plugins/PluginManager.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/ResourceManager.h"
#include "ui/dialogs/help/SystemInfoDialog.h"
#include "ui/start/NewSettingsLocationDialog.h"
#include "ui/window/CEHandler.h"

#include <QCoreApplication>
#include <QDebug>
#include <QDir>
#include <QFileInfo>

static const QString userFolderKey = QStringLiteral("Preferences/General/UserFolder");
static const QString oldUserFolderKey = QStringLiteral("Preferences/homedir");

bool Globals::setupPaths()
{
    const QString program = QCoreApplication::applicationDirPath();
    if (QFileInfo::exists(program + QLatin1String("/../../zoltridev"))) { // separate folders for developers
        userHome = QDir::homePath() + QLatin1String("/.zoltri5dev");
        systemHome = QDir::cleanPath(program + QLatin1String("/../supportfiles5"));
    }
    if (settings.contains(oldUserFolderKey)) {
        settings.setValue(userFolderKey, settings.value(oldUserFolderKey));
        settings.remove(oldUserFolderKey);
    }

    const QString known = settings.value(userFolderKey).toString();
    const QFileInfo folder(known);
    if (!known.isEmpty() && folder.isDir() && folder.isWritable()) {
        userHome = known;
    } else {
        qDebug("first run - setting up folders");
        NewSettingsLocationDialog dialog;
        dialog.setFolders(userHome, catalogFolder);
        if (dialog.exec() != QDialog::Accepted)
            return false;
        userHome = dialog.userFolder();
        settings.setValue(userFolderKey, QString(userHome));
        catalogFolder = dialog.catalogFolder();
        settings.setValue(QStringLiteral("Preferences/General/CatalogFolder"), QString(catalogFolder));
        qDebug() << "Setting default catalog location to: " << catalogFolder;
    }
    defaultsFolder = userHome + QLatin1String("/defaults/");
    return true;
}

static void loadLensProfiles()
{
    const QString folder = globals->systemHome + QLatin1String("/Profiles/LensProfiles/");
    auto lenses = std::make_unique<LensDB>();
    if (lenses->LoadLensProfiles(folder)) {
        lensDB = lenses.release();
        return;
    }
    qWarning("lateInit() - Couldn't load profile database %s", qPrintable(folder));
    CEHandler::message(QObject::tr("Problems opening lens profiles"));
}

void Globals::lateInit()
{
    settings.setValue(QStringLiteral("Preferences/lastSelectedPrefRow"), 0);
    Preferences::load([this](Preferences &preferences) { readStoredPreferences(settings, systemHome, preferences); });
    resourceManager = new ResourceManager;

    qDebug() << "tileSize:" << TileSize::s_width;
    BImagePool::setTiles(TileSize::s_width, TileSize::s_height, TileSize::s_pad);
    MemoryManager::instance();
    BImagePool::instance();
    startOpenCL();
    AssetHub::instance();
    SettingsRequestor::instance();

    qDebug("Loading plugins"); // before the option tables, as plug-ins add options
    PluginHubImpl::install();
    PluginManager::instance()->init();
    qDebug("\n%s", qUtf8Printable(SystemInfoDialog::pluginInfo()));
    if (!PluginManager::instance()->libraries.isEmpty())
        setLanguage(language, false);
    OptionList::buildFactoryDefaults();
    ExifList::buildFactoryDefaults();
    defaultOptions = new OptionList(OptionList::factoryDefaults());
    defaultOptionsNoMeta = new OptionList(OptionList::factoryDefaults());
    defaultOptionsNoMeta->clearMetaData();

    qDebug("Globals: systemhome %s", systemHome.local8Bit().constData());
    qDebug("Globals: userhome %s", userHome.local8Bit().constData());
    createDefaultFiles();
    renamer = new Rename;
    loadLensProfiles();
    if (Preferences::current()->profilerMode)
        QDir().mkpath(generatedProfilesFolder());
}

void Globals::earlyCleanup()
{
    delete std::exchange(lensDB, nullptr);
    delete std::exchange(renamer, nullptr);
    delete std::exchange(defaultOptionsNoMeta, nullptr);
    delete std::exchange(defaultOptions, nullptr);
    delete std::exchange(OptionList::s_table, nullptr);
    delete std::exchange(OptionList::s_ZeroTable, nullptr);
    delete std::exchange(ExifList::s_table, nullptr);
}
