#include "Asset/naming/RenameFormats.h"
#include "Commands/Commander.h"
#include "Pipe/Pictures.h"
#include "Pipe/raw/DNGWriter.h"
#include "batch/BatchQueues.h"
#include "batch/editors/ExternalEditor.h"
#include "batch/editors/RoundtripQueue.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueuesAfterImport.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/jobs/ImportManager.h"
#include "metadata/write/ProgramName.h"
#include "print/PrintControllerAsset.h"
#include "print/PrintQueue.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "ui/Answers.h"
#include "ui/SelectedPhotos.h"
#include "ui/queues/BatchConvertDialog.h"
#include "ui/queues/EditorActions.h"
#include "ui/queues/ExportActions.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/queues/PrintQueueDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/queues/QueueModel.h"
#include "ui/queues/QueueTableView.h"
#include "ui/shortcuts/Hotkeys.h"

#include <QCheckBox>
#include <QComboBox>
#include <QLineEdit>
#include <QPushButton>
#include <QSignalSpy>

using namespace TestSupport;

/// Exporting photos: from the menus, to queues, and whole folders.
class ExportActionsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_catalog = std::make_unique<BatchQueues>();
        for (const char *const name : {"a.jpg", "b.jpg", "c.jpg"})
            m_catalog->addPhoto(name);
        QueuesAfterImport::install();
        ImportManager::instance()->init();
        m_window = std::make_unique<QWidget>();
        Desk::instance().actions.create(m_window.get());
    }
    void cleanup()
    {
        select({});
        m_window.reset();
        Desk::destroy();
        PrintControllerAsset::destroy();
        ImportManager::destroy();
        m_catalog.reset();
    }
    void photosAreExported();
    void photosComeFromACard();
    void menusHaveTheQueues();
    void keysBelongToQueues();
    void photosAreDroppedOnAQueue();
    void foldersAreSent();
    void theFolderOfShownPhotosIsProposed();
    void foldersArePrinted();
    void theEditorIsAskedFor();
    void photosGoToHDR();
    void rawDataGoBesideThePhoto();

private:
    /// Triggers an entry of a menu or its submenus: "Send to Batch/Web".
    static bool choose(const QMenu &menu, const QString &path)
    {
        for (QAction *const action : menu.actions())
            if (action->text() == path.section('/', 0, 0)) {
                if (action->menu())
                    return choose(*action->menu(), path.section('/', 1));
                action->trigger();
                return true;
            }
        return false;
    }
    /// Sets the folder for all files of a dialog.
    static void setFolder(const QDialog &dialog, const QString &folder)
    {
        dialog.findChildren<QComboBox *>()[0]->setCurrentIndex(BatchQueue::Fixed);
        for (QLineEdit *const line : dialog.findChildren<QLineEdit *>())
            if (line->placeholderText().isEmpty() && line->isVisible() && line->text().isEmpty())
                line->setText(folder);
    }
    QList<AssetPtr<VersionAsset>> versions() const
    {
        QList<AssetPtr<VersionAsset>> versions;
        for (const HID &entry : BatchQueues::entries()) {
            ContainerChildItem item;
            item.hid = entry;
            CatalogTables::instance().containerTable.getItemByHid(item);
            versions += AssetManager::instance()->getAsset(item.childID);
            PhotoCatalog::load(versions.last());
        }
        return versions;
    }
    static DbID folderOf(const HID &entry)
    {
        ContainerChildItem item;
        item.hid = entry;
        CatalogTables::instance().containerTable.getItemByHid(item);
        return item.id;
    }
    void selectEntries(const QList<int> &places) const
    {
        SelectionList::Records records;
        const QList<AssetPtr<VersionAsset>> all = versions();
        for (const int place : places)
            records += {BatchQueues::entries()[place], {}, all[place]->dbId(), SelectionRecord::Visible | SelectionRecord::Active | (records.isEmpty() ? SelectionRecord::Hot : 0u)};
        SelectionList &selection = Commander::the()->selection();
        selection.beginChange();
        selection.setList(records);
        selection.endChange();
        QTRY_COMPARE(Desk::instance().photo.version(), all[places[0]]);
    }

    std::unique_ptr<BatchQueues> m_catalog;
    std::unique_ptr<QWidget> m_window;
};

