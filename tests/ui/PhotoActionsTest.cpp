#include "Asset/naming/Rename.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/naming/RenameFormats.h"
#include "Asset/query/NContainerAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Commands/SelectionCommand.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "batch/BatchQueues.h"
#include "catalog/RefusedRows.h"
#include "core/settings/Preferences.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/SelectedPhotos.h"
#include "ui/catalogs/CatalogsDWidget.h"
#include "ui/catalogs/DBModel.h"
#include "ui/catalogs/DBView.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/dialogs/RenameDialog.h"
#include "ui/metaedit/CMetadataWidget.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/thumbnails/view/Marks.h"
#include "ui/thumbnails/view/ThumbView.h"

#include <QApplication>
#include <QComboBox>
#include <QContextMenuEvent>
#include <QDesktopServices>
#include <QLabel>
#include <QLineEdit>
#include <QMenu>
#include <QProgressBar>
#include <QProgressDialog>
#include <QSignalSpy>
#include <QSpinBox>

using namespace TestSupport;

/// Menu commands for the files of the selected photos.
class PhotoActionsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_catalog = std::make_unique<BatchQueues>();
        for (const char *const name : {"a.jpg", "b.jpg", "c.jpg"})
            m_catalog->addPhoto(name);
        m_catalog->importPhotos();
        m_window = std::make_unique<QWidget>();
        Desk::instance().actions.create(m_window.get());
        m_view = new ThumbView(m_window.get());
        browse(BatchQueues::entries()[0]);
        QTRY_COMPARE(m_view->positions().count(), 3);
        m_said = std::make_unique<QSignalSpy>(Commander::the(), &Commander::messageSent);
    }
    void cleanup()
    {
        m_said.reset();
        Desk::instance().browser.setContainer(nullptr);
        QTRY_COMPARE(m_view->positions().count(), 0);
        m_window.reset();
        Desk::destroy();
        m_catalog.reset();
    }
    void theUserNamesThem();
    void sidecarsGoAndCome();
    void theyAreImportedByName();
    void stacksAndVersions();
    void filesGoOnlyWhenTheUserSaysSo();
    void thumbnailsTellOfTheirPhotos();

    void openFolder(const QUrl &folder) { m_opened += folder.toLocalFile(); } // replaces the user's file manager

private:
    /// Returns the names of the visible photos.
    QString all() const
    {
        QStringList names;
        const ThumbLayout &positions = m_view->positions();
        for (int place = 0; place < positions.count(); ++place)
            if (const FilterEntry *const photo = positions.entry(place)) {
                const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(photo->id);
                if (!version)
                    return {}; // being removed
                PhotoCatalog::load(version);
                const DbID stack = positions.stackOf(*photo);
                names += QString(version->name()) + (!stack.isValid() ? "" : positions.isOpen(stack) ? " stacked" : " closed");
            }
        return names.join(", ");
    }
    /// Selects photos by their positions.
    void select(const QList<int> &places)
    {
        m_view->selectNone();
        for (const int place : places)
            m_view->activateThumb(m_view->positions().entry(place)->hid, Qt::ControlModifier);
    }
    /// Returns the last message to the user, from a step or another command.
    QString said() const
    {
        QStringList texts;
        for (const QList<QVariant> &message : *m_said)
            texts += message[0].toString();
        return texts.join(u'|');
    }
    QString photos() const { return QDir(m_catalog->photos()).entryList({"*.jpg"}, QDir::Files, QDir::Name).join(u' '); }

    QStringList m_opened;
    std::unique_ptr<QSignalSpy> m_said;
    std::unique_ptr<BatchQueues> m_catalog;
    std::unique_ptr<QWidget> m_window;
    ThumbView *m_view = nullptr;
};

