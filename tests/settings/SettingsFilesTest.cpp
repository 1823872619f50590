/*
 * Checks how default settings, copy sets and presets are written to files and read back, and how
 * copied settings travel through the clipboard. One task room and one user folder serve the whole
 * run, and files stay on disk between test functions, so names used by one test can matter to a
 * later one. Qt Test calls the private slots in the order of their declaration. The tests that
 * create a CopySetDataController end by giving it an empty list, which leaves the next one without
 * copy sets. Exposure values such as 1, 2 and 3 act as markers that show which settings were
 * really read.
 */
#include "LoneVersion.h"
#include "catalog/UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "options/Tables.h"
#include "settings/files/CopiedSettings.h"
#include "settings/files/CopySetDataController.h"
#include "settings/files/CopySetDataModel.h"
#include "settings/files/DefaultSettings.h"
#include "settings/presets/CPresetsController.h"
#include "settings/presets/PresetFile.h"
#include "support/Files.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QShortcut>
#include <QSignalSpy>
#include <QTranslator>

/// Settings in files of the user: defaults and copy sets.
class SettingsFilesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void defaultsComeBackComplete();
    void defaultsFitTheCamera();
    void copySetsKeepTheirFiles();
    void copySetsShareNoShortcut();
    void shortcutsAreTheSameInEveryLanguage();
    void aCopySetCopiesItsOptionsAndLayers();
    void presetsGetNamesForEveryDisk();

private:
    // The exposure goes into index 0 of the main layer that Settings(true) comes with; the other
    // options keep the values they start with.
    static Settings exposure(double value)
    {
        Settings settings(true);
        settings.mainLayer()->options->setDouble("exposureval", 0, value);
        return settings;
    }
    // The caller owns the returned object: a test either hands it to addList() or holds it in a
    // unique_ptr. Without a key the shortcut is empty.
    static CopySetData *copySet(const QString &name, const QKeySequence &key = {})
    {
        auto *made = new CopySetData;
        made->name = made->displayName = name;
        made->settings = std::make_unique<Settings>(exposure(1));
        made->shortcut = key;
        return made;
    }

    // Declared before m_user so that it is destroyed after it, even if cleanupTestCase() doesn't
    // run.
    std::unique_ptr<TaskRoom> m_tasks;
    // Also holds the messages and the status text that the tests read, and is the UserPrompt put
    // back after copySetsShareNoShortcut().
    std::unique_ptr<UserFolder> m_user;
};

void SettingsFilesTest::initTestCase()
{
    buildOptionTables();
    m_tasks = std::make_unique<TaskRoom>();
    m_user = std::make_unique<UserFolder>();
    m_user->start();
    // The slash at the end is needed because the tests append file names to this text directly.
    globals->defaultsFolder = globals->userHome + "/defaults/";
}

// Takes down in reverse order what initTestCase() built: work is ended first, while the user
// folder still exists, and the room goes last.
void SettingsFilesTest::cleanupTestCase()
{
    m_tasks->endAllWork();
    m_user.reset();
    m_tasks.reset();
}

void SettingsFilesTest::defaultsComeBackComplete()
{
    const Settings saved = exposure(0.5);
    QCOMPARE(saveDefaults(&saved, "DefaultRaw.xmp"), 0);
    // Settings built with false must be refused with -1. The load below uses the same file name
    // and still expects 0.5, so the refused call may not have touched the file.
    const Settings none(false);
    QCOMPARE(saveDefaults(&none, "DefaultRaw.xmp"), -1);
    Settings loaded(true);
    QCOMPARE(loadDefaults(&loaded, "DefaultRaw.xmp"), 0);
    QCOMPARE(loaded.mainLayer()->position, 0);
    QCOMPARE(loaded.mainLayer()->options->getDouble("exposureval"), 0.5);
    // The test never set sat, so finding it shows that loading leaves more than the one changed
    // option.
    QVERIFY(loaded.mainLayer()->options->contains("sat", 0));
    QVERIFY(!loaded.mainLayer()->options->contains("autorotate", 0)); // depends on the picture

    put(globals->defaultsFolder + "Empty.xmp", "");
    put(globals->defaultsFolder + "Damaged.xmp", "<x:xmpmeta");
    // 10000 nested elements that are never closed: the depth must end in an error code, not in an
    // exhausted stack.
    put(globals->defaultsFolder + "Deep.xmp", QByteArray("<a>").repeated(10000));
    // Missing.xmp is never written. The name is passed to QVERIFY2 so that a failure tells which
    // file was accepted.
    for (const char *name : {"Empty.xmp", "Damaged.xmp", "Deep.xmp", "Missing.xmp"})
        QVERIFY2(loadDefaults(&loaded, name) != 0, name);
}

