#pragma once

#include "core/settings/SettingsStore.h"
#include "core/values/BString.h"

#include <QList>

class BSplashScreen;
class CEHandler;
class ICCManager;
class OptionList;
class ProgramArguments;
class QTranslator;
class Rename;
class ResourceManager;
class UberWindow;
class ZoltriMainWindow;
namespace GlintmarkStyle { class Style; }

/// What there is once in a run of Glintmark Pro: the settings store, the folders, and pointers to the objects of
/// later rooms, which are made and deleted by `app`. Preferences are read through Preferences::current(), which any
/// thread may do; the members here belong to the GUI thread, except the folders, which don't change once set up.
class Globals
{
public:
    Globals();
    virtual ~Globals();
    Globals(const Globals &) = delete;
    Globals &operator=(const Globals &) = delete;

    // In core
    static BString nameForLanguage(int language);
    static BString nameForHDRLanguage(int language);
    static int langIDforName(const QString &localeName);
    static BString getDBTmpDataHome() { return "__CATALOG_ROOT__/assets"; }
    QString userProfilesFolder() const { return userHome + QLatin1String("/User Profiles"); }
    QString generatedProfilesFolder() const { return userHome + QLatin1String("/Generated Profiles"); }
    BString getHelpLocation() const;
    void addWindow(UberWindow *window) { windows += window; }
    void removeWindow(UberWindow *window) { windows.removeOne(window); }

    // In app
    /// Settles the folders, and asks for them at the first start. False when the user gives up.
    bool setupPaths();
    void lateInit();
    void earlyCleanup();
    void setLanguage(int language, bool early);
    /// Closes the program; unless the user thinks better of it, a new one starts when this one has ended.
    void restartZoltri();

    SettingsStore settings;

    BString userHome;       ///< the user's data files, without a trailing "/"
    BString systemHome;     ///< the support folder installed beside the program, without a trailing "/"
    BString defaultsFolder; ///< userHome + "/defaults/"
    BString catalogFolder;  ///< where new catalogs are proposed
    BString appFolder;      ///< the executable's folder

    int language = 0;
    QList<QTranslator *> translators;

    bool lastRunCrashed = false;
    bool rebuildRootDb = false;
    bool rebuildCacheDb = false;
    bool offerResume = false;
    bool restartWanted = false;
    bool isToldToEnd = false; ///< by the session or a signal: nobody is there to answer questions

    // Of later rooms; null or empty until they are made.
    QList<UberWindow *> windows;
    ZoltriMainWindow *mainWindow = nullptr;
    BSplashScreen *splash = nullptr;
    CEHandler *ceHandler = nullptr;
    GlintmarkStyle::Style *style = nullptr;
    OptionList *defaultOptions = nullptr;
    OptionList *defaultOptionsNoMeta = nullptr;
    ResourceManager *resourceManager = nullptr;
    const ProgramArguments *programArguments = nullptr;
    Rename *renamer = nullptr;

    // --- Neither program uses what follows

    /// New pipeline images are planar.
    static constexpr bool planarImages = true;

    static void setBrowserFileTypes(const QStringList &types);
    ICCManager *getICCManager();
    /// 0 to 100 shows in the status bar; below 0 takes it away.
    void cameraProgress(int value);
    int cameraCount = 0; ///< one less for each that is attached
    int addCamera();
    int dropCamera();
};

/// Null before the object exists and after it is gone.
extern Globals *globals;
