/*
 * Tests write small preset files below the user's folder, work on them through the presets
 * controller or the widgets built on it, and compare the resulting folder tree, photo exposure and
 * undo steps as plain values. Exposure serves as the marker that tells which preset reached which
 * photo. Changes to photos and moves of files run through Commander and may finish later, so a
 * test waits until it is idle before it reads the result. The controller is shared: m_presets
 * keeps one alive during a test, and letting go of it stands for closing the views or restarting.
 * Later tests leave presets aside and check how settings are chosen for copying, the history panel
 * and the list of proofing profiles.
 */
#include "Commands/Commander.h"
#include "Commands/presets/PresetCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "color/profiles/SoftProofingDataController.h"
#include "core/settings/Preferences.h"
#include "options/keys/WhiteType.h"
#include "options/Tables.h"
#include "settings/presets/CPresetsController.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/presets/CPresetsDataModel.h"
#include "ui/dialogs/settings/CSettingsTreeController.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/presets/CPresetsWidget.h"
#include "ui/presets/CSettingsHistoryWidget.h"
#include "ui/widgets/toolbox/BToolBox.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QComboBox>
#include <QLineEdit>
#include <QListView>
#include <QMimeData>
#include <QPushButton>
#include <QSignalSpy>
#include <QTabWidget>
#include <QTreeView>

using namespace TestSupport;

/// Presets, and applying them to photos.
class PresetsTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup();
    void theTreeIsThatOfTheFolder();
    void namesStayThoseOfFiles();
    void filesComeBack();
    void aClickGivesItToAllSelected();
    void favouritesAreChosenAbove();
    void thePanelArrangesThem();
    void thePanelShowsWhatOneSays();
    void aNewOneHasWhatThePhotoHas();
    void aLocalLayerTakesWhatItCanHold();
    void whatTheUserHasChangedIsChosen();
    void someLayersAreCopiedWithoutGaps();
    void aCopyIsWhole_data();
    void aCopyIsWhole();
    void theHistoryLeadsBack();
    void proofingEndsWithItsProfile();

private:
    // A kelvin of 0 leaves that option out, so the settings then hold just an exposure besides
    // what Settings(true) starts with.
    static Settings look(double exposure, int kelvin = 0)
    {
        Settings settings(true);
        settings.mainLayer()->options->set(Options::exposureval, exposure);
        if (kelvin)
            settings.mainLayer()->options->set(Options::kelvin, kelvin);
        return settings;
    }
    // The path is relative to the user's folder and has no extension. QVERIFY returns from this
    // function alone: if saving fails, the test is marked as failed but its next lines still run.
    static void save(const QString &path, const Settings &settings = look(1)) { QVERIFY(PhotoCatalog::savePreset(path, *settings.mainLayer()->options)); }
    // Writes a folder as one line, with the contents of subfolders in parentheses: a folder New
    // with b and d beside a preset c gives "New(b d) c", an empty folder "New()". Names with
    // spaces aren't quoted, so "b b 2" means the two presets "b" and "b 2". It uses the file
    // names, not the translated display names.
    static QString tree(const CPresetsItem &folder)
    {
        QStringList names;
        for (const auto &item : folder.children)
            names << item->name + (item->isFolder ? '(' + tree(*item) + ')' : QString());
        return names.join(' ');
    }
    // Asks for the shared controller instead of using m_presets, so it also works after a test has
    // let go of m_presets.
    static QString shownTree() { return tree(*CPresetsController::instance()->getPresetsRoot()); }
    AssetPtr<VersionAsset> addPhoto(const QString &name)
    {
        m_catalog->addPhoto(name);
        return PhotoCatalog::addVersion(m_catalog->master(name));
    }
    // Reads the settings stored for the photo. Call wait() first if a command may still be
    // changing them.
    static double exposure(const AssetPtr<VersionAsset> &photo) { return PhotoCatalog::exposure(*photo->settingsAsset()->settings()); }
    // Handles events until Commander is idle. QTRY_VERIFY gives up after its time limit, so a
    // command that never ends fails the test instead of blocking it.
    static void wait() { QTRY_VERIFY(!Commander::the()->isBusy()); }

    /// The presets panel, and a photo with another exposure.
    struct Panel
    {
        // The order matters: the presets are on disk and the photo is selected before the widget
        // is made. The presets have exposure 2 and the photo 1.5, so a later 2 shows that one was
        // applied, and 1.5 that none was or that it was undone.
        explicit Panel(PresetsTest &test, const QStringList &presets = {"Presets/Folder/a", "Presets/b", "Presets/c"})
        {
            for (const QString &path : presets)
                save(path, look(2));
            photo = test.addPhoto("a.jpg");
            PhotoCatalog::setExposure(photo, 1.5);
            select({photo});
            box.addTab("Presets", 0);
            auto *const panel = new CPresetsWidget(nullptr);
            box.addWidget(panel, "Presets", 0);
            box.show();
            section = box.findChild<DWidget *>();
            tree = panel->findChild<QTreeView *>();
            // Looked up in the whole section, as the combo box stands above the tree.
            favourites = section->findChild<QComboBox *>();
        }
        void press(const char *button) const { QVERIFY(Answers::press(*section, button)); }
        // Entry 0 is the title "My Favorites", so the first favourite has index 1.
        QString entries() const
        {
            QStringList entries;
            for (int i = 0; i < favourites->count(); ++i)
                entries += favourites->itemText(i);
            return entries.join(' ');
        }
        // Finds a top-level row; presets inside a folder need that folder's index as their parent.
        // Column 0 holds the name, column 1 the check box that makes a preset a favourite.
        QModelIndex at(int row, int column = 0) const { return tree->model()->index(row, column); }

        // Members are destroyed in reverse order, so the box and its widgets go before the photo
        // they show. The pointers below lead into the box and must not be deleted here.
        AssetPtr<VersionAsset> photo;
        BToolBox box{true, nullptr, "Tools"};
        const DWidget *section = nullptr;
        QTreeView *tree = nullptr;
        QComboBox *favourites = nullptr;
    };

    std::unique_ptr<DeskCatalog> m_catalog;
    // While this is held, calls of instance() share one controller with its loaded tree. Once it
    // is reset and no view holds the controller, the next call starts again from the files and the
    // stored settings.
    std::shared_ptr<CPresetsController> m_presets;
};