// First looks up file names for photos in the catalog, then checks through referenceSettings()
// which file is really loaded for a given camera.
void SettingsFilesTest::defaultsFitTheCamera()
{
    CatalogTables &tables = CatalogTables::instance();
    // Enters a photo in the catalog tables as a master, a version and its metadata rows, and
    // returns the ID of the version. An empty make or model leaves out its row.
    const auto photo = [&](const QString &reader, const QString &make, const QString &model, bool oddRow = false) {
        MasterTableItem master;
        master.id = tables.idTable.addID(IDTable::Master, catalog);
        master.camera = reader;
        tables.masterTable.addItem(master);
        VersionTableItem version;
        version.masterID = master.id;
        // The test doesn't set version.id itself, but the rows below need it, so the version has
        // to be added before them.
        tables.versionTable.addItem(version, catalog);
        BSqlQuery query(catalog, true);
        // Adds one metadata value: addPath() comes first because the Browse row refers to node.id.
        const auto file = [&](const QString &path, const QString &value, bool removed) {
            MetaTableItem node;
            node.path = "Root of All Meta;EXIF;" + path;
            tables.metaDataTable.addPath(node, catalog);
            query.exec("INSERT INTO Browse (id, childID, value, remove) VALUES (?, ?, ?, ?)", {node.id.id, version.id.id, value, removed});
        };
        // The model is stored one level below its make: for the Canon photo the path ends in
        // "Camera Make;Canon" and the value is "../Canon EOS 5D".
        if (!model.isEmpty())
            file("Camera Make;" + make, model, false);
        // Inserted before the real make and marked as removed, so a lookup that ignores the remove
        // column could take "Removed" for the make.
        if (oddRow)
            file("Camera Make", "Removed", true);
        if (!make.isEmpty())
            file("Camera Make", make, false);
        return version.id;
    };
    // Has a make but no model, so no name of a camera can be formed and the general raw defaults
    // are expected.
    const DbID odd = photo("NikonReader", "NIKON CORPORATION", "", true);
    const DbID nikon = photo("NikonReader", "NIKON CORPORATION", "NIKON  D300", true);
    const DbID other = photo("CanonReader", "Canon", "../Canon EOS 5D");
    const DbID unknown = photo("CanonReader", "", "");
    const DbID jpeg = photo("genericjpeg", "Canon", "../Canon EOS 5D");
    const QList<DbID> all{odd, nikon, other, unknown, jpeg};

    QVERIFY(QDir().mkpath(globals->defaultsFolder));
    // Shows how the name is formed: make and model are joined by an underscore, and the two spaces
    // in "NIKON  D300" become a single one.
    put(globals->defaultsFolder + "DefaultRawNIKON_CORPORATION_NIKON_D300.xmp");
    QMap<DbID, BString> names;
    QVERIFY(defaultsNames(all, names));
    QCOMPARE(names[nikon], BString("DefaultRawNIKON_CORPORATION_NIKON_D300.xmp"));
    // The Canon photo has a complete camera name, but no file for it exists, so it gets the
    // general name just like the two photos with incomplete data.
    QCOMPARE(names[odd] + names[other] + names[unknown], BString("DefaultRaw.xmpDefaultRaw.xmpDefaultRaw.xmp"));
    // The reader decides here, not the camera: genericjpeg leads to the rendered defaults although
    // make and model are the same as those of the raw Canon photo.
    QCOMPARE(names[jpeg], BString("DefaultRendered.xmp"));

    put(globals->defaultsFolder + "ResetAllSettings.xmp");
    // The "../" of the model leaves just an underscore, which gives "Canon__Canon_EOS_5D": the
    // name stays a plain file name without a path.
    put(globals->defaultsFolder + "ResetAllSettingsRawCanon__Canon_EOS_5D.xmp");
    // The map still holds the names from defaultsNames(), so the entries must be replaced. Without
    // a file for the camera, raw and rendered photos share one general name here.
    QVERIFY(ResetAllSettingsNames(all, names));
    QCOMPARE(names[other], BString("ResetAllSettingsRawCanon__Canon_EOS_5D.xmp"));
    QCOMPARE(names[nikon] + names[jpeg], BString("ResetAllSettings.xmpResetAllSettings.xmp"));
    // With no photos there is nothing to name, which is reported as false.
    QVERIFY(!defaultsNames({}, names));

    // The reference with which the user compares a photo
    struct Reader : Asset, FileCamera
    {
        // Stands in for an opened photo: it has no input, finishes at once and only answers which
        // camera took the picture. The flag in Kind selects raw (true) or rendered (false)
        // defaults.
        explicit Reader(const Kind &kind) : Asset(nullptr, s_allocator), kind(kind) {}
        bool valid() override { return true; }
        TMReturnStatus run() override { return {TMReturnStatus::Done}; }
        std::optional<Kind> camera() override { return kind; }
        const Kind kind;
    };
    const auto reference = [](const FileCamera::Kind &kind) {
        return referenceSettings(BaseAssetPtr(new Reader(kind))).mainLayer()->options->getDouble("exposureval");
    };
    // A different exposure in every file makes the chosen one recognizable by its number alone.
    for (const auto &[name, value] : {std::pair("DefaultRaw.xmp", 1), {"DefaultRawAcme_One.xmp", 2}, {"DefaultRendered.xmp", 3}}) {
        const Settings defaults = exposure(value);
        QCOMPARE(saveDefaults(&defaults, name), 0);
    }
    // Acme_One has its own file (2), Acme_Two falls back to DefaultRaw.xmp (1), and a rendered
    // photo gets 3 even though its camera has a raw file.
    QCOMPARE(reference({true, "Acme_One"}), 2.0);
    QCOMPARE(reference({true, "Acme_Two"}), 1.0);
    QCOMPARE(reference({false, "Acme_One"}), 3.0);
    QVERIFY(QFile::remove(globals->defaultsFolder + "DefaultRendered.xmp"));
    // Without its own file a rendered photo gets exposure 0, not the 1 of DefaultRaw.xmp: there is
    // no fallback from rendered to raw.
    QCOMPARE(reference({false, "Acme_One"}), 0.0);
    // A reset keeps the photo's texts, lens and rotation.
    const OptionList factory = *factorySettings().mainLayer()->options;
    QVERIFY(factory.contains(Options::sat) && !factory.contains(Options::keywordlist) && !factory.contains(Options::autorotate) && !factory.contains(Options::profilelens));
}