void ExportActionsTest::photosAreExported()
{
    m_catalog->importPhotos();
    BatchQueue::loadAllQueues();
    const ExportActions actions(m_window.get());
    selectEntries({0, 2});
    BatchQueue *const own = m_catalog->addQueue({new FileOutputFormat}); // stays unused until photos are sent to it
    own->runDialog();
    QVERIFY(QApplication::activeModalWidget());
    static_cast<QDialog *>(QApplication::activeModalWidget())->accept();
    QStringList titles;
    for (const int id : {ActionTable::ExportFiles, ActionTable::MakeACopy, ActionTable::CreateWebGallery}) {
        Desk::instance().actions[id]->trigger();
        auto *const dialog = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        titles += dialog->windowTitle();
        dialog->reject();
    }
    QCOMPARE(titles.join('|'), "Export|Make a Copy|Create Web Gallery");
    for (const bool isAgain : {false, true}) { // the dialog shows the same settings again
        Desk::instance().actions[ActionTable::ExportFiles]->trigger();
        auto *const dialog = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        QVERIFY(dialog);
        if (!isAgain) {
            QTRY_COMPARE(shown(*dialog).replaceInStrings(m_catalog->user().file({}), ""), lines(R"(
                Destination
                {Beside each photo | In one folder | *Ask every time | Ask once}
                Folder
                "" proposed when asked
                [...]
                File name
                {} ""
                a.jpg
                Subfolder
                "" none
                [x] Ask for the job name every time
                [ ] Replace existing files
                Presets
                [Presets...]
                Format
                {*JPEG | TIFF, 8 bits | TIFF, 16 bits | PNG, 8 bits | PNG, 16 bits}
                Quality
                85, 1…100
                Size
                {*Do not Resize | Resize Width/Height | Resize Long/Short}
                any, 0…30000 off
                ×
                any, 0…30000 off
                [x] Do not enlarge off
                Rendering
                {*Normal | Proof (half size)}
                Resolution
                150 dpi, 1…20000
                Profile
                {Adobe RGB (1998) | *sRGB | Pro Photo RGB | L-Star RGB | Apple RGB | CIERGB | ColorMatch RGB | NTSC (1953) | PAL/SECAM | SMPTE-C | WideGamut RGB | Bruce RGB | Ekta Space PS 5 | RIMM | Other...}
                Embed
                [x] Profile
                [x] EXIF
                [x] XMP
                [x] IPTC
                [x] Copyright
                Afterwards
                [Sharpening...]
                [Open in...]
                {*Image File}
                [Export]
                [Cancel])"));
            setFolder(*dialog, m_catalog->out());
            for (QComboBox *const name : dialog->findChildren<QComboBox *>())
                if (name->isEditable()) {
                    name->setEditText("[oname] web");
                    QTRY_VERIFY(shown(*dialog).contains("a web.jpg"));
                    name->clearEditText();
                }
        }
        QVERIFY(Answers::press(*dialog, "Export"));
        QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), isAgain ? "a.jpg a_1.jpg c.jpg c_1.jpg" : "a.jpg c.jpg");
    }
    BatchQueue next; // after a restart
    QVERIFY(next.read(FileExportBatch::of(FileExportBatch::Export)->filePath()));
    QCOMPARE(next.dstDir, m_catalog->out());
    QCOMPARE(own->totalCount(), 0);

    // A new batch starts with the same settings
    Desk::instance().actions[ActionTable::NewBatchPreset]->trigger();
    auto *const dialog = qobject_cast<QDialog *>(QApplication::activeModalWidget());
    QVERIFY(dialog);
    setFolder(*dialog, m_catalog->out("new"));
    QVERIFY(Answers::press(*dialog, "OK"));
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out("new")), "a.jpg c.jpg");
}