// Qt Test calls this before each test function and each data row. The stored "Presets" settings
// are removed before the controller is requested, so each test meets a first start, with its rule
// for the initial favourites.
void PresetsTest::init()
{
    m_catalog = std::make_unique<DeskCatalog>();
    globals->settings.remove("Presets");
    m_presets = CPresetsController::instance();
}

// The catalog goes last: commands that are still running may work on its photos, so they have to
// finish first.
void PresetsTest::cleanup()
{
    m_presets.reset();
    select({});
    wait();
    m_catalog.reset();
}

void PresetsTest::theTreeIsThatOfTheFolder()
{
    for (const char *path : {"Presets/Portraits/b", "Presets/Portraits/A", "Presets/Portraits/Old/x", "Presets/Soft.Skin", "Presets/.hidden"})
        save(path);
    // The folder inside Portraits and the file whose name starts with a dot are left out, while
    // the dot within Soft.Skin stays part of the name instead of starting an extension.
    QCOMPARE(shownTree(), "Portraits(A b) Soft.Skin");
    const auto favourites = [] {
        QStringList paths;
        for (const CPresetsItem *item : CPresetsController::instance()->menuItems())
            paths << item->relativePath();
        return paths.join(' ');
    };
    // At the first start, the presets of the first folder become favourites, and stay so.
    for (int start = 0; start < 2; ++start) {
        // In the second round the controller is new, so both the favourites and the open folder
        // must come from what the first one stored.
        QCOMPARE(favourites(), "Presets/Portraits/A Presets/Portraits/b");
        QVERIFY(m_presets->findItem("Presets/Portraits")->isExpanded);
        m_presets.reset();
        m_presets = CPresetsController::instance();
    }
    // Paths are compared exactly: another case or a slash at the end finds nothing. The root can
    // be found, too.
    QVERIFY(m_presets->findItem("Presets") && !m_presets->findItem("presets/Soft.Skin") && !m_presets->findItem("Presets/Portraits/"));

    // If the rule for the first start ran again, A would return as a favourite. If the states were
    // still stored under the old path, the renamed folder would lose its favourite b and be
    // closed.
    m_presets->setItemShowsInMenu(m_presets->findItem("Presets/Portraits/A"), false);
    QVERIFY(m_presets->setItemName(m_presets->findItem("Presets/Portraits"), "Faces"));
    m_presets.reset(); // all views are closed
    m_presets = CPresetsController::instance();
    QCOMPARE(favourites(), "Presets/Faces/b");
    QVERIFY(m_presets->findItem("Presets/Faces")->isExpanded);
}

void PresetsTest::namesStayThoseOfFiles()
{
    save("Presets/a");
    save("Presets/b");
    // A name is refused if it is empty or blank, contains a slash, comma or line break, starts
    // with a dot, or is taken by another preset, even in another case. The failing name becomes
    // the message of the test.
    for (const char *name : {"", "  ", "../x", "b", "B", "Warm, soft", ".a", "x\ny"})
        QVERIFY2(!m_presets->setItemName(m_presets->findItem("Presets/a"), name), name);
    // The section is the file's name and the key a language. This changes just the displayed name:
    // findItem() still needs "Presets/a", and choosing "Warm" again succeeds without renaming the
    // file.
    QFile names(globals->userHome + "/Presets/locale.txt");
    QVERIFY(names.open(QIODevice::WriteOnly) && names.write("[a]\nen=Warm\n"));
    names.close();
    m_presets->reloadPresets();
    QCOMPARE(m_presets->findItem("Presets/a")->displayName(), "Warm");
    QVERIFY(m_presets->setItemName(m_presets->findItem("Presets/a"), "Warm")); // already its name
    // A change of case is allowed here, as the name would clash with nothing but the preset
    // itself.
    QVERIFY(m_presets->setItemName(m_presets->findItem("Presets/a"), "A"));
    QCOMPARE(m_presets->addSettings(look(2), "b", nullptr), "Presets/b 2"); // never replaces another preset
    // The old b still has exposure 1, the default of save(), and the new file has the 2 that was
    // added.
    QCOMPARE(PhotoCatalog::exposure(*m_presets->findItem("Presets/b")->settings()), 1.0);
    QCOMPARE(PhotoCatalog::exposure(*m_presets->findItem("Presets/b 2")->settings()), 2.0);
    // These settings give nothing to save. The empty path reports this, and "none" is missing from
    // the tree below.
    QVERIFY(m_presets->addSettings(Settings(false), "none", nullptr).isEmpty());
    m_presets->addFolder();
    QCOMPARE(m_presets->addFolder(), "Presets/Untitled Folder 2");
    // Folders come before presets, whatever their names.
    QCOMPARE(shownTree(), "Untitled Folder() Untitled Folder 2() A b b 2");
}