// Two controllers work on the same folder; neither sees what the other has saved until it is
// created or calls load().
void SettingsFilesTest::copySetsKeepTheirFiles()
{
    const QString home = CopySetDataController::copySetHome();
    // Hidden files aren't listed, so .hidden.xmp doesn't appear in the expected lists. Sorting by
    // name is case-sensitive, which puts "New.xmp" before "foreign.xmp".
    const auto files = [&] { return QDir(home).entryList(QDir::Files, QDir::Name); };
    CopySetDataController controller;
    // The dot in the name must survive: the file is Portrait.soft.xmp, and only the last suffix
    // may be cut off when reading.
    CopySetData *soft = copySet("Portrait.soft", QKeySequence("Ctrl+Alt+P"));
    soft->layers = CopySetData::HealLayer;
    // The name has characters outside ASCII, one of them outside the basic plane of Unicode, to
    // check the encoding in the file.
    soft->settings->addLayer(SettingsLayer(OptionList(true), 1, 1))->name = "Façade 📷";
    controller.addList({soft, copySet("a")});
    put(home + "/.hidden.xmp");
    put(home + "/foreign.xmp");
    // A real saved set serves as the template, so that later.xmp differs from a readable file in
    // nothing but its version number.
    QFile written(home + "/a.xmp");
    QVERIFY(written.open(QIODevice::ReadOnly));
    // Written by a later version of the program.
    put(home + "/later.xmp", written.readAll().replace("settingsVersion=\"66\"", "settingsVersion=\"68\""));

    CopySetDataController second;
    // Only the two saved sets count; the hidden, foreign and later files are passed over. "a"
    // comes first although it was added second.
    QCOMPARE(second.count(), 2);
    QCOMPARE(second.getData(1)->name, QString("Portrait.soft"));
    QCOMPARE(second.getData(1)->shortcut, QKeySequence("Ctrl+Alt+P"));
    QCOMPARE(second.getData(1)->layers, CopySetData::HealLayer);
    QCOMPARE(second.getData(1)->settings->layerByID(1)->name, BString("Façade 📷"));

    // If the file with the new name can't be written, the old one is kept.
    auto *renamed = new CopySetData;
    // Works on a copy, as the original belongs to the controller. The copy still knows its earlier
    // file, which lets addList() treat a changed name as renaming.
    second.getData(1)->copy(renamed);
    renamed->name = "no/such/folder";
    second.addList({renamed});
    QVERIFY(files().contains("Portrait.soft.xmp") && files().contains("a.xmp"));
    // Still marked as modified, because its content hasn't reached the disk.
    QVERIFY(renamed->modified);
    QCOMPARE(m_user->messages.value(m_user->messages.size() - 1), "Copy Sets: These copy sets could not be saved: Portrait.soft");
    controller.load();
    renamed = new CopySetData;
    controller.getData(1)->copy(renamed);
    QCOMPARE(renamed->displayName, controller.getData(1)->displayName);
    renamed->name = "New";
    // The new list replaces the old one: Portrait.soft.xmp becomes New.xmp and a.xmp goes because
    // its set is no longer listed. Files that weren't loaded as copy sets stay.
    controller.addList({renamed});
    QCOMPARE(files(), (QStringList{"New.xmp", "foreign.xmp", "later.xmp"}));
    renamed = new CopySetData;
    controller.getData(0)->copy(renamed);
    // Old and new file are the same here, so removing the old one after writing would lose the
    // set.
    controller.addList({renamed}); // its name is unchanged
    QCOMPARE(files(), (QStringList{"New.xmp", "foreign.xmp", "later.xmp"}));
    second.load();
    QCOMPARE(second.getData(0)->shortcut, QKeySequence("Ctrl+Alt+P"));
    QCOMPARE(second.getData(0)->layers, CopySetData::HealLayer);
    controller.addList({});
}