void ExportActionsTest::photosComeFromACard()
{
    BatchQueue::loadAllQueues();
    QVERIFY(QDir().mkpath(m_catalog->file("DCIM"))); // the folder of a memory card
    m_catalog->addPhoto("DCIM/d.jpg");
    const ExportActions actions(m_window.get());
    const SmallDisk backup(m_catalog->file("media/backup"), 1), card(m_catalog->file("media/card"), 1), server(m_catalog->file("media/nas"), 1, "nas:/photos");
    for (const char *const disk : {"backup", "card", "nas"})
        QVERIFY(QDir().mkpath(m_catalog->file("media/") + disk + "/DCIM/100"));
    globals->settings.setValue("/Browser/lastselectedpath", m_catalog->file("media/backup"));
    const auto download = [&](const QString &source) { // null: the user closes the dialog
        Desk::instance().actions[ActionTable::Download]->trigger();
        auto *const dialog = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        setFolder(*dialog, m_catalog->out());
        m_catalog->user().folder = source;
        return Answers::press(*dialog, source.isNull() ? "Cancel" : "Download");
    };
    QVERIFY(download({}));
    QVERIFY(download(m_catalog->photos()));
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "a.jpg b.jpg c.jpg d.jpg");
    QCOMPARE(m_catalog->filesIn(m_catalog->photos()), "a.jpg b.jpg c.jpg");
    if (card.isMounted())
        QCOMPARE(m_catalog->user().startFolder, m_catalog->file("media/card/DCIM")); // not the disk that the user has looked at, nor a server, which may hang

    // Or always from the same folder, without a question. Photos that were downloaded before aren't copied again.
    const QSignalSpy said(Commander::the(), &Commander::messageSent);
    Desk::instance().actions[ActionTable::Download]->trigger();
    auto *const dialog = qobject_cast<QDialog *>(QApplication::activeModalWidget());
    for (QComboBox *const choice : dialog->findChildren<QComboBox *>())
        if (const int fixed = choice->findText("Always the same folder"); fixed >= 0)
            choice->setCurrentIndex(fixed);
    setFolder(*dialog, m_catalog->file("DCIM"));
    QVERIFY(Answers::press(*dialog, "Download"));
    QTRY_VERIFY(!said.isEmpty() && said.last()[0].toString().contains("Already there, and not copied again: 1.  Folder: " + QDir::cleanPath(m_catalog->out())));
    QCOMPARE(m_catalog->filesIn(m_catalog->out()), "a.jpg b.jpg c.jpg d.jpg");
}

void ExportActionsTest::menusHaveTheQueues()
{
    m_catalog->importPhotos();
    const ExportActions actions(m_window.get());
    BatchQueue *const web = m_catalog->addQueue({new FileOutputFormat});
    web->setName("Web & mail");
    auto *const album = new PrintQueue("Album");
    album->hotkey = QKeySequence("Ctrl+Alt+1");
    QueueHub::instance()->add(album);
    web->report();
    const auto presets = [] {
        QStringList texts;
        for (const QAction *const action : Desk::instance().actions.group(28)->actions())
            texts += action->text();
        return texts;
    };
    QTRY_VERIFY(presets().contains("Web && mail"));
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    QueueKind::batch().send(web, {});
    selectEntries({2, 0});
    QMenu menu;
    ExportActions::addForSelected(&menu);
    QCOMPARE(shown(menu), lines(R"(
        ---
        Export
          Export Files, Ctrl+S
          Make a Copy
          Create a Web Gallery
          DNG Export off
        Send selected files to batch
          Web & mail
        Send selected files to print
          Album)"));
    QVERIFY(choose(menu, "Send selected files to batch/Web && mail"));
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "a.jpg c.jpg");
    QVERIFY(choose(menu, "Send selected files to print/Album"));
    QTRY_COMPARE(album->items().size(), 2);
    QCOMPARE(album->items()[0].name + ' ' + album->items()[1].name, "c.jpg a.jpg");
    const auto said = [&] {
        QStringList texts;
        for (const QVariantList &message : std::as_const(messages))
            texts += message[0].toString();
        return texts.filter(QRegularExpression("selected|sent"));
    };
    QTRY_COMPARE(said(), (QStringList{"No photos are selected.", "2 versions sent to Web & mail batch", "2 versions sent to Album print batch"}));
    SelectionList &selection = Commander::the()->selection();
    SelectionList::Records records = selection.selectedList();
    records[1].flags &= ~unsigned(SelectionRecord::Visible); // hidden by the browser's filter
    selection.beginChange();
    selection.setList(records);
    selection.endChange();
    QCOMPARE(selectedEntries(), QList{BatchQueues::entries()[2]});
}