void PresetsTest::filesComeBack()
{
    for (const char *path : {"Presets/Folder/a", "Presets/a", "Presets/b", "Presets/c"})
        save(path);
    const QString before = shownTree();
    // Turns names below "Presets" into full file paths. Each name must exist in the tree, as the
    // result of findItem() is used without a check.
    const auto files = [this](const QStringList &names) {
        QStringList paths;
        for (const QString &name : names)
            paths << m_presets->findItem("Presets/" + name)->filePath();
        return paths;
    };
    // The folder already contains an "a".
    QVERIFY(!m_presets->movePresets(m_presets->findItem("Presets/Folder"), files({"b", "a"})));
    // Two files of one name can't both arrive in the same folder, so the command is invalid from
    // the start. Just one "a" is no obstacle, as the next line shows.
    QVERIFY(!CPresetsMoveCmd(globals->userHome, files({"Folder/a", "a"})).isValid()); // both would have the same name
    QVERIFY(CPresetsMoveCmd(globals->userHome, files({"Folder/a", "b"})).isValid());
    // A favourite and a closed folder are set up here to see what the move does to both: the
    // favourite follows its file, and the folder opens.
    m_presets->setItemShowsInMenu(m_presets->findItem("Presets/b"), true);
    m_presets->setItemExpanded(m_presets->findItem("Presets/Folder"), false);
    // Finding b at the top again also shows that the refused move took nothing along, although b
    // alone would have fitted.
    QVERIFY(m_presets->movePresets(m_presets->findItem("Presets/Folder"), files({"b", "c"})));
    wait();
    QCOMPARE(shownTree(), "Folder(a b c) a");
    QVERIFY(m_presets->findItem("Presets/Folder/b")->showsInMenu);
    QVERIFY(m_presets->findItem("Presets/Folder")->isExpanded); // the folder that contains them now
    save("Presets/c", look(7)); // the name is taken, so none is moved back
    Commander::the()->undo();
    wait();
    m_presets->reloadPresets();
    QCOMPARE(shownTree(), "Folder(a b c) a c");
    QCOMPARE(PhotoCatalog::exposure(*m_presets->findItem("Presets/c")->settings()), 7.0);
    // Frees the name, so that the move can be undone after all further down.
    QVERIFY(QFile::remove(m_presets->findItem("Presets/c")->filePath()));
    m_presets->reloadPresets();
    // The second item lies within the first. The folder takes it along, and the command must cope
    // with a file that is listed twice in this way.
    m_presets->remove({m_presets->findItem("Presets/Folder"), m_presets->findItem("Presets/Folder/b")});
    wait();
    QCOMPARE(shownTree(), "a");
    m_presets.reset(); // undo while no view shows presets
    // The failed undo has left the move on the stack. The first undo restores Folder(a b c), the
    // second moves b and c back to the top, now that the name c is free.
    Commander::the()->undo();
    Commander::the()->undo();
    wait();
    QCOMPARE(shownTree(), before);
    QVERIFY(CPresetsController::instance()->findItem("Presets/b")->showsInMenu); // still a favourite
}

void PresetsTest::aClickGivesItToAllSelected()
{
    save("Presets/Bright", look(2));
    const QList photos{addPhoto("a.jpg"), addPhoto("b.jpg"), addPhoto("c.jpg")};
    select({photos[0], photos[1]});
    CPresetsWidget panel;
    panel.resize(300, 300);
    panel.show();
    auto *const view = panel.findChild<QTreeView *>();
    // The position is relative to the viewport, which is where the view receives mouse events. The
    // widget must have its size and be shown before this is read.
    const QPoint preset = view->visualRect(view->model()->index(0, 0)).center();
    const auto click = [&](Qt::MouseButton button = Qt::LeftButton) { QTest::mouseClick(view->viewport(), button, {}, preset); };
    QTest::mouseDClick(view->viewport(), Qt::RightButton, {}, preset); // does nothing
    click(Qt::RightButton);
    wait();
    // An empty text means that nothing was pushed, so neither of the right clicks applied the
    // preset.
    QCOMPARE(Commander::the()->undoText(), QString());
    click();
    wait();
    // 2 + 2 + 0: the third photo isn't selected and keeps its 0.
    QCOMPARE(exposure(photos[0]) + exposure(photos[1]) + exposure(photos[2]), 4.0);
    QCOMPARE(Commander::the()->undoText(), "Apply Preset: Bright: 2 photos");
    Commander::the()->undo();
    wait();
    QCOMPARE(exposure(photos[0]) + exposure(photos[1]), 0.0);
    click(); // clicked again
    wait();
    QCOMPARE(exposure(photos[1]), 2.0);
    select({photos[2]});
    click(); // applied to the next photo
    wait();
    QCOMPARE(exposure(photos[2]), 2.0);
    select({photos[0], photos[1]});
    panel.findChild<QPushButton *>()->setChecked(true); // starts managing presets
    // The first undo takes back the click for c.jpg, the second the repeated click for the other
    // two. Their exposure is 0 again, so the last comparison shows that a click no longer applies
    // anything.
    for (int i = 0; i < 2; ++i)
        Commander::the()->undo();
    wait();
    click();
    wait();
    QCOMPARE(exposure(photos[1]), 0.0);
}