namespace {
// Takes the place of the main window for copy sets. It registers itself as the host while it
// lives; without a controller only window() and copy() may be used, as the two hotkey methods
// dereference it.
class CopySetWindow : public CopySetHost
{
public:
    explicit CopySetWindow(CopySetDataController *controller = nullptr) : m_controller(controller) { set(this); }
    ~CopySetWindow() override { set(nullptr); }

    QWidget *window() override { return &m_window; }
    bool hotkeyInUse(const QKeySequence &key, QString &holder) override
    {
        // Ctrl+O plays a shortcut of the program itself. The comma expression fills in the holder
        // and yields true, and is only reached if no copy set has the key.
        return m_controller->hotkeyInUse(key, holder) || (key == QKeySequence("Ctrl+O") && (holder = "Open", true));
    }
    // Holders have the form "CopySet|a"; section() returns the part after the bar, "a", and the
    // empty key clears its shortcut.
    void takeHotkeyFrom(const QString &holder, const QKeySequence &) override { m_controller->setHotkeyForCopySet(holder.section('|', 1), {}); }
    // While edited is null this returns false without calling choose.
    bool copy(const std::function<Settings(const Settings &)> &choose) override { return edited && CopiedSettings::put(choose(*edited)); }

    std::shared_ptr<const Settings> edited;

private:
    CopySetDataController *const m_controller;
    // Parent of the registered QShortcut objects, which the test counts among its children.
    QWidget m_window;
};
}

