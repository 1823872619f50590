#include "ui/thumbnails/actions/PhotoActions.h"

#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Commands/Commander.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/ReloadMetadataCommand.h"
#include "Commands/versions/NewVersionCommand.h"
#include "Commands/versions/RemoveVersionCommand.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "catalog/jobs/QueueSidecars.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/values/ShownTexts.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/dialogs/RenameDialog.h"
#include "ui/thumbnails/view/ThumbView.h"

#include <QDesktopServices>
#include <QFileInfo>
#include <QProgressBar>
#include <QProgressDialog>
#include <QUrl>

PhotoActions::PhotoActions(ThumbView &view) : m_view(view)
{
    using enum ActionTable::Actions;
    connectAction(NewVersionFromCurrent, [this] { makeVersions(NewVersionCommand::Current); });
    connectAction(NewVersionFromMaster, [this] { makeVersions(NewVersionCommand::Master); });
    connectAction(NewVersionFromImport, [this] { makeVersions(NewVersionCommand::Import); });
    connectAction(NewVersionFromDefaults, [this] { makeVersions(NewVersionCommand::Defaults); });
    connectAction(RenameVersion, [this] { renameVersions(); });
    connectAction(RemoveVersion, [this] { removeVersions(); });
    connectAction(StackPhotos, [this] { stack(); });
    connectAction(UnstackPhotos, [] { Commander::the()->push(new UnStackCommand(SelectionList(Commander::the()->selection().visibleList()))); });
    connectAction(ToggleStack, [] { Commander::the()->push(new ToggleStackCommand(SelectionList(Commander::the()->selection().visibleList()))); });
    connectAction(ApplyInitialSettings, [this] { Commander::the()->pushAndTell(new ApplyInitialSettingsCommand(Desk::instance().targets())); });
    connectAction(ApplyDefaultSettings, [this] { Commander::the()->pushAndTell(new SetToDefaultsCommand(Desk::instance().targets())); });
    connectAction(WriteStandardXmp, [this] { writeSidecars(false); });
    connectAction(WriteGlintmarkXmp, [this] { writeSidecars(true); });
    connectAction(MergeExternalMetadata, [this] { mergeMetadata(); });
    connectAction(ShowMasterFile, [this] { showMasterFile(); });
    connectAction(ImportSelected, [this] { importSelected(true); });
    connectAction(QuickImportSelected, [this] { importSelected(false); });
    if (Desk::instance().actions[SelectAll]) {
        Desk::instance().actions.connect(SelectAll, &view, &ThumbView::selectAll);
        Desk::instance().actions.connect(DeselectAll, &view, &ThumbView::selectNone);
        connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &PhotoActions::enableStacking);
        connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, &PhotoActions::enableStacking);
        enableStacking();
    }
}

/// A new stack needs at least two photos. The other actions need a photo that is in a stack.
void PhotoActions::enableStacking()
{
    const SelectionList::Records &selected = Commander::the()->selection().visibleList();
    const std::shared_ptr<const ThumbList> list = Desk::instance().browser.list();
    const bool isAnyStacked = std::ranges::any_of(selected, [&](const SelectionRecord &photo) { return list->stacks.contains(photo.parentId); });
    const ActionTable &actions = Desk::instance().actions;
    actions[ActionTable::StackPhotos]->setEnabled(selected.size() > 1);
    for (const int id : {ActionTable::UnstackPhotos, ActionTable::ToggleStack})
        actions[id]->setEnabled(isAnyStacked);
}

void PhotoActions::connectAction(int id, const std::function<void()> &work)
{
    if (!Desk::instance().actions[id])
        return; // the browser has no main window
    Desk::instance().actions.connect(ActionTable::Actions(id), this, [this, work] {
        inTurn([this, work, photos = Desk::instance().targets()] {
            if (!m_isRemoving && !photos.isEmpty() && Desk::instance().targets() == photos)
                work();
        });
    });
}

void PhotoActions::inTurn(const std::function<void()> &work)
{
    if (!Commander::the()->isBusy()) {
        work();
        return;
    }
    auto *const turn = new QObject(this);
    connect(Commander::the(), &Commander::writing, turn, [turn, work, isDone = false](const WorkerStep *) mutable {
        // Another waiting action may have started the next step.
        if (Commander::the()->isBusy() || std::exchange(isDone, true))
            return;
        turn->deleteLater();
        work();
    });
}

// --- Selected photos

bool PhotoActions::areInOneCatalog(const SelectionList::Records &photos, const QString &settingName, const QString &text) const
{
    if (std::ranges::all_of(photos, [&](const SelectionRecord &photo) { return photo.id.db == photos.first().id.db; }))
        return true;
    CWarningDialog(tr("Glintmark Warning"), settingName, m_view.window(), text, QString(), QString()).runInform();
    return false;
}