void PresetsTest::favouritesAreChosenAbove()
{
    const Panel panel(*this);
    // By the rule for the first start, the preset in the first folder is a favourite, and b and c
    // outside it aren't.
    QCOMPARE(panel.entries(), "My Favorites a");
    QCOMPARE(TestSupport::shown(*panel.section), lines(R"(
        [Open or close: on]
        {*My Favorites | a}
        [Add Preset]
        [Keep at the top of every tab]
        - Folder
          - a
        - b
        - c
        [Manage])"));
    // Row 0 inside row 0 is Folder/a. Moving to it applies it, and the combo box follows.
    panel.tree->setCurrentIndex(panel.tree->model()->index(0, 0, panel.tree->model()->index(0, 0)));
    wait();
    QCOMPARE(panel.favourites->currentText(), "a");
    Commander::the()->undo();
    wait();
    // Entry 0 is just the title, so choosing it leaves the photo at 1.5, while entry 1 applies a
    // and gives 2. The signal is emitted by hand because setCurrentIndex() doesn't send
    // activated(), which Qt keeps for choices of the user.
    for (const int chosen : {0, 1}) {
        panel.favourites->setCurrentIndex(chosen);
        emit panel.favourites->activated(chosen);
        wait();
        QCOMPARE(exposure(panel.photo), chosen ? 2.0 : 1.5);
    }
    QCOMPARE(CPresetsDataModel::itemAt(panel.tree->currentIndex())->name, "a");
    Commander::the()->undo();
    wait();
    // After the undo the photo no longer has the look of a, so neither the combo box nor the tree
    // may go on showing it as chosen. Names can't be edited until managing starts.
    QTRY_COMPARE(panel.favourites->currentIndex(), 0);
    QVERIFY(panel.tree->selectionModel()->selection().isEmpty());
    QCOMPARE(panel.tree->editTriggers(), QTreeView::NoEditTriggers);
}

void PresetsTest::thePanelArrangesThem()
{
    const Panel panel(*this);
    panel.press("Manage");
    for (const bool isOpen : {false, true}) { // also after a restart
        panel.tree->setExpanded(panel.at(0), isOpen);
        QCOMPARE(CPresetsDataModel::itemAt(panel.at(0))->isExpanded, isOpen);
    }
    panel.favourites->setCurrentIndex(1);
    emit panel.favourites->activated(1);
    wait();
    QCOMPARE(exposure(panel.photo), 1.5); // while managing, a click only selects the preset
    // Records the model's repaint signals. The second argument of the last one is the bottom right
    // index: if it ended at column 0, the check box would keep its old look.
    const QSignalSpy painted(panel.tree->model(), &QAbstractItemModel::dataChanged);
    // Ends with true, so that c is a favourite when it is renamed to d below and the list must
    // follow the new name.
    for (const bool isFavourite : {true, false, true}) {
        QVERIFY(panel.tree->model()->setData(panel.at(2, 1), isFavourite ? Qt::Checked : Qt::Unchecked, Qt::CheckStateRole));
        QCOMPARE(panel.entries(), isFavourite ? "My Favorites a c" : "My Favorites a");
        QCOMPARE(painted.value(painted.size() - 1).value(1).toModelIndex(), panel.at(2, 1)); // including its check box
    }
    // The list was filled again several times, but the chosen entry stays.
    QCOMPARE(panel.favourites->currentText(), "a");
    QVERIFY(!panel.tree->model()->setData(panel.at(2), "b", Qt::EditRole)); // the name already exists
    QCOMPARE(m_catalog->user().status, "\"b\" already exists.");
    QVERIFY(panel.tree->model()->setData(panel.at(2), "d", Qt::EditRole));
    QCOMPARE(panel.entries(), "My Favorites a d");
    panel.press("Add Folder");
    // A new folder opens an editor for its name inside the tree. The return key commits the text,
    // and sorting then gives the rows Folder, New, b and d, which the indexes below rely on.
    auto *const name = panel.tree->findChild<QLineEdit *>();
    QVERIFY(name && name->text() == "Untitled Folder");
    name->setText("New");
    QTest::keyClick(name, Qt::Key_Return);
    QTRY_COMPARE(shownTree(), "Folder(a) New() b d");
    QVERIFY(panel.tree->dragEnabled() && panel.tree->acceptDrops());
    // Folders can't be dragged.
    QVERIFY(panel.at(2).flags().testFlag(Qt::ItemIsDragEnabled) && !panel.at(0).flags().testFlag(Qt::ItemIsDragEnabled));
    // The list names row 2 twice, once per column, but each preset gives a single URL.
    const std::unique_ptr<QMimeData> dragged(panel.tree->model()->mimeData({panel.at(2), panel.at(2, 1), panel.at(3)}));
    QCOMPARE(dragged->urls().size(), 2);
    // Row -1 means a drop onto the parent itself, here the folder New. A copy is refused and
    // changes nothing; a move is accepted and runs as a command.
    QVERIFY(!panel.tree->model()->dropMimeData(dragged.get(), Qt::CopyAction, -1, 0, panel.at(1)));
    QVERIFY(panel.tree->model()->dropMimeData(dragged.get(), Qt::MoveAction, -1, 0, panel.at(1)));
    wait();
    QCOMPARE(shownTree(), "Folder(a) New(b d)");
    panel.tree->setCurrentIndex(panel.at(0));
    QTest::keyClick(panel.tree, Qt::Key_Down, Qt::ShiftModifier); // selects several presets
    QCOMPARE(panel.tree->selectionModel()->selectedRows().size(), 2);
    // Reduces the selection to the first folder again, so that the key removes Folder and leaves
    // New.
    panel.tree->setCurrentIndex(panel.at(0));
    QTest::keyClick(panel.tree, Qt::Key_Delete);
    wait();
    QCOMPARE(shownTree(), "New(b d)");
    panel.press("Done");
    QTest::keyClick(panel.tree, Qt::Key_Delete); // the key applies to photos now
    wait();
    QCOMPARE(shownTree(), "New(b d)");
}

void PresetsTest::thePanelShowsWhatOneSays()
{
    const Panel panel(*this);
    panel.press("Manage");
    // Row 0 is the folder, row 1 the preset b.
    panel.tree->setCurrentIndex(panel.at(1));
    panel.press("View preset settings");
    auto *const view = panel.box.findChild<CSettingsTreeDialog *>();
    QVERIFY(view && view->isVisible());
    view->findChild<QTabWidget *>()->setCurrentIndex(1);
    // Exposure is partly checked because one of its settings is in the preset. The others are
    // listed without a value.
    QCOMPARE(TestSupport::shown(*view), lines(R"(
        Name:
        "b"
        Setting | Value
        - [ ] Auto Correction | 
        - [ ] Color Balance | 
        - [ ] Color Management | 
        - [ ] Crop | 
        - [ ] Curves | 
        - [-] Exposure | 
          - [ ] Auto-Level | 
          - [ ] Auto-Level Shadow Value | 
          - [ ] Auto-Level Highlight Value | 
          - [x] Exposure Adjustment | 2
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
        - [ ] Sharpening | 
        - [ ] White Balance | 
        {Main Layer: Basic | *Main Layer: Advanced}
        [OK])"));
    const QStringList settings = TestSupport::shown(*view);
    auto *const list = view->findChild<QTreeView *>();
    // The offset from the row's corner has to hit its check box. A click beside it would leave the
    // text unchanged, too, and prove nothing.
    QTest::mouseClick(list->viewport(), Qt::LeftButton, {}, list->visualRect(list->model()->index(1, 0)).topLeft() + QPoint(9, 8));
    QCOMPARE(TestSupport::shown(*view), settings); // can't be changed
    delete view;
}

void PresetsTest::aNewOneHasWhatThePhotoHas()
{
    const Panel panel(*this, {"Presets/New/b", "Presets/New/d"});
    panel.tree->setCurrentIndex(panel.tree->model()->index(1, 0, panel.at(0)));
    // The desk takes over the new settings with a delay, hence the repeated comparison. The added
    // preset must hold this 2 later on.
    QTRY_COMPARE(Desk::instance().photo.options().get(Options::exposureval), 2.0); // applied to the photo
    panel.press("Add Preset"); // added beside the selected preset
    wait();
    auto *const dialog = panel.box.findChild<CSettingsTreeDialog *>();
    QVERIFY(dialog && dialog->isVisible());
    auto *const title = dialog->findChild<QLineEdit *>();
    const QList<QPushButton *> buttons = dialog->findChildren<QPushButton *>();
    QPushButton *const ok = *std::ranges::find(buttons, QString("OK"), &QPushButton::text);
    // The suggested name is selected, so typing replaces it.
    QCOMPARE(title->selectedText(), "Untitled");
    title->setText("b");
    QVERIFY(!ok->isEnabled());
    QVERIFY(TestSupport::shown(*dialog).contains("\"b\" already exists."));
    title->setText("Bright");
    QVERIFY(ok->isEnabled());
    ok->click();
    // Bright lands between b and d: names are sorted without regard to case.
    QCOMPARE(shownTree(), "New(b Bright d)");
    QCOMPARE(PhotoCatalog::exposure(*m_presets->findItem("Presets/New/Bright")->settings()), 2.0);
    save("Presets/New/z"); // written by another program
    // Starting to manage reads the folder again, which is how the new file gets into the tree.
    panel.press("Manage");
    QCOMPARE(shownTree(), "New(b Bright d z)");
    panel.press("Done");

    // Or added to the selected folder itself
    const auto addToFolder = [&] {
        // Goes to the first preset in the folder and then one row up, to the folder itself. The
        // last dialog is taken, as earlier ones may still be children of the box. The name stays
        // "Untitled".
        panel.tree->setCurrentIndex(panel.tree->model()->index(0, 0, panel.at(0)));
        wait();
        QTest::keyClick(panel.tree, Qt::Key_Up);
        panel.press("Add Preset");
        wait();
        return Answers::press(*panel.box.findChildren<CSettingsTreeDialog *>().last(), "OK");
    };
    QVERIFY(addToFolder());
    QCOMPARE(shownTree(), "New(b Bright d Untitled z)");
    const QString folder = globals->userHome + "/Presets/New";
    // A plain file now has the folder's name, so nothing can be written below that path. The
    // dialog still closes with OK, and the failure arrives as a message from Commander.
    QVERIFY(QFile::rename(folder, folder + "-away") && QFile(folder).open(QIODevice::WriteOnly));
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    QVERIFY(addToFolder());
    QCOMPARE(messages.value(0).value(0).toString(), "The preset could not be saved.");
}

void PresetsTest::aLocalLayerTakesWhatItCanHold()
{
    Settings preset = look(2);
    preset.mainLayer()->options->set(Options::cropon, true);
    save("Presets/Bright", preset);
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg");
    Settings layer(false);
    // The layer has ID 1 and position 1, and curLayer makes it the one that is edited and thus
    // receives the preset.
    layer.addLayer(SettingsLayer(OptionList(true), 1, 1));
    layer.curLayer = 1;
    photo->settingsAsset()->changeSettings(&layer);
    select({photo});
    m_presets->postSettingsChange(m_presets->findItem("Presets/Bright"), {photo->dbId()});
    wait();
    const std::shared_ptr<const Settings> settings = photo->settingsAsset()->settings();
    // The exposure goes to the local layer and the main layer keeps 0. The crop concerns the whole
    // photo, so it is dropped instead of being passed on to the main layer.
    QCOMPARE(settings->layerByID(1)->options->get(Options::exposureval), 2.0);
    QVERIFY(exposure(photo) == 0 && !settings->mainLayer()->options->get(Options::cropon));
    QVERIFY(!settings->layerByID(1)->options->contains(Options::cropon));

    // Disabled layers don't take presets. If the heal layer is selected, the main layer takes it.
    layer.layerByID(1)->setEnabled(false);
    layer.layerByID(1)->options->set(Options::exposureval, -1);
    layer.addLayer(SettingsLayer(OptionList(true), SettingsLayer::healID, 2));
    // Each round first pushes the same layers, which clears the result of the round before. With
    // layer 1 selected but disabled, the main layer stays at 0; with the heal layer it gets 2. The
    // -1 on layer 1 would become 2 if the preset went there by mistake.
    for (const int edited : {1, int(SettingsLayer::healID)}) {
        layer.curLayer = edited;
        Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, layer, "Layers"));
        wait();
        m_presets->postSettingsChange(m_presets->findItem("Presets/Bright"), {photo->dbId()});
        wait();
        QCOMPARE(exposure(photo), edited == 1 ? 0 : 2);
        QCOMPARE(photo->settingsAsset()->settings()->layerByID(1)->options->get(Options::exposureval), -1.0);
        QCOMPARE(photo->settingsAsset()->settings()->curLayer, edited);
    }
}

