#include "batch/BatchQueues.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Commands/Commander.h"
#include "Commands/catalog/FolderCommands.h"
#include "Commands/catalog/FolderFollowers.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/selection/SelectionList.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "ui/Answers.h"
#include "ui/SelectedPhotos.h"
#include "ui/catalogs/CatalogsDWidget.h"
#include "ui/catalogs/DBDialog.h"
#include "ui/catalogs/DBModel.h"
#include "ui/catalogs/DBView.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/desk/Desk.h"
#include "ui/folders/DirectoryCommands.h"
#include "ui/folders/DirectoryModel.h"
#include "ui/folders/DirectoryView.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/shortcuts/HotkeyDialog.h"
#include "ui/style/Icons.h"

#include <QDesktopServices>
#include <QDragMoveEvent>
#include <QLabel>
#include <QMimeData>
#include <QScrollArea>
#include <QScrollBar>
#include <QSignalSpy>
#include <QStandardPaths>
#include <QTextDocumentFragment>
#include <QToolTip>
#include <QVBoxLayout>

#include <sys/stat.h>

using namespace TestSupport;

/// The trees for folders of catalogs and of the disk.
class FolderTreesTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_photos = std::make_unique<BatchQueues>();
        m_opened.clear();
    }
    void cleanup()
    {
        m_photos->endWork();
        Desk::destroy();
        Commander::destroy();
        m_photos.reset();
    }
    void foldersThatHoldJustAnotherAreLeftOut();
    void catalogFoldersFollow();
    void aCatalogWhoseDiskIsAwayKeepsItsPlace();
    void foldersTakeWhatMayLieThere();
    void photosGoIntoOtherFolders();
    void diskFoldersOpenOnTheWay();
    void bookmarksLast();
    void catalogsFollowFoldersOfTheDisk();
    void catalogFoldersHaveTheirMenus();
    void diskFoldersHaveTheirMenus();
    void bookmarksLeadToTheirFolders();
    void photosOfTheDiskMoveOnTheDisk();
    void catalogsAreLookedAfter();
    void catalogsThatCantBeOpenedAreListed();
    void aCatalogIsChosen();

    void openFolder(const QUrl &folder) { m_opened += folder.toLocalFile(); } // replaces the user's file manager

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    static DbID make(const QString &path, bool reference = false)
    {
        return CatalogFolders::make("__CATALOG_ROOT__/assets/" + path, catalog, reference)->dbId();
    }
    template <class Model> static QString text(const Model &model, const QModelIndex &parent)
    {
        QStringList rows;
        for (int row = 0; row < model.rowCount(parent); ++row) {
            const QModelIndex index = model.index(row, 0, parent);
            const bool isInItsPlace = model.indexOf(model.item(index)) == index && index.parent() == parent;
            rows += index.data().toString() + (isInItsPlace ? "" : " (misplaced)") + (model.rowCount(index) ? '(' + text(model, index) + ')' : QString());
        }
        return rows.join(' ');
    }

    /// The folders a/b and c in their tree.
    struct DiskFolders
    {
        explicit DiskFolders(const PhotoCatalog &photos) : photos(photos)
        {
            QVERIFY(QDir().mkpath(photos.file("a/b")) && QDir().mkpath(photos.file("c")));
            view.resize(400, 400);
            view.setVisible(true);
            view.setDir(photos.file("a/b"));
            QTRY_VERIFY(view.selectionModel()->hasSelection());
        }
        QPoint placeOf(const QModelIndex &row)
        {
            view.scrollTo(row);
            return view.visualRect(row).center();
        }
        QString menu(const QString &folder, const QString &entry = {}, const QString &typed = {})
        {
            return Answers::menu(view.viewport(), placeOf(model.nearest(photos.file(folder))), entry, typed);
        }

        const PhotoCatalog &photos;
        DirectoryView view;
        const DirectoryModel &model = *view.directories();
    };

    /// Adds the catalog "Holidays", which gets index 3.
    void addCatalog() const
    {
        m_photos->user().folder = m_photos->user().file("catalogs/Holidays");
        DbManager::instance()->newCatalog(true);
        QTRY_COMPARE(DbManager::instance()->mountedCatalogs().size(), 2);
    }

    std::unique_ptr<BatchQueues> m_photos;
    QStringList m_opened;
};

void FolderTreesTest::foldersThatHoldJustAnotherAreLeftOut()
{
    for (const char *path : {"M/B/C/D", "M/B/C/E/F", "N/O/P/Q", "N/R"}) // folders beside others aren't left out
        make(path, true);
    make("own/one/two/three");
    DBModel model;
    QSignalSpy hasRead(&model, &DBModel::hasRead);
    QVERIFY(hasRead.wait());
    const QModelIndex top = model.findID({catalog, 1});
    QCOMPARE(text(model, top), QString("M(...C(D E(F))) N(O(P(Q)) R) own(one(two(three)))"));

    // An import adds a folder beside those that were left out
    DBView view;
    view.setModel(&model);
    const DbID folder = make("M/B/C", true), shown = make("M/B/C/D", true);
    const DbID opened = make("M/B/C/E", true);
    view.openToID(shown);
    view.expand(model.findID(opened));
    QVERIFY(view.isExpanded(model.findID(folder)));
    make("M/New", true);
    QTRY_COMPARE(text(model, top), QString("M(B(C(D E(F))) New) N(O(P(Q)) R) own(one(two(three)))"));
    QVERIFY(view.isExpanded(model.findID(folder)) && view.isExpanded(model.findID(folder).parent()) && view.isExpanded(model.findID(opened)));
    QVERIFY(view.selectionModel()->isSelected(model.findID(shown)));
    QCOMPARE(view.selectedContainerIds(), QList<DbID>{shown});
}