/// The window has an action for each queue, even if it only has a key.
void ExportActionsTest::keysBelongToQueues()
{
    m_catalog->importPhotos();
    const ExportActions actions(m_window.get());
    BatchQueue *const web = m_catalog->addQueue({new FileOutputFormat});
    auto *const album = new PrintQueue("Album"), *const late = new PrintQueue("Late");
    const auto ofQueues = [this] {
        QStringList texts;
        for (const QAction *const action : m_window->actions())
            if (const QString name = action->iconText(); name == "Test" || name == "Album" || name == "Late" || name == "Web")
                texts += name + ' ' + action->shortcut().toString() + (action->isEnabled() ? "" : " off");
        return texts.join(", ");
    };
    album->hotkey = late->hotkey = QKeySequence("Ctrl+Alt+1");
    album->setFilePath(PrintQueue::buildFilename("Album"));
    QVERIFY(album->saveQueue());
    QueueHub::instance()->add(album);
    QueueHub::instance()->add(late); // its key is already in use
    QTRY_COMPARE(ofQueues(), "Test  off, Album Ctrl+Alt+1, Late ");
    selectEntries({1});
    web->setName("Web");
    web->hotkey = QKeySequence("Ctrl+Alt+2");
    web->report();
    QTRY_COMPARE(ofQueues(), "Web Ctrl+Alt+2, Album Ctrl+Alt+1, Late ");
    web->hotkey = QKeySequence("Ctrl+Alt+3");
    web->report();
    QTRY_COMPARE(ofQueues(), "Web Ctrl+Alt+3, Album Ctrl+Alt+1, Late ");
    for (QAction *const action : m_window->actions())
        if (action->shortcut() == web->hotkey)
            action->trigger();
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "b.jpg");
    Hotkeys::takeKey(Hotkeys::hotkeyInUse(album->hotkey), album->hotkey);
    QVERIFY(album->hotkey.isEmpty());
    QVERIFY(std::unique_ptr<PrintQueue>(PrintQueue::loadQueue(album->filePath()))->hotkey.isEmpty());
    QueueHub::instance()->remove(late);
    QTRY_COMPARE(ofQueues(), "Web Ctrl+Alt+3, Album ");
}

void ExportActionsTest::photosAreDroppedOnAQueue()
{
    m_catalog->importPhotos();
    const Queue *const test = m_catalog->addQueue({new FileOutputFormat});
    auto *const other = new BatchQueue("Other");
    QueueHub::instance()->add(other);
    QueueTableView list(QueueKind::batch());
    list.resize(300, 200);
    list.show();
    list.selectRow(1);
    selectEntries({1, 2});
    const SelectionMime photos(Commander::the()->selection());
    const QModelIndex row = list.model()->index(0, QueueModel::NameColumn);
    const QPoint first = list.visualRect(row).center(), below(first.x(), 190);
    QVERIFY(list.acceptDrops() && !dragOver(list.viewport(), below, photos, Qt::CopyAction));
    QVERIFY(dragOver(list.viewport(), first, photos, Qt::CopyAction));
    QCOMPARE(list.selectedItem(), test); // marks the target
    // The selection of the user is unchanged.
    QCOMPARE(globals->settings.value(QueueKind::batch().selectedKey()).toString(), "Other");
    QDragLeaveEvent left;
    QApplication::sendEvent(list.viewport(), &left);
    QCOMPARE(list.selectedItem(), other);
    QVERIFY(drop(list.viewport(), first, photos, Qt::CopyAction));
    QCOMPARE(list.selectedItem(), other);
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "b.jpg c.jpg");
    PrintQueue album("Album");
    PrintQueueDialog page(&album, nullptr, false);
    QVERIFY(drop(&page, {9, 9}, photos, Qt::CopyAction));
    QTRY_COMPARE(shown(page).filter("Batched"), (QStringList{"- b.jpg | Batched", "- c.jpg | Batched"}));

    // The selected photos are also sent by the queue's menu, and by a double click that the user confirms
    selectEntries({0});
    Answers::menu(list.viewport(), first, "Run");
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "a.jpg b.jpg c.jpg");
    for (const bool isMeant : {false, true}) {
        Answers::next([=](QWidget *question) { Answers::press(*question, isMeant ? "Export" : "Cancel"); });
        emit list.activated(row);
    }
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "a.jpg a_1.jpg b.jpg c.jpg");
}