// Lists the enabled settings as group title and option ID, such as "Exposure:46". The expected
// texts thus depend on the IDs and on the order of the groups.
static QString chosen(const CSettingsTreeController &choice)
{
    QStringList names;
    for (const CSettingsItem &group : choice.groups())
        for (const CSettingsInfo &setting : group.settings)
            if (setting.enabled)
                names << group.title + ':' + QString::number(setting.id);
    return names.join(' ');
}

void PresetsTest::whatTheUserHasChangedIsChosen()
{
    // Both start from the same defaults, so they differ in nothing but what is edited below.
    Settings photo(true), reference(true);
    photo.mergeWithDefaults();
    reference.mergeWithDefaults();
    OptionList &options = *photo.mainLayer()->options;
    options.set(Options::exposureval, 1.0);
    options.set(Options::rating, 3);
    options.set(Options::autorotate, 90);
    const auto straight = options.get(Options::curves_m_cx);
    options.set(Options::curves_m_cx, int2Array(1, 2));
    CSettingsTreeController choice;
    choice.setSettings(photo, &reference);
    // The rating and autorotate differ from the reference as well, but aren't chosen by
    // themselves.
    QCOMPARE(chosen(choice), "Curves:162 Exposure:46");
    // Here just the y values differ, but the result is the same: ID 162 stands for the curve as a
    // whole.
    options.set(Options::curves_m_cx, straight); // with any point, the curves count as changed
    options.set(Options::curves_m_cy, int2Array(1, 2));
    choice.setSettings(photo, &reference);
    QCOMPARE(chosen(choice), "Curves:162 Exposure:46");
    Settings straightened(photo); // photos that start with these settings aren't rotated, unless the user selects this
    straightened.mainLayer()->options->set(Options::rotateangle, 2);
    choice.setSettings(straightened, &reference);
    QCOMPARE(chosen(choice), "Curves:162 Exposure:46 Rotation:63");
    choice.setSettings(straightened, &reference, true);
    QCOMPARE(chosen(choice), "Curves:162 Exposure:46");
    // Even enabling everything leaves the angle out. It takes a click on the group itself, and
    // then the copy holds the 2.
    choice.enableAll();
    QVERIFY(!choice.copyEnabledSettings().mainLayer()->options->contains(Options::rotateangle));
    const int rotation = int(std::ranges::find(choice.groups(), "Rotation", &CSettingsItem::title) - choice.groups().begin());
    // -1 addresses the whole group instead of one of its settings.
    choice.setItemEnabled(rotation, -1, Qt::PartiallyChecked); // the user's first click
    QCOMPARE(choice.copyEnabledSettings().mainLayer()->options->held(Options::rotateangle), 2);
    choice.setSettings(photo, &reference);

    const int exposure = int(std::ranges::find(choice.groups(), "Exposure", &CSettingsItem::title) - choice.groups().begin());
    // One setting of the group is chosen, so its box is partly checked. Checking it chooses all,
    // and the partly checked state leads back to the remembered choice.
    QCOMPARE(choice.groups()[exposure].isEnabled(), Qt::PartiallyChecked);
    choice.setItemEnabled(exposure, -1, Qt::Checked);
    QCOMPARE(choice.groups()[exposure].isEnabled(), Qt::Checked);
    choice.setItemEnabled(exposure, -1, Qt::PartiallyChecked); // restores the previous selection
    QCOMPARE(chosen(choice), "Curves:162 Exposure:46");
    choice.enableNone();
    QCOMPARE(choice.copyEnabledSettings().mainLayer()->options->count(), 0);
    // Other photos keep their captions and capture times
    options.set(Options::rights, "x-default|Ann");
    options.setString("Date", 0, "2026-01-01 12:00:00");
    choice.setSettings(photo, &reference);
    const int iptc = int(std::ranges::find(choice.groups(), "IPTC", &CSettingsItem::title) - choice.groups().begin());
    choice.enableNone();
    choice.setItemEnabled(iptc, -1, Qt::PartiallyChecked); // the user's first click
    // The first click picks the rights but leaves the capture time out. A fully checked group
    // includes the date as well.
    const Settings words = choice.copyEnabledSettings();
    QCOMPARE(words.mainLayer()->options->count(), 1);
    QCOMPARE(words.mainLayer()->options->held(Options::rights), "x-default|Ann");
    choice.setItemEnabled(iptc, -1, Qt::Checked);
    QVERIFY(choice.copyEnabledSettings().mainLayer()->options->contains("Date", 0));
    // A custom white balance includes temperature and tint, whatever their values.
    // Values that only the photo has are included, too.
    Settings warm(true), bare(true);
    warm.mergeWithDefaults();
    bare.mergeWithDefaults();
    warm.mainLayer()->options->set(Options::whitetype, int(Options::CustomKelvin));
    bare.mainLayer()->options->clear(Options::sat);
    choice.setSettings(warm, &bare);
    // 80 is the saturation, which was cleared in the reference. The three IDs of White Balance
    // come from changing whitetype alone.
    QCOMPARE(chosen(choice), "Color Balance:80 White Balance:38 White Balance:87 White Balance:88");
    // All effects of a preset are shown, of whatever type
    Settings preset(true);
    preset.mainLayer()->options->set(Options::rating, 3);
    // Without a reference there is nothing to compare with, so what the preset holds is chosen,
    // including a rating, which was left out above.
    choice.setSettings(preset, nullptr);
    QCOMPARE(choice.copyEnabledSettings().mainLayer()->options->held(Options::rating), 3);
}