void SettingsFilesTest::copySetsShareNoShortcut()
{
    // Records the question and answers at once: 1 cancels, 0 takes the shortcut from its holder.
    struct : UserPrompt
    {
        QString question;
        int answer = 1;
        int choose(const QString &, const QString &text, const QStringList &, const QString &) override
        {
            question = text;
            return answer;
        }
    } user;
    UserPrompt::set(&user);
    // A failed check returns from the function early, so the guard is what keeps UserPrompt from
    // pointing to a local object that is gone.
    const auto unset = qScopeGuard([this] { UserPrompt::set(m_user.get()); });
    CopySetDataController controller;
    CopySetWindow window(&controller);

    const QKeySequence key("Ctrl+Alt+1");
    // "a" comes first and keeps the key, "b" loses the duplicate, and "c" loses Ctrl+O to the
    // host's "Open".
    controller.addList({copySet("a", key), copySet("b", key), copySet("c", QKeySequence("Ctrl+O"))});
    QString holder;
    QVERIFY(controller.hotkeyInUse(key, holder));
    QCOMPARE(holder, QString("CopySet|a"));
    QVERIFY(controller.getData(1)->shortcut.isEmpty() && controller.getData(2)->shortcut.isEmpty());
    QVERIFY(controller.setCopySetHotkey(key, controller.getData(0), true)); // its own shortcut isn't a conflict

    QList<CopySetData *> copies{copySet("a", key), copySet("b")};
    // From here on, conflicts are looked up in the copies: the check below finds Ctrl+Alt+3 at "b"
    // although nothing has been saved.
    controller.setEditList(&copies);
    CopySetDataModel model(&controller);
    model.addList(&copies);
    const QSignalSpy changed(&model, qOverload<const QModelIndex &, const QModelIndex &, const QList<int> &>(&QAbstractItemModel::dataChanged));
    QVERIFY(model.setData(model.index(1, 1), "Ctrl+Alt+3") && user.question.isEmpty());
    QVERIFY(controller.hotkeyInUse(QKeySequence("Ctrl+Alt+3"), holder) && holder == "CopySet|b");
    QCOMPARE(model.headerData(0, Qt::Horizontal).toString() + ", " + model.headerData(1, Qt::Horizontal).toString(), "Name, Shortcut");
    QCOMPARE(model.data(model.index(1, 0)).toString() + ", " + model.data(model.index(1, 1)).toString(), "b, Ctrl+Alt+3");
    // One key is held by a copy set and one by the program. The question shows the bare name,
    // without the "CopySet|" prefix.
    for (const auto &[taken, name] : {std::pair("Ctrl+Alt+1", "a"), {"Ctrl+O", "Open"}}) {
        QVERIFY(!model.setData(model.index(1, 1), taken)); // the user cancels
        QCOMPARE(user.question, QString("This shortcut is already assigned to ") + name);
        QVERIFY(copies[0]->shortcut == key && copies[1]->shortcut == QKeySequence("Ctrl+Alt+3"));
    }
    // Only the accepted change was signalled, not the two cancelled ones.
    QCOMPARE(changed.size(), 1);
    user.answer = 0;
    QVERIFY(model.setData(model.index(1, 1), "Ctrl+Alt+1"));
    QCOMPARE(changed.size(), 2);
    QVERIFY(copies[0]->shortcut.isEmpty() && copies[1]->shortcut == key && copies[1]->modified);
    CopySetData copy;
    copies[1]->copy(&copy);
    QVERIFY(copy.shortcut == key && copy.modified);
    // The order matters: 2 is set first, -1 and 99 must then leave it at 2, and the valid 0 is
    // accepted again.
    for (const auto &[stored, layers] : {std::pair(2, 2), {-1, 2}, {99, 2}, {0, 0}}) { // from damaged files
        copy.copyLayers(stored);
        QCOMPARE(int(copy.layers), layers);
    }
    QCOMPARE(controller.getData(0)->shortcut, key); // shortcuts are only registered when the copies are saved
    // Ends the use of the local list before its objects are handed over to the controller.
    controller.setEditList(nullptr);
    controller.addList(copies);
    QVERIFY(controller.getData(1)->registeredShortcut());
    controller.setHotkeyForCopySet("b", QKeySequence("Ctrl+Alt+2")); // outside the dialog
    // "a" gave up its shortcut and "c" isn't in the new list, so the one left is that of "b".
    QCOMPARE(window.window()->findChildren<QShortcut *>().size(), 1); // the previous shortcut is deleted
    QCOMPARE(controller.copySetNameForHotkey(QKeySequence("Ctrl+Alt+2")) + ", " + controller.copySetNameForHotkey(key), "CopySet|b, ");
    controller.addList({});
}

void SettingsFilesTest::shortcutsAreTheSameInEveryLanguage()
{
    // Translates only "Ctrl"; the null string for other texts makes Qt use the source text.
    // isEmpty() is overridden because no translation file is loaded.
    struct : QTranslator
    {
        bool isEmpty() const override { return false; }
        QString translate(const char *, const char *text, const char *, int) const override { return qstrcmp(text, "Ctrl") ? QString() : "Strg"; }
    } german;
    const QKeySequence key("Ctrl+Alt+1");
    CopySetDataController controller;
    // Only saving happens under the translator. If the file held the translated "Strg+Alt+1",
    // loading without it couldn't restore the key.
    QCoreApplication::installTranslator(&german);
    controller.addList({copySet("a", key)});
    QCoreApplication::removeTranslator(&german);
    controller.load();
    QCOMPARE(controller.getData(0)->shortcut, key);
    controller.addList({});
}

