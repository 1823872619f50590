#include "Asset/cache/CacheCleanUp.h"
#include "CLManager/CLSettings.h"
#include "Asset/naming/Rename.h"
#include "Asset/naming/RenameFormats.h"
#include "Commands/Commander.h"
#include "batch/editors/ExternalEditor.h"
#include "color/profiles/ICCManager.h"
#include "color/profiles/SoftProofingDataController.h"
#include "core/application/UserPrompt.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "frame/NumberEntry.h"
#include "settings/files/CopiedSettings.h"
#include "settings/files/DefaultSettings.h"
#include "support/Files.h"
#include "support/Shown.h"
#include "tasks/scheduler/ResourceManager.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/DialogControls.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/crop/CropEditDialog.h"
#include "ui/dialogs/help/CheckForUpdate.h"
#include "ui/dialogs/help/CheckForUpdatesDialog.h"
#include "ui/dialogs/help/HelpCommands.h"
#include "ui/dialogs/help/WebRequest.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/open/FolderQueue.h"
#include "ui/preferences/CLSettingsWidget.h"
#include "ui/preferences/CachePreferencesWidget.h"
#include "ui/preferences/ColorPreferencesWidget.h"
#include "ui/preferences/CopySetPreferencesWidget.h"
#include "ui/preferences/CropPreferencesWidget.h"
#include "ui/preferences/DefaultSettingsPreferencesWidget.h"
#include "ui/preferences/DevelPrefs.h"
#include "ui/preferences/DisplayPreferencesWidget.h"
#include "ui/preferences/ExternalEditorWidget.h"
#include "ui/preferences/GeneralPreferencesWidget.h"
#include "ui/preferences/PerformancePreferencesWidget.h"
#include "ui/preferences/PreferencesDialog.h"
#include "ui/preferences/RenamePreferencesWidget.h"
#include "ui/preferences/SequencesPreferencesWidget.h"
#include "ui/preferences/ShortcutWidget.h"
#include "ui/preferences/SoftProofingPreferencesWidget.h"
#include "ui/shortcuts/CopySets.h"
#include "ui/shortcuts/ShortcutSettingsEditor.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QCheckBox>
#include <QClipboard>
#include <QComboBox>
#include <QDateEdit>
#include <QDoubleSpinBox>
#include <QLineEdit>
#include <QListWidget>
#include <QPushButton>
#include <QScopedValueRollback>
#include <QSlider>
#include <QSortFilterProxyModel>
#include <QTabWidget>
#include <QTableWidget>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>
#include <QTreeWidget>

using namespace TestSupport;

class PreferencesTest : public QObject
{
    Q_OBJECT

    static QCheckBox *box(const QPointer<PreferencesDialog> &dialog, const QString &text)
    {
        for (QCheckBox *const box : dialog->findChildren<QCheckBox *>()) {
            if (box->text() == text)
                return box;
        }
        return nullptr;
    }
    static QString key(int action) { return Desk::instance().actions[action]->shortcut().toString(); }
    static QByteArray hotkeysFile() { return contentOf(ShortcutSettingsModel::userFile()); }

    std::unique_ptr<DeskCatalog> m_catalog;
    std::unique_ptr<QWidget> m_window;

private slots:
    void init()
    {
        m_catalog = std::make_unique<DeskCatalog>();
        m_window = std::make_unique<QWidget>();
        Desk::instance().actions.create(m_window.get());
    }
    void cleanup()
    {
        m_window.reset();
        m_catalog.reset();
    }

    void onlyWhatIsAppliedHolds()
    {
        const QString text = "Show filename on thumbnails";
        QPointer<PreferencesDialog> dialog = new PreferencesDialog(m_window.get());
        box(dialog, text)->setChecked(true);
        dialog->reject();
        QVERIFY(!Preferences::current()->alwaysDisplayFilename);

        dialog = new PreferencesDialog(m_window.get());
        QVERIFY(!box(dialog, text)->isChecked());
        box(dialog, text)->setChecked(true);
        dialog->apply();
        QVERIFY(Preferences::current()->alwaysDisplayFilename);
        QCOMPARE(globals->settings.value("Preferences/Display/alwaysDisplayFilename"), true);
        box(dialog, text)->setChecked(false);
        dialog->reject();
        QVERIFY(Preferences::current()->alwaysDisplayFilename);
    }

    void eachControlHasItsValue()
    {
        globals->settings.setValue("Web/UpdateService", "http://127.0.0.1/");
        globals->settings.setValue("NoRivezivuWishes", 417); // enables the settings for developers
        CIptcDataManager::instance().sets().setList({{0, "Default", {}, false, {";title"}}, {0, "Small", {}, false, {";Date"}}});
        CIptcDataManager::instance().sets().saveSets();
        const auto reset = [] { Preferences::change([](Preferences &preferences) { preferences = {}; }); };
        reset();
        const QPointer<PreferencesDialog> dialog = new PreferencesDialog(m_window.get());
        // Opens a question, or depends on the machine.
        const QStringList special{"Language *", "Editor:", "Threads to use for CPU-intensive processing."};
        for (QWidget *const control : DialogControls::of(*dialog))
            if (special.contains(DialogControls::label(control)))
                control->setEnabled(false);
        const auto stored = [&] {
            dialog->apply();
            QMap<QString, QString> values;
            for (const QString &key : globals->settings.allKeys())
                values.insert(key.section(u'/', -1), globals->settings.value(key).toString().remove(m_catalog->user().file({})));
            const auto now = Preferences::current(); // these three aren't stored
            values["raw"] = QString("%1 %2 %3").arg(now->blackSubtraction).arg(now->inputScaling).arg(now->applyGains);
            return values;
        };
        const QStringList effects{"bin Folder: binPath=x", "ref Folder: refPath=x", "Black Subtraction: raw=0 1 1", "Input Scaling: raw=0 0 1",
                                  "Apply Gains: raw=0 0 0", "Enable Profiler Mode (Requires Restart): profilerMode=true",
                                  "Use Mouse Wheel Up to Zoom In: wheelUpZoomsIn=false",
                                  "Show advanced Color Correction controls: showAdvancedControls=true", "Use OpenCL is off", "Platform is off", "OpenCL Utilization: is off",
                                  "Threads to use for CPU-intensive processing. is off", "Threads to use for disk-related processing.: maxIO=2",
                                  "Images to process at once for batch operations.: batchFlight=2", "Editor: is off", "File Format:: fileFormat=1",
                                  "Color Space:: colorSpace=2", "dpi: dpi=151", "Opacity of cropped-out area: CropOpacity=51",
                                  "Grid sections: cropGridSize=4", "Show frame: cropFrameOn=1", "Show grid: cropGridOn=1",
                                  "Show Crop dimensions: cropShowSize=1",
                                  "Create Previews during Importing and File System Browsing: makeImportPreviews=false",
                                  "Check Cache Size every: sessions=2", "Remove cached items not viewed in the last: time=3",
                                  "Remove cached items not viewed in the last: timeUnits=2", "Target Cache Size: sizeLimit=1025",
                                  "System Default: monitorProfile=DefaultMonitor.icm, useSystemProfile=false",
                                  "Background: Preview Panel: imageBackground=-16711165", "Shadow Warning: shadowWarn=2",
                                  "Highlight Warning: highlightWarn=255", "Maximum number of images in Multi-Image View: maxMultiviewImages=5",
                                  "EXIF Viewer uses Metadata Set: exifToolIptcDataSet=Default", "Display formats for dates: dateFormat=yyyy-MM-dd h:mm:ss ax",
                                  "Metadata Viewer updates on mouse over: metadataViewerUpdatesOnMouseOver=true",
                                  "Use round shape for Magnifier (uncheck for rectangle shape): magRound=false",
                                  "Highlight Alternating Rows *: altRowColor=true", "Use smaller fonts and icons*: smallUI=true",
                                  "Maintain zoom when switching images: maintainZoomWhenSwitchingImages=true",
                                  "Use animation for image zoom: doImageViewZoomAnimation=false",
                                  "Show only high quality previews: doOnlyShowHighQualityPreviews=true",
                                  "Show filename on thumbnails: alwaysDisplayFilename=true", "Language * is off",
                                  "User Folder Location *: UserFolder=/userx", "Default Catalog Location *: CatalogFolder=/catalogsx",
                                  "Default sample size for tools: clicktoolsize=1",
                                  "Allow automatic Glintmark .xmp creation for photos in Catalogs: DoAllowCatalogXMPCreation=false",
                                  "Allow Glintmark 2 to check for program updates on startup: DoCheckForUpdatesOnStartup=true",
                                  "Open collapsed panels by positioning the pointer over them *: allowHover=true",
                                  "Delay pointer action (seconds): hovertime=1500"};
        QCOMPARE(DialogControls::effects(*dialog, stored), effects);
        const std::unique_ptr<PreferencesDialog> next(new PreferencesDialog(m_window.get()));
        QCOMPARE(DialogControls::values(*next), DialogControls::values(*dialog));
        for (QWidget *const control : DialogControls::of(*next)) // "OK" stores all pages, too
            if (!special.contains(DialogControls::label(control)))
                DialogControls::change(control);
        const QStringList changed = DialogControls::values(*next);
        next->accept();
        QCOMPARE(DialogControls::values(PreferencesDialog(m_window.get())), changed);
        dialog->reject();
        reset();
        globals->settings.remove("NoRivezivuWishes");
    }