void PresetsTest::someLayersAreCopiedWithoutGaps()
{
    Settings photo(true);
    // The main layer is already there, so the size gives the positions 1, 2 and 3 in turn.
    for (const int id : {1, 2, SettingsLayer::healID})
        photo.addLayer(SettingsLayer(OptionList(true), id, int(photo.layersByID.size())))->name = QString::number(id);
    CSettingsTreeController choice;
    choice.setSettings(photo, nullptr);
    choice.setLayerEnabled(1, true);
    choice.setLayerEnabled(2, true);
    // The first call copies the main layer's settings, the second adds the enabled layers to that
    // copy.
    Settings copied = choice.copyEnabledSettings();
    choice.copyEnabledLayers(&copied);
    QStringList layers;
    for (const SettingsLayer *layer : copied.layersByPos())
        layers << QStringLiteral("%1:%2").arg(layer->position).arg(layer->id);
    // Each entry is position and ID. The copy has layer 1 and the heal layer, whose ID is the
    // large number, so the arguments of setLayerEnabled() aren't layer IDs. Without layer 2, the
    // heal layer moves from position 3 to 2.
    QCOMPARE(layers.join(' '), "0:0 1:1 2:2147483647");
}

// Each row names the one option that is chosen and lists what the copy must hold: options that
// make sense only together come along. The numbers are those that the test assigns by counting.
void PresetsTest::aCopyIsWhole_data()
{
    QTest::addColumn<QString>("option");
    QTest::addColumn<QString>("copied");
    QTest::newRow("white balance") << "kelvin"
                                   << "hasSettings=true, whitetype=7, lmr=1, lmb=2, whitered=1, whitegreen=2, whiteblue=3, kelvin=4, tint=5, lkelvin=6, ltint=7, ckelvin=8, ctint=9";
    // Other photos may have another size.
    QTest::newRow("crop") << "cropleft" << "hasSettings=true, cropstyle=0, cropleft=3, croptop=4, cropheight=6, cropwidth=5, cropdpi=-1, croppercent=8";
    // With cropstyle 1, cropdpi is missing from the copy. In the row above it is -1 instead of the
    // 7 that was set.
    QTest::newRow("crop in pixels") << "cropstyle" << "hasSettings=true, cropstyle=1, cropleft=3, croptop=4, cropheight=6, cropwidth=5, croppercent=8";
    QTest::newRow("curves") << "curves_m_cx" << "hasSettings=true, curves_m_cn=1,1,0, curves_m_cy=1,1,0, curves_m_cx=1,1,0";
    QTest::newRow("alone") << "exposureval" << "hasSettings=true, exposureval=0";
    // The rating is the tenth option in its list, hence 10. It is also the one row without
    // hasSettings.
    QTest::newRow("metadata") << "rating" << "rating=10";
}