void ExportActionsTest::foldersAreSent()
{
    QVERIFY(QDir().mkpath(m_catalog->file("Sub")));
    m_catalog->addPhoto("Sub/d.jpg");
    BatchConvertDialog::staticDoConvert();
    QCOMPARE(m_catalog->user().messages, QStringList("Batch Convert: There are no batches in the job list."));
    QMenu menu; // there is no menu entry, either
    ExportActions::addForFolder(&menu, m_catalog->photos());
    QCOMPARE(shown(menu), QStringList("---"));
    QueueHub::instance()->add(new BatchQueue("Other"));
    BatchQueue *const test = m_catalog->addQueue({new FileOutputFormat});
    globals->settings.setValue("/Browser/lastselectedpath", m_catalog->photos());
    m_window->show();
    for (const bool recurses : {false, true}) {
        QTRY_VERIFY((m_window->activateWindow(), m_window->isActiveWindow()));
        BatchConvertDialog::staticDoConvert();
        auto *const dialog = m_window->findChild<BatchConvertDialog *>();
        QVERIFY(dialog && dialog->isVisible());
        QCOMPARE(shown(*dialog).replaceInStrings(m_catalog->photos(), "/photos"), lines(R"(
            Batch
            {*Other | Test}
            Folder
            "/photos"
            [...]
            [x] Include subfolders
            [Convert]
            [Cancel])"));
        auto *const folder = dialog->findChild<QLineEdit *>();
        folder->setText(" ");
        QVERIFY(shown(*dialog).contains("[Convert] off"));
        folder->setText(m_catalog->photos());
        dialog->findChild<QComboBox *>()->setCurrentText("Test");
        dialog->findChild<QCheckBox *>()->setChecked(recurses);
        dialog->accept();
        delete dialog;
        QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), recurses ? "a.jpg a_1.jpg b.jpg b_1.jpg c.jpg c_1.jpg d.jpg" : "a.jpg b.jpg c.jpg");
    }
    test->dstDirMode = BatchQueue::Relative; // the photos are processed in their folder
    test->dstDir.clear();
    QueueKind::batch().sendFolder(test, m_catalog->file("Sub"), false);
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->file("Sub")), "d.jpg d_1.jpg");

    // If copies are sorted into folders by a template, finished pictures in subfolders are included
    QVERIFY(QDir().mkpath(m_catalog->file("Best")) && QFile::copy(m_catalog->out("a.jpg"), m_catalog->file("Best/final.jpg")));
    test->outputs.clear();
    test->outputs.emplace_back(new CopyOutputFormat);
    test->dstDir = "[year]";
    test->saveQueue();
    QueueKind::batch().sendFolder(test, m_catalog->photos(), true);
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->file("Best/" + QDate::currentDate().toString("yyyy"))), "final.jpg");

    test->dstDir = "Album [1]"; // not a template
    test->saveQueue();
    QueueKind::batch().sendFolder(test, m_catalog->photos(), true);
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->file("Best/Album [1]")), "final.jpg");
}

void ExportActionsTest::theFolderOfShownPhotosIsProposed()
{
    QVERIFY(QDir().mkpath(m_catalog->file("Sub")));
    m_catalog->addPhoto("Sub/d.jpg");
    m_catalog->addQueue({new FileOutputFormat});
    m_catalog->importPhotos(BatchQueues::catalog, true);
    selectEntries({3});
    QList<DbID> folders;
    for (const int photo : {3, 0}) { // if there are several folders, the user has to choose
        folders += folderOf(BatchQueues::entries()[photo]);
        const AssetPtr<NContainerAsset> browsed(new NContainerAsset);
        browsed->initialize({}, folders, false);
        browsed->reinitialized();
        Desk::instance().browser.setContainer(browsed);
        QTRY_COMPARE(Desk::instance().browser.list()->entries.size(), photo == 3 ? 1U : 4U);
        QTRY_VERIFY(Desk::instance().photo.version());
        BatchConvertDialog::staticDoConvert();
        const std::unique_ptr<QWidget> dialog(QApplication::activeModalWidget());
        QCOMPARE(dialog->findChild<QLineEdit *>()->text(), photo == 3 ? m_catalog->file("Sub") : QString());
    }
}

