#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/connections/BSqlQuery.h"
#include "settings/files/CopiedSettings.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/catalogs/DBModel.h"
#include "ui/catalogs/DBView.h"
#include "ui/desk/Desk.h"
#include "ui/desk/LastSelection.h"
#include "ui/folders/DirectoryModel.h"
#include "ui/folders/DirectoryView.h"
#include "ui/metadata/BrowseMetaWidget.h"
#include "ui/organize/BrowsedFolder.h"
#include "ui/organize/CatalogHint.h"
#include "ui/organize/ContainerSelectionController.h"
#include "ui/organize/ModeSettings.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/organize/UberWindow.h"
#include "ui/widgets/fields/CSimpleSearchWidget.h"
#include "ui/widgets/toolbox/BToolBoxTabBar.h"

#include <QCheckBox>
#include <QLabel>
#include <QMenu>
#include <QSignalSpy>
#include <QTabBar>
#include <QTextDocumentFragment>

/// Choices in the tool box determine the photos in the browser, and each of them can be undone.
class ChoiceTest : public QObject
{
    Q_OBJECT

private slots:
    void choicesAreSteps();
    void whoSeesNoPhotosIsToldWhereTheyAre();
    void aHintIsForTheChosenCatalog();
    void panesKeepWhatIsStored();
    void aPinnedPanelStaysPinned();
};

