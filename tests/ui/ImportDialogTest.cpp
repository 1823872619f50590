#include "ui/DeskCatalog.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/import/FolderImportAsset.h"
#include "batch/BatchQueues.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "Commands/catalog/FolderFollowers.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/manager/DbManager.h"
#include "core/files/FileUtils.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/CatalogPathRemapDialog.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/dialogs/FirstImported.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/menus/FileCommands.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QGroupBox>
#include <QLabel>
#include <QLineEdit>
#include <QListWidget>
#include <QMenu>
#include <QPushButton>
#include <QSignalSpy>
#include <QTextEdit>
#include <QTreeView>

using namespace TestSupport;

/// Dialogs about catalogs: which photos are imported, and where their folders are.
class ImportDialogTest : public QObject
{
    Q_OBJECT

private slots:
    void asksAndRemembers();
    void aCardIsRecognised();
    void theCatalogIsChosen();
    void beginsWhereTheLastFolderWas();
    void foldersMoveFromComputerToComputer();
    void aFolderThatWasMovedIsFoundAgain();

private:
    /// Isn't deleted when it is closed.
    struct Dialog : ImportDialog
    {
        explicit Dialog(const QString &folder = {}, DbIndex catalog = 0) : ImportDialog(nullptr, folder, catalog) { setAttribute(Qt::WA_DeleteOnClose, false); }
    };
    /// Replaces the catalog's name, which contains the year.
    static QStringList now(const QDialog &dialog) { return shown(dialog).replaceInStrings(DbManager::instance()->spec(PhotoCatalog::catalog).name, "My Catalog"); }
    static bool says(const QDialog &dialog, const QString &text)
    {
        return std::ranges::any_of(dialog.findChildren<QLabel *>(), [&](const QLabel *label) { return label->text().contains(text); });
    }
    template <typename Control>
    static Control *control(const QWidget *dialog, const QString &text)
    {
        for (Control *const control : dialog->findChildren<Control *>())
            if (control->text() == text)
                return control;
        return nullptr;
    }
    static QPushButton *button(const QWidget *dialog, const QString &text)
    {
        return control<QPushButton>(dialog, text);
    }
};