void PhotoActionsTest::theUserNamesThem()
{
    QPointer<RenameDialog> dialog;
    QLineEdit *name = nullptr;
    const auto open = [&](const QList<int> &places) {
        select(places);
        act(ActionTable::RenameVersion);
        QTRY_VERIFY((dialog = m_window->findChild<RenameDialog *>()) && dialog->isVisible());
        name = dialog->findChild<QLineEdit *>(QString(), Qt::FindDirectChildrenOnly);
    };
    const auto says = [&] { // the new name, and the explanation of its effects
        QStringList texts;
        for (const QLabel *const label : dialog->findChildren<QLabel *>().first(2))
            texts += label->text();
        return texts.join(' ');
    };
    const auto close = [&] {
        dialog->accept();
        QTRY_VERIFY(!dialog && !Commander::the()->isBusy());
    };
    // Counts the photos of a queue, so it isn't offered here.
    RenameFormats().add("Of queues", "[oname]_[queseq]", true);
    open({0, 2});
    QTRY_COMPARE(says(), "a.jpg The file on the disk is renamed, too. It stays in its folder.");
    QCOMPARE(shown(*dialog), lines(R"(
        Format:
        {custom | last format used | *default}
        [Save format]
        New Name:
        "[vname]"
        Preview:
        a.jpg
        The file on the disk is renamed, too. It stays in its folder.
        Job name:
        {} "" off
        Next [rseq]
        1, 0…10000 off
        [ ] Reset [jobseq] off
        [x] Rename all Versions derived from Master Versions
        [OK]
        [Cancel])"));
    QCOMPARE(name->text(), "[vname]");
    QTest::keyClicks(name, "_1"); // not one of the formats
    QVERIFY(shown(*dialog).contains("{*custom | last format used | default}"));
    name->clear();
    QVERIFY(!Answers::press(*dialog, "OK"));
    name->setText("[oname]_[rseq]");
    dialog->findChild<QSpinBox *>()->setValue(7);
    QTRY_COMPARE(says(), "a_7.jpg The file on the disk is renamed, too. It stays in its folder.");
    close();
    QTRY_COMPARE(photos(), "a_7.jpg b.jpg c_8.jpg");
    Commander::the()->undo();
    QTRY_COMPARE(photos(), "a.jpg b.jpg c.jpg");

    open({0});
    name->setText("[jobname] [jobseq]");
    for (int time = 0; time < 2; ++time) { // the second time, it replaces the first one
        Answers::next([](QWidget *question) {
            question->findChild<QLineEdit *>()->setText("My job");
            static_cast<QDialog *>(question)->accept();
        });
        QVERIFY(Answers::press(*dialog, "Save format"));
    }
    QVERIFY(shown(*dialog).contains("{custom | last format used | default | *My job}"));
    dialog->reject();
    QTRY_VERIFY(!dialog);

    globals->renamer->setCounters({{"job:Sea", 5}, {"rseq", 3}});
    open({1});
    QTRY_COMPARE(name->text(), "b.jpg"); // so that it can be edited
    QTRY_COMPARE(says(), "b.jpg The file on the disk is renamed, too. It stays in its folder.");
    QCOMPARE(shown(*dialog), lines(R"(
        Format:
        {*custom | last format used | default | My job}
        [Save format]
        New Name:
        "b.jpg"
        Preview:
        b.jpg
        The file on the disk is renamed, too. It stays in its folder.
        Job name:
        {*Sea} "" off
        Next [rseq]
        1, 0…10000 off
        [ ] Reset [jobseq] off
        [x] Rename all Versions derived from Master Versions
        [OK]
        [Cancel])"));
    QCOMPARE(name->selectedText(), "b");
    auto *const formats = dialog->findChild<QComboBox *>();
    emit formats->activated(1); // the format that was used last
    QCOMPARE(name->text(), "[oname]_[rseq]");
    name->setText("[jobname]");
    for (QComboBox *const job : dialog->findChildren<QComboBox *>())
        if (job->isEditable())
            job->setEditText("Sea");
    QTRY_COMPARE(says(), "Sea.jpg The file on the disk is renamed, too. It stays in its folder.");
    name->setText("[jobname][>ext]");
    QTRY_COMPARE(says(), "Sea.JPG The file on the disk is renamed, too. It stays in its folder.");
    name->setText("[jobname]");
    QVERIFY(shown(*dialog).contains("{*Sea} \"Sea\""));
    name->setText("[jobseq]");
    QTRY_COMPARE(says(), "5.jpg The file on the disk is renamed, too. It stays in its folder.");
    QVERIFY(Answers::press(*dialog, "Reset [jobseq]"));
    QTRY_COMPARE(says(), "1.jpg The file on the disk is renamed, too. It stays in its folder.");
    name->setText("[jobname]");
    close();
    QTRY_COMPARE(photos(), "Sea.jpg a.jpg c.jpg");
    QCOMPARE(globals->renamer->counters().value("job:Sea"), 1);

    // A second version has its own name
    select({0});
    act(ActionTable::NewVersionFromMaster);
    QTRY_COMPARE(m_view->positions().count(), 4);
    CMetadataWidget panel(nullptr);
    panel.show();
    open({1});
    QTRY_COMPARE(name->text(), "a.jpg");
    QVERIFY(shown(*dialog).filter(" \"Sea\" off").size() == 1); // the name of the last job
    QVERIFY(Answers::press(*dialog, "Rename all Versions derived from Master Versions"));
    QTRY_COMPARE(name->text(), "a_v2");
    QTRY_COMPARE(says(), "a_v2 Only the name in the catalog changes, not that of the file.");
    name->selectAll();
    QTest::keyClicks(name, "Night");
    for (const char *const meaning : {"Night.jpg The file on the disk is renamed, too. It stays in its folder.", "Night Only the name in the catalog changes, not that of the file."}) {
        QVERIFY(Answers::press(*dialog, "Rename all Versions derived from Master Versions"));
        QTRY_COMPARE(says(), meaning);
    }
    close();
    QTRY_COMPARE(Desk::instance().photo.version()->name(), "Night");
    QTRY_VERIFY(shown(panel).contains("Night"));
    QCOMPARE(photos(), "Sea.jpg a.jpg c.jpg");
    open({0}); // the first version still has the name of its file
    QTRY_COMPARE(says(), "a.jpg The file on the disk is renamed, too. It stays in its folder.");
    QVERIFY(shown(*dialog).contains("[ ] Rename all Versions derived from Master Versions"));
    dialog->reject();
    QTRY_VERIFY(!dialog);
    open({1});
    QTRY_COMPARE(name->text(), "Night");
    QVERIFY(Answers::press(*dialog, "Rename all Versions derived from Master Versions"));
    QTRY_COMPARE(name->text(), "a.jpg");
    name->setText("Day");
    close();
    QTRY_COMPARE(photos(), "Day.jpg Sea.jpg c.jpg");
}

void PhotoActionsTest::sidecarsGoAndCome()
{
    select({0, 1});
    act(ActionTable::WriteGlintmarkXmp);
    QTRY_COMPARE(BatchQueues::filesIn(m_catalog->photos()), "a.jpg a.jpg.xmp b.jpg b.jpg.xmp c.jpg");
    QTRY_COMPARE(said(), "Write Glintmark XMP File");

    // Failures are reported
    SimpleDbConnection &root = DbManager::instance()->rootConnection();
    for (const auto &[queue, command, told] : {std::tuple("BXmpExport", ActionTable::WriteGlintmarkXmp, "Write Glintmark XMP File Failed"),
                                               {"XmpExport", ActionTable::WriteStandardXmp, "Write Standard XMP Files Failed"}}) {
        QTRY_VERIFY(refuseRows({root, true}, queue, "true")); // fails while the queue still contains earlier requests
        m_said->clear();
        act(command);
        QTRY_COMPARE(said(), told);
        QVERIFY(acceptRows({root, true}));
    }

    // Changes by other programs are taken over when the user requests it
    Settings edited(true);
    edited.mainLayer()->options->set(Options::exposureval, 1.5);
    for (const char *const photo : {"a.jpg", "c.jpg"}) {
        MasterSidecar sidecar{QByteArray()};
        sidecar.setCount(1);
        sidecar.setVersion(0, photo, edited);
        QVERIFY(SidecarFiles::save(m_catalog->file(photo) + ".xmp", sidecar.serialize(), nullptr));
    }
    QVERIFY(QFile::remove(m_catalog->file("b.jpg")));
    const auto exposures = [&] {
        QString text;
        for (int place = 0; place < 3; ++place) {
            const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(m_view->positions().entry(place)->id);
            PhotoCatalog::load(version);
            PhotoCatalog::load(version->settingsAsset());
            text += QString::number(PhotoCatalog::exposure(*version->settingsAsset()->settings())) + ' ';
        }
        return text;
    };
    select({1, 2});
    act(ActionTable::MergeExternalMetadata);
    const QPointer<QProgressDialog> cancelled = m_window->findChild<QProgressDialog *>();
    QVERIFY(cancelled);
    emit cancelled->canceled();
    QTRY_VERIFY(!cancelled);
    QVERIFY(m_catalog->user().messages.isEmpty());
    act(ActionTable::MergeExternalMetadata);
    const auto *const progress = m_window->findChild<QProgressDialog *>();
    QVERIFY(progress && progress->isVisible());
    QStringList steps;
    connect(progress->findChild<QProgressBar *>(), &QProgressBar::valueChanged, progress, [&] { steps += shown(*progress).join(' '); });
    QTRY_COMPARE(m_catalog->user().messages.size(), 1);
    QVERIFY2(m_catalog->user().messages[0].contains("b.jpg: "), qPrintable(m_catalog->user().messages[0]));
    QTRY_COMPARE(exposures(), "0 0 1.5 ");
    QCOMPARE(steps, (QStringList{"Processing 1 of 2. [Cancel] 0 of 2", "Processing 2 of 2. [Cancel] 1 of 2"}));
    QTRY_COMPARE(Commander::the()->undoText(), "Reload Metadata");

    // The same for a whole catalog
    CatalogsDWidget catalogs(new DBModel(m_window.get()), m_window.get());
    catalogs.dbView()->openToID({PhotoCatalog::catalog, 1});
    Desk::instance().actions[ActionTable::WriteStandardXmpOfCatalog]->trigger();
    QTRY_COMPARE(BatchQueues::filesIn(m_catalog->photos()), "a.jpg a.jpg.xmp a.xmp b.jpg.xmp b.xmp c.jpg c.jpg.xmp c.xmp");
    QFile::remove(m_catalog->file("a.jpg.xmp"));
    Desk::instance().actions[ActionTable::WriteGlintmarkXmpOfCatalog]->trigger();
    QTRY_COMPARE(BatchQueues::filesIn(m_catalog->photos()), "a.jpg a.jpg.xmp a.xmp b.jpg.xmp b.xmp c.jpg c.jpg.xmp c.xmp");
}

void PhotoActionsTest::theyAreImportedByName()
{
    m_catalog->addPhoto("d[1].jpg");
    m_catalog->importPhotos();
    QTRY_COMPARE(m_view->positions().count(), 4);
    select({3});
    act(ActionTable::RenameVersion);
    QPointer<RenameDialog> names;
    QTRY_VERIFY((names = m_window->findChild<RenameDialog *>()));
    // The photo's own name would be read as a template.
    QTRY_COMPARE(names->findChild<QLineEdit *>(QString(), Qt::FindDirectChildrenOnly)->text(), "[vname]");
    names->reject();
    QTRY_VERIFY(!names);
    select({0});
    act(ActionTable::NewVersionFromCurrent);
    QTRY_COMPARE(m_view->positions().count(), 5);
    select({4, 0, 1}); // two versions of the same file
    const auto jobs = [] {
        QStringList texts;
        for (const ImportJobTable::ImportJob &job : CatalogTables::instance().importJobTable.jobs(-1)) {
            ImportSettings settings;
            settings.fromString(job.data);
            texts += QFileInfo(settings.importPath).fileName() + ": " + settings.folderFilter.join(' ') + ' ' + settings.keywordList;
        }
        return texts;
    };
    const QStringList before = jobs();
    act(ActionTable::ImportSelected);
    QPointer<ImportDialog> dialog = m_window->findChild<ImportDialog *>();
    QVERIFY(dialog && dialog->isVisible());
    dialog->reject();
    QCOMPARE(said(), "Import files cancelled");
    m_said->clear();
    QTRY_VERIFY(!dialog);
    act(ActionTable::QuickImportSelected); // there are no previous settings yet
    dialog = m_window->findChild<ImportDialog *>();
    QVERIFY(dialog && dialog->isVisible());
    dialog->accept();
    QTRY_COMPARE(jobs().size(), before.size() + 1);
    QCOMPARE(said(), "Importing selected files");
    act(ActionTable::QuickImportSelected); // doesn't ask again
    QTRY_COMPARE(jobs().size(), before.size() + 2);
    QCOMPARE(jobs().count("photos: d[[]1].jpg a.jpg "), 2);
    ImportSettings last;
    last.fromString(globals->settings.value("LastRun/SelectiveImportSettings").toString());
    last.renameOn = true; // the user has to confirm new names first
    globals->settings.setValue("LastRun/SelectiveImportSettings", last.toString());
    act(ActionTable::QuickImportSelected);
    QTRY_VERIFY((dialog = m_window->findChild<ImportDialog *>()) && dialog->isVisible());
    dialog->reject();
    QTRY_VERIFY(!dialog);
    last.renameOn = false;
    last.libraryUuid = QUuid::createUuid().toString(); // a catalog that is closed now
    globals->settings.setValue("LastRun/SelectiveImportSettings", last.toString());
    act(ActionTable::QuickImportSelected);
    QTRY_VERIFY((dialog = m_window->findChild<ImportDialog *>()) && dialog->isVisible());
    dialog->reject();
}

void PhotoActionsTest::stacksAndVersions()
{
    using enum ActionTable::Actions;
    const auto menu = [&](int place) {
        const QPoint at = m_view->cellOf(m_view->positions().entry(place)->hid).center();
        QContextMenuEvent event(QContextMenuEvent::Mouse, at, m_view->viewport()->mapToGlobal(at));
        QApplication::sendEvent(m_view->viewport(), &event);
        auto *const menu = qobject_cast<QMenu *>(QApplication::activePopupWidget());
        const QStringList texts = menu ? TestSupport::shown(*menu) : QStringList();
        if (menu)
            menu->close();
        return texts;
    };
    m_window->resize(1600, 500); // shows all photos in one row
    m_view->resize(1600, 500);
    m_window->show();
    select({1});
    QTRY_VERIFY(Desk::instance().photo.version());
    QCOMPARE(menu(1), lines(R"(
        Edit with External Editor..., Ctrl+E
        Settings
          Apply Initial Settings, Ctrl+Shift+R
          Apply Default Settings, Ctrl+R
          Merge External Metadata
          ---
        Version
          New Version from Current, Ins
          New Version from Master
          New Version from Import
          New Version from Defaults
          ---
          Remove Version, Del
          Rename Version, F2
          ---
          Show Master File Location
        Stacking
          Stack, K off
          Unstack, Ctrl+K off
          Roll/Unroll Stack, Ctrl+Shift+K off
        XMP
          Write standard XMP files
          Write Glintmark XMP files
        ---)"));
    int number = 1;
    for (QString versions; const auto &[id, source] : {std::pair(NewVersionFromCurrent, "Current"), {NewVersionFromMaster, "Master"},
                                                       {NewVersionFromDefaults, "Defaults"}, {NewVersionFromImport, "Import"}}) {
        act(id);
        versions += QString("b_v%1 stacked, ").arg(++number);
        QTRY_COMPARE(all(), "a.jpg, b.jpg stacked, " + versions + "c.jpg");
        QTRY_COMPARE(Commander::the()->undoText(), QString("New Version from ") + source);
    }
    for (const auto &[id, step] : {std::pair(ApplyInitialSettings, "Apply initial settings"), {ApplyDefaultSettings, "Apply default settings"}}) {
        act(id);
        QTRY_COMPARE(Commander::the()->undoText(), step);
    }
    select({0, 2});
    act(StackPhotos);
    QTRY_COMPARE(all(), "a.jpg stacked, b_v2 stacked, b.jpg stacked, b_v3 stacked, b_v4 stacked, b_v5 stacked, c.jpg");
    act(ToggleStack);
    QTRY_COMPARE(all(), "a.jpg closed, b.jpg stacked, b_v3 stacked, b_v4 stacked, b_v5 stacked, c.jpg");
    act(ToggleStack);
    QTRY_COMPARE(all(), "a.jpg stacked, b_v2 stacked, b.jpg stacked, b_v3 stacked, b_v4 stacked, b_v5 stacked, c.jpg");
    QCOMPARE(menu(0).filter("tack"), (QStringList{"Stacking", "  Stack, K off", "  Unstack, Ctrl+K", "  Roll/Unroll Stack, Ctrl+Shift+K"}));
    act(UnstackPhotos);
    QTRY_COMPARE(all(), "a.jpg, b.jpg stacked, b_v3 stacked, b_v4 stacked, b_v5 stacked, b_v2, c.jpg");

    // Selected photos that the filter hides stay out of a stack
    Settings stars(true);
    stars.mainLayer()->options->setInt("rating", 0, 1);
    Commander::the()->push(new BulkSettingsChangedCmd({m_view->positions().entry(0)->id, m_view->positions().entry(6)->id}, &stars, "Stars"));
    select({0, 5, 6});
    Desk::instance().browser.setFilterSpec({1u << 2, false, false});
    QTRY_COMPARE(all(), "a.jpg, c.jpg");
    act(StackPhotos);
    QTRY_COMPARE(all(), "a.jpg stacked, c.jpg stacked");
    Desk::instance().browser.clearFilter();
    QTRY_COMPARE(all(), "a.jpg stacked, c.jpg stacked, b.jpg stacked, b_v3 stacked, b_v4 stacked, b_v5 stacked, b_v2");
    Commander::the()->undo();
    select({0});
    QDesktopServices::setUrlHandler("file", this, "openFolder");
    act(ShowMasterFile);
    QTRY_COMPARE(m_opened, QStringList(m_catalog->photos()));
    QVERIFY(QDir().mkpath(m_catalog->file("Rome")));
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({m_catalog->addPhoto("d.jpg"), m_catalog->addPhoto("Rome/e.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    const SelectionRecord ofCatalog = ThumbView::recordOf(*m_view->positions().entry(0));
    const AssetPtr<NContainerAsset> both(new NContainerAsset);
    both->initialize(opened->photos()[0].entry);
    both->reinitialized();
    Desk::instance().browser.setContainer(both);
    QTRY_COMPARE(m_view->positions().count(), 2);
    select({0, 1}); // the second one is the visible photo
    act(ShowMasterFile);
    QTRY_COMPARE(m_opened.value(1), m_catalog->file("Rome"));
    QDesktopServices::unsetUrlHandler("file");
    SelectionList::Records mixed{ThumbView::recordOf(*m_view->positions().entry(0)), ofCatalog};
    mixed[0].flags |= SelectionRecord::Hot;
    Commander::the()->push(new SelectionCommand("Selection", [mixed](SelectionList &list) { list.setList(mixed); }));
    QString told;
    const auto user = Answers::whenAsked([&](QWidget *notice) {
        told = shown(*notice).join(' ');
        Answers::press(*notice, "OK");
    });
    act(StackPhotos);
    QTRY_COMPARE(told, "(picture) Glintmark Warning Stacks can't contain versions from multiple catalogs. [ ] Do not show me this message again. [OK]");
}

void PhotoActionsTest::filesGoOnlyWhenTheUserSaysSo()
{
    select({1});
    act(ActionTable::NewVersionFromCurrent);
    QTRY_COMPARE(m_view->positions().count(), 4);
    QTRY_VERIFY(!Commander::the()->isBusy());
    QStringList asked;
    const auto remove = [&](const char *answer, bool movesFiles = false) {
        asked.clear();
        const auto user = Answers::whenAsked([&](QWidget *question) {
            asked = shown(*question);
            if (movesFiles)
                Answers::press(*question, "Move Master Files to Trash");
            Answers::press(*question, answer);
        });
        act(ActionTable::RemoveVersion);
        QTRY_VERIFY(!asked.isEmpty());
        QTRY_VERIFY(!Commander::the()->isBusy());
    };
    select({0, 1, 2});
    remove("Cancel");
    QCOMPARE(asked, lines(R"(
        (picture)
        Confirm Removal of Master Versions
        2 Master Version(s) and 1 derived Version(s) are selected. This will remove all of the versions derived from the master version, even if they are in a different folder.
        [ ] Move Master Files to Trash
        Delete the Master File and move it to your computer's Recycle Bin. You could be deleting your only copy of the file.
        [ ] Do not show me this message again.
        [Remove Versions]
        [Cancel])"));
    QCOMPARE(all() + "; " + photos(), "a.jpg, b.jpg stacked, b_v2 stacked, c.jpg; a.jpg b.jpg c.jpg");
    // If photos are shown side by side, the command only applies to the one with the frame
    for (const auto &[isSideBySide, view] : {std::pair(true, ViewModes::ThumbnailView), {true, ViewModes::BrowseView}, {false, ViewModes::BrowseView}}) {
        Desk::instance().views.setViewMode(view);
        Preferences::change([on = isSideBySide](Preferences &preferences) { preferences.multiView = on; });
        select({0, 2, 3});
        remove("Cancel");
        QCOMPARE(asked.value(2).section(u'.', 0, 0), isSideBySide && view == ViewModes::BrowseView ? "1 Master Version(s) are selected"
                                                                                                   : "2 Master Version(s) and 1 derived Version(s) are selected");
    }
    // Of photos that were found by their marks, those stay that have just been marked otherwise
    ThumbFilter &browser = Desk::instance().browser;
    const AssetPtr<NContainerAsset> folder = browser.container(), unrated(new NContainerAsset);
    unrated->initialize({{m_view->positions().entry(0)->id.db, {"C.childID IN (SELECT id FROM Version WHERE rating = 0)", {}}}}, QList<DbIndex>());
    unrated->reinitialized();
    for (const bool isFiltered : {true, false}) { // else they were chosen in the Metadata Browser
        browser.setFilterSpec({isFiltered ? 1u << 1 : 0u, false, false});
        browser.setContainer(isFiltered ? folder : unrated);
        QTRY_VERIFY(browser.isUpToDate() && m_view->positions().count() == 4);
        select({0});
        const DbID saved = m_view->positions().entry(0)->id;
        Marks::setRating(saved, 5);
        QTRY_COMPARE(browser.leaving().size(), 1);
        m_view->selectAll();
        remove("Cancel");
        QCOMPARE(asked.value(2).section(u'.', 0, 0), "2 Master Version(s) and 1 derived Version(s) are selected");
        Marks::setTag(saved, 2);
        QTRY_COMPARE(int(m_view->positions().entry(0)->tag), 2);
        remove("Cancel");
        QCOMPARE(asked.value(2).section(u'.', 0, 0), "3 Master Version(s) and 1 derived Version(s) are selected");
        Marks::setTag(saved, 0);
        Marks::setRating(saved, 0);
        QTRY_VERIFY(browser.leaving().isEmpty());
    }
    browser.setContainer(folder);
    QTRY_VERIFY(browser.isUpToDate() && m_view->positions().count() == 4);
    select({3}); // the last photo
    remove("Remove Versions");
    QTRY_COMPARE(all() + "; " + photos(), "a.jpg, b.jpg stacked, b_v2 stacked; a.jpg b.jpg c.jpg");
    QCOMPARE(m_view->positions().position(Commander::the()->selection().hotness().hid), 2);
    Commander::the()->undo();
    QTRY_COMPARE(all(), "a.jpg, b.jpg stacked, b_v2 stacked, c.jpg");
    select({1}); // removes all its versions
    remove("Remove Versions", true);
    QTRY_COMPARE(all() + "; " + photos(), "a.jpg, c.jpg; a.jpg c.jpg");
    QCOMPARE(m_view->positions().position(Commander::the()->selection().hotness().hid), 1);
    remove("Remove Versions"); // removes the next photo, too
    QTRY_COMPARE(all(), "a.jpg");
    QCOMPARE(m_view->positions().position(Commander::the()->selection().hotness().hid), 0);
    Commander::the()->undo();
    QTRY_COMPARE(all(), "a.jpg, c.jpg");
    Commander::the()->undo();
    QTRY_COMPARE(all() + "; " + photos(), "a.jpg, b.jpg stacked, b_v2 stacked, c.jpg; a.jpg b.jpg c.jpg");

    // Removing a browsed photo deletes its file. Photos of a catalog keep theirs, even if both are selected.
    m_catalog->importPhotos(DbManager::s_tmpDb);
    ContainerChildItem browsed;
    browsed.hid = m_catalog->entries(DbManager::s_tmpDb).last();
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(browsed));
    const SelectionList::Records mixed{ThumbView::recordOf(*m_view->positions().entry(0)), {browsed.hid, browsed.id, browsed.childID, SelectionRecord::Visible}};
    Commander::the()->push(new SelectionCommand("Selection", [mixed](SelectionList &list) { list.setList(mixed); }));
    QStringList pressed;
    QTimer user;
    user.callOnTimeout([&] {
        const QWidget *const question = QApplication::activeModalWidget();
        // Moving files to the trash must be selected each time.
        for (const char *const answer : {"Delete Master Files", "Remove Versions"})
            if (question && Answers::press(*question, answer))
                pressed += answer;
    });
    user.start(5);
    act(ActionTable::RemoveVersion);
    QTRY_COMPARE(all() + "; " + photos(), "b.jpg stacked, b_v2 stacked, c.jpg; a.jpg b.jpg");
    QCOMPARE(pressed.join(", "), "Delete Master Files, Remove Versions");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->undoText(), "Remove version: 2 photos");
    Commander::the()->undo();
    QTRY_COMPARE(all() + "; " + photos(), "a.jpg, b.jpg stacked, b_v2 stacked, c.jpg; a.jpg b.jpg c.jpg");

    // Photos of a catalog whose disk is missing stay unchanged, and the others are still processed
    QTRY_VERIFY(!Commander::the()->isBusy());
    Commander::the()->push(new SelectionCommand("Selection", [mixed](SelectionList &list) { list.setList(mixed); }));
    QVERIFY(PhotoCatalog::setAway(true));
    Commander::the()->push(new RenameVersionCommand(Commander::the()->selection(), "new", false, 1, {}));
    QTRY_COMPARE(photos(), "a.jpg b.jpg new.jpg");
    QTRY_VERIFY(!Commander::the()->isBusy());
    // Before or after the message about the disk.
    QVERIFY(m_catalog->user().messages.contains("Rename version: One of the catalogs can't be written to. Its photos are unchanged."));
    QVERIFY(PhotoCatalog::setAway(false));
}

void PhotoActionsTest::thumbnailsTellOfTheirPhotos()
{
    QVERIFY(QImage(300, 200, QImage::Format_RGB32).save(m_catalog->file("d.jpg")));
    m_catalog->importPhotos();
    QTRY_COMPARE(m_view->positions().count(), 4);
    select({3});
    act(ActionTable::NewVersionFromCurrent);
    QTRY_COMPARE(m_view->positions().count(), 5);
    QTRY_VERIFY(!Commander::the()->isBusy());
    const auto edit = [&](int place, const auto &option, const auto &value) {
        Settings change(true);
        change.mainLayer()->options->set(option, value);
        change.mainLayer()->options->set(Options::hasSettings, option.id != Options::autorotate.id);
        Commander::the()->push(new BulkSettingsChangedCmd({m_view->positions().entry(place)->id}, &change, "Edit"));
    };
    edit(0, Options::exposureval, 1.0);
    edit(1, Options::cropon, true);
    edit(4, Options::autorotate, 1);
    QTRY_VERIFY(!Commander::the()->isBusy());
    m_window->resize(1200, 400);
    m_view->resize(1200, 400);
    m_window->show();
    const auto seen = [&] { return m_view->viewport()->grab(m_view->cellOf(m_view->positions().entry(2)->hid)).toImage(); };
    QTRY_VERIFY(seen().pixelColor(seen().rect().center()).green() > 100);
    const QImage before = seen();
    QVERIFY(QFile::remove(m_catalog->file("c.jpg")));
    const AssetPtr<ImageMasterAsset> gone = m_catalog->master("c.jpg");
    const auto isSeenToBeGone = [&] {
        gone->fileExistsHint(false); // ignored while the master is checking the file
        return !gone->fileExists();
    };
    QTRY_VERIFY(isSeenToBeGone());
    QTRY_VERIFY(seen() != before); // shown by a mark
    QStringList texts;
    for (int place = 0; place < 5; ++place) {
        const FilterEntry &photo = *m_view->positions().entry(place);
        const AssetPtr<ThumbThumbAsset> asset(new ThumbThumbAsset(photo.hid, photo.id, [](QSize size) { return size / 2; }));
        QCOMPARE(PhotoCatalog::load(asset), 0);
        const ThumbPicture &picture = *asset->picture();
        const auto size = [](QSize size) { return QString("%1x%2").arg(size.width()).arg(size.height()); };
        texts += QStringList{picture.name, size(picture.image.size()), size(picture.size), size(picture.fileSize), QString::number(picture.turns)}.join(u' ');
        for (const auto &[name, isSo] : {std::pair("adjusted", picture.isAdjusted), {"cropped", picture.isCropped}, {"missing", picture.isMissing},
                                         {"master", picture.isMaster}, {"reference", picture.isReference}})
            texts.last() += isSo ? QString(" ") + name : QString();
    }
    QCOMPARE(texts, lines(R"(
        a.jpg 32x24 64x48 64x48 0 adjusted master reference
        b.jpg 32x24 64x48 64x48 0 adjusted cropped master reference
        c.jpg 32x24 64x48 64x48 0 missing master reference
        d.jpg 75x50 150x100 300x200 0 master reference
        d_v2 50x75 100x150 300x200 1 reference)"));

    // A photo that can't be read any more keeps its thumbnail
    ThumbPictures pictures;
    const QSignalSpy came(&pictures, &ThumbPictures::pictureCame);
    const FilterEntry &first = *m_view->positions().entry(0);
    const auto whole = [](QSize size) { return size; };
    pictures.want({{first.hid, first.id}}, 1, whole);
    QTRY_VERIFY(pictures.picture(first.hid));
    QVERIFY(!pictures.picture(first.hid)->image.isNull());
    const qsizetype soFar = came.size();
    pictures.want({{first.hid, DbID(first.id.db, 999'999)}}, 2, whole);
    QTRY_VERIFY(came.size() > soFar);
    QVERIFY(!pictures.picture(first.hid)->image.isNull());
}

GLINTMARK_TEST(PhotoActionsTest)
#include "PhotoActionsTest.moc"