void ExportActionsTest::foldersArePrinted()
{
    PrintQueue::loadAllQueues();
    auto *const album = new PrintQueue("Album");
    album->setFilePath(PrintQueue::buildFilename("Album"));
    album->fileName = m_catalog->out("album.pdf");
    QVERIFY(QDir().mkpath(m_catalog->out()));
    QueueHub::instance()->add(album);
    m_catalog->addQueue({new FileOutputFormat});
    QVERIFY(QDir().mkpath(m_catalog->file("Sub")));
    m_catalog->addPhoto("Sub/d.jpg");
    QMenu menu;
    for (const bool isAlone : {true, false}) { // without its subfolders
        menu.clear();
        Answers::hold(isAlone ? Qt::ShiftModifier : Qt::NoModifier);
        ExportActions::addForFolder(&menu, m_catalog->photos());
        Answers::hold({});
        const QString with = isAlone ? " (no subfolders)" : " (include subfolders)";
        QCOMPARE(shown(menu), (QStringList{"---", "Send to Batch" + with, "  Test", "Send to Print Batch" + with, "  Album"}));
        Answers::next([](QWidget *question) { static_cast<QDialog *>(question)->reject(); });
        QVERIFY(choose(menu, "Send to Print Batch" + with + "/Album"));
        Answers::next([](QWidget *question) { Answers::press(*question, "Print"); });
        QVERIFY(choose(menu, "Send to Print Batch" + with + "/Album"));
        QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), isAlone ? "album.pdf" : "album.pdf album_1.pdf");
        QCOMPARE(album->completedCount(), isAlone ? 3 : 4);
    }

    // Waiting photos are printed by the queue's menu, after its settings were confirmed
    m_catalog->importPhotos();
    selectEntries({2, 0});
    QueueKind::print().send(album, selectedEntries());
    QTRY_COMPARE(album->items().size(), 2);
    QueueTableView prints(QueueKind::print());
    prints.show();
    const auto user = Answers::whenAsked([](QWidget *question) { Answers::press(*question, "Print"); });
    Answers::menu(prints.viewport(), prints.visualRect(prints.model()->index(0, QueueModel::NameColumn)).center(), "Print");
    QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), "album.pdf album_1.pdf album_2.pdf");

    // A folder of a catalog, whose photos may all be in its subfolders
    for (const bool recurse : {false, true}) {
        menu.clear();
        ExportActions::addForContainer(&menu, recurse ? DbID{BatchQueues::catalog, 1} : folderOf(BatchQueues::entries()[0]), recurse);
        QVERIFY(choose(menu, "Send to Batch/Test"));
        QTRY_COMPARE(m_catalog->filesIn(m_catalog->out()), recurse ? "a.jpg a_1.jpg album.pdf album_1.pdf album_2.pdf b.jpg b_1.jpg c.jpg c_1.jpg" : "a.jpg album.pdf album_1.pdf album_2.pdf b.jpg c.jpg");
    }
    // Photos sent to "Print..." are removed when its dialog is closed
    const ExportActions actions(m_window.get());
    selectEntries({1, 0});
    Desk::instance().actions[ActionTable::Print]->trigger();
    PrintQueue *const now = FilePrintBatch::instance();
    QTRY_COMPARE(now->items().size(), 2);
    selectEntries({2});
    Desk::instance().actions[ActionTable::Print]->trigger(); // adds the photo to the same pages
    QTRY_COMPARE(now->items().size(), 3);
    for (QWidget *const window : QApplication::topLevelWidgets())
        if (auto *const dialog = qobject_cast<PrintQueueDialog *>(window))
            dialog->reject();
    QCOMPARE(now->items().size(), 0);
    ExportActions::addForFolder(&menu, m_catalog->file("gone"));
    QVERIFY(choose(*menu.actions().last()->menu(), "Album"));
    QCOMPARE(m_catalog->user().messages, QStringList("The batch was not started: The folder " + m_catalog->file("gone") + " doesn't exist."));
}