void ChoiceTest::choicesAreSteps()
{
    DeskCatalog catalog;
    const DbID year = CatalogFolders::make("__CATALOG_ROOT__/assets/2010", PhotoCatalog::catalog, false)->dbId();
    const DbID next = CatalogFolders::make("__CATALOG_ROOT__/assets/2011", PhotoCatalog::catalog, false)->dbId();
    QVERIFY(QDir().mkpath(catalog.file("Y")) && QDir().mkpath(catalog.file("Z")));
    {
        BrowsedFolder disk;
        QueueToolBox toolBox;
        ContainerSelectionController controller(toolBox, disk);
        DBView &tree = *toolBox.dbView();
        DirectoryView &folders = *toolBox.folderTree();
        Commander &commander = *Commander::the();
        const auto shown = [] {
            const AssetPtr<NContainerAsset> container = Desk::instance().browser.container();
            return container ? container->singleContainer() : DbID();
        };
        const auto choose = [&](const QString &folder) {
            folders.setVisibleDir(folder);
            QModelIndex row;
            const bool isThere = TestSupport::waitFor([&] {
                row = folders.directories()->nearest(folder);
                return row.isValid() && folders.directories()->item(row)->path == folder;
            });
            folders.setCurrentIndex(row);
            return isThere;
        };
        QTRY_VERIFY(tree.dbModel()->findID(year).isValid());
        ViewModes &views = Desk::instance().views;
        for (int i = 0; i < 2; ++i)
            views.setViewMode(ViewModes::ImageView);
        tree.setCurrentIndex(tree.dbModel()->findID(year));
        QCOMPARE(shown(), year);
        QCOMPARE(views.viewMode(), ViewModes::BrowseView); // the thumbnails are visible
        toolBox.setCurrentTab(1);
        QVERIFY(choose(catalog.file("Y")));
        QVERIFY(tree.selectedContainerIds().isEmpty());
        QVERIFY(choose(catalog.file("Z")));
        QCOMPARE(commander.index(), 2); // the first choice isn't a step, because there was none before it
        QTRY_VERIFY(shown().db == DbManager::s_tmpDb);

        commander.undo();
        QTRY_COMPARE(folders.cleanDir(), catalog.file("Y"));
        // Opening the same folder again searches it for new photos.
        QCOMPARE(disk.open(catalog.file("Y")), Desk::instance().browser.container());
        QCOMPARE(toolBox.tabBar()->currentIndex(), 1);
        commander.undo();
        QCOMPARE(folders.cleanDir(), QString());
        QCOMPARE(tree.selectedContainerIds(), QList<DbID>{year});
        QCOMPARE(shown(), year);
        QCOMPARE(toolBox.tabBar()->currentIndex(), 0);

        // A search within the catalog of the folder, and its end
        toolBox.searchWidget()->setFocus();
        QTest::keyClicks(toolBox.searchWidget(), "dog");
        QTest::keyClick(toolBox.searchWidget(), Qt::Key_Return);
        QCOMPARE(shown(), DbID());
        QVERIFY(tree.selectedContainerIds().isEmpty()); // the search includes all catalogs
        QCOMPARE(toolBox.searchWidget()->selectedText(), "dog"); // typing replaces the word, and doesn't rate the photos found
        QAction all, paste;
        all.setShortcut(QKeySequence::SelectAll);
        paste.setShortcut(QKeySequence::Paste);
        Desk::instance().actions.add(&all, ActionTable::SelectAll);
        Desk::instance().actions.add(&paste, ActionTable::PasteSettings);
        const QSignalSpy photosSelected(&all, &QAction::triggered), settingsPasted(&paste, &QAction::triggered);
        QVERIFY(CopiedSettings::put(Settings::withMainLayer()));
        for (const Qt::Key key : {Qt::Key_A, Qt::Key_V})
            QTest::keyClick(toolBox.searchWidget(), key, Qt::ControlModifier);
        QCOMPARE(settingsPasted.size(), 1);
        QTest::keyClick(toolBox.searchWidget(), Qt::Key_End); // as after a click into the field
        for (int i = 0; i < 2; ++i)
            QTest::keyClick(toolBox.searchWidget(), Qt::Key_A, Qt::ControlModifier);
        QTest::keyClick(toolBox.searchWidget(), Qt::Key_Delete);
        QCOMPARE(photosSelected.size(), 1); // the user marked the word, not the photos
        QTest::keyClick(toolBox.searchWidget(), Qt::Key_Return);
        QCOMPARE(shown(), year);
        commander.undo();
        QCOMPARE(toolBox.searchWidget()->text(), QStringLiteral("dog"));
        for (QAction *const end : toolBox.searchWidget()->actions()) { // the button in the search field does the same
            QVERIFY(end->isVisible());
            end->trigger();
            QVERIFY(!end->isVisible());
            QCOMPARE(toolBox.focusWidget(), toolBox.searchWidget()); // so that the user can type another word
        }
        QCOMPARE(shown(), year);
        commander.undo();
        QCOMPARE(toolBox.searchWidget()->text(), QStringLiteral("dog"));
        toolBox.searchWidget()->selectAll();
        QTest::keyClick(toolBox.searchWidget(), Qt::Key_Backspace);
        tree.setCurrentIndex(tree.dbModel()->findID(year)); // a folder ends the search, too
        QCOMPARE(toolBox.searchWidget()->text(), QString());
        QCOMPARE(shown(), year);
        for (const char *const word : {"dog", ""}) {
            commander.undo();
            QCOMPARE(toolBox.searchWidget()->text(), word);
        }
        QCOMPARE(shown(), year);

        // Text that was typed, but not searched for, is deleted by the next choice
        QTest::keyClicks(toolBox.searchWidget(), "owl");
        emit toolBox.metaBrowser()->choice.aboutToChange();
        emit toolBox.metaBrowser()->choice.changed(true);
        QCOMPARE(toolBox.searchWidget()->text(), QString());
        commander.undo();

        // A browsed folder that is shown stays in the cache. It is read again if a photo was added meanwhile.
        const DbID browsed = CatalogFolders::ofDisk(catalog.file("Y"))->dbId();
        const auto isViewed = [browsed] {
            BSqlQuery query(browsed.db, false);
            return query.exec("SELECT viewed > '2001-01-01' FROM ContainerInfo WHERE id = ?", {browsed.id}) && query.next() && query.number(0) == 1;
        };
        for (const char *const news : {"Y/first.jpg", "Y/late.jpg"}) {
            QVERIFY(QFile(catalog.file(news)).open(QFile::WriteOnly));
            QVERIFY(BSqlQuery(browsed.db, true).exec("UPDATE ContainerInfo SET viewed = '2000-01-01 00:00:00'"));
            QVERIFY(choose(catalog.file("Y")));
            QTRY_VERIFY(isViewed());
            commander.undo();
            QCOMPARE(shown(), year);
        }

        // A new catalog is selected, because the next photos are usually for it
        toolBox.setCurrentTab(2);
        catalog.user().folder = catalog.user().file("catalogs/Holidays");
        DbManager::instance()->newCatalog(true);
        QTRY_COMPARE(DbManager::instance()->mountedCatalogs().size(), 2);
        QTRY_COMPARE(tree.selectedContainerIds(), (QList<DbID>{{DbManager::instance()->mountedCatalogs().last(), 1}}));
        QCOMPARE(toolBox.tabBar()->currentIndex(), 0);
        commander.undo();
        QCOMPARE(shown(), year);

        // A search that ran while a catalog was missing or closed is repeated when it is shown again
        const DbIndex holidays = DbManager::instance()->mountedCatalogs().last();
        catalog.addPhoto("owl.jpg");
        catalog.importPhotos(holidays);
        const auto found = [] {
            const AssetPtr<NContainerAsset> search = Desk::instance().browser.container();
            return search->valid() ? int(search->entries()->size()) : -1;
        };
        for (const bool isAway : {true, false}) {
            if (isAway)
                QVERIFY(PhotoCatalog::setAway(true, holidays));
            else
                DbManager::instance()->closeCatalog(holidays);
            QTest::keyClicks(toolBox.searchWidget(), "owl");
            QTest::keyClick(toolBox.searchWidget(), Qt::Key_Return);
            QTRY_VERIFY(found() == 0 && tree.dbModel()->findID(next).isValid());
            tree.setCurrentIndex(tree.dbModel()->findID(next));
            if (isAway) {
                QVERIFY(PhotoCatalog::setAway(false, holidays));
            } else {
                DbManager::instance()->openCatalog(true);
                QTRY_COMPARE(tree.selectedContainerIds(), (QList<DbID>{{holidays, 1}})); // selects the new catalog
                commander.undo();
            }
            QCOMPARE(shown(), next);
            commander.undo();
            QTRY_COMPARE(found(), 1);
            commander.undo();
            QCOMPARE(shown(), year);
        }
        DbManager::instance()->closeCatalog(holidays);

        // Two choices while a step is being written
        struct OtherStep : BCommand, WorkerStep
        {
            bool write(bool) override { return true; }
        };
        QTRY_VERIFY(tree.dbModel()->findID(next).isValid());
        commander.push(new OtherStep);
        tree.setCurrentIndex(tree.dbModel()->findID(next));
        QTest::keyClicks(toolBox.searchWidget(), "cat");
        QTest::keyClick(toolBox.searchWidget(), Qt::Key_Return);
        QCOMPARE(shown(), DbID());
        QTRY_VERIFY(!commander.isBusy());
        commander.undo();
        QCOMPARE(shown(), next);
        commander.undo();
        QCOMPARE(shown(), year);
        commander.redo();

        SelectionList &selection = commander.selection();
        selection.beginChange();
        selection.setList({{{PhotoCatalog::catalog, 7}, next, {PhotoCatalog::catalog, 8}, SelectionRecord::Visible}});
        selection.endChange();
        tree.setCurrentIndex(tree.dbModel()->findID(year)); // a folder without this photo
        QVERIFY(selection.selectedList().isEmpty());
        commander.undo();
        QCOMPARE(selection.selectedList().size(), 1);

        // A metadata value limits the selected folder, or shows all photos with this
        // value. Without a value, all photos are shown.
        for (const bool isLinked : {true, false}) {
            toolBox.metaBrowser()->findChild<QCheckBox *>()->setChecked(isLinked);
            emit toolBox.metaBrowser()->choice.aboutToChange();
            emit toolBox.metaBrowser()->choice.changed(false);
            QCOMPARE(tree.selectedContainerIds(), (QList<DbID>{isLinked ? next : DbID{PhotoCatalog::catalog, 1}}));
            commander.undo();
            QCOMPARE(shown(), next);
        }

        // A catalog is closed and opened again
        DbManager::instance()->unmount(PhotoCatalog::catalog);
        QVERIFY(tree.selectedContainerIds().isEmpty());
        QCOMPARE(shown(), DbID());
        QVERIFY(selection.selectedList().isEmpty());
        DbManager::instance()->mount(DbManager::instance()->open(DbManager::instance()->spec(PhotoCatalog::catalog).folder, true));
        QCOMPARE(tree.selectedContainerIds(), (QList<DbID>{{PhotoCatalog::catalog, 1}}));
        // Although the tree was still being read for the closed catalog.
        QTRY_VERIFY(tree.dbModel()->findID(year).isValid());
        Desk::instance().browser.setContainer(nullptr);
    }
}