// --- Versions and stacks

void PhotoActions::makeVersions(int source)
{
    const SelectionList::Records photos = Desk::instance().targetRecords();
    if (!areInOneCatalog(photos, QStringLiteral("NewVersionMultiDB"), tr("The new version command cannot process selections from multiple catalogs.")))
        return;
    auto *const step = new NewVersionCommand(SelectionList(photos), source);
    step->setText(Desk::instance().actions[source]->text());
    Commander::the()->push(step);
}

void PhotoActions::renameVersions()
{
    const SelectionList::Records photos = Desk::instance().targetRecords();
    // The example is the first photo, which gets the first number.
    auto *const dialog = new RenameDialog(photos.first().id, photos.size() == 1, m_view.window());
    dialog->setWindowTitle(BUndoCommand::withCount(dialog->windowTitle(), photos.size()));
    connect(dialog, &QDialog::accepted, this, [dialog, photos] {
        const SelectionList list(photos);
        Commander::the()->push(new RenameVersionCommand(list, dialog->format(), dialog->renamesDerived(), dialog->start(), dialog->jobName()));
    });
    dialog->open();
}

void PhotoActions::stack()
{
    const SelectionList::Records photos = Commander::the()->selection().visibleList();
    if (areInOneCatalog(photos, QStringLiteral("StackActionMultiDB"), tr("Stacks can't contain versions from multiple catalogs.")))
        Commander::the()->push(new StackCommand(SelectionList(photos)));
}

// --- Removal

struct PhotoActions::Removal
{
    struct Group
    {
        SelectionList::Records photos;
        int masters = 0; ///< the number of master versions among the photos
        bool removesFiles = false;
    };
    Group browsed, catalogued;
    QSet<HID> leaving; ///< all entries to be removed, including those that go with a master version
    SelectionRecord hot;
    HID masterOfHot; ///< the entry of the hot photo's master version, unless that is the hot photo itself
    bool isAnyAway = false; ///< a photo isn't removed, because the disk of its catalog is missing

    void find();
};

/// Accesses the catalogs, so call it on a worker thread.
void PhotoActions::Removal::find()
{
    const CatalogTables &tables = CatalogTables::instance();
    isAnyAway |= catalogued.photos.removeIf([open = DbManager::instance()->openCatalogs()](const SelectionRecord &photo) { return !open.contains(photo.id.db); }) > 0;
    for (Group *const group : {&browsed, &catalogued}) {
        group->masters = 0;
        for (const SelectionRecord &photo : std::as_const(group->photos)) {
            leaving += photo.hid;
            const DbID master = tables.versionTable.getMasterID(photo.id);
            const HID standsForIt = tables.masterTable.getItem(master).masterVersionHID;
            if (photo.hid == hot.hid && standsForIt != photo.hid)
                masterOfHot = standsForIt;
            if (standsForIt != photo.hid)
                continue;
            ++group->masters;
            for (const ContainerChildItem &entry : tables.containerTable.getCCIsByID(tables.versionTable.versionsForMaster(master)))
                leaving += entry.hid;
        }
    }
}

/// Returns the photos that "Delete" is for. Of several, those stay that no longer match the filter or the Metadata Browser,
/// unless they are rejected: the user may have saved them just now from being deleted with the others.
static SelectionList::Records toRemove()
{
    const ThumbFilter &browser = Desk::instance().browser;
    const SelectionList::Records &selected = Desk::instance().targetRecords();
    SelectionList::Records unwanted = selected;
    unwanted.removeIf([leaving = browser.leaving(), list = browser.list()](const SelectionRecord &photo) {
        return leaving.contains(photo.hid) && list->entries[size_t(list->places[photo.hid])].tag != 2;
    });
    return unwanted.isEmpty() ? selected : unwanted;
}

void PhotoActions::removeVersions()
{
    const auto removal = std::make_shared<Removal>();
    for (const SelectionRecord &photo : toRemove())
        (photo.id.db == DbManager::s_tmpDb ? removal->browsed : removal->catalogued).photos += photo;
    removal->hot = Commander::the()->selection().hotness();
    m_isRemoving = true;
    m_chores.run([removal] { removal->find(); }, [this, removal] {
        if (remove(*removal))
            inTurn([this] { m_isRemoving = false; });
        else
            m_isRemoving = false;
    });
}

/// Returns a paragraph without its markup, as the dialog would show that.
static QString countText(int masters, qsizetype photos)
{
    QString text = photos > masters ? PhotoActions::tr("<p>%1 Master Version(s) and %2 derived Version(s) are selected.</p>").arg(masters).arg(photos - masters)
                                    : PhotoActions::tr("<p>%1 Master Version(s) are selected.</p>").arg(masters);
    return text.remove(QLatin1String("<p>")).replace(QLatin1String("</p>"), QLatin1String("\n\n"));
}