void ExportActionsTest::theEditorIsAskedFor()
{
    ExternalEditor::destroy();
    const EditorActions actions(m_window.get());
    QStringList pages;
    Desk::instance().actions.connect(ActionTable::OpenPreferences, m_window.get(),
                                     [&] { pages += Desk::instance().actions[ActionTable::OpenPreferences]->data().toString(); });
    for (const bool isWanted : {false, true}) {
        m_catalog->user().answer = isWanted;
        ExternalEditor::instance()->action->trigger();
        QCOMPARE(pages, isWanted ? QStringList("External Editor") : QStringList());
    }
    QVERIFY(!Desk::instance().actions[ActionTable::OpenPreferences]->data().isValid());

    const QString given = m_catalog->user().file("given"), editor = m_catalog->writesDown(given, "editor");
    ExternalEditor::instance()->editor = {editor, editor, {}, {}};
    QueueHub::instance()->add(new RoundtripQueue);
    ExternalEditor::instance()->saveEditor();
    m_catalog->importPhotos();
    selectEntries({2, 0});
    ExternalEditor::instance()->action->trigger();
    QTRY_COMPARE(contentOf(given).replace(m_catalog->photos().toUtf8(), "").simplified(), "/c_edit.tif|/a_edit.tif");
    QVERIFY(!isMadeByProgram(m_catalog->file("a_edit.tif"))); // they are ordinary photos
    ExternalEditor::destroy();
}

void ExportActionsTest::photosGoToHDR()
{
    using enum ActionTable::Actions;
    const EditorActions actions(m_window.get());
    const QString given = m_catalog->user().file("given");
    globals->appFolder = m_catalog->user().file("program");
    m_catalog->writesDown(given, "program/Glintmark HDR/Glintmark HDR");
    m_catalog->importPhotos();
    const QList<AssetPtr<VersionAsset>> photos = versions();
    const AssetPtr<VersionAsset> second = PhotoCatalog::addVersion(photos[2]->imageMaster());
    const auto trigger = [&](ActionTable::Actions id) {
        QFile::remove(given);
        Desk::instance().actions[id]->trigger();
        TestSupport::waitFor([&] { return contentOf(given).endsWith('\n'); });
        return contentOf(given).replace(m_catalog->photos().toUtf8(), "").trimmed();
    };
    select({photos[2], photos[0], second});
    QCOMPARE(trigger(ExposureMerge), "-h|/c.jpg|/a.jpg|-lang|EN"); // each file only once
    QCOMPARE(trigger(BatchMerge), "-b|/c.jpg|/a.jpg|-lang|EN");
    QVERIFY(!Desk::instance().actions[SingleRawPhoto]->isEnabled());
    select({photos[1]});
    QVERIFY(!Desk::instance().actions[SingleRawPhoto]->isEnabled()); // not a raw photo
    select({});
    QCOMPARE(trigger(SingleRawPhoto), "-a|-lang|EN");
}