void ImportDialogTest::asksAndRemembers()
{
    DeskCatalog catalog;
    for (const char *const preset : {"Presets/Soft", "Presets/Looks/Warm"})
        QVERIFY(PhotoCatalog::savePreset(preset, OptionList(true)));
    globals->settings.setValue("Dialogs/Import/Presets", "Presets/Soft,Presets/Looks,Presets/gone");
    Dialog dialog;
    QCOMPARE(now(dialog), lines(R"(
        Source Folder:
        [(No folder selected)]
        Import into Catalog:
        [My Catalog]
        [x] Include images from subfolders
        The photos stay where they are. The catalog remembers where that is.
        = Apply Import Settings [ ]
          Keywords: off
          "" off
          Presets: off
          - Soft
          [Add Preset] off
          [Remove Selected Preset] off
        [Begin Import] off
        [Cancel])"));
    catalog.user().folder = "/dcim/100";
    button(&dialog, "(No folder selected)")->click();
    QVERIFY(button(&dialog, "100"));
    QVERIFY(says(dialog, "memory card"));
    dialog.show();
    // "Apply Import Settings" is disabled.
    QTest::mouseClick(dialog.findChild<QTextEdit *>()->viewport(), Qt::LeftButton);
    QCOMPARE(dialog.focusWidget(), dialog.findChild<QTextEdit *>());
    dialog.findChild<QTextEdit *>()->setPlainText(" Weddings; Bride, Party ,");
    control<QCheckBox>(&dialog, "Include images from subfolders")->setChecked(false);
    for (const char *const preset : {"Warm", "Soft"}) { // several presets can be added
        QVERIFY(Answers::press(dialog, "Add Preset"));
        auto *const choice = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        auto *const presets = choice->findChild<QTreeView *>();
        QCOMPARE(shown(*choice), lines(R"(
            - Looks
              - Warm
            - Soft
            [OK] off
            [Cancel])"));
        presets->setCurrentIndex(presets->model()->match(presets->model()->index(0, 0), Qt::DisplayRole, preset, 1, Qt::MatchExactly | Qt::MatchRecursive).value(0));
        if (*preset == 'W')
            emit presets->doubleClicked(presets->currentIndex());
        else
            QVERIFY(Answers::press(*choice, "OK"));
    }
    dialog.findChild<QListWidget *>()->setCurrentRow(0);
    QVERIFY(Answers::press(dialog, "Remove Selected Preset"));
    QCOMPARE(now(dialog), lines(R"(
        Source Folder:
        [100]
        Import into Catalog:
        [My Catalog]
        [ ] Include images from subfolders
        These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File > Download...
        = Apply Import Settings [x]
          Keywords:
          " Weddings; Bride, Party ,"
          Presets:
          - Warm
          - Soft
          [Add Preset]
          [Remove Selected Preset]
        [Begin Import]
        [Cancel])"));
    button(&dialog, "Begin Import")->click();
    QCOMPARE(dialog.result(), int(QDialog::Accepted));
    const ImportSettings &settings = dialog.importSettings();
    QCOMPARE(settings.keywordList, "Weddings;Bride,Party");
    QCOMPARE(settings.presetList, (QStringList{"Presets/Looks/Warm", "Presets/Soft"}));
    QCOMPARE(settings.importPath, "/dcim/100");
    QCOMPARE(settings.moveCopy, int(ImportSettings::AddInPlace));
    QCOMPARE(QUuid(settings.libraryUuid), DbManager::instance()->guid(PhotoCatalog::catalog));
    QVERIFY(!settings.recurse);
    {
        const Dialog undecided;
        catalog.user().folder.clear();
        button(&undecided, "(No folder selected)")->click();
        QCOMPARE(catalog.user().startFolder, "/dcim/100");
        QVERIFY(button(&undecided, "(No folder selected)"));
    }

    Dialog next("/dcim/100");
    QTRY_COMPARE(now(next), lines(R"(
        Source Folder:
        [100]
        Import into Catalog:
        [My Catalog]
        [ ] Include images from subfolders
        These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File > Download...
        = Apply Import Settings [x]
          Keywords:
          "Weddings;Bride,Party"
          Presets:
          - Warm
          - Soft
          [Add Preset]
          [Remove Selected Preset]
        [Begin Import]
        [Cancel])"));
    next.findChild<QListWidget *>()->selectAll();
    QVERIFY(Answers::press(next, "Remove Selected Preset"));
    QCOMPARE(next.findChild<QListWidget *>()->count(), 0);
    const auto subfolders = [](const QDialog &dialog) { return control<QCheckBox>(&dialog, "Include images from subfolders"); };
    subfolders(next)->click();
    next.accept();

    Dialog selected(ImportDialog::selectedFiles);
    QCOMPARE(selected.findChild<QTextEdit *>()->toPlainText(), "Weddings;Bride,Party");
    QVERIFY(!button(&selected, "(Selected files)")->isEnabled());
    selected.findChild<QGroupBox *>()->setChecked(false);
    selected.accept();
    QVERIFY(selected.importSettings().keywordList.isEmpty() && selected.importSettings().presetList.isEmpty());
    QVERIFY(subfolders(Dialog(catalog.photos()))->isChecked()); // these dialogs haven't changed the stored value
}

void ImportDialogTest::aCardIsRecognised()
{
    DeskCatalog catalog;
    const QString card = "/dev/shm";
    if (mountPointOf(card + "/DCIM") != card)
        QSKIP("/dev/shm isn't a disk of its own here");
    QVERIFY(QDir(card).mkpath("DCIM"));
    const auto erased = qScopeGuard([&] { QDir(card).rmdir("DCIM"); });
    Dialog ofCard(card);
    QTRY_VERIFY(says(ofCard, "memory card")); // recognised by its folders
    catalog.user().folder.clear();
    button(&ofCard, "shm")->click();
    QCOMPARE(catalog.user().startFolder, card); // the current folder of the photos
    QVERIFY(!says(Dialog(catalog.file("copy/DCIM")), "memory card"));

    Dialog quick(card);
    catalog.user().folder = catalog.photos();
    button(&quick, "shm")->click(); // before the program has recognised the card
    CatalogChores later;
    bool isOver = false;
    later.run([] {}, [&] { isOver = true; }, true);
    QTRY_VERIFY(isOver);
    QVERIFY(button(&quick, "photos") && !says(quick, "memory card"));
}

void ImportDialogTest::theCatalogIsChosen()
{
    DeskCatalog catalog;
    Dialog(catalog.photos()).accept();
    {
        const Dialog open(catalog.photos());
        catalog.user().folder = catalog.user().file("catalogs/Holidays");
        DbManager::instance()->newCatalog(true);
        QTRY_COMPARE(DbManager::instance()->mountedCatalogs().size(), 2);
        QVERIFY(button(&open, "Holidays")); // a catalog that is opened meanwhile is selected
    }
    QWidget window;
    Desk::instance().actions.create(&window);
    const FileCommands commands(&window);
    // Catalog 2 was used last.
    for (const auto &[selected, proposed] : {std::pair(DbIndex(3), 3), {DbManager::s_tmpDb, 2}, {DbIndex(0), 2}}) {
        const Dialog dialog(catalog.photos(), selected);
        QPushButton *const choice = button(&dialog, DbManager::instance()->spec(DbIndex(proposed)).name);
        QVERIFY(choice);
        for (int time = 0; time < 2; ++time)
            emit choice->menu()->aboutToShow();
        QCOMPARE(shown(*choice->menu()).replaceInStrings(DbManager::instance()->spec(PhotoCatalog::catalog).name, "My Catalog"),
                 (QStringList{proposed == 2 ? "[x] My Catalog" : "[ ] My Catalog", proposed == 3 ? "[x] Holidays" : "[ ] Holidays", "---", "Open Catalog..., Ctrl+O",
                               "New Catalog..., Ctrl+N"}));
        choice->menu()->actions()[proposed == 2]->trigger();
        QCOMPARE(choice->text(), DbManager::instance()->spec(DbIndex(5 - proposed)).name);
    }
}

void ImportDialogTest::beginsWhereTheLastFolderWas()
{
    DeskCatalog catalog;
    catalog.user().folder = catalog.photos();
    QWidget window;
    const QSignalSpy told(Commander::the(), &Commander::messageSent);
    for (int i = 0; i < 2; ++i) {
        ImportDialog::importFolder(&window);
        QVERIFY(Answers::press(*window.findChild<ImportDialog *>(), "Cancel"));
        delete window.findChild<ImportDialog *>();
    }
    QCOMPARE(told.size(), 2);
    QCOMPARE(told[0][0], "Import cancelled");
    QCOMPARE(catalog.user().startFolder, catalog.photos());
    ImportDialog::importFolder(&window);
    QVERIFY(Answers::press(*window.findChild<ImportDialog *>(), "Begin Import"));
    QCOMPARE(told.last()[0], "Importing from " + catalog.photos());
    QTRY_COMPARE(BatchQueues::waitingImports(), QStringList(catalog.photos() + "/ 2 1"));

    // The photos are shown as soon as the first ones are imported, unless the user is typing, has opened a menu or has selected others
    const QSignalSpy wanted(&Desk::instance().browser, &ThumbFilter::folderWanted);
    catalog.addPhoto("a.jpg");
    QVERIFY(QDir().mkpath(catalog.file("2010")));
    catalog.addPhoto("2010/b.jpg");
    const auto import = [] { return PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(CatalogTables::instance().importJobTable.jobs(0).last().uid))); };
    QCOMPARE(import(), 0);
    QTRY_COMPARE(wanted.size(), 1);
    QCOMPARE(wanted[0][1], true); // including subfolders
    const AssetPtr<ContainerAsset> folder = AssetManager::instance()->getAsset(wanted[0][0].value<DbID>());
    QCOMPARE(PhotoCatalog::load(folder), 0);
    QVERIFY(folder->pathName().endsWith(catalog.photos()));
    for (const QString meanwhile : {"typing", "menu", "selection"}) {
        ImportDialog::importFolder(&window);
        QVERIFY(Answers::press(*window.findChild<ImportDialog *>(), "Begin Import"));
        QTRY_COMPARE(CatalogTables::instance().importJobTable.jobs(0).size(), 1);
        QLineEdit field;
        field.setVisible(meanwhile == "typing");
        QMenu menu;
        menu.addAction("Remove Version");
        if (field.isVisible())
            QTRY_VERIFY((field.activateWindow(), field.setFocus(), field.hasFocus()));
        else if (meanwhile == "menu")
            menu.popup({});
        else
            Commander::the()->push(new SelectionCommand("Selection"));
        QCOMPARE(import(), 0);
        QTRY_VERIFY(std::ranges::none_of(window.children(), [](const QObject *child) { return dynamic_cast<const FirstImported *>(child); }));
        QCOMPARE(wanted.size(), 1);
    }

    catalog.user().folder.clear(); // the user cancels
    ImportDialog::importFolder(&window);
    QCOMPARE(told.last()[0], "Import cancelled");

    DbManager::instance()->closeCatalog(PhotoCatalog::catalog);
    const Dialog nowhere(catalog.photos());
    QCOMPARE(shown(nowhere).first(6) + shown(nowhere).last(2), lines(R"(
        Source Folder:
        [photos]
        Import into Catalog:
        [Choose Location]
        [x] Include images from subfolders
        At least one catalog must be open for you to import images into. You can open an existing catalog by using the File->Open Catalog menu option or you can create a new catalog by using the File->New Catalog menu option.
        [Begin Import] off
        [Cancel])"));
}

void ImportDialogTest::foldersMoveFromComputerToComputer()
{
    PhotoCatalog catalog;
    catalog.addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> photo = catalog.master("a.jpg");
    QVERIFY(photo->fileExists());
    const QString here = catalog.photos(), elsewhere = catalog.user().file("other disk");
    QStringList seen;
    const auto ask = [&](const QString &buttonText, const QString &folder) {
        auto *const dialog = new CatalogPathRemapDialog(PhotoCatalog::catalog, nullptr);
        const QPointer<QDialog> open(dialog);
        dialog->show();
        if (buttonText != "Add")
            QTRY_VERIFY(button(dialog, buttonText));
        catalog.user().folder = folder;
        button(dialog, buttonText)->click();
        const QString noteButton = buttonText == "Add" ? "Add Note" : "Edit Note";
        QTRY_VERIFY(button(dialog, noteButton)->isVisible());
        Answers::next([&](QWidget *question) {
            auto *const note = question->findChild<QLineEdit *>();
            note->setText(note->text() + "Sea");
            static_cast<QDialog *>(question)->accept();
        });
        button(dialog, noteButton)->click();
        Answers::next([](QWidget *question) { static_cast<QDialog *>(question)->reject(); }); // the note is unchanged
        button(dialog, "Edit Note")->click();
        seen = shown(*dialog).replaceInStrings(catalog.user().file({}), "");
        dialog->findChild<QDialogButtonBox *>()->button(QDialogButtonBox::Ok)->click();
        QTRY_VERIFY(!open);
    };
    ask("Add", here);
    QCOMPARE(photo->filePathName(), here + "/a.jpg");
    QVERIFY(ImageMasterAsset::pathFromID(photo->dbId()).startsWith(u'{'));
    ask("Set...", elsewhere);
    QCOMPARE(seen, (QStringList{"SeaSea", "[Edit Note]", "Catalog: /photos", "Local: /other disk", "[Set...]", "[Clear]", "[OK]", "[Add]", "[Cancel]"}));
    QCOMPARE(photo->filePathName(), elsewhere + "/a.jpg");
    ask("Clear", {});
    QCOMPARE(photo->filePathName(), here + "/a.jpg");
    QVERIFY(catalog.user().messages.isEmpty());

    // Folders inside the catalog move together with it
    const QString inside = DbManager::instance()->spec(PhotoCatalog::catalog).folder + "/assets";
    const QPointer<CatalogPathRemapDialog> dialog(new CatalogPathRemapDialog(PhotoCatalog::catalog, nullptr));
    dialog->show();
    QTRY_VERIFY(button(dialog, "Edit Note"));
    for (const QString &folder : {here, elsewhere, inside, inside}) { // each folder is added only once
        catalog.user().folder = folder;
        button(dialog, "Add")->click();
    }
    QCOMPARE(catalog.user().startFolder, inside); // starts at the last folder
    QTRY_COMPARE(shown(*dialog).filter("Catalog: "), (QStringList{"Catalog: " + here, "Catalog: " + elsewhere, "Catalog: " + inside}));
    QVERIFY(Answers::press(*dialog, "OK"));
    QTRY_COMPARE(catalog.user().messages, QStringList("Set Movable Catalog Paths: This folder is inside the catalog and moves with it: " + inside));
    QVERIFY(dialog && dialog->isEnabled());
    delete dialog;
    // The previous dialog was cancelled, so none of its changes are stored.
    CatalogPathRemapDialog again(PhotoCatalog::catalog, nullptr);
    again.setAttribute(Qt::WA_DeleteOnClose, false);
    QTRY_COMPARE(shown(again).filter("Catalog: "), QStringList("Catalog: " + here));
}

void ImportDialogTest::aFolderThatWasMovedIsFoundAgain()
{
    PhotoCatalog catalog;
    const QString before = catalog.file("laptop/Pictures"), now = catalog.file("Archive");
    const auto import = [&catalog](const QStringList &added) {
        for (const QString &folder : added) {
            QVERIFY(QDir().mkpath(catalog.file(folder)));
            catalog.addPhoto(folder + "/own.jpg");
        }
        catalog.importPhotos(PhotoCatalog::catalog, true);
    };
    import({"Archive", "Archive/0", "Archive/1"}); // the laptop also has a folder "1"
    QCOMPARE(catalog.entries().size(), 3);
    // In the second round, new photos have been added to the old folder.
    for (const QStringList &days : {QStringList{"1", "2"}, QStringList{"3", "4"}}) {
        QList<AssetPtr<ImageMasterAsset>> photos;
        for (const QString &day : days) {
            QVERIFY(QDir().mkpath(before + '/' + day) && QDir().mkpath(now + '/' + day));
            catalog.addPhoto("laptop/Pictures/" + day + "/a.jpg");
            const QString stored = DbManager::instance()->compressFilesystemPath(PhotoCatalog::catalog, before + '/' + day);
            const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(stored, PhotoCatalog::catalog);
            photos += AssetManager::instance()->getAsset("a.jpg", "Master", folder->dbId());
            QCOMPARE(PhotoCatalog::load(photos.last()), 0);
            QVERIFY(QFile::rename(before + '/' + day + "/a.jpg", now + '/' + day + "/a.jpg"));
            photos.last()->fileExistsHint(false);
        }
        QVERIFY(QDir(catalog.file("laptop")).removeRecursively());
        const QPointer<QDialog> dialog(new CatalogPathRemapDialog(PhotoCatalog::catalog, nullptr));
        dialog->show();
        auto *const missing = dialog->findChild<QMenu *>();
        QTRY_COMPARE(shown(*missing), (QStringList{"Missing: " + before, "Another Folder..."}));
        catalog.user().folder = now;
        missing->actions()[0]->trigger();
        QCOMPARE(shown(*missing), QStringList("Another Folder..."));
        QVERIFY(Answers::press(*dialog, "OK"));
        for (const QString &day : days) {
            const AssetPtr<ImageMasterAsset> photo = photos.takeFirst();
            QTRY_VERIFY(photo->fileExists());
            QCOMPARE(photo->filePathName(), now + '/' + day + "/a.jpg");
        }
    }
    import({"Archive/0/new"});
    import({});
    QCOMPARE(catalog.entries().size(), 8); // no photo was imported twice
    QVERIFY(QDir().rename(now, catalog.file("Renamed")));
    BUndoData change(PhotoCatalog::catalog);
    QVERIFY(FolderFollowers::makeRoom(PhotoCatalog::catalog, now, catalog.file("Renamed")));
    QVERIFY(change.write(true, [&] { return FolderFollowers::follow(change, now, catalog.file("Renamed")); }));
    import({});
    QCOMPARE(catalog.entries().size(), 8);
}

GLINTMARK_TEST(ImportDialogTest)
#include "ImportDialogTest.moc"