void FolderTreesTest::catalogFoldersFollow()
{
    const DbID year = make("2010"), month = make("2010/May");
    DBModel model;
    DBView view;
    view.setModel(&model);
    QSignalSpy about(&view.choice, &ContainerChoice::aboutToChange), changed(&view.choice, &ContainerChoice::changed);
    view.openToID(month);
    QCOMPARE(view.selectedContainerIds(), QList<DbID>{month}); // immediately
    QTRY_VERIFY(view.selectionModel()->hasSelection());
    QCOMPARE(view.currentIndex(), model.findID(month)); // so that keys work
    QVERIFY(view.isExpanded(model.findID(year)) && !view.isRecursive());

    Commander &commander = *Commander::the();
    QVERIFY(commander.push(new DBNewFolderCommand(year, "April")));
    QTRY_COMPARE(text(model, model.findID(year)), QString("April May"));
    const QSignalSpy looksOtherwise(&model, &QAbstractItemModel::dataChanged);
    QVERIFY(model.setData(model.findID(month), "Able", Qt::EditRole));
    QTRY_COMPARE(text(model, model.findID(year)), QString("Able April"));
    QVERIFY(!looksOtherwise.isEmpty());
    QCOMPARE(view.selectedContainerIds(), QList<DbID>{month});
    QVERIFY(view.isExpanded(model.findID(year)) && about.isEmpty() && changed.isEmpty());
    DBView other; // after a restart that shows a folder of the disk
    other.setModel(&model);
    other.openAbove({month});
    QVERIFY(other.isExpanded(model.findID(year)) && other.selectedContainerIds().isEmpty());

    // If the browser shows something else, such as a folder of the disk, the switch has no effect
    view.clearSelection();
    view.chooseRecursive(true);
    view.chooseRecursive(false);
    QVERIFY(about.isEmpty() && changed.isEmpty());
    view.openToID(month);

    const QVariant before = view.state();
    view.setCurrentIndex(model.findID({catalog, 1}));
    view.setCurrentIndex(model.findID({catalog, 1}));
    QCOMPARE(about.size(), 1);
    QCOMPARE(changed.size(), 1);
    QVERIFY(view.isRecursive()); // for the whole catalog
    view.setRecursive(true);
    view.setState(before);
    QCOMPARE(view.selectedContainerIds(), QList<DbID>{month});
    QVERIFY(!view.isRecursive());
    QCOMPARE(changed.size(), 1);
    Answers::hold(Qt::ControlModifier); // keeps the selection in the other panels
    view.selectionModel()->select(model.findID(year), QItemSelectionModel::ClearAndSelect);
    Answers::hold({});
    view.selectionModel()->select(model.findID(month), QItemSelectionModel::ClearAndSelect);
    QCOMPARE(changed[0] + changed[1] + changed[2], (QVariantList{false, true, false}));

    // A folder that is added later is selected then, unless the user has selected another one
    const DbID late = make("2012");
    view.forceSelection({late});
    view.setCurrentIndex(model.findID(year));
    QTRY_VERIFY(model.findID(late).isValid());
    QCOMPARE(view.selectedContainerIds(), QList<DbID>{year});

    // A folder that is added later is selected then. If several are selected, no new folder can be added.
    const DbID soon = make("2011");
    view.forceSelection({year, soon});
    QTRY_COMPARE(view.selectionModel()->selectedIndexes().size(), 2);
    QSignalSpy messages(&commander, &Commander::messageSent);
    view.newFolder();
    QCOMPARE(messages.value(0).value(0).toString(), "Select the folder that should contain the new one.");
}

void FolderTreesTest::aCatalogWhoseDiskIsAwayKeepsItsPlace()
{
    const DbID year = make("2010");
    DBModel model;
    DBView view;
    view.setModel(&model);
    const QList<DbID> chosen{{catalog, 1}, year};
    view.forceSelection(chosen);
    QTRY_COMPARE(view.selectionModel()->selectedIndexes().size(), 2);
    DbManager *const manager = DbManager::instance();
    const auto isEnabled = [&] { return model.flags(model.findID({catalog, 1})).testFlag(Qt::ItemIsEnabled); };
    for (const bool isThere : {false, true}) {
        QVERIFY(PhotoCatalog::setAway(!isThere));
        if (isThere)
            manager->idle();
        else
            emit manager->waitingCatalogsChanged();
        QTRY_COMPARE(isEnabled(), isThere);
        QCOMPARE(text(model, model.findID({catalog, 1})), "2010");
        QCOMPARE(view.selectedContainerIds(), chosen);
    }

    // Another catalog can be selected, and the missing one can be closed like others
    addCatalog();
    emit manager->waitingCatalogsChanged();
    QTRY_COMPARE(model.rowCount(), 2);
    view.forceSelection({{catalog, 1}, {3, 1}});
    QVERIFY(PhotoCatalog::setAway(true));
    emit manager->waitingCatalogsChanged();
    QTRY_VERIFY(!isEnabled());
    QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, view.visualRect(model.findID({3, 1})).center());
    QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, view.viewport()->rect().bottomLeft()); // below the rows
    QCOMPARE(view.selectedContainerIds(), (QList<DbID>{{3, 1}}));
    QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, view.visualRect(model.findID({catalog, 1})).center());
    view.unmountDatabase();
    QTRY_COMPARE(manager->mountedCatalogs(), QList<DbIndex>{3});
    QVERIFY(PhotoCatalog::setAway(false));
}

