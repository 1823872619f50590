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

/// The global data of Glintmark Pro: the settings store, the folders, and pointers to objects of later rooms, which
/// `app` creates and deletes. Use Preferences::current() to read preferences on any thread. The members of this class
/// are for the GUI thread only, except the folders, which don't change after the start.
class Globals
{
public:
    Globals();
    virtual ~Globals();
    Globals(const Globals &) = delete;
    Globals &operator=(const Globals &) = delete;

    // Implemented in core
    static BString nameForLanguage(int language);
    static BString nameForHDRLanguage(int language);
    static int langIDforName(const QString &localeName);
    static BString getDBTmpDataHome() { return "__CATALOG_ROOT__/assets"; }
    QString userProfilesFolder() const { return userHome + QLatin1String("/User Profiles"); }
    QString generatedProfilesFolder() const { return userHome + QLatin1String("/Generated Profiles"); }
    BString getHelpLocation() const;
    void addWindow(UberWindow *window) { windows += window; }
    void removeWindow(UberWindow *window) { windows.removeOne(window); }

    // Implemented in app
    /// Sets the folders, and asks the user for them at the first start. Returns false if the user cancels.
    bool setupPaths();
    void lateInit();
    void earlyCleanup();
    void setLanguage(int language, bool early);
    /// Closes the program and starts it again, unless the user cancels.
    void restartZoltri();

    SettingsStore settings;

    BString userHome;       ///< the user's data files, without a trailing "/"
    BString systemHome;     ///< the support folder installed beside the program, without a trailing "/"
    BString defaultsFolder; ///< userHome + "/defaults/"
    BString catalogFolder;  ///< the suggested folder for new catalogs
    BString appFolder;      ///< the executable's folder

    int language = 0;
    QList<QTranslator *> translators;

    bool lastRunCrashed = false;
    bool rebuildRootDb = false;
    bool rebuildCacheDb = false;
    bool offerResume = false;
    bool restartWanted = false;
    bool isToldToEnd = false; ///< ended by the desktop session or a signal: no user is there to answer questions

    // Objects of later rooms; null or empty until they are created.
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
    /// Shows the progress in the status bar, from 0 to 100. A negative value hides it.
    void cameraProgress(int value);
    int cameraCount = 0; ///< decreases by one for each attached camera
    int addCamera();
    int dropCamera();
};

/// Null before the object is created and after it is deleted.
extern Globals *globals;