void ChoiceTest::whoSeesNoPhotosIsToldWhereTheyAre()
{
    const DeskCatalog catalog;
    const auto folder = [](const char *path) { return CatalogFolders::make(QString("__CATALOG_ROOT__/assets/") + path, PhotoCatalog::catalog, false)->dbId(); };
    const DbID year = folder("2010"), empty = folder("2011");
    folder("2010/May");
    QVERIFY(QDir().mkpath(catalog.file("Trips/Norway")));
    {
        QWidget window;
        Desk::instance().actions.create(&window);
        UberWindow organize(&window);
        organize.resize(1000, 700);
        window.resize(1000, 700);
        window.show();
        const auto *const hint = organize.findChild<QLabel *>("EmptyHint");
        const auto says = [&](const QString &text) {
            return TestSupport::waitFor([&] { return hint->isVisible() == !text.isEmpty() && QTextDocumentFragment::fromHtml(hint->text()).toPlainText() == text; });
        };
        DBView &tree = *organize.toolBox()->dbView();
        QTRY_VERIFY(tree.dbModel()->findID(year).isValid() && tree.dbModel()->findID(empty).isValid());
        tree.setCurrentIndex(tree.dbModel()->findID(year));
        QVERIFY(says("There are no photos directly in this folder. Show the photos in its subfolders"));
        tree.setCurrentIndex(tree.dbModel()->findID(empty));
        QVERIFY(says({}));
        organize.showFolder(catalog.file("Trips"));
        QVERIFY(says("There are no photos directly in this folder. Choose one of the folders below it."));

        // Dragging photos opens the tool box, and the tab under the pointer
        QueueToolBox &box = *organize.toolBox();
        const auto *const tabs = box.tabBar()->findChild<QTabBar *>();
        for (const bool isClicked : {true, false}) { // like a click on its tab
            box.discloseAction(nullptr);
            QVERIFY(!box.isDisclosed());
            if (isClicked)
                QTest::mouseClick(box.tabBar()->findChild<QTabBar *>(), Qt::LeftButton, {}, tabs->tabRect(0).center());
            QCOMPARE(box.isDisclosed(), isClicked);
        }
        SelectionList photo;
        photo.beginChange();
        photo.addItem({{PhotoCatalog::catalog, 7}, year, {PhotoCatalog::catalog, 8}, SelectionRecord::Visible});
        photo.endChange();
        const SelectionMime dragged(photo);
        QCursor::setPos(tabs->mapToGlobal(tabs->tabRect(2).center()));
        QVERIFY(TestSupport::dragOver(&box, {5, 5}, dragged, Qt::MoveAction) && box.isDisclosed());
        QCOMPARE(box.tabBar()->currentIndex(), 2);

        box.setCurrentTab(0);
        organize.showContainer(year);
        QTest::keyClicks(box.searchWidget(), "dog");
        QTest::keyClick(box.searchWidget(), Qt::Key_Return);
        QVERIFY(says("No photos match your search."));
        QCOMPARE(box.searchWidget()->selectedText(), "dog"); // so that typing replaces the word
        Commander::the()->undo();
        QVERIFY(!box.searchWidget()->hasFocus()); // then keys apply to the photos again
        organize.showContainer(year);
        QCOMPARE(Desk::instance().browser.container()->singleContainer(), year);
        QCOMPARE(tree.selectedContainerIds(), QList<DbID>{year});
        QVERIFY(organize.toolBox()->folderTree()->cleanDir().isEmpty());
        QVERIFY(says("There are no photos directly in this folder. Show the photos in its subfolders"));

        // The last photo stays stored until another one is selected
        LastSelection::store({PhotoCatalog::catalog, 7});
        organize.saveSettings();
        QCOMPARE(LastSelection::read(), (HID{PhotoCatalog::catalog, 7}));
        QueueHub::instance()->add(new BatchQueue("Web")); // folders can be sent to it
        QMenu menu;
        emit box.dbView()->menuAboutToShow(&menu, year, true);
        emit box.folderTree()->menuAboutToShow(&menu, catalog.photos());
        QCOMPARE(TestSupport::shown(menu).filter("Send to Batch").size(), 2);

        // The disk of the catalog is removed and returns
        DbManager &catalogs = *DbManager::instance();
        const QString home = catalogs.spec(PhotoCatalog::catalog).folder;
        tree.setCurrentIndex(tree.dbModel()->findID(empty));
        QVERIFY(says({}));
        QVERIFY(PhotoCatalog::setAway(true));
        tree.setCurrentIndex(tree.dbModel()->findID(year)); // can't be read
        QVERIFY(says("The catalog in " + home + " wasn't found. It opens automatically when its disk is back. If you have moved it, choose File > Open Catalog..."));
        emit catalogs.waitingCatalogsChanged();
        QVERIFY(says("The catalog in " + home + " wasn't found. It opens automatically when its disk is back. If you have moved it, choose File > Open Catalog..."));
        QVERIFY(PhotoCatalog::setAway(false));
        const AssetPtr<NContainerAsset> before = Desk::instance().browser.container();
        catalogs.idle();
        QVERIFY(says("There are no photos directly in this folder. Show the photos in its subfolders"));
        QTRY_VERIFY(Desk::instance().browser.container() != before); // photos may have changed meanwhile
        catalogs.unmount(PhotoCatalog::catalog);
        QVERIFY(says("No catalog is open. Choose File > Open Catalog... or File > New Catalog..."));
        window.hide();
        Desk::instance().browser.setContainer(nullptr);
    }
    BatchControllerAsset::destroy();
    QueueHub::destroy();
}