void PresetsTest::aCopyIsWhole()
{
    QFETCH(QString, option);
    Settings photo(true);
    photo.mergeWithDefaults();
    OptionList &edited = *photo.mainLayer()->options;
    edited.set(Options::whitetype, 7);
    // Gives the options the values 1 to 10 in this order, so that an exchanged or missing one
    // shows in the text: kelvin is 4, tint 5. The next loop counts from 1 again, so cropleft is 3.
    for (int i = 0; const Option<int> &light : {Options::whitered, Options::whitegreen, Options::whiteblue, Options::kelvin, Options::tint, Options::lkelvin, Options::ltint, Options::ckelvin,
                                                Options::ctint, Options::rating})
        edited.set(light, ++i);
    for (int i = 0; const Option<double> &crop : {Options::lmr, Options::lmb, Options::cropleft, Options::croptop, Options::cropwidth, Options::cropheight, Options::cropdpi, Options::croppercent})
        edited.set(crop, ++i);
    for (const Option<int2Array> &curve : {Options::curves_m_cn, Options::curves_m_cx, Options::curves_m_cy})
        edited.set(curve, int2Array(1, 1));
    // Just the row for cropstyle has a 1 here; the other rows run with 0.
    edited.set(Options::cropstyle, int(option == "cropstyle"));
    const Settings copied = copyChosen(photo, [&](const OptionDefinition &other) { return other.name == option; });
    QTEST(heldBy(*copied.mainLayer()->options).join(", "), "copied");
}