/// Asks separately about photos of browsed folders and photos in catalogs: only the former always lose their files.
bool PhotoActions::remove(Removal &removal)
{
    const QString title = tr("Confirm Removal of Master Versions"), trash = tr("Recycle Bin");
    if (Removal::Group &group = removal.browsed; group.masters) {
        const QString text = countText(group.masters, group.photos.size())
            + tr("This will delete and move the selected Master Files to your computer's %1, and will remove all of the versions derived from "
                 "the selected master versions.").arg(trash);
        if (!CWarningDialog(title, QStringLiteral("removeFSMasters"), m_view.window(), text, tr("Delete Master Files"), QString()).runWarning())
            return false;
        group.removesFiles = true;
    }
    if (Removal::Group &group = removal.catalogued; group.masters) {
        const QString choice = tr("Move Master Files to Trash\nDelete the Master File and move it to your computer's %1.  You could be deleting "
                                  "your only copy of the file.").arg(trash);
        const QString text = countText(group.masters, group.photos.size())
            + tr("This will remove all of the versions derived from the master version, even if they are in a different folder.");
        if (!CDualWarningDialog(title, QStringLiteral("removeMasters"), choice, m_view.window(), text, tr("Remove Versions"))
                 .runWarning(group.removesFiles))
            return false;
    }
    std::vector<RemoveVersionCommand *> steps;
    for (const Removal::Group *const group : {&removal.browsed, &removal.catalogued})
        if (!group->photos.isEmpty())
            steps.push_back(new RemoveVersionCommand(Commander::the()->selection(), true, false, group->removesFiles, SelectionList(group->photos)));
    for (RemoveVersionCommand *const step : steps) // the user may have hidden the question, which also tells the number
        step->setText(BUndoCommand::withCount(step->text(), removal.browsed.photos.size() + removal.catalogued.photos.size()));
    if (!steps.empty())
        steps.back()->setNext(nextAfter(removal));
    if (steps.size() > 1)
        Commander::the()->beginMacro(steps.back()->text());
    for (RemoveVersionCommand *const step : steps)
        Commander::the()->pushAndTell(step);
    if (steps.size() > 1)
        Commander::the()->endMacro();
    if (removal.isAnyAway)
        BulkSettingsChangedCmd::tellOfUnchanged(RemoveVersionCommand::tr("Remove version"));
    return !steps.empty();
}

/// Returns the photo to be shown next: the master version of the hot photo, or a neighbour.
SelectionRecord PhotoActions::nextAfter(const Removal &removal) const
{
    const ThumbLayout &layout = m_view.positions();
    const auto staying = [&](int position) {
        const FilterEntry *const photo = layout.entry(position);
        return photo && !removal.leaving.contains(photo->hid) ? ThumbView::recordOf(*photo) : SelectionRecord();
    };
    const int hot = layout.position(removal.hot.hid);
    if (hot < 0)
        return {};
    if (const SelectionRecord master = staying(layout.position(removal.masterOfHot)); master.hid.isValid())
        return master;
    if (removal.leaving.contains(removal.hot.hid))
        for (const SelectionRecord &photo : Desk::instance().targetRecords()) // what toRemove() has left out stays selected
            if (const SelectionRecord next = staying(layout.position(photo.hid)); next.hid.isValid())
                return next;
    for (int position = hot; position < layout.count(); ++position) // the hot photo itself may stay
        if (const SelectionRecord next = staying(position); next.hid.isValid())
            return next;
    for (int position = hot - 1; position >= 0; --position)
        if (const SelectionRecord next = staying(position); next.hid.isValid())
            return next;
    return {};
}

// --- Files

static QString fileOf(const DbID &master) { return CatalogTables::instance().masterFileTable.getItem(master).filePath(); }

/// Returns each master once.
static QList<DbID> mastersOf(const QList<DbID> &versions)
{
    QList<DbID> masters;
    QSet<DbID> known;
    for (const DbID &version : versions) {
        const DbID master = CatalogTables::instance().versionTable.getMasterID(version);
        if (master.isValid() && !known.contains(master)) {
            known += master;
            masters += master;
        }
    }
    return masters;
}

void PhotoActions::writeSidecars(bool ownFormat)
{
    const auto areQueued = std::make_shared<bool>();
    m_chores.run([versions = Desk::instance().targets(), ownFormat, areQueued] { *areQueued = queueSidecars(mastersOf(versions), ownFormat); }, [ownFormat, areQueued] {
        const QString text = ownFormat ? tr("Write Glintmark XMP File") : tr("Write Standard XMP Files");
        Commander::the()->showMessage(*areQueued ? text : text + tr(" Failed"), 1.0, false);
    });
}