// The copy set only selects: its own values, such as exposure 1, are ignored and those of the
// edited photo are copied.
void SettingsFilesTest::aCopySetCopiesItsOptionsAndLayers()
{
    auto edited = std::make_shared<Settings>(exposure(2));
    edited->mainLayer()->options->setInt("sat", 0, 9);
    edited->mainLayer()->options->set(Options::kelvin, 4000);
    // The photo changes a different curve option than the one selected below; the copy must still
    // hold the three options of the curve together.
    edited->mainLayer()->options->set(Options::curves_m_cn, int2Array(1, 1));
    // Only a space follows the language, which counts as no text, so the description isn't copied.
    edited->mainLayer()->options->set(Options::description, "x-default| ");
    edited->addLayer(SettingsLayer(OptionList(true), 1, 1));
    edited->addLayer(SettingsLayer(OptionList(true), SettingsLayer::healID, 2));
    const std::unique_ptr<CopySetData> set(copySet("a"));
    set->layers = CopySetData::HealLayer;
    set->settings->mainLayer()->options->set(Options::tint, 1); // includes all values of the white balance
    set->settings->mainLayer()->options->setOption("curves_m_cx", "1,1,0"); // can't be used without the other ones
    // The photo has no such text, so those of other photos are kept.
    for (const char *word : {"City", "description"})
        set->settings->mainLayer()->options->setOption(word, "chosen");
    // No CopySetHost exists at this point, so there is nothing to copy from.
    set->trigger(); // does nothing while no photo is being edited
    CopySetWindow window;
    window.edited = edited;
    set->trigger();
    QCOMPARE(m_user->status, "Copy Set: a");

    Settings pasted(false);
    QVERIFY(pasted.readFromString(QGuiApplication::clipboard()->text()));
    QCOMPARE(pasted.mainLayer()->options->getDouble("exposureval"), 2.0);
    QCOMPARE(pasted.mainLayer()->options->held(Options::kelvin), 4000);
    // Marks the photo as edited, for its thumbnail.
    QCOMPARE(pasted.mainLayer()->options->held(Options::hasSettings), true);
    QCOMPARE(heldBy(*pasted.mainLayer()->options).filter("curves_m").size(), 3);
    QVERIFY(!pasted.mainLayer()->options->contains(Options::description));
    QVERIFY(!pasted.mainLayer()->options->contains(Options::sat) && !pasted.mainLayer()->options->contains("City", 0));
    // The main layer and the heal layer; the layer with ID 1 isn't selected.
    QCOMPARE(pasted.layersByID.size(), 2u);
    QVERIFY(pasted.layerByID(SettingsLayer::healID));
    pasted.source.picture = {600, 400}; // the size that its regions refer to
    pasted.source.camera = "Acme_One";
    QVERIFY(CopiedSettings::put(pasted));
    // The size and camera come back with the settings only while the clipboard holds what put()
    // placed there; replacing it by its bare text below loses the size.
    QCOMPARE(CopiedSettings::get()->source.picture, QSize(600, 400));
    QCOMPARE(CopiedSettings::get()->source.camera, "Acme_One");
    const QString text = QGuiApplication::clipboard()->text();
    QGuiApplication::clipboard()->setText(text); // for example, copied from an e-mail
    QVERIFY(CopiedSettings::get()->source.picture.isEmpty());
    // Settings of a later version, ordinary text and an empty clipboard all give null.
    for (const QString &other : {QString(text).replace("settingsVersion=\"66\"", "settingsVersion=\"68\""), QString("Paris"), QString()}) {
        QGuiApplication::clipboard()->setText(other);
        QVERIFY(!CopiedSettings::get());
    }
    edited->curLayer = 1;
    set->layers = CopySetData::CurrentLayer;
    pasted = set->copyFrom(*edited);
    // The main layer comes along with the current one, hence two layers; the heal layer is left
    // out.
    QCOMPARE(pasted.layersByID.size(), 2u);
    QVERIFY(pasted.layerByID(1));
    set->layers = CopySetData::AllLayers;
    pasted = set->copyFrom(*edited);
    QCOMPARE(pasted.layersByID.size(), 3u);
    QVERIFY(!pasted.mainLayer()->options->contains(Options::sat)); // still contains only the selected options
    // A crop is adapted to photos of other sizes, unless its size is in pixels
    set->settings->mainLayer()->options->set(Options::cropwidth, 1);
    // Only cropwidth is selected, yet the whole crop is expected. The photo's 300 dpi isn't taken
    // over in either case: style 0 gives -1, style 1 leaves the option out.
    for (const auto &[option, value] : {std::pair(Options::cropwidth, 4), {Options::cropheight, 3}, {Options::cropleft, 0}, {Options::cropdpi, 300}})
        edited->mainLayer()->options->set(option, value);
    for (const auto &[style, crop] : {std::pair(0, "cropstyle=0, cropleft=0, croptop=-1, cropheight=3, cropwidth=4, cropdpi=-1, croppercent=1"),
                                      {1, "cropstyle=1, cropleft=0, croptop=-1, cropheight=3, cropwidth=4, croppercent=1"}}) {
        edited->mainLayer()->options->set(Options::cropstyle, style);
        QCOMPARE(heldBy(*set->copyFrom(*edited).mainLayer()->options).filter("crop").join(", "), crop);
    }
}