void PresetsTest::theHistoryLeadsBack()
{
    // Both histories begin with a step of the same name and value, so a list that isn't updated
    // properly after a change of photo would show.
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg"), other = addPhoto("b.jpg");
    select({photo});
    const auto edit = [](const AssetPtr<VersionAsset> &edited, const QList<double> &values) {
        for (const double value : values)
            edited->settingsAsset()->edit(look(value), "Exposure " + QString::number(value));
    };
    edit(photo, {1, 2, 3});
    edit(other, {1, 4});
    CSettingsHistoryWidget history;
    history.show();
    auto *const list = history.findChild<QListView *>();
    // The initial settings and three edits; the last one is current.
    QCOMPARE(list->model()->rowCount(), 4);
    QCOMPARE(list->currentIndex().row(), 3);
    const int steps = Commander::the()->count();
    // The right button clicks row 0 and the left one row 1. Exposure 1 and a single new step on
    // the stack show that the first click had no effect.
    for (const Qt::MouseButton button : {Qt::RightButton, Qt::LeftButton}) // the right one does nothing
        QTest::mouseClick(list->viewport(), button, {}, list->visualRect(list->model()->index(button == Qt::LeftButton, 0)).center());
    wait();
    QCOMPARE(exposure(photo), 1.0);
    QTRY_COMPARE(list->currentIndex().row(), 1);
    // Going back is a command of its own that can be undone, but it adds no entry to the history.
    QCOMPARE(list->model()->rowCount(), 4);
    QCOMPARE(Commander::the()->count(), steps + 1);
    Commander::the()->undo();
    wait();
    QCOMPARE(exposure(photo), 3.0);
    QTRY_COMPARE(list->currentIndex().row(), 3);
    // The initial settings. The step to which the pointer is dragged does nothing.
    TestSupport::drag(list->viewport(), list->visualRect(list->model()->index(0, 0)).center(), list->visualRect(list->model()->index(2, 0)).center());
    wait();
    QCOMPARE(exposure(photo), 0.0);
    Commander::the()->undo();
    wait();
    QTRY_COMPARE(list->currentIndex().row(), 3);
    // The star marks the current step.
    const QStringList steps3{"a.jpg", "- Initial Settings", "- Exposure 1", "- Exposure 2", "-* Exposure 3"};
    QCOMPARE(shown(history), steps3);
    select({other}); // its history starts with the same step
    QTRY_COMPARE(shown(history), (QStringList{"b.jpg", "- Initial Settings", "- Exposure 1", "-* Exposure 4"}));
    select({photo});
    QTRY_COMPARE(shown(history), steps3);
    const Settings brighter = look(5);
    Commander::the()->push(new BulkSettingsChangedCmd({photo->dbId(), other->dbId()}, &brighter, "Exposure 5"));
    QTRY_COMPARE(shown(history).last(), "-* Exposure 5");
    Commander::the()->undo();
    // The undone step stays in the list, and the star returns to Exposure 3.
    QTRY_COMPARE(shown(history), steps3 + QStringList{"- Exposure 5"});
    history.hide(); // changes made meanwhile are shown when it is opened again
    select({addPhoto("c.jpg")});
    history.show();
    QCOMPARE(shown(history), (QStringList{"c.jpg", "-* Initial Settings"}));
    select({photo});

    // The key opens and closes its panel
    QWidget window;
    Desk::instance().actions.create(&window);
    CSettingsHistoryWidget::createPanel(&window);
    window.show();
    const auto *const panel = window.findChild<CSettingsHistoryWidget *>();
    // Has to be stored before the panel is first opened, as that is when the position is checked.
    globals->settings.setValue("HudWidget/historyTool/pos", QPoint(60, 70)); // the stored position
    // The third round shows that closing the panel doesn't lose its position.
    for (const bool isOpen : {true, false, true}) {
        Desk::instance().actions[ActionTable::History]->trigger();
        QTRY_COMPARE(panel->isVisible(), isOpen);
        if (isOpen)
            QCOMPARE(panel->window()->pos(), QPoint(60, 70));
    }
}

void PresetsTest::proofingEndsWithItsProfile()
{
    const QString profile = m_catalog->file("paper.icm");
    m_catalog->addPhoto("paper.icm"); // an ordinary file instead of a profile
    // The list comes back with the double slash reduced to one and without the file that doesn't
    // exist. The contents aren't examined here, so an ordinary file is enough.
    QVERIFY(SoftProofingDataController::save({m_catalog->photos() + "//paper.icm", "/gone.icm"}));
    QCOMPARE(SoftProofingDataController::profileList(), QStringList(profile));
    Preferences::change([&](Preferences &preferences) {
        preferences.softProofingProfile = profile;
        preferences.useSoftProofing = true;
    });
    // As long as the list still has the profile in use, proofing stays on. Saving an empty list
    // switches it off and also clears the chosen profile, so that no preference points to a
    // removed one.
    QVERIFY(SoftProofingDataController::save({profile}));
    QVERIFY(Preferences::current()->useSoftProofing);
    QVERIFY(SoftProofingDataController::save({}));
    QVERIFY(!Preferences::current()->useSoftProofing && Preferences::current()->softProofingProfile.isEmpty());
}

// The generated moc code is included below because the class with Q_OBJECT is defined in this
// source file and not in a header.
GLINTMARK_TEST(PresetsTest)
#include "PresetsTest.moc"