void ChoiceTest::aHintIsForTheChosenCatalog()
{
    DeskCatalog catalog;
    CatalogFolders::make("__CATALOG_ROOT__/assets/2010", PhotoCatalog::catalog, false);
    catalog.user().folder = catalog.user().file("catalogs/Holidays");
    DbManager &catalogs = *DbManager::instance();
    catalogs.newCatalog(true);
    QTRY_COMPARE(catalogs.mountedCatalogs().size(), 2);
    const DbIndex empty = catalogs.mountedCatalogs().last();
    const QString how = "To see photos, choose File > Import Photos from Folder...";
    QCOMPARE((QStringList{catalogHint(PhotoCatalog::catalog), catalogHint(empty), catalogHint(0)}), (QStringList{"", how, ""}));
    const QString home = catalogs.spec(empty).folder;
    QVERIFY(QDir().rename(home, home + "-away"));
    QCOMPARE((QStringList{catalogHint(empty), catalogHint(0)}), (QStringList{"The catalog in " + home + " wasn't found. It opens automatically when its disk is back. If you have moved it, choose File > Open Catalog...", ""}));
    QVERIFY(QDir().rename(home + "-away", home));

    // At the start, all catalogs may be missing
    const QString first = catalogs.spec(PhotoCatalog::catalog).folder;
    catalog.endWork();
    catalog.stop();
    for (const QString &folder : {home, first})
        QVERIFY(QDir().rename(folder, folder + "-away"));
    catalog.start();
    const QStringList reasons = catalogHint(0).split("\n\n");
    QCOMPARE(reasons.filter("wasn't found").size(), 2);
}