void SettingsFilesTest::presetsGetNamesForEveryDisk()
{
    const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
    // Must exist before the first preset is added, since it only counts signals sent from then on.
    const QSignalSpy menu(presets.get(), &CPresetsController::menuUpdated);
    Settings marked = exposure(1);
    // Presets of earlier versions contained the red eyes of the photo.
    marked.mainLayer()->options->set(Options::redeyeTrack, "0.1,0.5,0.5;");
    // The spaces around the name are removed, and the menu is updated exactly once.
    QCOMPARE(presets->addSettings(marked, " Soft ", nullptr), "Presets/Soft");
    QCOMPARE(menu.size(), 1);
    QFile written(presetFile("Presets/Soft"));
    QVERIFY(readPreset(written.fileName()) && written.open(QIODevice::ReadOnly));
    // The red eyes belong to one picture, so they must not reach the file.
    QCOMPARE(heldBy(*readPreset(written.fileName())->mainLayer()->options).filter("redeye"), QStringList());
    put(globals->userHome + "/later.xmp", written.readAll().replace("settingsVersion=\"66\"", "settingsVersion=\"68\""));
    QVERIFY(!readPreset(presetFile("later"))); // written by a later version of the program
    const QString signs = "A name can't begin with a dot or contain any of these characters: < > : \" / \\ | ? * ,";
    // "soft" collides with "Soft" because some disks ignore case. 200 characters are allowed and
    // 201 are not; a line break is refused like the listed signs.
    for (const auto &[name, problem] : {std::pair(QString(" "), QString("Please type a name.")), {".soft", signs}, {"a,b", signs}, {"a/b", signs}, {"a\nb", signs},
                                        {QString(201, 'x'), "This name is too long."}, {"soft", "\"soft\" already exists."}, {"Softer", {}}, {QString(200, 'x'), {}}})
        QCOMPARE(presets->problemOfName(name, presets->getPresetsRoot()), problem);
    // Unlike problemOfName(), addSettings() doesn't refuse a name but finds a usable one: a number
    // is added to "SOFT", and unusable or empty names become "Untitled", numbered from the second
    // on.
    for (const auto &[name, path] : {std::pair("SOFT", "Presets/SOFT 2"), {"a/b", "Presets/Untitled"}, {"", "Presets/Untitled 2"}})
        QCOMPARE(presets->addSettings(exposure(1), name, nullptr), path);
    CPresetsItem *const soft = presets->findItem("Presets/Soft");
    // "untitled" differs only in case from the preset added above. Changing "Soft" to "soft" must
    // work, as the only collision is with the item itself.
    QVERIFY(!presets->setItemName(soft, "untitled") && !presets->setItemName(soft, "a/b") && presets->setItemName(soft, "soft"));
    // The item stays the same object under its new path, so the pointer can still be used.
    QVERIFY(presets->findItem("Presets/soft") == soft && QFile::remove(soft->filePath()));
    QVERIFY(!presets->setItemName(soft, "Hard")); // its file was deleted
    // A failed renaming leaves the name as it was.
    QCOMPARE(soft->name, "soft");
}

// The class with Q_OBJECT is defined in a source file, not a header, so the moc output has to be
// included after it.
GLINTMARK_TEST(SettingsFilesTest)
#include "SettingsFilesTest.moc"