    /// Without any stored preferences.
    void whatANewUserSees()
    {
        globals->settings.remove("Preferences");
        Preferences::change([](Preferences &preferences) { preferences = {}; });
        globals->settings.remove("Preferences");
        const auto page = [](PreferencePane &&pane) {
            pane.loadSettings();
            return shown(pane);
        };
        QCOMPARE(page(DevelPrefs(nullptr)), lines(R"(
            = Argyll CMS
              bin Folder
              ""
              [Select the Argyll CMS 'bin' folder.]
              ref Folder
              ""
              [Select the Argyll CMS 'ref' folder.]
            = Raw Processing
              [x] Black Subtraction
              [x] Input Scaling
              [x] Apply Gains
            = Controls
              [ ] Enable Profiler Mode (Requires Restart)
              [x] Use Mouse Wheel Up to Zoom In
              [ ] Show advanced Color Correction controls)"));
        DevelPrefs tools(nullptr);
        for (const QString &folder : {QString(globals->userHome), QString()}) { // the second time, the user cancels
            m_catalog->user().folder = folder;
            QVERIFY(Answers::press(tools, "Select the Argyll CMS 'ref' folder."));
        }
        tools.saveSettings();
        QCOMPARE(globals->settings.value("ArgyllCms/refPath"), QString(globals->userHome));
        QCOMPARE(page(DisplayPreferencesWidget(nullptr)), lines(R"(
            = Display
              Background: Preview Panel
              [Color in Preview Panel display area.]
              Shadow Warning
              1, 0…255
              Highlight Warning
              254, 0…255
              Maximum number of images in Multi-Image View
              6, 2…6
              EXIF Viewer uses Metadata Set
              {}
              Display formats for dates
              {*yyyy-MM-dd HH:mm:ss | yyyy-MM-dd h:mm:ss a | MMM d, yyyy h:mm:ss a | MMM d, yyyy HH:mm:ss} "yyyy-MM-dd h:mm:ss a"
              [ ] Metadata Viewer updates on mouse over
              [x] Use round shape for Magnifier (uncheck for rectangle shape)
              [ ] Highlight Alternating Rows *
              [ ] Use smaller fonts and icons*
              [ ] Maintain zoom when switching images
              [x] Use animation for image zoom
              [ ] Show only high quality previews
              [ ] Show filename on thumbnails
            *Restart the application to apply the changes.)"));
        const QRegularExpression isShort("^.{0,100}$");
        QCOMPARE(page(CLSettingsWidget(nullptr)).filter(isShort), lines(R"(
            = Hardware Acceleration
              [ ] Use OpenCL off
              Platform off
              {} off
              = Graphics Cards off
              OpenCL Utilization: off
              2, 0…3 off
              Standard - for average systems off
            Restart the application to apply the changes.)"));
        QCOMPARE(page(CachePreferencesWidget(nullptr)).filter(isShort), lines(R"(
            = Import && Cache Settings
              [x] Create Previews during Importing and File System Browsing
              Check Cache Size every
              1, 0…50
              sessions
              Remove cached items not viewed in the last
              2, 0…99
              {Days | *Weeks | Months}
              Target Cache Size
              1024, 0…50000
              MB)"));
    }

    void cancellingBringsTheOldKeysBack()
    {
        const QString before = key(ActionTable::CropMenu);
        QVERIFY(ShortcutSettingsModel::instance().writeKeys());
        const QByteArray file = hotkeysFile();
        auto *const dialog = new PreferencesDialog(m_window.get());
        auto *const keys = qobject_cast<QSortFilterProxyModel *>(dialog->findChild<QTreeView *>("shortcutSettingsView")->model());
        const QModelIndex crop = keys->match(keys->index(0, 0), Qt::UserRole, "Crop Menu", 1, Qt::MatchExactly).value(0).siblingAtColumn(1);
        QVERIFY(keys->setData(crop, "Ctrl+F11"));
        QCOMPARE(key(ActionTable::CropMenu), before);
        dialog->apply();
        QCOMPARE(key(ActionTable::CropMenu), "Ctrl+F11");
        QVERIFY(hotkeysFile() != file);
        dialog->reject();
        QCOMPARE(key(ActionTable::CropMenu), before);
        QCOMPARE(hotkeysFile(), file);
    }

    /// Keys of actions, copy sets and folders, in whichever pane they are changed.
    void keysChangeHandsWhenTheyAreApplied()
    {
        struct Yes : UserPrompt
        {
            Yes() { set(this); }
            ~Yes() override { set(nullptr); }
            bool confirm(const QString &, const QString &, const QString &, const QString &) override { return true; }
        } yes;
        FolderShortcuts::instance().add({"Holidays", "/photos/holidays", QKeySequence("F9")});
        const CopySets copySets(m_window.get());
        auto *const copySet = new CopySetData;
        copySet->name = copySet->displayName = "Colors";
        copySet->settings = std::make_unique<Settings>(true);
        copySets.controller()->addList({copySet});
        const auto owners = [&] {
            return key(ActionTable::CropMenu) + ' ' + key(ActionTable::StackPhotos) + ' ' + FolderShortcuts::instance().find("Holidays")->key.toString() + ' '
                + copySets.controller()->getData(0)->shortcut.toString();
        };
        const QString before = owners();
        for (const bool isApplied : {false, true}) {
            const std::unique_ptr<PreferencesDialog> dialog(new PreferencesDialog(m_window.get()));
            const auto setKey = [&](const QString &list, const QString &name, const QString &key) {
                QAbstractItemModel *const keys = dialog->findChild<QTreeView *>(list)->model();
                return keys->setData(keys->match(keys->index(0, 0), Qt::UserRole, name, 1, Qt::MatchExactly).value(0).siblingAtColumn(1), key);
            };
            QVERIFY(setKey("shortcutSettingsView", "Crop Menu", "F9"));
            QVERIFY(setKey("copySetSettingsView", "Colors", "K"));
            QCOMPARE(owners(), before);
            isApplied ? dialog->accept() : dialog->reject();
            QCOMPARE(owners(), isApplied ? "F9   K" : before);
        }
        const std::unique_ptr<PreferencesDialog> dialog(new PreferencesDialog(m_window.get()));
        for (QAbstractButton *const button : dialog->findChildren<QAbstractButton *>()) {
            if (button->text() == "Default")
                button->click();
        }
        dialog->accept();
        QCOMPARE(owners(), QString(before).remove("F9"));
        copySets.controller()->addList({});
    }

    /// A key removed in the dialog is free there. If the dialog is cancelled, the key returns to its previous owner.
    void takenKeysAreFreeInTheDialog()
    {
        struct Yes : UserPrompt
        {
            Yes() { set(this); }
            ~Yes() override { set(nullptr); }
            bool confirm(const QString &, const QString &, const QString &text, const QString &) override { return asked += text.section(' ', -1), true; }
            QStringList asked;
        } user;
        FolderShortcuts::instance().add({"Holidays", "/photos/holidays", QKeySequence("F9")});
        const CopySets copySets(m_window.get());
        auto *const copySet = new CopySetData;
        copySet->name = copySet->displayName = "Colors";
        copySet->settings = std::make_unique<Settings>(true);
        copySets.controller()->addList({copySet});
        const auto change = [&](const QList<std::array<QString, 3>> &steps) {
            const std::unique_ptr<PreferencesDialog> dialog(new PreferencesDialog(m_window.get()));
            for (const auto &[list, name, key] : steps) {
                if (list.isEmpty()) {
                    dialog->apply();
                    continue;
                }
                QAbstractItemModel *const keys = dialog->findChild<QTreeView *>(list)->model();
                keys->setData(keys->match(keys->index(0, 0), Qt::UserRole, name, 1, Qt::MatchExactly).value(0).siblingAtColumn(1), key);
            }
            dialog->accept();
            return std::exchange(user.asked, {}).join(' ') + ": " + key(ActionTable::CropMenu) + ' ' + key(ActionTable::PanMenu) + ' ' + key(ActionTable::StackPhotos) + ' '
                + FolderShortcuts::instance().find("Holidays")->key.toString() + ' ' + copySets.controller()->getData(0)->shortcut.toString();
        };
        const QString actions = "shortcutSettingsView", sets = "copySetSettingsView";
        QCOMPARE(change({{actions, "Stack", ""}, {sets, "Colors", "K"}, {actions, "Crop Menu", "F9"}, {actions, "Pan Menu", "F9"}, {actions, "Pan Menu", "Ctrl+F11"}}),
                 "Holidays Crop:  Ctrl+F11  F9 K");
        QCOMPARE(change({{sets, "Colors", "F9"}}), "Holidays:  Ctrl+F11   F9");
        QCOMPARE(change({{sets, "Colors", "Ctrl+F12"}, {}, {sets, "Colors", ""}, {actions, "Crop Menu", "Ctrl+F12"}}), ": Ctrl+F12 Ctrl+F11   ");
        // Assigned, and immediately assigned to another item.
        QCOMPARE(change({{actions, "Crop Menu", "Ctrl+F10"}, {sets, "Colors", "Ctrl+F10"}}), "Crop:  Ctrl+F11   Ctrl+F10");
        QVERIFY(FolderShortcuts::instance().setKey("Holidays", QKeySequence("F9")));
        {
            const std::unique_ptr<PreferencesDialog> dialog(new PreferencesDialog(m_window.get()));
            for (const auto &[list, name, key] : {std::tuple(actions, "Crop Menu", "F9"), {sets, "Colors", "Ctrl+F9"}}) {
                QAbstractItemModel *const keys = dialog->findChild<QTreeView *>(list)->model();
                QVERIFY(keys->setData(keys->match(keys->index(0, 0), Qt::UserRole, name, 1, Qt::MatchExactly).value(0).siblingAtColumn(1), key));
            }
            // Changed while the dialog is open.
            QVERIFY(FolderShortcuts::instance().setKey("Holidays", QKeySequence("F8")));
            dialog->apply();
            QVERIFY(key(ActionTable::CropMenu) == "F9" && FolderShortcuts::instance().find("Holidays")->key == QKeySequence("F8"));
            QAbstractItemModel *const keys = dialog->findChild<QTreeView *>(sets)->model();
            QVERIFY(keys->setData(keys->index(0, 1), "Ctrl+F8"));
            dialog->reject();
        }
        QCOMPARE(Hotkeys::hotkeyInUse(QKeySequence("Ctrl+F9")).name, "Colors");
        QVERIFY(!Hotkeys::hotkeyInUse(QKeySequence("Ctrl+F8"))); // changes that weren't applied are lost
        copySets.controller()->addList({});
    }

    void profilesGoBackToTheUsualOnes()
    {
        Preferences::change([](Preferences &preferences) {
            preferences.defaultJpegProfile = "a.icm";
            preferences.defaultTiffProfile = "b.icm";
        });
        ColorPreferencesWidget pane(nullptr);
        pane.loadSettings();
        const auto saved = [&] {
            pane.saveSettings();
            return QString(Preferences::current()->defaultJpegProfile + ' ' + Preferences::current()->defaultTiffProfile);
        };
        QCOMPARE(saved(), "a.icm b.icm");
        const QList<QPushButton *> resets = pane.findChildren<QPushButton *>();
        resets[1]->click();
        QCOMPARE(saved(), "srgb.icm b.icm");
        resets[2]->click();
        QCOMPARE(saved(), "srgb.icm srgb.icm");

        // Other profiles are selected as files. Those supplied with the program are stored by name.
        const QString mine = m_catalog->user().file("mine.icm"), wrong = m_catalog->user().file("wrong.icm");
        QVERIFY(QFile::copy(globals->systemHome + "/Profiles/Adobe.icm", mine) && SafeFile::write(wrong, "no profile"));
        const QList<CIconButton *> selects = pane.findChildren<CIconButton *>();
        const auto choose = [&](int which, const QString &path) {
            Answers::path(path);
            selects[which]->click();
            return saved();
        };
        QCOMPARE(choose(1, globals->systemHome + "/Profiles/Adobe.icm"), "Adobe.icm srgb.icm");
        QCOMPARE(choose(2, mine), "Adobe.icm " + mine);
        QCOMPARE(shown(pane).filter("] off").size(), 2); // the monitor uses the system's profile
        pane.findChild<QCheckBox *>()->setChecked(false);
        QCOMPARE(choose(0, mine), "Adobe.icm " + mine);
        for (const int which : {0, 1, 2}) { // the user cancels
            Answers::next([](QWidget *files) { static_cast<QDialog *>(files)->reject(); });
            selects[which]->click();
        }
        QCOMPARE(saved(), "Adobe.icm " + mine);
        QCOMPARE(Preferences::current()->monitorProfile, mine);
        for (const bool isSystem : {true, false})
            pane.findChild<QCheckBox *>()->setChecked(isSystem);
        saved();
        QCOMPARE(Preferences::current()->monitorProfile, ICCManager::getDefaultMonitorProfileName());
        choose(0, mine);
        bool isTold = false;
        Answers::next([&](QWidget *files) { // then the program reports that the file isn't a profile
            Answers::next([&](QWidget *notice) {
                isTold = true;
                QCOMPARE(shown(*notice), lines(R"(
                    (picture)
                    Not a valid input profile.
                    Glintmark 2 only supports RGB color profiles.
                    [OK])"));
                notice->close();
            });
            files->findChild<QLineEdit *>("fileNameEdit")->setText(globals->userHome + "/../wrong.icm");
            static_cast<QDialog *>(files)->accept();
        });
        selects[1]->click();
        QVERIFY(isTold);
        QCOMPARE(saved(), "Adobe.icm " + mine);
        QCOMPARE(shown(pane), lines(R"(
            = Monitor Profile
              [ ] System Default
              mine.icm
              [Select a profile]
              [Reset]
            = File Handling
              Default JPEG Profile
              Adobe.icm
              [Select a profile]
              [Reset]
              Default TIFF Profile
              mine.icm
              [Select a profile]
              [Reset]
              A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not the Working Space to be used for JPEG or TIFF images.)"));
        QVERIFY(QFile::remove(mine));
        ColorPreferencesWidget again(nullptr);
        again.loadSettings();
        QCOMPARE(shown(again)[2].trimmed(), QFileInfo(ICCManager::getDefaultMonitorProfileName()).fileName());
    }

    void profilesToProofWithAreListed()
    {
        const QString mine = m_catalog->user().file("mine.icm"), shipped = globals->systemHome + "/Profiles/";
        QVERIFY(QFile::copy(shipped + "Adobe.icm", mine));
        SoftProofingPreferencesWidget pane(nullptr);
        pane.loadSettings();
        for (int i = 0; i < 2; ++i) { // added only once
            Answers::path(mine);
            QVERIFY(Answers::press(pane, "Add Profile..."));
        }
        const auto listed = [&] { return shown(pane).filter("icm").replaceInStrings(QRegularExpression("/.*/"), "").join(""); };
        QCOMPARE(listed(), "  - mine.icm  -* srgb.icm  - Adobe.icm");
        QCOMPARE(SoftProofingDataController::profileList().size(), 2);
        pane.saveSettings();
        QCOMPARE(SoftProofingDataController::profileList().size(), 3);
        QVERIFY(Answers::press(pane, "Remove Current"));
        pane.saveSettings();
        QCOMPARE(SoftProofingDataController::profileList(), (QStringList{mine, QDir::cleanPath(shipped + "Adobe.icm")}));
        QCOMPARE(listed(), "  - mine.icm  -* Adobe.icm");
    }

    void anEditorIsChosen()
    {
        ExternalEditor::destroy();
        const QByteArray path = qgetenv("PATH");
        const QString installed = m_catalog->user().file("bin/");
        QVERIFY(QDir().mkpath(installed));
        for (const char *const name : {"gimp", "pixel"})
            QVERIFY(QFile::copy("/bin/cat", installed + name));
        qputenv("PATH", installed.toLocal8Bit());
        ExternalEditorWidget pane(nullptr);
        qputenv("PATH", path);
        pane.loadSettings();
        const auto chosen = [&] {
            pane.saveSettings();
            return ExternalEditor::instance()->editor.path + ' ' + globals->settings.value("ExternalEditor/identifier").toString() + ' ' + ExternalEditor::instance()->action->text();
        };
        Answers::path("/bin/cat");
        QVERIFY(Answers::press(pane, "Choose..."));
        QCOMPARE(chosen(), "/bin/cat /bin/cat Edit with cat...");
        QCOMPARE(shown(pane), lines(R"(
            = External Editor
              Editor:
              {*cat | gimp | pixel}
              [Choose...]
              [Remove Editor]
              File Format:
              {TIFF (8-bit) | *TIFF (16-bit)}
              Color Space:
              {Adobe RGB (1998) | *sRGB | Pro Photo RGB | L-Star RGB | Apple RGB | CIERGB | ColorMatch RGB | NTSC (1953) | PAL/SECAM | SMPTE-C | WideGamut RGB | Bruce RGB | Ekta Space PS 5 | RIMM}
              dpi
              150, 1…10000)"));
        emit pane.findChild<QComboBox *>()->activated(0); // the current editor
        QCOMPARE(chosen(), "/bin/cat /bin/cat Edit with cat...");
        emit pane.findChild<QComboBox *>()->activated(2);
        QCOMPARE(chosen(), installed + "pixel pixel Edit with pixel...");
        QVERIFY(Answers::press(pane, "Remove Editor"));
        QCOMPARE(chosen(), "  Edit with External Editor...");
        ExternalEditor::destroy();
    }

    void whatWasHiddenComesBack()
    {
        for (const char *const key : {"WarningDialog/a/ShowWarning", "WarningDialog/b/ShowWarning", "DefaultFiles/x", "Other/x"})
            globals->settings.setValue(key, false);
        GeneralPreferencesWidget pane(nullptr);
        pane.loadSettings();
        QCOMPARE(shown(pane).replaceInStrings(m_catalog->user().file({}), ""), lines(R"(
            = General
              Language *
              {*English | German (Deutsch) | French (Français) | Italian (Italiano) | Dutch (Nederlands) | Japanese (日本語)}
              User Folder Location *
              "/user"
              [Browse...]
              Default Catalog Location *
              "/catalogs"
              [Browse...]
              Default sample size for tools
              {*Large | Medium | Small}
              [x] Allow automatic Glintmark .xmp creation for photos in Catalogs
              [ ] Allow Glintmark 2 to check for program updates on startup off
              [ ] Open collapsed panels by positioning the pointer over them *
              Delay pointer action (seconds)
              0.50, 0…10
              [Re-enable all warning dialogs]
              [Reset default files *]
            *Restart the application to apply the changes.)"));
        const auto left = [] { return globals->settings.allKeys().filter(QRegularExpression("^(Warning|Default|Other)")).join(' '); };
        QVERIFY(Answers::press(pane, "Re-enable all warning dialogs"));
        QCOMPARE(left(), "DefaultFiles/x Other/x");
        QVERIFY(Answers::press(pane, "Reset default files *"));
        QCOMPARE(left(), "Other/x");
        QVERIFY(!Answers::press(pane, "Reset default files *"));

        // Folders can be selected, too. If one is empty, the next start proposes a folder.
        const QString folder = m_catalog->user().file("elsewhere");
        QVERIFY(QDir().mkpath(folder));
        Answers::next([](QWidget *files) { static_cast<QDialog *>(files)->reject(); });
        QVERIFY(Answers::press(pane, "Browse..."));
        QCOMPARE(pane.findChildren<QLineEdit *>()[0]->text(), QString(globals->userHome));
        Answers::path(folder);
        QVERIFY(Answers::press(pane, "Browse..."));
        globals->settings.setValue("Preferences/General/CatalogFolder", "/other");
        pane.findChildren<QLineEdit *>()[1]->clear();
        pane.saveSettings();
        QCOMPARE(globals->settings.value("Preferences/General/UserFolder"), folder);
        QVERIFY(!globals->settings.contains("Preferences/General/CatalogFolder"));
        globals->settings.remove("Preferences/General/UserFolder");
    }

    void threadsGoBackToTheUsualNumbers()
    {
        Preferences::change([](Preferences &preferences) { preferences.maxIo = 3, preferences.batchFlight = 1; });
        PerformancePreferencesWidget pane(nullptr);
        pane.loadSettings();
        const auto saved = [&] {
            pane.saveSettings();
            const auto now = Preferences::current();
            return QList{now->maxCpu, now->maxIo, now->batchFlight};
        };
        const QList<QSpinBox *> sizes = pane.findChildren<QSpinBox *>();
        QCOMPARE(sizes[0]->value(), ResourceManager::defaultCpuThreads());
        sizes[0]->setValue(1);
        const int one = ResourceManager::defaultCpuThreads() > 1; // otherwise 1 is the default
        QCOMPARE(saved(), (QList{one, 3, 1}));
        pane.findChildren<CIconButton *>()[1]->click();
        QCOMPARE(saved(), (QList{one, 0, 1}));
        pane.findChildren<CIconButton *>()[2]->click();
        QCOMPARE(saved(), (QList{one, 0, ResourceManager::defaultBatchItems()}));
        sizes[2]->setValue(1);
        QVERIFY(Answers::press(pane, "Reset All"));
        QCOMPARE(saved(), (QList{0, 0, ResourceManager::defaultBatchItems()}));
    }

    void theCacheIsMeasured()
    {
        QFile previews(globals->userHome + "/cache/previews");
        QVERIFY(QDir().mkpath(globals->userHome + "/cache") && previews.open(QIODevice::WriteOnly) && previews.resize(5 << 20));
        CachePreferencesWidget pane(nullptr);
        pane.loadSettings();
        const QString size = QString("  Current cache size: %1 MB with").arg(folderSize() >> 20);
        QTRY_COMPARE(shown(pane).last().left(size.size()), size);
        QCOMPARE(shown(pane).last().mid(size.size()).remove(QRegularExpression("\\d{3,}")), "  MB available");
    }

    /// For example, because of a full disk.
    void whatCannotBeSavedIsSavedLater()
    {
        const QString home = globals->userHome, blocked = m_catalog->user().file("no folder");
        QVERIFY(SafeFile::write(blocked, ""));
        CropSettings size;
        size.name = "Square";
        size.width = size.height = 1;
        QVERIFY(CropPresets::save({size}));
        RenameFormats().add("Web", "[oname]", true);
        CropPreferencesWidget sizes(nullptr);
        RenamePreferencesWidget formats(nullptr);
        SoftProofingPreferencesWidget profiles(nullptr);
        const std::array<PreferencePane *, 3> panes{&sizes, &formats, &profiles};
        const auto stored = [] { return QList{CropPresets::load().size(), RenameFormats().formats().size(), SoftProofingDataController::profileList().size()}; };
        QCOMPARE(stored(), (QList<qsizetype>{1, 1, 2}));
        for (PreferencePane *const pane : panes)
            pane->loadSettings();
        formats.findChild<QTableWidget *>()->setCurrentCell(0, 0);
        for (PreferencePane *const pane : panes)
            QVERIFY(Answers::press(*pane, "Remove Current"));
        for (const QString &folder : {blocked, home, home}) {
            globals->userHome = folder;
            for (PreferencePane *const pane : panes)
                pane->saveSettings();
        }
        QCOMPARE(m_catalog->user().messages, (QStringList{"Crop Sizes: The crop sizes could not be saved.", "Renaming Formats: The formats could not be saved.",
                                                          "Soft Proofing: The list of profiles could not be saved."}));
        QCOMPARE(stored(), (QList<qsizetype>{0, 0, 1}));
    }

    void keysGoToOtherComputers()
    {
        const QString file = m_catalog->user().file("keys.xml"), usual = key(ActionTable::CropMenu);
        ShortcutSettingsModel::instance().setKeyforAction("Crop Menu", QKeySequence("Ctrl+F11"));
        for (const bool loads : {false, true}) {
            if (loads) { // on this computer, the key belongs to a folder, and a plug-in is missing
                FolderShortcuts::instance().add({"Holidays", "/photos/holidays", QKeySequence("Ctrl+F11")});
                QFile keys(file);
                QVERIFY(keys.open(QIODevice::ReadOnly));
                QVERIFY(SafeFile::write(file, keys.readAll().replace("</Hotkeys>", "<Action name=\"Of a plug-in\" keysequence=\"F12\"/></Hotkeys>")));
            }
            ShortcutWidget pane(nullptr);
            pane.loadSettings();
            Answers::next([](QWidget *files) { static_cast<QDialog *>(files)->reject(); });
            QVERIFY(Answers::press(pane, loads ? "Load..." : "Save..."));
            QCOMPARE(m_catalog->user().messages, QStringList());
            Answers::path(file);
            QVERIFY(Answers::press(pane, loads ? "Load..." : "Save..."));
            if (!loads)
                QVERIFY(Answers::press(pane, "Default"));
            pane.saveSettings();
            QCOMPARE(key(ActionTable::CropMenu), loads ? "Ctrl+F11" : usual);
            if (loads)
                QCOMPARE(shown(pane).filter(QRegularExpression("Action|Crop|Red Eye|\\[[A-Z]")).join("|").remove("  "),
                         "Action | Shortcut|- Crop | Ctrl+F11|- Red Eye Removal | ( none )|[Save...]|[Load...]|[Default]");
        }
        QCOMPARE(FolderShortcuts::instance().find("Holidays")->key, QKeySequence());
        QVERIFY(hotkeysFile().contains("Of a plug-in"));
    }

    void theDialogOpensWhereItWas()
    {
        const auto page = [](const QDialog &dialog) { return dialog.findChild<QListWidget *>()->currentItem()->text(); };
        auto *dialog = new PreferencesDialog(m_window.get());
        QCOMPARE(shown(*dialog->findChild<QListWidget *>()), lines(R"(
            -* General
            - Display
            - Color Management
            - Import & Cache
            - Renaming
            - Sequences
            - Keyboard
            - Soft Proofing
            - Copy Sets
            - Default Settings
            - Cropping
            - External Editor
            - Performance
            - Hardware Acceleration)"));
        dialog->setCurrentPane("Cropping");
        QCOMPARE(page(*dialog), "Cropping");
        QVERIFY(dialog->findChild<CropPreferencesWidget *>()->isVisibleTo(dialog));
        dialog->reject();
        dialog = new PreferencesDialog(m_window.get());
        QCOMPARE(page(*dialog), "Cropping");
        dialog->setCurrentPane(PreferencesDialog::ePaneRename);
        dialog->accept();
        dialog = new PreferencesDialog(m_window.get());
        QCOMPARE(page(*dialog), "Renaming");
        dialog->reject();
    }

    void copySetsHoldWhatIsChosen()
    {
        const CopySets copySets(m_window.get());
        CopySetPreferencesWidget pane(nullptr);
        pane.loadSettings();
        auto *const list = pane.findChild<QTreeView *>();
        const auto press = [&](const QString &button, const QString &name = {}, const QStringList &choices = {}) {
            Answers::next([&](QWidget *question) {
                if (!question->findChild<QLineEdit *>()->isReadOnly())
                    question->findChild<QLineEdit *>()->setText(name);
                for (const QString &choice : choices)
                    for (QAbstractButton *const each : question->findChildren<QAbstractButton *>())
                        if (each->text() == choice)
                            each->click();
                static_cast<QDialog *>(question)->accept();
            });
            for (QAbstractButton *const each : pane.findChildren<QAbstractButton *>())
                if (each->text() == button)
                    each->click();
            QApplication::processEvents();
        };
        const auto stored = [&] {
            pane.saveSettings();
            QStringList texts;
            for (int i = 0; i < copySets.controller()->count(); ++i) {
                const CopySetData &copySet = *copySets.controller()->getData(i);
                const OptionList &options = *copySet.settings->mainLayer()->options;
                texts += copySet.name + (options.contains(Options::exposureval) ? " exposure" : "") + (options.contains(Options::curves_m_cn) ? " curves" : "")
                    + QString(" %1").arg(copySet.layers);
            }
            return texts.join(", ");
        };
        QCOMPARE(shown(pane).last(3), (QStringList{"  [Add New...]", "  [Edit Current...] off", "  [Remove Current] off"}));
        press("Add New...", "Light", {"None", "Exposure", "Current"}); // "None" clears the previous selection
        press("Add New...", "Light", {"None", "Curves", "Heal/Clone"});
        QCOMPARE(stored(), "Light exposure 2, Light_1 curves 3");
        list->setCurrentIndex(list->model()->index(0, 0));
        Answers::next([](QWidget *question) {
            QCOMPARE(shown(*question), lines(R"(
                Name:
                "Light"
                [ ] Auto Correction
                [ ] IPTC
                [ ] RAW Noise
                [ ] Color Balance
                [ ] Layers
                [ ] Redeye
                [ ] Color Management
                [ ] Lens Correction
                [ ] Rotation
                [ ] Crop
                [ ] Local Contrast
                [ ] Selective Color
                [ ] Curves
                [ ] Metadata
                [ ] Sharpening
                [x] Exposure
                [ ] Mirror
                [ ] White Balance
                [ ] GPS
                [ ] Noise Removal
                {*Main Layer: Basic | Main Layer: Advanced}
                = Adjustment Layers
                  ( ) Heal/Clone
                  (o) Current
                  ( ) All
                  ( ) None
                [All]
                [None]
                [Reset]
                [OK]
                [Cancel])"));
            question->findChild<QLineEdit *>()->setText(".Light");
            QCOMPARE(shown(*question).filter(QRegularExpression("dot|OK")),
                     (QStringList{"A name can't be empty, begin with a dot, or contain any of these characters: \\ / : * ? \" |", "[OK] off"}));
            question->close();
        });
        QVERIFY(Answers::press(pane, "Edit Current..."));
        int asked = 0;
        // A double click also edits the set, except on the key, which is edited in the list.
        for (const int column : {1, 0}) {
            Answers::next([&](QWidget *question) { ++asked, question->close(); });
            emit list->doubleClicked(list->model()->index(0, column));
            QApplication::processEvents();
            QCOMPARE(asked, column == 0);
        }
        press("Edit Current...", "Night", {"Curves"});
        QCOMPARE(stored(), "Night exposure curves 2, Light_1 curves 3");
        list->setCurrentIndex(list->model()->index(0, 0)); // the other set, found by its name
        press("Edit Current...", "Light_1", {"Current"});
        QCOMPARE(stored(), "Night exposure curves 2, Light_1 curves 2");
        list->setCurrentIndex(list->model()->index(0, 0));
        press("Remove Current");
        QCOMPARE(shown(pane), lines(R"(
            = Copy Sets
              Name | Shortcut
              -* Night | 
              [Add New...]
              [Edit Current...]
              [Remove Current])"));
        QCOMPARE(stored(), "Night exposure curves 2");
        list->setCurrentIndex(list->model()->index(0, 0));
        press("Remove Current");
        QCOMPARE(shown(pane).last(4), (QStringList{"  Name | Shortcut", "  [Add New...]", "  [Edit Current...] off", "  [Remove Current] off"}));
        QCOMPARE(stored(), "");

        // A new set starts with the settings that were copied last
        Settings copied(true);
        copied.mainLayer()->options->set(Options::exposureval, 1.0);
        CopiedSettings::put(copied);
        for (int i = 0; i < 3; ++i)
            press("Add New...", "Copied");
        QCOMPARE(stored(), "Copied exposure 0, Copied_1 exposure 0, Copied_2 exposure 0");
        QApplication::clipboard()->clear();
    }

    void everyKeyCanBecomeAShortcut()
    {
        CShortcutWidget editor(m_window.get());
        QWidget *const edit = editor.focusProxy();
        const auto press = [&](Qt::Key key, Qt::KeyboardModifiers held, const QString &text) {
            QKeyEvent event(QEvent::KeyPress, key, held, text);
            QCoreApplication::sendEvent(edit, &event);
            return editor.text();
        };
        const auto release = [&](Qt::Key key, Qt::KeyboardModifiers held) {
            QKeyEvent event(QEvent::KeyRelease, key, held);
            QCoreApplication::sendEvent(edit, &event);
            return editor.text();
        };
        QCOMPARE(press(Qt::Key_Control, {}, ""), "Ctrl+");
        QCOMPARE(press(Qt::Key_Shift, Qt::ControlModifier, ""), "Ctrl+Shift+");
        QCOMPARE(press(Qt::Key_A, Qt::ControlModifier | Qt::ShiftModifier, "\x01"), "Ctrl+Shift+A");
        QCOMPARE(release(Qt::Key_Control, Qt::ShiftModifier), "Ctrl+Shift+A");
        QCOMPARE(press(Qt::Key_Exclam, Qt::ShiftModifier, "!"), "!");
        QCOMPARE(press(Qt::Key_Alt, {}, ""), "Alt+");
        QCOMPARE(release(Qt::Key_Alt, Qt::AltModifier), ""); // events still contain the released key
        QCOMPARE(press(Qt::Key_AltGr, {}, ""), "Alt+");
        QCOMPARE(press(Qt::Key_Escape, {}, "\x1b"), "Esc");
        QCOMPARE(press(Qt::Key_Tab, {}, "\t"), "Tab");
    }

    void numbersAreEasilyTyped()
    {
        NumberEntry entry;
        qApp->installEventFilter(&entry);
        const auto paste = [](QWidget &field, const QString &text) {
            QGuiApplication::clipboard()->setText(text);
            QTest::keyClick(&field, Qt::Key_V, Qt::ControlModifier);
        };
        for (const QLocale &country : {QLocale(QLocale::German), QLocale(QLocale::English)}) {
            for (const QString text : {"0.5", "0,5"}) {
                QDoubleSpinBox field;
                field.setLocale(country);
                field.clear();
                QTest::keyClicks(&field, text);
                QCOMPARE(field.value(), 0.5);
                field.clear();
                paste(field, text);
                QCOMPARE(field.value(), 0.5);
            }
            for (const auto &[text, number] : {std::pair("5.500", 5500), {"5,500", 5500}, {"5500.0", 5500}, {"300.0", 300}, {"300,0", 300}}) {
                QDoubleSpinBox kelvin;
                kelvin.setDecimals(0);
                QSpinBox dpi;
                for (QAbstractSpinBox *const field : std::initializer_list<QAbstractSpinBox *>{&kelvin, &dpi}) {
                    field->setLocale(country);
                    field->setProperty("maximum", 20000);
                    field->clear();
                    QTest::keyClicks(field, text);
                    QCOMPARE(field->property("value").toInt(), number);
                    field->setProperty("value", 2000);
                    field->selectAll();
                    paste(*field, text);
                    QCOMPARE(field->property("value").toInt(), number);
                }
            }
        }

        // The first click and a double click select the part to be replaced: a
        // number with its sign and decimals, but only the day of a date
        QSpinBox whole;
        whole.setRange(-100, 100);
        whole.setValue(-60);
        QDoubleSpinBox broken;
        broken.setSuffix(" mm");
        broken.setValue(10.5);
        QDateEdit date(QDate(2026, 4, 30));
        date.setDisplayFormat("dd.MM.yyyy");
        for (const auto &[field, selected] : {std::pair<QAbstractSpinBox *, QString>(&whole, "-60"), {&broken, broken.cleanText()}, {&date, "30"}}) {
            field->resize(120, 24);
            auto *const line = field->findChild<QLineEdit *>();
            QFocusEvent entered(QEvent::FocusIn, Qt::MouseFocusReason);
            QCoreApplication::sendEvent(field, &entered);
            QTest::mouseClick(line, Qt::LeftButton, {}, {8, 5});
            QCOMPARE(line->selectedText(), field == &date ? "" : selected);
            QTest::mouseDClick(line, Qt::LeftButton, {}, {8, 5});
            QCOMPARE(line->selectedText(), selected);
        }
    }

    /// A batch continues to count while the dialog is open.
    void numbersAreNotGivenOutAgain()
    {
        const std::unique_ptr<Rename> renamer(std::exchange(globals->renamer, new Rename));
        Rename &rename = *globals->renamer;
        SequencesPreferencesWidget unused(nullptr); // nothing has been counted yet
        unused.loadSettings();
        QCOMPARE(shown(unused).filter("- "), QStringList("  - seq | 1"));
        const auto set = [&](const QString &name, int next) {
            rename.sessionStart();
            rename.sequences[name] = next;
            rename.sessionEnd();
        };
        set("seq", 5);
        set("rseq", 7);
        set("job:Wedding", 12);
        set("job:Portraits", 3);
        set("job:Zoo: lions", 4);
        SequencesPreferencesWidget pane(nullptr);
        pane.loadSettings();
        auto *const table = pane.findChild<QTableWidget *>();
        QCOMPARE(table->rowCount(), 4);
        QCOMPARE(table->item(1, 0)->text(), "Wedding");
        set("seq", 9);
        set("job:Wedding", 20);
        table->item(1, 1)->setData(Qt::EditRole, 100);
        table->item(2, 1)->setData(Qt::EditRole, 0);
        table->setCurrentCell(0, 0);
        pane.findChild<QAbstractButton *>("remove")->click();
        QCOMPARE(shown(pane), lines(R"(
            = Sequences
              Sequence Name | Next Value
              -* Wedding | 100
              - Zoo: lions | 0
              - seq | 5
              [Remove Current])"));
        table->setCurrentCell(0, 1);
        table->editItem(table->currentItem());
        auto *const number = table->findChild<QSpinBox *>();
        QVERIFY(number);
        number->setValue(101); // followed immediately by "OK"
        pane.saveSettings();
        QCOMPARE(rename.counters(), (QMap<QString, int>{{"job:Wedding", 101}, {"job:Zoo: lions", 1}, {"rseq", 7}, {"seq", 9}}));
        rename.sessionStart();
        QCOMPARE(rename.sequences.value("job:Wedding"), 101);
        rename.sessionEnd();
        delete std::exchange(globals->renamer, nullptr);
        QCOMPARE(Rename().counters().size(), 4);
    }

    void noFormatIsLostToTheNameOfAnother()
    {
        RenameFormats stored;
        stored.add("Date", "[date]", false);
        stored.add("Web", "[oname]_web", true);
        RenamePreferencesWidget pane(nullptr);
        pane.loadSettings();
        auto *const table = pane.findChild<QTableWidget *>();
        const qsizetype count = table->rowCount();
        const int row = table->findItems("Date", Qt::MatchExactly).first()->row();
        for (const auto &[typed, name] : {std::pair(" ", "Date"), {"Web", "Date"}, {"Day", "Day"}, {"Web", "Day"}}) {
            table->item(row, 0)->setText(typed);
            QCOMPARE(table->item(row, 0)->text(), name);
        }
        pane.saveSettings();
        const RenameFormats saved;
        QCOMPARE(saved.formats().size(), count);
        QCOMPARE(saved.format("Web"), "[oname]_web");
        QCOMPARE(saved.format("Day"), "[date]");

        // A new format is named in the list
        QVERIFY(Answers::press(pane, "New format..."));
        auto *const name = table->findChild<QLineEdit *>();
        QVERIFY(name && table->item(table->rowCount() - 1, 1)->text() == "[oname]");
        name->setText("Trip");
        table->item(table->rowCount() - 1, 1)->setText("[jobname]");
        pane.saveSettings();
        QCOMPARE(RenameFormats().format("Trip"), "[jobname]");
        table->setCurrentItem(table->findItems("Day", Qt::MatchExactly).first());
        QVERIFY(Answers::press(pane, "Remove Current"));
        pane.saveSettings();
        RenamePreferencesWidget again(nullptr);
        again.loadSettings();
        QCOMPARE(shown(again), lines(R"(
            = Renaming Formats
              Format Name | Format
              - Trip | [jobname]
              - Web | [oname]_web
              [New format...]
              [Remove Current])"));
    }

    void cropSizesGetNamesOfTheirOwn()
    {
        const QString path = globals->userHome + "/locale/en/cropsize.txt";
        QVERIFY(QDir().mkpath(QFileInfo(path).path()));
        QVERIFY(SafeFile::write(path, "Banner;;1234567;0.5;300;aspect\nA;4;3;300\nSquare;1;1;300;Aspect\r\n"));
        CropPreferencesWidget pane(nullptr);
        pane.loadSettings();
        const auto saved = [&] {
            pane.saveSettings();
            return contentOf(path);
        };
        const auto press = [&](const QString &button, const std::function<void(QWidget *)> &change) {
            Answers::next([&](QWidget *dialog) {
                change(dialog);
                static_cast<QDialog *>(dialog)->accept();
            });
            QVERIFY(Answers::press(pane, button));
        };
        press("Add New...", [](QWidget *dialog) { dialog->findChild<QLineEdit *>(QString(), Qt::FindDirectChildrenOnly)->setText("Square"); });
        QCOMPARE(saved(), "Banner;1.23457e+06;0.5;300;Size\nSquare;1;1;300;Aspect\nSquare_1;4;3;300;Aspect\n");

        QCOMPARE(shown(pane), lines(R"(
            = Crop Tool
              Opacity of cropped-out area
              50%, 0…100
              Grid sections
              3, 1…10
              Show frame
              {*Always | Never | Dragging}
              Show grid
              {*Always | Never | Dragging}
              Show Crop dimensions
              {*Always | Never | Dragging}
            = Crop Sizes
              - Banner
              - Square
              -* Square_1
              [Add New...]
              [Edit Current...]
              [Remove Current])"));
        press("Edit Current...", [](QWidget *dialog) {
            QCOMPARE(shown(*dialog), lines(R"(
                Name
                "Square_1"
                Width
                4.00, 1…100000
                (o) aspect
                Height
                3.00, 1…100000
                ( ) pixels
                [OK]
                [Cancel])"));
            // Can't be stored in the file.
            dialog->findChild<QLineEdit *>(QString(), Qt::FindDirectChildrenOnly)->setText("4;3");
            QVERIFY(shown(*dialog).contains("[OK] off"));
            dialog->findChildren<QDoubleSpinBox *>()[0]->setValue(640);
            dialog->findChildren<QDoubleSpinBox *>()[1]->setValue(480);
            Answers::press(*dialog, "pixels");
            dialog->findChild<QLineEdit *>(QString(), Qt::FindDirectChildrenOnly)->clear();
        });
        QCOMPARE(saved(), "Banner;1.23457e+06;0.5;300;Size\nSquare;1;1;300;Aspect\n640x480;640;480;300;Size\n");
        press("Edit Current...", [](QWidget *dialog) { dialog->findChildren<QDoubleSpinBox *>()[0]->setValue(800); });
        QCOMPARE(saved(), "Banner;1.23457e+06;0.5;300;Size\nSquare;1;1;300;Aspect\n640x480;800;480;300;Size\n");
        pane.findChild<QListWidget *>()->setCurrentRow(1);
        QVERIFY(Answers::press(pane, "Remove Current"));
        QCOMPARE(saved(), "Banner;1.23457e+06;0.5;300;Size\n640x480;800;480;300;Size\n");
        QCOMPARE(shown(pane).filter(QRegularExpression("^  -")), (QStringList{"  - Banner", "  -* 640x480"}));
        // Sizes are stored separately for each language.
        const QScopedValueRollback german(globals->language, Globals::langIDforName("de"));
        QVERIFY(CropPresets::load().isEmpty());
    }

    void aLanguageWaitsForTheNextStart()
    {
        const QString key = "Preferences/General/Language";
        {
            const QScopedValueRollback italian(globals->language, 3); // the language of the system
            GeneralPreferencesWidget pane(nullptr);
            pane.loadSettings();
            QCOMPARE(pane.findChild<QComboBox *>()->currentIndex(), 3);
            pane.saveSettings(); // without a question
        }
        globals->settings.setValue(key, 0);
        const int now = globals->language;
        for (const bool isChanged : {false, true}) {
            GeneralPreferencesWidget pane(nullptr);
            pane.loadSettings();
            pane.findChild<QComboBox *>()->setCurrentIndex(3);
            QTimer::singleShot(0, &pane, [=] {
                auto *const question = qobject_cast<QDialog *>(QApplication::activeModalWidget());
                QCOMPARE(shown(*question), lines(R"(
                    (picture)
                    Language Changed
                    Please restart the application to apply the language changes.
                    [Restart Now]
                    [Cancel Language Change])"));
                QTest::keyClick(question, isChanged ? Qt::Key_Return : Qt::Key_Escape);
            });
            pane.saveSettings();
            QCOMPARE(globals->settings.value(key).toInt(), isChanged ? 3 : 0);
            QCOMPARE(pane.wantsRestart(), isChanged);
            QCOMPARE(pane.findChild<QComboBox *>()->currentIndex(), isChanged ? 3 : 0);
            QCOMPARE(globals->language, now);
        }
        for (const bool isApplied : {false, true}) { // the dialog closes for a restart
            globals->settings.setValue(key, 0);
            globals->restartWanted = false;
            auto *const dialog = new PreferencesDialog(m_window.get());
            dialog->findChild<GeneralPreferencesWidget *>()->findChild<QComboBox *>()->setCurrentIndex(3);
            Answers::next([](QWidget *question) { QVERIFY(Answers::press(*question, "Restart Now")); });
            isApplied ? dialog->apply() : dialog->accept();
            QCOMPARE(dialog->result(), int(QDialog::Accepted));
            QTRY_VERIFY(globals->restartWanted);
        }
        globals->settings.remove(key);
    }

    void defaultSettingsGoWhenThatIsApplied()
    {
        globals->defaultsFolder = globals->userHome + "/defaults/";
        const QStringList files{"DefaultRaw.xmp", "DefaultRawMaker_Model.xmp"};
        for (const QString &file : files)
            QCOMPARE(saveDefaults(std::make_unique<Settings>(true).get(), file), 0);
        const auto left = [] { return QDir(globals->defaultsFolder).entryList(QDir::Files); };
        for (const bool isApplied : {false, true}) {
            DefaultSettingsPreferencesWidget pane(nullptr);
            pane.loadSettings();
            auto *const list = pane.findChild<QTreeWidget *>();
            QTRY_COMPARE(list->topLevelItemCount(), 2);
            while (list->topLevelItemCount() > 0) {
                list->setCurrentItem(list->topLevelItem(0));
                pane.findChild<QAbstractButton *>("remove")->click();
            }
            QCOMPARE(left(), files);
            if (isApplied)
                pane.saveSettings();
        }
        QCOMPARE(left(), QStringList());
    }

    /// General defaults are reset to those supplied with the program.
    void defaultSettingsAreLookedAtAndReset()
    {
        globals->defaultsFolder = globals->userHome + "/defaults/";
        const QString systemHome = std::exchange(globals->systemHome, m_catalog->user().file("system")), shipped = globals->systemHome + "/defaults/defaults/DefaultRaw.xmp";
        QString usual;
        QVERIFY(Settings(true).writeToString(usual) && QDir().mkpath(QFileInfo(shipped).path()) && SafeFile::write(shipped, usual.toUtf8()));
        Settings bright(true);
        OptionList &options = *bright.mainLayer()->options;
        options.set(Options::exposureval, 1.5);
        options.set(Options::curves_m_cy, int2Array(1, 2));
        options.set(Options::sharpenon, true);
        options.set(Options::tint, 7);
        for (const char *const file : {"DefaultRaw.xmp", "DefaultRawMaker_Model.xmp", "DefaultRendered.xmp"})
            QCOMPARE(saveDefaults(&bright, file), 0);
        QVERIFY(SafeFile::write(globals->defaultsFolder + "Damaged.xmp", "no settings"));
        DefaultSettingsPreferencesWidget pane(m_window.get());
        pane.loadSettings();
        auto *const list = pane.findChild<QTreeWidget *>();
        QTRY_COMPARE(list->topLevelItemCount(), 3);
        list->setCurrentItem(list->topLevelItem(2));
        QCOMPARE(shown(pane).last(), "  [Reset Current]");
        list->setCurrentItem(list->topLevelItem(0));
        QCOMPARE(shown(pane), lines(R"(
            = Default Settings Files
              New photos begin with these settings. To add some, edit a photo and choose Edit > Settings > Save as camera default...
              Default Settings Name
              -* DefaultRaw.xmp
              - DefaultRawMaker_Model.xmp
              - DefaultRendered.xmp
              [View Current...]
              [Reset Current])"));
        QVERIFY(Answers::press(pane, "View Current..."));
        auto *const view = m_window->findChild<CSettingsTreeDialog *>();
        QVERIFY(view && view->isVisible());
        view->findChild<QTabWidget *>()->setCurrentIndex(1);
        QCOMPARE(shown(*view), lines(R"(
            Name:
            "DefaultRaw.xmp"
            Setting | Value
            - [ ] Auto Correction | 
            - [ ] Color Balance | 
            - [ ] Color Management | 
            - [ ] Crop | 
            - [-] Curves | 
              - [ ] Apply Curves | 
              - [x] Channel Curves | Curve Points
              - [ ] Curves Input Max Level | 
              - [ ] Curves Input Min Level | 
              - [ ] Curves Output Max Level | 
              - [ ] Curves Output Min Level | 
              - [ ] Curves Gamma Points | 
            - [-] Exposure | 
              - [ ] Auto-Level | 
              - [ ] Auto-Level Shadow Value | 
              - [ ] Auto-Level Highlight Value | 
              - [x] Exposure Adjustment | 1.5
              - [ ] Highlight Recovery Value | 
              - [ ] Highlight Recovery Threshold | 
              - [ ] Fill Light Value | 
              - [ ] Fill Light Range | 
              - [ ] Contrast | 
              - [ ] Black Point | 
            - [ ] GPS | 
            - [ ] IPTC | 
            - [ ] Layers | 
            - [ ] Lens Correction | 
            - [ ] Local Contrast | 
            - [ ] Metadata | 
            - [ ] Mirror | 
            - [ ] Noise Removal | 
            - [ ] RAW Noise | 
            - [ ] Redeye | 
            - [ ] Rotation | 
            - [ ] Selective Color | 
            - [-] Sharpening | 
              - [ ] Sensitivity | 
              - [ ] Sharpening Level | 
              - [x] Sharpening | On
            - [-] White Balance | 
              - [ ] Enable Auto White Balance | 
              - [ ] White Balance Preset | 
              - [ ] Color Temperature | 
              - [x] Color Tint | 7
            {Main Layer: Basic | *Main Layer: Advanced}
            [OK])"));
        delete view;
        QVERIFY(Answers::press(pane, "Reset Current"));
        QVERIFY(!Answers::press(pane, "Reset Current"));
        QVERIFY(Answers::press(pane, "View Current...")); // shows the settings after the reset
        QCOMPARE(shown(*m_window->findChild<CSettingsTreeDialog *>()).filter(QRegularExpression("\\[[x-]\\]")), QStringList());
        pane.saveSettings();
        QCOMPARE(shown(pane), lines(R"(
            = Default Settings Files
              New photos begin with these settings. To add some, edit a photo and choose Edit > Settings > Save as camera default...
              Default Settings Name
              -* DefaultRaw.xmp
              - DefaultRawMaker_Model.xmp
              - DefaultRendered.xmp
              [View Current...]
              [Reset Current])"));
        Settings now(false);
        QCOMPARE(loadDefaults(&now, "DefaultRaw.xmp"), 0);
        QCOMPARE(now.mainLayer()->options->get(Options::exposureval), 0.0);
        QVERIFY(Answers::press(pane, "Reset Current") && QFile::remove(shipped));
        const QString own = globals->defaultsFolder + "DefaultRawMaker_Model.xmp";
        list->setCurrentItem(list->topLevelItem(1));
        // A folder has this name now.
        QVERIFY(Answers::press(pane, "Remove Current") && QFile::remove(own) && QDir().mkpath(own));
        pane.saveSettings();
        QCOMPARE(m_catalog->user().messages, QStringList("Default Settings: These files could not be changed: DefaultRawMaker_Model.xmp, DefaultRaw.xmp"));
        globals->systemHome = systemHome;
    }

    void aGraphicsCardIsChosenByName()
    {
        const QMap<QString, QStringList> cards{{"Maker A", {"Fast", "Slow"}}, {"Maker B", {}}, {"Maker C", {"Only"}}};
        const auto value = [](const QString &key) { return globals->settings.value(key); };
        globals->settings.setValue(CLSettings::enabled, true);
        globals->settings.setValue(CLSettings::device, "Slow");
        CLSettingsWidget pane(nullptr);
        pane.loadSettings();
        pane.saveSettings(); // before the drivers have answered
        QCOMPARE(value(CLSettings::device), "Slow");
        QCOMPARE(value(CLSettings::utilization), 2);

        pane.showDevices(cards);
        pane.saveSettings();
        QCOMPARE(value(CLSettings::platform), "Maker A");
        QCOMPARE(value(CLSettings::device), "Slow");
        QStringList levels;
        auto *const level = pane.findChild<QSlider *>();
        for (const int value : {0, 1, 3, 2}) {
            level->setValue(value);
            levels += shown(pane).filter(" - for ").join("").section(" -", 0, 0).trimmed();
        }
        QCOMPARE(levels.join(' '), "Minimum Low High Standard");
        auto *const platforms = pane.findChild<QComboBox *>();
        platforms->setCurrentText("Maker C");
        pane.saveSettings();
        QCOMPARE(value(CLSettings::device), "Only");
        CLSettingsWidget again(nullptr);
        again.loadSettings();
        again.showDevices(cards);
        for (const CLSettingsWidget *const each : {&pane, &again})
            QCOMPARE(shown(*each).filter(QRegularExpression("^ *([{]|[(].[)])")), (QStringList{"  {Maker A | Maker B | *Maker C}", "    (o) Only"}));
        platforms->setCurrentText("Maker B");
        pane.saveSettings();
        QVERIFY(shown(pane).contains("  [ ] Use OpenCL off"));
        QCOMPARE(value(CLSettings::device), "");
        QCOMPARE(value(CLSettings::enabled), false);
    }

    void graphicsCardsAreLookedForOnce()
    {
        CLSettingsWidget pane(nullptr);
        const auto *const platforms = pane.findChild<QComboBox *>();
        const qsizetype count = CLSettings::deviceNames().size();
        pane.show();
        QTRY_COMPARE(platforms->count(), count);
        pane.hide();
        pane.show();
        CatalogChores later; // queued after any other search
        bool isOver = false;
        later.run([] { CLSettings::deviceNames(), CLSettings::deviceNames(); }, [&] { isOver = true; }, true);
        QTRY_VERIFY(isOver);
        QCOMPARE(platforms->count(), count);
    }

    void aServerCanSayWhatItLikes_data()
    {
        QTest::addColumn<QByteArray>("answer");
        QTest::addColumn<QString>("shown");
        const QString failure = "Unable to connect to the server. Please try again later.";
        QTest::newRow("nothing newer") << QByteArray("HTTP/1.0 200 OK\r\n\r\n") << "You have the latest version";
        QTest::newRow("a newer one") << QByteArray("HTTP/1.0 200 OK\r\n\r\n<b>Version 3</b><style>b { color: red }</style><img src='file:///dev/zero'> is there") << "Version 3 is there";
        QTest::newRow("what it brings") << QByteArray("HTTP/1.0 200 OK\r\n\r\n<h1 class='x'>Version 3</h1><ul><li>Faster<li>Gr\xc3\xbc\xc3\x9f""e</ul>") << "Version 3\nFaster\nGr\u00fc\u00dfe";
        QTest::newRow("no answer") << QByteArray("HTTP/1.0 204 No Content\r\n\r\n") << failure;
        QTest::newRow("with tables in tables") << "HTTP/1.0 200 OK\r\n\r\n<b>Version 3</b>" + QByteArray("<table><tr><td>").repeated(5000) << "Version 3";
        QTest::newRow("in circles") << QByteArray("HTTP/1.0 302 Found\r\nLocation: /redirect\r\n\r\n") << failure;
        // Also reaches this computer.
        QTest::newRow("to where others can listen") << QByteArray("HTTP/1.0 302 Found\r\nLocation: http://0.0.0.0:PORT/\r\n\r\n") << failure;
        QTest::newRow("without end") << "HTTP/1.0 200 OK\r\n\r\n" + QByteArray(3 << 20, 'x') << failure;
    }
    void aServerCanSayWhatItLikes()
    {
        QFETCH(QByteArray, answer);
        QFETCH(QString, shown);
        QTcpServer server;
        QVERIFY(server.listen(QHostAddress::LocalHost));
        QStringList asked;
        connect(&server, &QTcpServer::newConnection, this, [&] {
            QTcpSocket *const caller = server.nextPendingConnection();
            connect(caller, &QTcpSocket::readyRead, caller, [&asked, caller, answer, port = server.serverPort()] {
                asked += caller->readLine().trimmed();
                caller->write(QByteArray(answer).replace("PORT", QByteArray::number(port)));
                caller->disconnectFromHost();
            });
        });
        globals->settings.setValue("Web/UpdateService", QStringLiteral("http://127.0.0.1:%1/").arg(server.serverPort()));
        QCoreApplication::setApplicationVersion("2.1");
        CheckForUpdate updates(m_window.get());
        for (int time = 0; time < 2; ++time) // the user clicks twice
            updates.Check(true);
        QCOMPARE(m_window->findChildren<CheckForUpdatesDialog *>().size(), 1);
        QCOMPARE(updates.findChildren<WebRequest *>().size(), 1);
        QTRY_COMPARE(updates.dialog()->text(), shown);
        asked.removeDuplicates(); // Qt repeats a request if the connection is closed before it has read the answer
        QVERIFY(asked.filter("GET ").size() == 1 || answer.contains("/redirect"));
        QCOMPARE(asked.first(), "GET /?_redirect=command&function=updates&app=Glintmark&lang=EN&productversion=2.1&language=0&isuser=1&OS=lin HTTP/1.1");
        // At the start, only a newer version is reported
        QVERIFY(Answers::press(*updates.dialog(), "OK"));
        QTRY_VERIFY(!updates.dialog());
        asked.clear();
        const QScopedValueRollback japanese(globals->language, Globals::langIDforName("ja"));
        updates.Check(false);
        QTRY_VERIFY(!updates.findChild<WebRequest *>());
        QCOMPARE(updates.dialog() ? updates.dialog()->text() : "nothing", shown.startsWith("Version") ? shown : "nothing");
        QCOMPARE(asked.first(), "GET /?_redirect=command&function=updates&app=Glintmark&lang=JP&productversion=2.1&language=5&isuser=0&OS=lin HTTP/1.1");
    }

    /// Unencrypted answers of other computers could be manipulated.
    void onlyThisComputerIsAskedPlainly()
    {
        QTcpServer server;
        QVERIFY(server.listen(QHostAddress::Any));
        // Also reaches this computer.
        globals->settings.setValue("Web/UpdateService", QStringLiteral("http://0.0.0.0:%1/").arg(server.serverPort()));
        CheckForUpdate updates(m_window.get());
        updates.Check(true);
        QTRY_COMPARE(updates.dialog()->text(), "Unable to connect to the server. Please try again later.");
        QVERIFY(!server.hasPendingConnections());
    }

    void coursesAreInTheUsersLanguage()
    {
        QVERIFY(HelpCommands::learningCenter(0).isEmpty()); // no server is configured
        globals->settings.setValue("Web/LearningService", "https://learn.example");
        QCOMPARE(HelpCommands::learningCenter(Globals::langIDforName("ja")).toString(),
                 "https://learn.example/redirect?_redirect=command&function=learn&app=Glintmark&version=x2&lang=JP");
    }
};

GLINTMARK_TEST(PreferencesTest)
#include "PreferencesTest.moc"