void ChoiceTest::panesKeepWhatIsStored()
{
    const auto read = [](const char *text, int mode = 1) {
        ModeSettings settings;
        settings.loadDefaultConfig(mode, {1000, 800});
        const bool isTaken = settings.fromText(mode, QString(text).split(u' '));
        return settings.toText().join(u' ') + (isTaken ? "" : " default");
    };
    const QString usual = "1 3 3 750 640 0 0 1 0 2 0 100 750 750 150 default";
    QCOMPARE(read("1 2 1 900 700 0 0 2 1 1 0 280 620 400 220"), "1 2 1 900 700 0 0 2 1 1 0 280 620 400 220");
    // The last pane was hidden.
    QCOMPARE(read("1 2 1 900 700 0 0 2 1 1 0 280 620 400 0"), "1 2 1 900 700 0 0 2 1 1 0 280 620 400 400");
    for (const char *const damaged : {"", "2 2 1 900 700 0 0 2 1 1 0 280 620 400 220", "1 2 1 900 700 0 0 3 1 1 0 280 620 400 220", "1 2 1 900 700 0 0 2 1 1 0 280"})
        QCOMPARE(read(damaged), usual);
}

void ChoiceTest::aPinnedPanelStaysPinned()
{
    const DeskCatalog catalog;
    QStringList pinned;
    for (const bool isFirst : {true, false}) {
        QueueToolBox box;
        QCOMPARE(TestSupport::shown(box).contains("{*Pinned}"), !isFirst);
        if (isFirst)
            QVERIFY(Answers::press(box, "Keep at the top of every tab"));
        else
            QCOMPARE(TestSupport::shown(box), pinned);
        pinned = TestSupport::shown(box);
    }
}

GLINTMARK_TEST(ChoiceTest)
#include "ChoiceTest.moc"