void ExportActionsTest::rawDataGoBesideThePhoto()
{
    const auto reader = std::make_shared<MosaicReader>(QSize(90, 70), QRect(2, 2, 80, 60), 1, 0);
    tag_dngcamerainfo &info = reader->dngInfo;
    info.uniqueCameraModel = "Maker Model";
    info.whiteLevel = 16383;
    info.cfaRepeatRows = info.cfaRepeatColumns = 2;
    info.cfaPattern = QByteArray("\0\1\1\2", 4);
    info.colorMatrix1 = {3, 3, {0.5f, -0.25f, 0, 0, 1, 0, 0, 0, 1}};
    info.asShotNeutral = {0.5f, 1, 0.75f};
    const AssetPtr<TestVersion> shot = rawVersion(reader, defaults(), [](int x, int y) { return x * 100 + y; });
    ExifList taken;
    taken.setInt("TIFFTAG_ISO", 0, 800);
    for (const char *const name : {"d.dng", "e.dng"})
        QVERIFY(DNGWriter::write(*reader, shot->samples, m_catalog->file(name), taken));
    m_catalog->addPhoto("e.jpg");
    m_catalog->importPhotos();
    const ExportActions actions(m_window.get());
    const EditorActions editors(m_window.get());
    const QAction *const single = Desk::instance().actions[ActionTable::SingleRawPhoto];
    const QList<QAction *> exports = Desk::instance().actions.group(27)->actions();
    QAction *const dng = *std::ranges::find(exports, QString("DNG Export"), &QAction::text);
    selectEntries({0});
    QVERIFY(!dng->isEnabled());
    for (const QList<int> &places : {QList{3}, {3, 0}, {3}}) { // the edited photo remains the same
        selectEntries(places);
        QTRY_COMPARE(single->isEnabled(), places.size() == 1);
        QVERIFY(dng->isEnabled());
    }
    BatchQueue queue("Web");
    queue.outputs.push_back(OutputFormat::make(OutputFormat::File));
    RenameFormats().add("By speed", "[iso] [oname]", true);
    NewBatchSettingsDialog dialog;
    dialog.setConfig(queue);
    for (QComboBox *const names : dialog.findChildren<QComboBox *>())
        if (names->isEditable()) {
            names->setCurrentIndex(0);
            emit names->activated(0);
        }
    QTRY_VERIFY2(shown(dialog).contains("800 d.jpg"), qPrintable(shown(dialog).join('|')));
    for (QComboBox *const choice : dialog.findChildren<QComboBox *>())
        if (const int tiff = choice->findText("TIFF, 8 bits"); tiff > 0)
            choice->setCurrentIndex(tiff);
    QTRY_VERIFY(shown(dialog).contains("800 d.tif"));
    Settings words(true);
    words.mainLayer()->options->set(Options::rights, "x-default|Ann");
    versions()[3]->settingsAsset()->changeSettings(&words);
    QTRY_COMPARE(Desk::instance().photo.options().held(Options::rights), "x-default|Ann");
    for (const char *const made : {"d_1.dng", "d_2.dng"}) {
        dng->trigger();
        QTRY_VERIFY2(m_catalog->filesIn(m_catalog->photos()).contains(made), qPrintable(m_catalog->filesIn(m_catalog->photos()) + m_catalog->user().messages.join(' ')));
    }
    std::unique_ptr<CameraReader> back;
    // The name is reserved before the file is complete.
    QTRY_VERIFY((back = CameraReaderFactory::createCameraReader(m_catalog->file("d_1.dng"))) && back->readExif());
    QCOMPARE(back->readExif()->getString("TIFFTAG_COPYRIGHT"), "Ann");
    QCOMPARE(back->readExif()->getInt("TIFFTAG_ISO"), 800);
    QCOMPARE(back->imageRect, reader->imageRect);
    QCOMPARE(m_catalog->user().messages, QStringList());

    // If a raw file is selected, its JPEG isn't merged
    const QString given = m_catalog->user().file("given");
    globals->appFolder = m_catalog->user().file("program");
    m_catalog->writesDown(given, "program/Glintmark HDR/Glintmark HDR");
    selectEntries({5, 0, 4});
    Desk::instance().actions[ActionTable::BatchMerge]->trigger();
    QTRY_COMPARE(contentOf(given).replace(m_catalog->photos().toUtf8(), "").trimmed(), "-b|/a.jpg|/e.dng|-lang|EN");

    // If a photo is missing, no file is created, not even an empty one
    QVERIFY(QFile::remove(m_catalog->file("e.dng")));
    selectEntries({4});
    dng->trigger();
    QTRY_COMPARE(m_catalog->user().messages, QStringList("DNG Export: " + m_catalog->file("e.dng") + " can't be written."));
    QVERIFY(!QFile::exists(m_catalog->file("e.dng")));
}

GLINTMARK_TEST(ExportActionsTest)
#include "ExportActionsTest.moc"