void FolderTreesTest::foldersTakeWhatMayLieThere()
{
    const DbID own = make("own"), below = make("own/below"), outside = make("outside", true), elsewhere = make("elsewhere", true);
    DBModel model;
    DBView view;
    view.setModel(&model);
    view.resize(300, 400);
    view.show();
    QTRY_VERIFY(model.findID(below).isValid());
    view.expandAll();
    SelectionList photo;
    photo.beginChange();
    photo.addItem({{catalog, 7}, outside, {catalog, 8}, SelectionRecord::Visible});
    photo.endChange();
    SelectionList other;
    other.beginChange();
    other.addItem({{3, 7}, {3, 5}, {3, 8}, SelectionRecord::Visible});
    other.endChange();
    // Photos outside the catalog, and of another catalog.
    const SelectionMime photoOutside(photo), photoOfAnother(other);
    ContainerDbIDMime folder;
    folder.containerIds = {own};
    ContainerDbIDMime folderOutside;
    folderOutside.containerIds = {outside};
    const struct
    {
        const QMimeData *dragged;
        DbID target;
        Qt::DropAction action;
        bool isTaken;
    } drags[] = {{&photoOutside, own, Qt::MoveAction, false}, // the catalog can't move files outside its own folder
                 {&photoOutside, own, Qt::CopyAction, true},
                 {&photoOutside, elsewhere, Qt::MoveAction, true},
                 {&photoOutside, {catalog, 1}, Qt::CopyAction, false},
                 {&photoOfAnother, own, Qt::CopyAction, false},
                 {&folder, below, Qt::MoveAction, false}, // into itself
                 {&folder, elsewhere, Qt::MoveAction, true},
                 {&folderOutside, own, Qt::MoveAction, true},
                 {&folderOutside, own, Qt::CopyAction, false}};
    QStringList told;
    const QImage plain = view.grab().toImage();
    QList<bool> isFramed;
    for (const auto &drag : drags) {
        const bool isTaken = dragOver(view.viewport(), view.visualRect(model.findID(drag.target)).center(), *drag.dragged, drag.action);
        QVERIFY2(isTaken == drag.isTaken, qPrintable(QString::number(&drag - drags)));
        // Otherwise the last tool tip is still fading out.
        if (drag.isTaken || told.isEmpty() || drag.dragged == &photoOfAnother)
            told += QTextDocumentFragment::fromHtml(QToolTip::text()).toPlainText();
        isFramed += view.grab().toImage() != plain;
    }
    QCOMPARE(isFramed, (QList{false, true, true, false, false, false, true, true, false}));
    QDragLeaveEvent leave;
    QCoreApplication::sendEvent(view.viewport(), &leave);
    QCOMPARE(view.grab().toImage(), plain);
    QCOMPARE(told.replaceInStrings(DbManager::instance()->spec(catalog).name, "Photos"), lines(R"(
        These photos stay in their folder on the disk. Hold Ctrl to copy them here.
        Copies the files on the disk to "own".
        Moves the files on the disk to "elsewhere".
        To have these photos in "Photos", import their folder there: the edits in their XMP files come along.
        Moves the folder on the disk to "elsewhere".
        Moves the folder to "own" in the catalog only. On the disk it stays where it is.)"));
    QTRY_VERIFY_WITH_TIMEOUT(!QToolTip::isVisible(), 5000); // immediately, not after the time for reading it
}

void FolderTreesTest::photosGoIntoOtherFolders()
{
    const auto writeSidecars = [](bool on) { Preferences::change([on](Preferences &preferences) { preferences.allowCatalogXmpCreation = on; }); };
    writeSidecars(false); // sidecars would be written at any time
    const QScopeGuard asBefore([&] { writeSidecars(true); });
    for (const char *const name : {"a.jpg", "b.jpg"})
        m_photos->addPhoto(name);
    m_photos->importPhotos();
    const DbID own = make("own"), other = make("other");
    DBModel model;
    DBView view;
    view.setModel(&model);
    view.resize(300, 400);
    view.show();
    make(m_photos->file("below").mid(1), true);
    QTRY_VERIFY(model.findID(other).isValid());
    // A folder that contains photos isn't left out.
    QTRY_VERIFY(text(model, model.findID({catalog, 1})).contains("photos(below)"));
    view.expandAll();
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    QStringList now;
    m_photos->changes(now);
    const auto recordOf = [](const HID &entry) {
        ContainerChildItem item;
        item.hid = entry;
        CatalogTables::instance().containerTable.getItemByHid(item);
        return SelectionRecord{entry, item.id, item.childID, SelectionRecord::Visible};
    };
    const auto drop = [&](const HID &entry, const DbID &folder, Qt::DropAction action) {
        messages.clear();
        TestSupport::drop(view.viewport(), view.visualRect(model.findID(folder)).center(), SelectionMime(SelectionList({recordOf(entry)})), action);
        TestSupport::waitFor([] { return !Commander::the()->isBusy(); });
        return QStringList(messages.value(0).value(0).toString()) + m_photos->changes(now);
    };
    // Folders with photos are bold.
    const auto isBold = [&](const DbID &folder) { return model.findID(folder).data(Qt::FontRole).value<QFont>().bold(); };
    QCOMPARE(drop(BatchQueues::entries()[1], own, Qt::CopyAction), lines(R"(
        Copying versions
        - own:
        + own/b.jpg 64x48: b, metadata not read yet
        + own: b)"));
    const HID copy = BatchQueues::entries().last();
    QTRY_VERIFY(isBold(own) && !isBold(other));
    QCOMPARE(drop(copy, other, Qt::MoveAction), lines(R"(
        Moving versions
        - other:
        - own/b.jpg 64x48: b, metadata not read yet
        - own: b
        + other/b.jpg 64x48: b, metadata not read yet
        + other: b
        + own:)"));
    QTRY_VERIFY(!isBold(own) && isBold(other));
    QCOMPARE(drop(copy, other, Qt::MoveAction), lines(R"(
        No copy or move action required.)"));
    QCOMPARE(drop(copy, other, Qt::CopyAction), lines(R"(
        Copying versions
        - other: b
        + other/b(1).jpg 64x48: b(1), metadata not read yet
        + other: b b(1))"));

    // A closed stack is moved as a whole, but without the photos that the filter hides
    Settings change(true);
    change.mainLayer()->options->setInt("rating", 0, 1);
    Commander::the()->push(new BulkSettingsChangedCmd({recordOf(copy).id}, &change, "Stars"));
    Commander::the()->push(new StackCommand(SelectionList({recordOf(copy), recordOf(BatchQueues::entries()[1])})));
    QTRY_VERIFY(!Commander::the()->isBusy());
    Commander::the()->push(new ToggleStackCommand(SelectionList({recordOf(copy)})));
    QTRY_VERIFY(!Commander::the()->isBusy());
    browse(copy);
    ThumbFilter &browser = Desk::instance().browser;
    for (const auto &[filter, moved] : {std::pair(0u, "(b b(1))"), {1u << 2, "b"}}) {
        browser.setFilterSpec({filter, false, false});
        QTRY_COMPARE(browser.list()->entries.size(), filter ? 1 : 2);
        m_photos->changes(now);
        QCOMPARE(drop(copy, own, Qt::MoveAction).filter("+ own:"), QStringList(QString("+ own: ") + moved));
        Commander::the()->undo();
        QTRY_VERIFY(!Commander::the()->isBusy());
    }
    browser.setContainer(nullptr);

    // The photos of a stack are in the folder around it, which isn't the catalog's own
    const QList<HID> originals = BatchQueues::entries().first(2);
    const SelectionList both({recordOf(originals[0]), recordOf(originals[1])});
    const DbID around = both.selectedList()[0].parentId;
    QVERIFY(Commander::the()->push(new StackCommand(both)));
    QTRY_VERIFY(!Commander::the()->isBusy());
    m_photos->changes(now);
    const DbID stack = recordOf(originals[0]).parentId;
    QVERIFY(stack != around);
    QTRY_VERIFY(model.folderOf(stack));
    QCOMPARE(model.folderOf(stack)->id, around);
    QCOMPARE(drop(originals[0], own, Qt::MoveAction), QStringList(""));

    QDesktopServices::setUrlHandler("file", this, "openFolder");
    Answers::menu(view.viewport(), view.visualRect(model.findID(around)).center(), "Open in file manager");
    QTRY_COMPARE(m_opened, QStringList(m_photos->photos()));
    QDesktopServices::unsetUrlHandler("file");
}

void FolderTreesTest::diskFoldersOpenOnTheWay()
{
    const QString folder = m_photos->file("a/b");
    QVERIFY(QDir().mkpath(folder) && QDir().mkpath(m_photos->file("b")));
    QScrollArea panel;
    panel.setWidgetResizable(true);
    panel.setWidget(new QWidget);
    panel.resize(300, 60);
    DirectoryView view;
    QVERIFY(view.isExpanded(view.directories()->nearest("/")));
    auto *const column = new QVBoxLayout(panel.widget());
    auto *const above = new QLabel("Another section");
    above->setFixedHeight(300);
    column->addWidget(above);
    view.setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Fixed); // as in the tool box
    column->addWidget(&view);
    view.setDir(folder);
    QCOMPARE(view.cleanDir(), folder);
    QTRY_VERIFY(view.selectionModel()->hasSelection());
    QCOMPARE(view.cleanDir(), folder);
    panel.show(); // the panel is shown only now
    const auto place = [&] { return view.viewport()->mapTo(&panel, view.visualRect(view.selectionModel()->selectedIndexes().value(0)).center()); };
    QTRY_VERIFY2(panel.viewport()->geometry().contains(place()), qPrintable(QString::number(place().y())));
    // On the offscreen platform, messages take the focus.
    QTRY_VERIFY((panel.activateWindow(), view.setFocus(), view.hasFocus()));
    for (int row = 0; row < 5; ++row) {
        QTest::keyClick(&view, Qt::Key_Up);
        QTRY_VERIFY2(panel.viewport()->geometry().contains(place()), qPrintable(QString::number(place().y())));
    }
    panel.verticalScrollBar()->setValue(0);
    panel.hide(); // the same again
    view.setDir(folder);
    QTRY_VERIFY(view.selectionModel()->isSelected(view.directories()->nearest(folder)));
    panel.show();
    QTRY_VERIFY2(panel.viewport()->geometry().contains(place()), qPrintable(QString::number(place().y())));
    QCOMPARE(view.cleanDir(), folder);
    for (const bool isOpen : {false, true}) { // the tree is as high as its visible rows
        view.setExpanded(view.directories()->nearest("/"), isOpen);
        QTRY_VERIFY(view.height() >= view.sizeHint().height());
    }
    const DirectoryModel &model = *view.directories();
    for (const char *const name : {"a/.hidden", "a/c", "a/A"})
        QVERIFY(QDir().mkpath(m_photos->file(name)));
    QTRY_COMPARE(text(model, model.nearest(m_photos->file("a"))), QString("A b c"));
    QTRY_COMPARE(view.height(), view.sizeHint().height());
    view.setDir(m_photos->file("a/A"));
    QTRY_VERIFY(view.selectionModel()->isSelected(model.nearest(m_photos->file("a/A"))));
    const QSignalSpy choices(&view.choice, &ContainerChoice::changed);
    QVERIFY(QDir().rmdir(m_photos->file("a/A")));
    QTRY_COMPARE(text(model, model.nearest(m_photos->file("a"))), QString("b c"));
    QVERIFY(choices.isEmpty() && !view.selectionModel()->hasSelection()); // the folder beside it isn't selected instead
    QTRY_COMPARE(view.height(), view.sizeHint().height()); // no empty space remains below
    QVERIFY(QDir().mkpath(m_photos->file("a/A"))); // as if a card had returned
    QTRY_VERIFY(view.selectionModel()->isSelected(model.nearest(m_photos->file("a/A"))));
    QVERIFY(choices.isEmpty());
    view.expand(model.nearest(folder));
    QTRY_VERIFY(!model.hasChildren(model.nearest(folder))); // then its arrow disappears
    for (const char *const justMade : {"a/new", "a-b/c"}) {
        QVERIFY(QDir().mkpath(m_photos->file(justMade)));
        view.setDir(m_photos->file(justMade));
        QTRY_VERIFY(view.selectionModel()->hasSelection());
        QCOMPARE(model.item(view.selectionModel()->selectedIndexes()[0])->path, m_photos->file(justMade));
    }
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    view.setDir(m_photos->file("a/c/gone"));
    QTRY_COMPARE(view.cleanDir(), QString());
    QCOMPARE(messages.value(0).value(0).toString(), "The folder " + m_photos->file("a/c/gone") + " doesn't exist.");
    QVERIFY(model.flags(model.nearest(m_photos->file("a"))).testFlag(Qt::ItemIsDragEnabled) && !model.flags(model.nearest("/usr")).testFlag(Qt::ItemIsDragEnabled));
    {
        const QSignalSpy disks(&model, &DirectoryModel::disksChanged); // makes the browser search for new photos
        const SmallDisk card(m_photos->file("a/c"), 1);
        if (!card.isMounted())
            QSKIP("Mounting a disk takes more rights");
        QTRY_VERIFY(!disks.isEmpty());
        QVERIFY(QDir().mkpath(m_photos->file("a/c/DCIM")));
        QTRY_COMPARE(text(model, model.nearest(m_photos->file("a/c"))), QString("DCIM"));
    }
    QTRY_COMPARE(text(model, model.nearest(m_photos->file("a/c"))), QString());
}

void FolderTreesTest::bookmarksLast()
{
    QFile file(globals->userHome + "/folders.txt");
    QVERIFY(file.open(QIODevice::WriteOnly));
    file.write("/a/b ||| My photos ||| Ctrl+1\n\ntwo|||fields\n|||no folder|||\n/c|||/c|||\n/d|||/d|||Ctrl+1\n");
    file.close();
    const auto bookmarks = [] {
        QStringList texts;
        for (const FolderQueue &folder : FolderShortcuts::instance().folders())
            texts += folder.path + '=' + folder.name + '=' + folder.key.toString(QKeySequence::PortableText);
        return texts;
    };
    // The first bookmark keeps the key.
    QCOMPARE(bookmarks(), (QStringList{"/a/b=My photos=Ctrl+1", "/c=/c=", "/d=/d="}));
    QVERIFY(FolderShortcuts::instance().setKey("/c", QKeySequence("Ctrl+2")));
    Desk::destroy(); // simulates a restart
    QCOMPARE(bookmarks(), (QStringList{"/a/b=My photos=Ctrl+1", "/c=/c=Ctrl+2", "/d=/d="}));
    FolderShortcuts::instance().add({"/e/f/", "/e/f/", {}});
    const DirectoryView view;
    // The user hasn't selected a folder yet.
    QCOMPARE(view.getLastDir(), QStandardPaths::writableLocation(QStandardPaths::PicturesLocation));
    QCOMPARE(text(*view.directories(), {}), "<Ctrl+1>  My photos <Ctrl+2>  /c /d /e/f /");
}

void FolderTreesTest::catalogsFollowFoldersOfTheDisk()
{
    QVERIFY(QDir().mkpath(m_photos->file("old")));
    m_photos->addPhoto("old/a.jpg");
    const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(m_photos->file("old"), catalog);
    const auto imported = [this](const char *name) { return make(m_photos->file(name).mid(1), true); };
    // The first row is in the cache, because the folder was browsed.
    const DbID shown = CatalogFolders::ofDisk(m_photos->file("old"))->dbId(), catalogued = imported("old");
    Commander &commander = *Commander::the();
    DirectoryView view;
    view.setDir(m_photos->file("old"));
    QTRY_VERIFY(view.selectionModel()->hasSelection());
    view.setVisibleDir(m_photos->file({})); // the user scrolls to other folders, but the selection stays
    FolderShortcuts::instance().add({m_photos->file("old"), m_photos->file("old"), {}});
    QSignalSpy choices(&view.choice, &ContainerChoice::changed);
    const auto wait = [&] { return TestSupport::waitFor([&] { return !commander.isBusy(); }); };
    globals->settings.setValue("/Browser/dir", m_photos->file("old")); // as if the user had selected it
    commander.push(new DirViewRenameFolderCommand(m_photos->file("old"), m_photos->file("new")));
    QVERIFY(wait() && QFile::exists(m_photos->file("new/a.jpg")));
    QCOMPARE(folder->folder(), m_photos->file("new"));
    QTRY_VERIFY(view.selectionModel()->hasSelection());
    QCOMPARE(view.cleanDir(), m_photos->file("new"));
    QCOMPARE(view.getLastDir(), m_photos->file("new")); // stored for the next start
    QCOMPARE(FolderShortcuts::instance().folders().first().path, m_photos->file("new"));
    QVERIFY(choices.isEmpty()); // the browser continues to show the same photos
    QCOMPARE(CatalogFolders::ofDisk(m_photos->file("new"))->dbId(), shown);
    QCOMPARE(imported("new"), catalogued);
    commander.undo();
    QVERIFY(wait() && QFile::exists(m_photos->file("old/a.jpg")));
    QCOMPARE(folder->folder(), m_photos->file("old"));

    // Into another folder that isn't in any catalog yet
    QVERIFY(QDir().mkpath(m_photos->file("above")));
    const QSignalSpy messages(&commander, &Commander::messageSent);
    commander.push(new DirViewRenameFolderCommand(m_photos->file("old"), m_photos->file("above/old")));
    for (const char *const place : {"above/old", "old", "above/old", "old"}) {
        QVERIFY(wait() && QFile::exists(m_photos->file(place) + "/a.jpg"));
        QCOMPARE(folder->folder(), m_photos->file(place));
        QCOMPARE(FolderShortcuts::instance().folders().first().path, m_photos->file(place));
        QCOMPARE(CatalogFolders::ofDisk(m_photos->file(place))->dbId(), shown);
        QCOMPARE(imported(place), catalogued);
        ContainerItem row;
        row.id = catalogued;
        QVERIFY(CatalogTables::instance().containerInfoTable.getItem(row));
        QCOMPARE(row.parentID, make(QFileInfo(m_photos->file(place)).path().mid(1), true));
        commander.canUndo() && place == QString("above/old") ? commander.undo() : commander.redo();
    }
    const QString said = "The folder \"old\" is in " + m_photos->file("above") + " now.";
    QVERIFY(std::ranges::any_of(messages, [&](const QList<QVariant> &message) { return message[0] == said; }));
    commander.undo();
    QVERIFY(wait());

    // The catalog still contains the name of a folder that existed before
    imported("former");
    commander.push(new DirViewRenameFolderCommand(m_photos->file("old"), m_photos->file("former")));
    QVERIFY(wait() && QFile::exists(m_photos->file("former/a.jpg")));
    QCOMPARE(imported("former"), catalogued);
    commander.undo();
    QVERIFY(wait());
    QCOMPARE(imported("old"), catalogued);

    // Existing folders aren't replaced
    QVERIFY(QDir().mkpath(m_photos->file("new")));
    commander.push(new DirViewRenameFolderCommand(m_photos->file("old"), m_photos->file("new")));
    QVERIFY(wait() && QFile::exists(m_photos->file("old/a.jpg")));
    QCOMPARE(folder->folder(), m_photos->file("old"));

    // Also in catalogs that follow one whose disk is missing
    addCatalog();
    const DbIndex other = 3;
    const auto inOther = [&](const QString &place) { return CatalogFolders::make("__CATALOG_ROOT__/assets/" + m_photos->file(place).mid(1), other, true)->dbId(); };
    const DbID there = inOther("old"), empty = inOther("new");
    QVERIFY(PhotoCatalog::setAway(true));
    commander.push(new DirViewRenameFolderCommand(m_photos->file("old"), m_photos->file("newer")));
    QVERIFY(wait() && QFile::exists(m_photos->file("newer/a.jpg")));
    QCOMPARE(inOther("newer"), there);
    commander.undo();
    QVERIFY(wait() && QFile::exists(m_photos->file("old/a.jpg")));
    QCOMPARE(inOther("old"), there);
    ContainerItem row;
    row.id = empty;
    commander.push(new DirViewRemoveEmptyFolderCommand(m_photos->file("new")));
    QVERIFY(wait() && !QFile::exists(m_photos->file("new")) && !CatalogTables::instance().containerInfoTable.getItem(row));
    QVERIFY(PhotoCatalog::setAway(false));

    // A closed catalog follows when it is opened again, also to another disk and back. Files that can't be
    // moved there, or whose name is taken, stay behind.
    const SmallDisk disk(m_photos->file("disk"), 4);
    if (!disk.isMounted())
        QSKIP("mounting a small disk takes more rights");
    const QString pipe = m_photos->file("old/pipe"), twice = m_photos->file("old/twice"), twiceThere = m_photos->file("disk/old/twice");
    QVERIFY(::mkfifo(QFile::encodeName(pipe).constData(), 0600) == 0);
    for (const char *const place : {"disk/old", "old"}) {
        const bool isBack = place == QString("old");
        DbManager::instance()->unmount(other);
        isBack ? commander.undo() : void(commander.push(new DirViewRenameFolderCommand(m_photos->file("old"), m_photos->file(place))));
        QVERIFY(wait() && QFile::exists(m_photos->file(place) + "/a.jpg"));
        QCOMPARE(QFile::exists(m_photos->file("old/a.jpg")), isBack);
        QCOMPARE(m_photos->user().messages.value(isBack).section('\n', 1), isBack ? twiceThere : pipe);
        QCOMPARE(folder->folder(), m_photos->file(place));
        QCOMPARE(imported(place), catalogued);
        DbManager::instance()->mount(DbManager::instance()->open(DbManager::instance()->spec(other).folder, false));
        commander.read(FolderFollowers::finishAll, [] {});
        QVERIFY(wait());
        QCOMPARE(inOther(place), there);
        QVERIFY(QFile(twice).open(QIODevice::WriteOnly) && QFile(twiceThere).open(QIODevice::WriteOnly));
    }
    QVERIFY(QFile::remove(twice) && QDir(m_photos->file("disk/old")).removeRecursively());

    // The program is killed before another catalog has followed
    BUndoData moved(catalog);
    moved.folder = BUndoData::FolderMove{folder->dbId(), m_photos->file("old"), m_photos->file("disk/old")};
    for (const bool forward : {true, false}) {
        const QString from = forward ? moved.folder->from : moved.folder->to, to = forward ? moved.folder->to : moved.folder->from;
        FolderFollowers::writeMoveNotes(catalog, from, to);
        const auto follow = [&] { return FolderFollowers::follow(moved, from, to); };
        QVERIFY(FolderFollowers::makeRoom(catalog, from, to) && (forward ? moved.write(true, follow) : moved.write(false)));
        commander.read(FolderFollowers::finishAll, [] {});
        QVERIFY(wait());
        QCOMPARE(inOther(forward ? "disk/old" : "old"), there);
    }
    QVERIFY(QFile::remove(pipe));

    // Other catalogs may contain a catalog's own folders
    const DbID own = CatalogFolders::make("__CATALOG_ROOT__/assets/own", other, false)->dbId();
    const QString assets = DbManager::instance()->spec(other).folder + "/assets/";
    const AssetPtr<PathAsset> known = PathAllocator::instance()->findAsset(assets + "own", catalog);
    commander.push(new DBRenameFolderCommand(own, "renamed"));
    QVERIFY(wait());
    QCOMPARE(known->folder(), assets + "renamed");
    commander.undo();
    QVERIFY(wait());
    QCOMPARE(known->folder(), assets + "own");

    // An empty folder is removed from the catalogs that show it
    QVERIFY(QFile::remove(m_photos->file("old/a.jpg")));
    row.id = catalogued;
    // A mount point can't be removed, so the catalogs keep the folder.
    if (const SmallDisk disk(m_photos->file("old"), 1); disk.isMounted()) {
        commander.push(new DirViewRemoveEmptyFolderCommand(m_photos->file("old")));
        QVERIFY(wait() && CatalogTables::instance().containerInfoTable.getItem(row));
    }
    commander.push(new DirViewRemoveEmptyFolderCommand(m_photos->file("old")));
    QVERIFY(wait() && !QFile::exists(m_photos->file("old")) && !CatalogTables::instance().containerInfoTable.getItem(row));
    commander.undo();
    QVERIFY(wait() && QFile::exists(m_photos->file("old")) && CatalogTables::instance().containerInfoTable.getItem(row));
    {
        const SmallDisk card(m_photos->file("old"), 1); // a mount point can't be removed
        commander.redo();
        QVERIFY(wait() && (!card.isMounted() || CatalogTables::instance().containerInfoTable.getItem(row)));
        if (!card.isMounted())
            commander.undo();
    }
    QVERIFY(wait() && QDir().rmdir(m_photos->file("old"))); // another program has already removed it
    commander.redo();
    QVERIFY(wait() && !commander.canRedo());
}

void FolderTreesTest::catalogFoldersHaveTheirMenus()
{
    const DbID own = make("own"), outside = make("outside", true);
    DBModel model;
    DBView view;
    view.setModel(&model);
    view.resize(300, 400);
    view.show();
    QTRY_VERIFY(model.findID(own).isValid());
    const auto menu = [&](const DbID &folder, const QString &entry = {}, const QString &typed = {}) {
        view.expandAll();
        return Answers::menu(view.viewport(), view.visualRect(model.findID(folder)).center(), entry, typed);
    };
    const auto folders = [&] { return text(model, model.findID({catalog, 1})); };
    const auto tip = [&](const DbID &row) { return QTextDocumentFragment::fromHtml(model.findID(row).data(Qt::ToolTipRole).toString()).toPlainText(); };
    QCOMPARE(tip({catalog, 1}), DbManager::instance()->spec(catalog).url());
    QCOMPARE(tip(own), "own");
    for (const auto &[row, drawing] : {std::pair(DbID{catalog, 1}, "database"), {own, "folder"}, {outside, "folder-managed"}})
        QCOMPARE(model.findID(row).data(Qt::DecorationRole).value<QIcon>().pixmap(16).toImage(), quietIcon(drawing).pixmap(16).toImage());
    const QSignalSpy offered(&view, &DBView::menuAboutToShow); // allows queues to add their entries
    QCOMPARE(menu({catalog, 1}), "New Library Folder..., (Remove Empty Folder), Open in file manager, Set Movable Paths...");
    QCOMPARE(offered.size(), 0);
    QCOMPARE(menu(outside), "New Library Folder..., Remove Empty Folder, Set Movable Paths...");
    QCOMPARE(offered.size(), 1);
    QCOMPARE(menu(own, "New Library Folder...", "May"), "New Library Folder..., Rename, Remove Empty Folder, Open in file manager");
    QTRY_COMPARE(folders(), "outside own(May)");
    const QModelIndex may = model.index(0, 0, model.findID(own));
    const DbID month = model.item(may)->id;
    QCOMPARE(menu(own), "New Library Folder..., Rename, (Remove Empty Folder), Open in file manager");
    const int steps = Commander::the()->index();
    for (const char *const name : {"May", "June"}) { // the current name isn't a change
        menu(month, "Rename");
        auto *const line = view.findChild<QLineEdit *>();
        QVERIFY(line);
        line->setText(name);
        QTest::keyClick(line, Qt::Key_Return);
        QTRY_VERIFY(!view.findChild<QLineEdit *>());
    }
    QTRY_COMPARE(folders(), "outside own(June)");
    QCOMPARE(Commander::the()->index(), steps + 1);
    menu(month, "Remove Empty Folder");
    QTRY_COMPARE(folders(), "outside own");
    for (const char *const before : {"outside own(June)", "outside own(May)", "outside own"}) {
        Commander::the()->undo();
        QTRY_COMPARE(folders(), before);
    }

    // Dragged into another folder, after the user has agreed
    const DbID year = make("2010");
    QTRY_COMPARE(folders(), "2010 outside own");
    view.expandAll();
    QVERIFY(view.dragEnabled() && view.acceptDrops());
    const std::unique_ptr<QMimeData> dragged(model.mimeData({model.findID(own)}));
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    for (const bool isAgreed : {false, true}) {
        m_photos->user().answer = isAgreed;
        QVERIFY(drop(view.viewport(), view.visualRect(model.findID(year)).center(), *dragged, Qt::MoveAction));
        QTRY_COMPARE(m_photos->user().messages.size(), isAgreed ? 2 : 1);
        QTRY_COMPARE(folders(), isAgreed ? "2010(own) outside" : "2010 outside own");
        QCOMPARE(messages.value(0).value(0).toString(), "Cancelling move catalog folder");
        QVERIFY(m_photos->user().explained.contains("will also move the associated files"));
    }
    const DbID again = make("own"); // the other folder already contains one with this name
    QTRY_VERIFY(model.findID(again).isValid());
    view.expandAll();
    const std::unique_ptr<QMimeData> second(model.mimeData({model.findID(again)}));
    QVERIFY(drop(view.viewport(), view.visualRect(model.findID(year)).center(), *second, Qt::MoveAction));
    QTRY_VERIFY(!messages.isEmpty() && messages.last()[0].toString() == "Unable to move the catalog folder");
    QCOMPARE(folders(), "2010(own) outside own");
    const std::unique_ptr<QMimeData> both(model.mimeData({model.findID(own), model.findID(outside)}));
    QCOMPARE(qobject_cast<const ContainerDbIDMime *>(both.get())->containerIds, (QList{own, outside}));
    QVERIFY(model.flags(model.findID(own)).testFlag(Qt::ItemIsEditable) && !model.flags(model.findID(outside)).testFlag(Qt::ItemIsEditable));
}

void FolderTreesTest::diskFoldersHaveTheirMenus()
{
    DiskFolders disk(*m_photos);
    const auto folders = [&] { return QDir(m_photos->file("a")).entryList(QDir::Dirs | QDir::NoDotAndDotDot).join(u' '); };
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    QCOMPARE(disk.menu("a"), "Refresh, Import Folder..., New folder..., Rename folder..., (Remove empty folder), Bookmark this folder");
    QCOMPARE(Answers::menu(disk.view.viewport(), disk.placeOf(disk.model.nearest("/"))),
             "Refresh, Import Folder..., New folder..., (Rename folder...), (Remove empty folder), Bookmark this folder");
    const std::unique_ptr<QMimeData> dragged(disk.model.mimeData({disk.model.nearest(m_photos->file("a")), disk.model.nearest(m_photos->file("c"))}));
    QCOMPARE(dragged->urls(), (QList<QUrl>{QUrl::fromLocalFile(m_photos->file("a")), QUrl::fromLocalFile(m_photos->file("c"))}));
    disk.menu("a", "New folder...", "b/e");
    QCOMPARE(messages.value(0).value(0).toString(), "\"b/e\" can't be used as a folder name.");
    disk.menu("c", "New folder...", "f");
    // Expanded, so that the new folder is visible.
    QTRY_VERIFY(disk.view.isExpanded(disk.model.nearest(m_photos->file("c"))));
    QTRY_COMPARE(text(disk.model, disk.model.nearest(m_photos->file("c"))), "f");
    QVERIFY(QDir(m_photos->file("a/b")).isEmpty());
    Commander::the()->undo();
    QTRY_VERIFY(!QFile::exists(m_photos->file("c/f")));
    disk.menu("a", "Import Folder...");
    auto *const import = disk.view.findChild<ImportDialog *>();
    QVERIFY(import);
    QCOMPARE(shown(*import).first(2), (QStringList{"Source Folder:", "[a]"}));
    import->reject();
    disk.menu("a", "New folder...", "d");
    QTRY_COMPARE(folders(), "b d");
    QTRY_COMPARE(text(disk.model, disk.model.nearest(m_photos->file("a"))), "b d");
    const int steps = Commander::the()->index();
    messages.clear();
    QString proposed;
    {
        const auto user = Answers::whenAsked([&](QWidget *question) {
            proposed = question->findChild<QLineEdit *>()->text();
            question->close();
        });
        disk.menu("a/d", "Rename folder...");
        QTRY_COMPARE(proposed, "d");
    }
    disk.menu("a/d", "Rename folder...", "b"); // this name is taken
    QTRY_COMPARE(messages.value(1).value(0).toString(), "Unable to rename folder.");
    QTRY_VERIFY(!Commander::the()->isBusy());
    messages.clear();
    disk.menu("a/d", "Rename folder...", "d"); // the current name
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->index(), steps);
    QVERIFY(messages.isEmpty());
    disk.menu("a/d", "Rename folder...", "e");
    QTRY_COMPARE(folders(), "b e");
    QTRY_COMPARE(text(disk.model, disk.model.nearest(m_photos->file("a"))), "b e");
    const QString hidden = m_photos->addPhoto("a/e/.hidden.jpg");
    messages.clear();
    disk.menu("a/e", "Remove empty folder");
    QTRY_COMPARE(messages.value(0).value(0).toString(), "The folder isn't empty.");
    QVERIFY(QFile::remove(hidden));
    for (const bool isAgreed : {false, true}) {
        m_photos->user().answer = isAgreed;
        disk.menu("a/e", "Remove empty folder");
        QTRY_COMPARE(m_photos->user().messages.size(), isAgreed ? 2 : 1);
        QTRY_COMPARE(folders(), isAgreed ? "b" : "b e");
    }
    for (const char *const before : {"b e", "b d", "b"}) {
        Commander::the()->undo();
        QTRY_COMPARE(folders(), before);
    }
}

void FolderTreesTest::bookmarksLeadToTheirFolders()
{
    DiskFolders disk(*m_photos);
    disk.menu("a", "Bookmark this folder");
    QTRY_COMPARE(FolderShortcuts::instance().folders().size(), 1);
    QVERIFY(disk.menu("a").endsWith("Remove Bookmark, Create shortcut..."));
    QCOMPARE(Answers::menu(disk.view.viewport(), disk.placeOf(disk.model.index(0, 0))),
             "Refresh, Import Folder..., (New folder...), (Rename folder...), (Remove empty folder), Remove Bookmark, Create shortcut...");
    disk.menu("a", "Create shortcut...");
    auto *const hotkey = disk.view.findChild<HotkeyDialog *>();
    QVERIFY(hotkey);
    QTest::keyClick(hotkey, Qt::Key_7, Qt::ControlModifier);
    const QSignalSpy looksOtherwise(&disk.model, &QAbstractItemModel::dataChanged);
    hotkey->accept();
    QTRY_COMPARE(disk.model.index(0, 0).data().toString(), "<Ctrl+7>  " + m_photos->file("a"));
    QVERIFY(std::ranges::any_of(looksOtherwise, [&](const QList<QVariant> &rows) { return rows[0].toModelIndex() == disk.model.index(0, 0); }));
    for (const auto &[row, drawing] : {std::pair(disk.model.index(0, 0), "star_on"), {disk.model.nearest("/"), "folder"}})
        QCOMPARE(row.data(Qt::DecorationRole).value<QIcon>().pixmap(16).toImage(), quietIcon(drawing).pixmap(16).toImage());
    QSignalSpy choices(&disk.view.choice, &ContainerChoice::changed);
    QTest::mouseClick(disk.view.viewport(), Qt::LeftButton, {}, disk.placeOf(disk.model.index(0, 0)));
    QCOMPARE(choices.size(), 1);
    QCOMPARE(disk.view.cleanDir(), m_photos->file("a"));
    QCOMPARE(disk.view.getLastDir(), m_photos->file("a"));
    QTRY_VERIFY(disk.view.selectionModel()->isSelected(disk.model.nearest(m_photos->file("a"))));
    QCOMPARE(QTextDocumentFragment::fromHtml(disk.model.nearest(m_photos->file("a")).data(Qt::ToolTipRole).toString()).toPlainText(), m_photos->file("a"));
    const QSignalSpy about(&disk.view.choice, &ContainerChoice::aboutToChange); // required for undo
    emit FolderShortcuts::instance().chosen(m_photos->file("c"));
    QCOMPARE(about.size(), 1);
    QTRY_VERIFY(disk.view.selectionModel()->isSelected(disk.model.nearest(m_photos->file("c"))));
    QCOMPARE(choices.size(), 2);
    QCOMPARE(disk.view.getLastDir(), m_photos->file("c"));
    for (const bool isOwnRow : {true, false}) { // or in the menu of the folder
        isOwnRow ? Answers::menu(disk.view.viewport(), disk.placeOf(disk.model.index(0, 0)), "Remove Bookmark") : disk.menu("a", "Remove Bookmark");
        QTRY_COMPARE(FolderShortcuts::instance().folders().size(), 0);
        if (isOwnRow)
            Commander::the()->undo();
        QTRY_COMPARE(FolderShortcuts::instance().folders().size(), int(isOwnRow));
    }
}

void FolderTreesTest::photosOfTheDiskMoveOnTheDisk()
{
    DiskFolders disk(*m_photos);
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({m_photos->addPhoto("a/photo.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    const CatalogTables &tables = CatalogTables::instance();
    ContainerChildItem entry;
    entry.hid = tables.masterTable.getItem(tables.versionTable.getMasterID(opened->photos()[0].version)).masterVersionHID;
    QVERIFY(tables.containerTable.getItemByHid(entry));
    const auto photos = [&] {
        QStringList files;
        for (const char *const folder : {"a", "a/b", "c"})
            for (const QString &name : QDir(m_photos->file(folder)).entryList({"*.jpg"}, QDir::Files))
                files += folder + ('/' + name);
        return files.join(' ');
    };
    for (const auto &[action, target, tip, message, files] :
         {std::tuple(Qt::MoveAction, "a", "Moves the files on the disk to \"a\".", "No copy or move action required for some versions.", "a/photo.jpg"),
          {Qt::CopyAction, "a", "Copies the files on the disk to \"a\".", "Copying versions", "a/photo(1).jpg a/photo.jpg"},
          {Qt::CopyAction, "a/b", "Copies the files on the disk to \"b\".", "Copying versions", "a/photo(1).jpg a/photo.jpg a/b/photo.jpg"},
          {Qt::MoveAction, "c", "Moves the files on the disk to \"c\".", "Moving versions", "a/photo(1).jpg a/b/photo.jpg c/photo.jpg"}}) {
        if (target == QLatin1String("c")) { // one of the opened files
            entry.hid = opened->photos()[0].entry;
            QVERIFY(tables.containerTable.getItemByHid(entry));
        }
        SelectionList photo;
        photo.beginChange();
        photo.addItem({entry.hid, entry.id, entry.childID, SelectionRecord::Visible});
        photo.endChange();
        const SelectionMime dragged(photo);
        const QPoint place = disk.placeOf(disk.model.nearest(m_photos->file(target)));
        QVERIFY(dragOver(disk.view.viewport(), place, dragged, action));
        QCOMPARE(QTextDocumentFragment::fromHtml(QToolTip::text()).toPlainText(), tip);
        messages.clear();
        QVERIFY(drop(disk.view.viewport(), place, dragged, action));
        QTRY_VERIFY(!messages.isEmpty());
        QCOMPARE(messages[0][0].toString(), message);
        QTRY_COMPARE(photos(), files);
        QTRY_VERIFY(!Commander::the()->isBusy());
    }
}

void FolderTreesTest::catalogsAreLookedAfter()
{
    QWidget window;
    Desk::instance().actions.create(&window);
    const DbID own = make("own");
    make("own/below");
    addCatalog();
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    const auto said = [&] {
        QStringList texts;
        for (const QList<QVariant> &message : std::exchange(static_cast<QList<QList<QVariant>> &>(messages), {}))
            texts += message[0].toString();
        return texts.join(u'|');
    };
    CatalogsDWidget panel(new DBModel(&window), &window);
    DBView &view = *panel.dbView();
    panel.resize(300, 400);
    window.resize(300, 400);
    window.show();
    QTRY_VERIFY(view.model()->rowCount() == 2);
    const QString catalogName = DbManager::instance()->spec(catalog).name;
    const auto rows = [&] { return shown(panel).replaceInStrings(catalogName, "Photos"); };
    QCOMPARE(rows(), lines(R"(
        [Open or close: on]
        Catalogs
        [Show Subfolders]
        [Keep at the top of every tab]
        "" Search
        - Photos
          - own
        - Holidays)"));
    const auto act = [&](int id) { Desk::instance().actions[id]->trigger(); };
    for (const int id : {ActionTable::NewLibraryFolder, ActionTable::CloseCatalog, ActionTable::WriteStandardXmpOfCatalog})
        act(id);
    QCOMPARE(said(), "Select the folder that should contain the new one.|Select the catalog to close.|Select the catalog first.");

    view.openToID(own);
    QTRY_VERIFY(view.selectionModel()->hasSelection());
    Answers::next([](QWidget *question) {
        question->findChild<QLineEdit *>()->setText("new");
        static_cast<QDialog *>(question)->accept();
    });
    act(ActionTable::NewLibraryFolder);
    QTRY_COMPARE(rows(), lines(R"(
        [Open or close: on]
        Catalogs
        [Show Subfolders]
        [Keep at the top of every tab]
        "" Search
        - Photos
          -* own
            - below
            - new
        - Holidays)"));

    const DBModel &model = *static_cast<const DBModel *>(view.model());
    // The tree is high enough to show all folders without scrolling.
    QVERIFY(view.sizeHint().height() >= 5 * view.visualRect(model.findID(own)).height());
    const auto menu = [&](const DbID &folder, const QString &entry) { return Answers::menu(view.viewport(), view.visualRect(model.findID(folder)).center(), entry); };
    QDesktopServices::setUrlHandler("file", this, "openFolder");
    menu(own, "Open in file manager");
    QTRY_COMPARE(m_opened.size(), 1);
    menu({catalog, 1}, "Open in file manager");
    QTRY_COMPARE(m_opened.size(), 2);
    QDesktopServices::unsetUrlHandler("file");
    QCOMPARE(m_opened, (QStringList{DbManager::instance()->spec(catalog).folder + "/assets/own", DbManager::instance()->spec(catalog).folder + "/assets"}));

    // All subfolders, or the folder alone. The choice is restored at the next start.
    QSignalSpy changed(&view.choice, &ContainerChoice::changed);
    auto *const recurse = qobject_cast<QAbstractButton *>(view.titleWidget());
    QList<bool> before; // the state that undo restores
    connect(&view.choice, &ContainerChoice::aboutToChange, this, [&] { before += view.isRecursive(); });
    recurse->click();
    QVERIFY(view.isRecursive() && DBView().isRecursive());
    QCOMPARE(before, QList{false});
    QCOMPARE(changed.size(), 1);
    QCOMPARE(changed[0][0], true);

    const QList<DbID> chosen = view.selectedContainerIds();
    view.clearSelection();
    said();
    act(ActionTable::NewLibraryFolder); // the folder of the last menu isn't used any more
    QCOMPARE(said(), "Select the folder that should contain the new one.");
    view.forceSelection(chosen);
    menu({catalog, 1}, "Write standard XMP for entire catalog");
    QTRY_COMPARE(messages.size(), 1);
    QCOMPARE(said(), "Write Standard XMP Files");
    m_photos->addPhoto("a.jpg");
    m_photos->importPhotos();
    {
        BSqlQuery query(CatalogRegister::instance()->rootConnection(), true);
        QVERIFY(query.exec("ALTER TABLE BXmpExport RENAME TO Damaged"));
        query.commit();
    }
    menu({catalog, 1}, "Write Glintmark XMP for entire catalog");
    QTRY_COMPARE(messages.size(), 1);
    QCOMPARE(said(), "Write Glintmark XMP File Failed");

    // Folders can't be moved between catalogs
    ContainerDbIDMime both;
    both.containerIds = {own, {3, 1}};
    QVERIFY(!dragOver(view.viewport(), {5, 5}, both, Qt::MoveAction));
    QCOMPARE(said(), "Selections from more than one database can't be dragged and dropped");

    menu({catalog, 1}, "Close Catalog");
    QTRY_COMPARE(rows(), lines(R"(
        [Open or close: on]
        Catalogs
        [Show Subfolders: on]
        [Keep at the top of every tab]
        "" Search
        - Holidays)"));
}

void FolderTreesTest::catalogsThatCantBeOpenedAreListed()
{
    addCatalog();
    const QString folder = DbManager::instance()->spec(3).folder;
    Desk::destroy();
    m_photos->stop();
    QVERIFY(QDir().rename(folder, folder + "-away")); // as if its disk were missing
    m_photos->start();
    make("own");
    QWidget window;
    Desk::instance().actions.create(&window);
    CatalogsDWidget panel(new DBModel(&window), &window);
    DBView &view = *panel.dbView();
    panel.resize(300, 400);
    window.resize(300, 400);
    window.show();
    const auto rows = [&] { return shown(view).replaceInStrings(DbManager::instance()->spec(catalog).name, "Photos"); };
    QTRY_COMPARE(rows(), lines(R"(
        - Photos
          - own
        - Holidays (not found) off)"));
    const QModelIndex away = view.model()->index(1, 0);
    QVERIFY(QTextDocumentFragment::fromHtml(away.data(Qt::ToolTipRole).toString()).toPlainText().contains(folder));
    const auto menu = [&](const QModelIndex &row, const QString &entry = {}) {
        const QString all = Answers::menu(view.viewport(), view.visualRect(row).center(), entry);
        return all.mid(all.indexOf("Close Catalog"));
    };
    QCOMPARE(menu(away), "Close Catalog, (Write standard XMP for entire catalog), (Write Glintmark XMP for entire catalog)");
    QCOMPARE(menu(view.model()->index(0, 0)), "Close Catalog, Write standard XMP for entire catalog, Write Glintmark XMP for entire catalog");
    menu(away, "Close Catalog");
    QTRY_COMPARE(rows(), lines(R"(
        - Photos
          - own)"));
}

void FolderTreesTest::aCatalogIsChosen()
{
    addCatalog();
    make("own");
    QWidget window;
    Desk::instance().actions.create(&window);
    Answers::next([](QWidget *dialog) {
        waitFor([dialog] { return dialog->findChild<DBView *>()->model()->rowCount() == 2; });
        for (const bool isOn : {true, false}) { // a catalog can be opened from this dialog
            QAction *const open = Desk::instance().actions[ActionTable::OpenCatalog];
            isOn ? open->setVisible(true) : open->setEnabled(false);
            QCOMPARE(shown(*dialog).contains("[Open Catalog...]"), isOn);
        }
        static_cast<QDialog *>(dialog)->accept();
    });
    QCOMPARE(DBDialog::chooseCatalog("Where to?", 0), catalog); // the first catalog, if none is selected
    for (const bool isAccepted : {true, false}) {
        QStringList texts;
        Answers::next([&](QWidget *dialog) {
            waitFor([dialog] { return dialog->findChild<DBView *>()->selectionModel()->hasSelection(); });
            texts = QStringList(dialog->windowTitle()) + shown(*dialog).replaceInStrings(DbManager::instance()->spec(catalog).name, "Photos");
            isAccepted ? static_cast<QDialog *>(dialog)->accept() : static_cast<QDialog *>(dialog)->reject();
        });
        QCOMPARE(DBDialog::chooseCatalog("Where to?", 3), isAccepted ? 3 : 0);
        QCOMPARE(texts, lines(R"(
            Where to?
            - Photos
              - own
            -* Holidays
            [OK]
            [Open Catalog...] off
            [New Catalog...] off
            [Cancel])"));
    }
}

GLINTMARK_TEST(FolderTreesTest)
#include "FolderTreesTest.moc"