struct PhotoActions::Merge
{
    QList<DbID> masters;
    qsizetype next = 0;
    QList<DbID> versions; ///< of masters whose files could be read
    QStringList problems;
    QPointer<QProgressDialog> box;
    QPointer<QProgressBar> bar;
    bool isCancelled = false;
};

void PhotoActions::mergeMetadata()
{
    const auto merge = std::make_shared<Merge>();
    merge->box = new QProgressDialog(m_view.window());
    merge->box->setWindowTitle(tr("Merging Metadata..."));
    merge->box->setWindowModality(Qt::WindowModal);
    merge->bar = new QProgressBar; // updated directly, as QProgressDialog::setValue() would run an event loop
    merge->box->setBar(merge->bar);
    connect(merge->box, &QProgressDialog::canceled, this, [merge] { merge->isCancelled = true; });
    merge->box->show();
    m_chores.run([merge, versions = Desk::instance().targets()] { merge->masters = mastersOf(versions); }, [this, merge] { mergeNext(merge); });
}

void PhotoActions::mergeNext(const std::shared_ptr<Merge> &merge)
{
    if (merge->isCancelled || merge->next == merge->masters.size()) {
        delete merge->box;
        if (!merge->versions.isEmpty())
            Commander::the()->pushAndCount(new ReloadMetadataCommand(merge->versions));
        if (!merge->problems.isEmpty())
            UserPrompt::instance().warn(tr("Merge External Metadata"), merge->problems.join(u'\n'));
        return;
    }
    if (merge->box) {
        merge->box->setLabelText(tr("Processing %1 of %2.").arg(merge->next + 1).arg(merge->masters.size()));
        merge->bar->setRange(0, int(merge->masters.size()));
        merge->bar->setValue(int(merge->next));
    }
    m_chores.run([merge] {
        const DbID master = merge->masters[merge->next];
        const QString file = fileOf(master);
        const bool isReplaced = ::isReplaced(CatalogTables::instance().masterFileTable.getItem(master), file);
        if (const QString problem = isReplaced ? tr("Another photo has its name now.") : refreshPhoto(master); problem.isEmpty())
            merge->versions += CatalogTables::instance().versionTable.versionsForMaster(master);
        else
            merge->problems += labelled(file, problem);
    }, [this, merge] {
        ++merge->next;
        mergeNext(merge);
    }, true);
}

void PhotoActions::showMasterFile()
{
    const DbID hot = Commander::the()->selection().shownId();
    const auto folder = std::make_shared<QString>();
    const auto isFolder = std::make_shared<bool>();
    m_chores.run([folder, isFolder, version = hot.isValid() ? hot : Desk::instance().targetRecords().first().id] {
        *folder = QFileInfo(fileOf(CatalogTables::instance().versionTable.getMasterID(version))).path();
        *isFolder = QFileInfo(*folder).isDir(); // openUrl() might run a file
    }, [folder, isFolder] {
        if (!*isFolder || !QDesktopServices::openUrl(QUrl::fromLocalFile(*folder)))
            UserPrompt::instance().warn(tr("Show Master File Location"), tr("The folder can't be shown: %1").arg(*folder));
    });
}

// --- Import

void PhotoActions::importSelected(bool asksAlways)
{
    const QString key = QStringLiteral("LastRun/SelectiveImportSettings");
    const auto begin = [this, key, versions = Commander::the()->selection().visibleDbIDs()](const ImportSettings &settings) {
        globals->settings.setValue(key, settings.toString());
        Commander::the()->showMessage(tr("Importing selected files"), 3.0, false);
        m_chores.run([settings, versions] {
            QMap<QString, QStringList> files; // by folder
            for (const DbID &master : mastersOf(versions))
                if (const QFileInfo file(fileOf(master)); !file.fileName().isEmpty())
                    files[file.path()] += ImportSettings::patternFor(file.fileName());
            QList<ImportSettings> folders;
            for (const auto &[folder, names] : files.asKeyValueRange()) {
                ImportSettings &ofFolder = folders.emplace_back(settings);
                ofFolder.importPath = folder;
                ofFolder.folderFilter = names;
            }
            ImportDialog::queue(folders);
        }, [] {});
    };
    ImportSettings last;
    last.fromString(globals->settings.value(key).toString());
    asksAlways |= ImportDialog::isSelectionOnCard(); // the dialog warns that the photos stay there
    if (!asksAlways && !last.libraryUuid.isEmpty() && !last.renameOn && DbManager::instance()->isMounted(DbManager::indexOf(QUuid(last.libraryUuid)))) {
        begin(last);
        return;
    }
    auto *const dialog = new ImportDialog(m_view.window(), ImportDialog::selectedFiles);
    connect(dialog, &QDialog::accepted, this, [dialog, begin] { begin(dialog->importSettings()); });
    connect(dialog, &QDialog::rejected, this, [] { Commander::the()->showMessage(tr("Import files cancelled"), 2.0, true); });
    dialog->open();
}
