#include "Commands/catalog/BUndoData.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/MetaDataAsset.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/moves/CatalogFileMoves.h"
#include "catalog/moves/FolderRename.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/files/Companions.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "core/files/FolderEntries.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"
#include "core/files/Trash.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "options/texts/BModulator.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QCoreApplication>
#include <QScopeGuard>

#include <ranges>

#include <unistd.h>

// --- Rows. Each type has a store(), which also restores removed rows, and a remove(), which marks a row as removed.
// `before` is empty if the row is new or was removed.

static CatalogTables &catalogTables() { return CatalogTables::instance(); }

template <class Row> using Before = std::optional<Row>;

static bool store(const ContainerChildItem &row, const Before<ContainerChildItem> &) { return catalogTables().containerTable.updateChildItem(row); }
static bool remove(const ContainerChildItem &row) { return catalogTables().containerTable.removeHID(row.hid); }

static bool store(ContainerItem row, const Before<ContainerItem> &) { return catalogTables().containerInfoTable.updateItem(row); }
static bool remove(const ContainerItem &row)
{
    ContainerItem shown; // read again, as an import may have added photos, and isn't an undo step
    shown.id = row.id;
    catalogTables().containerTable.getItem(shown);
    return shown.childItemMap().isEmpty() && catalogTables().containerInfoTable.removeID(row.id);
}

static bool store(MasterFileTableItem row, const Before<MasterFileTableItem> &before)
{
    MasterFileTable &files = catalogTables().masterFileTable;
    const MasterFileTableItem now = before ? files.getItem(row.id) : MasterFileTableItem();
    if (!now.id.isValid())
        return files.updateItem(row);
    const QString photo = row.filePath();
    if (!hasItsFile(now, photo) && !QFileInfo(photo).isSymLink())
        return true; // the file wasn't moved: its disk is probably missing, and another one may be in its place
    row.fileDate = now.fileDate;
    row.xmpDate = now.xmpDate;
    return files.updateItem(row);
}
static bool remove(const MasterFileTableItem &row) { return catalogTables().masterFileTable.removeID(row.id); }

static bool store(MasterTableItem row, const Before<MasterTableItem> &before)
{
    MasterTable &masters = catalogTables().masterTable;
    MasterTableItem now = before ? masters.getItem(row.id) : MasterTableItem();
    if (!now.id.isValid())
        return masters.unRemoveID(row.id) && masters.updateItem(row);
    now.reference = row.reference;
    return masters.updateItem(now);
}
static bool remove(const MasterTableItem &row) { return catalogTables().masterTable.removeID(row.id); }

static bool store(VersionTableItem row, const Before<VersionTableItem> &before)
{
    VersionTable &versions = catalogTables().versionTable;
    if (!before)
        return versions.unRemoveID(row.id);
    const BString name = row.name;
    versions.getItem(row);
    row.name = name;
    return versions.updateItem(row);
}
static bool remove(const VersionTableItem &row) { return catalogTables().versionTable.removeID(row.id); }

static bool store(const MetaTableItem &node, const Before<MetaTableItem> &before) { return before || catalogTables().metaDataTable.setRemoved(node.id, false); }
static bool remove(const MetaTableItem &node) { return catalogTables().metaDataTable.setRemoved(node.id, true); }

static bool store(const BrowseTableItem &row, const Before<BrowseTableItem> &before)
{
    BrowseTable &table = catalogTables().browseTable;
    return (before || table.setRemoved(row.hid, false)) && table.moveItem(row, row.id, row.value, true);
}
static bool remove(const BrowseTableItem &row) { return catalogTables().browseTable.setRemoved(row.hid, true); }

static bool store(PathTableItem row, const Before<PathTableItem> &) { return catalogTables().pathTable.updateItem(row); }
static bool remove(const PathTableItem &) { return true; } // kept, as the folder's name may be needed again

/// Calls `each` with the old and the new state of all rows, in the order of writing.
template <class Changes, class Each> static bool walk(const Changes &changes, bool forward, Each each)
{
    const auto visit = [&](const auto &any) {
        return std::visit([&](const auto &change) { return forward ? each(change.before, change.after) : each(change.after, change.before); }, any);
    };
    return forward ? std::ranges::all_of(changes, visit) : std::ranges::all_of(changes | std::views::reverse, visit);
}

// Undoing a step marks the photos that it has created as removed. If an import has added a version to one of them
// meanwhile, the master has to be kept.

static bool keepIfUsed(MasterFileTableItem row)
{
    return catalogTables().versionTable.versionsForMaster(row.id).isEmpty() || catalogTables().masterFileTable.setRemoveItem(row, 0);
}
static bool keepIfUsed(const MasterTableItem &row)
{
    MasterTable &masters = catalogTables().masterTable;
    const QList<ContainerChildItem> shown = catalogTables().containerTable.getCCIsByID(catalogTables().versionTable.versionsForMaster(row.id));
    if (shown.isEmpty())
        return true;
    if (!masters.unRemoveID(row.id))
        return false;
    MasterTableItem now = masters.getItem(row.id);
    now.masterVersionHID = shown.first().hid;
    return masters.updateItem(now);
}
template <class Row> static bool keepIfUsed(const Row &) { return true; }

/// Updates the sidecar dates in the rows of copies: when copies are made again, they get the present sidecars.
void BUndoData::updateSidecarDatesOfCopies()
{
    for (AnyChange &any : m_changes)
        if (auto *const copy = std::get_if<Change<MasterFileTableItem>>(&any); copy && copy->after && copiedMasters.contains(copy->after->id))
            if (const MasterFileTableItem copied = catalogTables().masterFileTable.getItem(copiedMasters[copy->after->id]); copied.id.isValid())
                copy->after->xmpDate = copied.xmpDate;
}

/// While a folder had its other name, an import may have created a row for the name that the folder gets now: the two
/// rows swap their names. If such a folder exists on the disk, too, the step fails later.
void BUndoData::swapTakenFolderNames(bool forward)
{
    std::map<DbID, Change<PathTableItem>> folders;
    for (const AnyChange &any : m_changes)
        if (const auto *const folder = std::get_if<Change<PathTableItem>>(&any))
            folders[folder->before->id] = *folder;
    for (const auto &[id, folder] : folders) {
        PathTableItem left = forward ? *folder.before : *folder.after, taken = forward ? *folder.after : *folder.before;
        BSqlQuery query(catalog, false);
        query.exec(QStringLiteral("SELECT id FROM Paths WHERE parentID = ? AND nodeName = ? AND remove = 0 AND id != ?"), {taken.parentID.id, taken.nodeName, id.id});
        if (!query.next() || folders.contains({catalog, query.number(0)}))
            continue;
        left.id = taken.id = {catalog, query.number(0)};
        forward ? change<PathTableItem>(taken, left) : change<PathTableItem>(left, taken);
    }
}

/// When a stack is removed, moves photos to its container that weren't stacked by this step, such as new versions from
/// another computer.
void BUndoData::keepOtherPhotosOfStacks(bool forward)
{
    QSet<HID> known;
    QList<ContainerItem> going;
    for (const AnyChange &any : m_changes)
        if (const auto *const entry = std::get_if<Change<ContainerChildItem>>(&any))
            known += (entry->before ? entry->before : entry->after)->hid;
        else if (const auto *const container = std::get_if<Change<ContainerItem>>(&any); container && !(forward ? container->after : container->before))
            going += *(forward ? container->before : container->after);
    for (ContainerItem &stack : going) {
        const DbID place = stack.parentID;
        if (!catalogTables().containerTable.getItem(stack) || stack.pathID.isValid())
            continue;
        for (const ContainerChildItem &entry : stack.childItemMap()) {
            ContainerChildItem beside = entry;
            beside.id = place;
            if (known.contains(entry.hid))
                continue;
            if (forward)
                m_changes.insert(m_changes.begin(), Change<ContainerChildItem>{entry, beside});
            else
                change<ContainerChildItem>(beside, entry);
        }
    }
}

bool BUndoData::writeRows(bool forward) const
{
    return walk(m_changes, forward, [](const auto &from, const auto &to) { return to ? store(*to, from) : !from || remove(*from); })
        && walk(m_changes, forward, [](const auto &from, const auto &to) { return to || !from || keepIfUsed(*from); });
}

/// Dates the settings as newer than their sidecars, so that the next start writes the sidecars if the program ends
/// before.
static bool outdateSidecars(const QList<DbID> &masters)
{
    SettingsTable &table = catalogTables().settingsTable;
    return std::ranges::all_of(masters, [&table](const DbID &master) {
        SettingsTableItem row;
        row.id = catalogTables().versionTable.getSettingID(catalogTables().versionTable.versionsForMaster(master).value(0));
        if (!table.getItem(row))
            return true; // the master has no version any more
        row.modifiedDate = BModulator().toSQLDate(QDateTime::currentDateTimeUtc());
        return table.updateSettings(row);
    });
}

// --- Assets and views

namespace {

/// Rows by the containers or nodes that they leave or join, so that each of these is updated only once.
template <class Row> struct Moves
{
    QMap<DbID, QList<Row>> left, joined, changed;

    void add(const std::optional<Row> &from, const std::optional<Row> &to)
    {
        const bool stays = from && to && from->id == to->id;
        if (from && !stays)
            left[from->id] += *from;
        if (to)
            (stays ? changed : joined)[to->id] += *to;
    }
};

class Followers
{
public:
    bool operator()(const std::optional<ContainerChildItem> &from, const std::optional<ContainerChildItem> &to)
    {
        m_entries.add(from, to);
        return true;
    }
    bool operator()(const std::optional<BrowseTableItem> &from, const std::optional<BrowseTableItem> &to)
    {
        m_filed.add(from, to);
        return true;
    }
    bool operator()(const std::optional<ContainerItem> &from, const std::optional<ContainerItem> &to);
    bool operator()(const std::optional<MasterFileTableItem> &from, const std::optional<MasterFileTableItem> &to);
    bool operator()(const std::optional<MasterTableItem> &from, const std::optional<MasterTableItem> &to);
    bool operator()(const std::optional<VersionTableItem> &from, const std::optional<VersionTableItem> &to);
    bool operator()(const std::optional<MetaTableItem> &from, const std::optional<MetaTableItem> &to);
    bool operator()(const std::optional<PathTableItem> &from, const std::optional<PathTableItem> &to);
    void tellContainers() const;

private:
    Moves<ContainerChildItem> m_entries;
    Moves<BrowseTableItem> m_filed;
    QList<DbID> m_renamed;
};

}

bool Followers::operator()(const std::optional<ContainerItem> &from, const std::optional<ContainerItem> &to)
{
    const AssetPtr<ContainerAsset> container = to ? AssetManager::instance()->getAsset(to->id) : AssetRef();
    if (!container)
        return true;
    const ContainerItem &row = *to;
    if (container->valid() && container->item().parentID != row.parentID)
        container->setParentContainer(AssetManager::instance()->getAsset(row.parentID));
    container->changeItem([&row](ContainerItem &item) {
        item.parentID = row.parentID; // setParentContainer() sets no id if the parent isn't loaded
        item.open = row.open;
        item.topItemID = row.topItemID;
        item.description = row.description;
    });
    container->sendAssetChanged();
    if (from && from->open != to->open)
        onGuiThread(AssetHub::instance(), [stack = to->id, open = to->open] { SnooperHub::postStackStateChanged(stack, open); });
    return true;
}

bool Followers::operator()(const std::optional<MasterFileTableItem> &, const std::optional<MasterFileTableItem> &to)
{
    if (const AssetPtr<ImageMasterAsset> master = to ? livingMaster(to->id) : nullptr)
        master->followRow();
    return true;
}

/// Makes the readers of all photos below a folder open their files by the new path.
static void followFolder(const DbID &folder)
{
    // Collected before any reader runs: a reader may write to the catalog, and others couldn't as long as this query
    // exists.
    QList<DbID> photos;
    {
        BSqlQuery query(folder.db, false);
        query.exec(QStringLiteral("WITH RECURSIVE Below(id) AS (SELECT ? UNION SELECT P.id FROM Paths P JOIN Below ON P.parentID = Below.id) "
                                  "SELECT id FROM MasterFile WHERE remove = 0 AND pathID IN (SELECT id FROM Below)"),
                   {folder.id});
        while (query.next())
            photos += {folder.db, query.number(0)};
    }
    for (const DbID &photo : std::as_const(photos))
        if (const AssetPtr<ImageMasterAsset> master = livingMaster(photo))
            if (const AssetPtr<CameraReaderAsset> reader = master->children().existing<CameraReaderAsset>())
                reader->runInline();
}

bool Followers::operator()(const std::optional<PathTableItem> &, const std::optional<PathTableItem> &to)
{
    if (const AssetPtr<PathAsset> folder = to ? AssetPtr<PathAsset>(PathAllocator::instance()->findAsset(to->id)) : nullptr) {
        folder->follow(*to);
        followFolder(to->id);
        folder->sendAssetChanged();
    }
    return true;
}

bool Followers::operator()(const std::optional<MasterTableItem> &from, const std::optional<MasterTableItem> &to)
{
    // See keepIfUsed().
    if (const AssetPtr<ImageMasterAsset> master = livingMaster(to ? to->id : catalogTables().masterTable.getItem(from->id).id)) {
        master->runInline();
        if (!from)
            master->queueOutdatedSidecar();
    }
    return true;
}

bool Followers::operator()(const std::optional<VersionTableItem> &from, const std::optional<VersionTableItem> &to)
{
    VersionTableItem row = to ? *to : *from;
    if (from && to && from->name != to->name)
        m_renamed += row.id;
    if (const AssetPtr<ImageMasterAsset> master = livingMaster(row.masterID))
        to ? master->appendVersion(row.id) : master->removeVersion(row.id);
    const AssetPtr<VersionAsset> version{VersionAllocator::instance()->livingAsset(row.id)};
    if (!version)
        return true;
    if (from && to && catalogTables().versionTable.getItem(row))
        version->setItem(row);
    else
        version->setValid(false);
    if (!from && version->isDirty()) // the version was removed before its previews were updated after an edit
        SettingsRequestor::instance()->addVersion(BaseAssetPtr(version), BaseAssetPtr(version->settingsAsset()));
    version->sendAssetChanged();
    return true;
}

bool Followers::operator()(const std::optional<MetaTableItem> &from, const std::optional<MetaTableItem> &to)
{
    if (to) {
        if (!from)
            MetadataTree::nodeAdded(to->path, to->id.db);
        return true;
    }
    if (const AssetPtr<MetaDataAsset> parent = AssetManager::instance()->getAsset(from->parent); parent && parent->valid()) {
        MetaChildItem child;
        child.id = from->id;
        parent->removeChild(child);
    }
    return true;
}

void Followers::tellContainers() const
{
    const auto containers = [](const auto &lists, auto tell) {
        for (const auto &[id, entries] : lists.asKeyValueRange())
            if (const AssetPtr<ContainerAsset> container = AssetManager::instance()->getAsset(id))
                tell(*container, entries);
    };
    containers(m_entries.left, [](ContainerAsset &container, const auto &entries) { container.removeChildrenRefs(entries, true); });
    containers(m_entries.joined, [](ContainerAsset &container, const auto &entries) { container.addChildrenRefs(entries, true); });
    containers(m_entries.changed, [this](ContainerAsset &container, QList<ContainerChildItem> entries) {
        QSet<HID> gone; // on undo, a moved photo first gets its old name back, and then leaves the container
        for (const ContainerChildItem &entry : m_entries.left.value(container.dbId()))
            gone += entry.hid;
        entries.removeIf([&gone](const ContainerChildItem &entry) { return gone.contains(entry.hid); });
        container.addChildrenRefs(entries, false);
    });
    for (const bool isAdded : {false, true})
        for (const auto &[id, rows] : (isAdded ? m_filed.joined : m_filed.left).asKeyValueRange())
            if (const AssetPtr<MetaDataAsset> node = AssetManager::instance()->getAsset(id); node && node->valid())
                node->versionsFiled(rows, isAdded);
    if (!m_renamed.isEmpty())
        onGuiThread(AssetHub::instance(), [renamed = m_renamed] { SnooperHub::postVersionsMastersDirty(renamed); });
}

void BUndoData::tell(bool forward) const
{
    Followers followers;
    walk(m_changes, forward, std::ref(followers));
    followers.tellContainers();
    const bool isCache = catalog == DbManager::s_tmpDb;
    if (!mastersForSidecar.isEmpty() && (isCache || Preferences::current()->allowCatalogXmpCreation)
        && catalogTables().bXmpExportTable.addMasters(mastersForSidecar, isCache))
        onGuiThread(AssetHub::instance(), [] { XmpManager::instanceZoltri()->itemAdded(); });
}

// --- The whole step

/// True if the folder has another file whose name differs only in upper and lower case.
static bool hasTwin(const QFileInfo &file)
{
    const QStringList names = QDir(file.path()).entryList(QDir::AllEntries | QDir::Hidden | QDir::System);
    return std::ranges::count_if(names, [&](const QString &name) { return name.compare(file.fileName(), Qt::CaseInsensitive) == 0; }) > 1;
}

void BUndoData::tellOfFailure(const QString &from, const QString &to, bool wasDiskFull)
{
    QString text = QCoreApplication::translate("BUndoData", "Cannot Rename or Move the following file:\nFrom: %1\n  To: %2").arg(from, to);
    const QFileInfo target(to);
    const long room = ::pathconf(QFile::encodeName(target.path()).constData(), _PC_NAME_MAX);
    if (room > 0 && QFile::encodeName(target.fileName()).size() > room)
        text += QLatin1String("\n\n") + QCoreApplication::translate("BUndoData", "That name is too long for the disk.");
    else if (!isNamePossible(to))
        text += QLatin1String("\n\n") + QCoreApplication::translate("BUndoData", "The disk knows no such names.");
    else if (isBeingWritten(from))
        text += QLatin1String("\n\n") + QCoreApplication::translate("BUndoData", "A program is still writing to it.");
    else if (hasTwin(QFileInfo(from)) && ignoresCapitals(to))
        text += QLatin1String("\n\n") + QCoreApplication::translate("BUndoData", "Another one has the same name but for capitals, which are all one to the disk.");
    if (wasDiskFull)
        text += QLatin1String("\n\n") + QCoreApplication::translate("BUndoData", "There isn't enough room on the disk.");
    onGuiThread(AssetHub::instance(), [text] {
        UserPrompt::instance().warn(QCoreApplication::translate("BUndoData", "Unable to move or rename file."), text);
    });
}

bool BUndoData::hasFile(const MasterFileTableItem &photo, const QString &file)
{
    if (hasItsFile(photo, file))
        return true;
    if (QFileInfo::exists(file))
        m_filesOfOtherPhotos += file;
    return false;
}

/// Returns the files that have to stay because they belong to other photos: another disk may be in the place of the
/// photos' own one since the step was made or undone.
QSet<QString> BUndoData::findFilesOfOtherPhotos(bool forward)
{
    const auto look = [this](const DbID &photo) {
        if (const MasterFileTableItem row = catalogTables().masterFileTable.getItem(photo); row.id.isValid())
            hasFile(row, row.filePath());
    };
    for (const AnyChange &any : m_changes)
        if (const auto *const file = std::get_if<Change<MasterFileTableItem>>(&any))
            if (const Before<MasterFileTableItem> &now = forward ? file->before : file->after)
                look(now->id);
    if (forward)
        for (const DbID &source : std::as_const(copiedMasters))
            look(source);
    QSet<QString> staying;
    Companions beside;
    for (const QString &photo : std::as_const(m_filesOfOtherPhotos))
        for (const QString &file : beside.namesakes(QFileInfo(photo)))
            staying += file;
    return staying;
}

void BUndoData::warnAboutOtherPhotos()
{
    const QStringList photos = std::exchange(m_filesOfOtherPhotos, {});
    if (photos.isEmpty())
        return;
    onGuiThread(AssetHub::instance(), [names = photos.join(u'\n')] {
        UserPrompt::instance().warn(QCoreApplication::translate("BUndoData", "Other Photos in Their Place"),
                                    QCoreApplication::translate("BUndoData", "Another disk may be in the place of the one with these photos: it has other photos with the "
                                                                             "same names. Those files stay as they are.\n%1")
                                        .arg(names));
    });
}

/// Returns false, and tells the user, if files would move to a folder that is on another disk now than when the step
/// was first made.
bool BUndoData::checkDisks(const QList<FileMoves::Move> &plan)
{
    QSet<QString> folders;
    for (const FileMoves::Move &move : plan)
        folders << QFileInfo(move.from).path() << QFileInfo(move.to).path();
    folders.removeIf([this](const QString &folder) {
        const QByteArray disk = diskId(folder);
        return m_disks.try_emplace(folder, disk).first->second == disk;
    });
    const auto strays = [&folders](const FileMoves::Move &move) { return folders.contains(QFileInfo(move.to).path()) && QFileInfo::exists(move.from); };
    const auto stray = std::ranges::find_if(plan, strays);
    if (stray != plan.end())
        tellOfFailure(stray->from, stray->to);
    return stray == plan.end();
}

/// Moves the removed files to the trash if they exist, together with sidecars that were written since the last time.
void BUndoData::moveToTrash(const QSet<QString> &staying)
{
    m_trashed.resize(removedFiles.size());
    const auto goes = [&](qsizetype i) { return m_trashed[i].path.isEmpty() && QFileInfo::exists(removedFiles[i]) && !staying.contains(removedFiles[i]); };
    QStringList going;
    for (qsizetype i = 0; i < removedFiles.size(); ++i)
        if (goes(i))
            going += removedFiles[i];
    removedFiles += (Companions::ofAll(going) - QSet(removedFiles.begin(), removedFiles.end())).values();
    m_trashed.resize(removedFiles.size());
    m_leftFiles.clear();
    for (qsizetype i = 0; i < removedFiles.size(); ++i) {
        QStringList trashed;
        if (!goes(i))
            continue;
        const QDateTime date = MasterFileTable::readFileDate(removedFiles[i]);
        const QByteArray disk = diskId(QFileInfo(removedFiles[i]).path());
        if (!zoltri::moveToTrash({removedFiles[i]}, trashed)) {
            qWarning().noquote() << "This couldn't go to the trash:" << removedFiles[i];
            m_leftFiles += removedFiles[i];
        }
        m_trashed[i] = {trashed.value(0), date, disk};
    }
}

/// Restores the removed files. Returns false if a photo has to stay in the trash because its name is taken or its disk
/// is full. Returns true if the user has emptied the trash, so that at least the edits are restored.
bool BUndoData::takeFromTrash()
{
    bool isDone = true;
    m_leftFiles.clear();
    for (qsizetype i = 0; i < m_trashed.size(); ++i) {
        const QString &file = removedFiles[i];
        const auto &[trashed, date, disk] = m_trashed[i];
        const QString place = QFileInfo(file).path();
        if (trashed.isEmpty())
            continue;
        const bool isThere = QFileInfo::exists(trashed);
        // The user may have restored the file. A file with another date belongs to another disk.
        const bool isBack = !isThere && QFileInfo::exists(file) && MasterFileTable::readFileDate(file) == date;
        if (isBack || (isThere && diskId(place) == disk && QDir().mkpath(place) && zoltri::removeFromTrash({file}, {trashed}))) {
            m_trashed[i] = {};
            continue;
        }
        qWarning().noquote() << "This didn't come back from the trash:" << file;
        const bool isPhoto = isImageFileName(file);
        if (isPhoto)
            m_leftFiles += file;
        if (isPhoto && isThere && std::exchange(isDone, false))
            tellOfFailure(trashed, file);
    }
    return isDone;
}

/// Adds moves for sidecars that were written since the plan was made. Files that are shared with photos which stay are
/// left as planned.
static QList<FileMoves::Move> withNewCompanions(QList<FileMoves::Move> plan)
{
    QSet<QString> leaving, taken;
    for (const FileMoves::Move &move : std::as_const(plan)) {
        leaving += move.from;
        taken += move.to;
    }
    Companions beside;
    for (const FileMoves::Move &photo : QList(plan)) {
        if (photo.isCopy || !isImageFileName(photo.from))
            continue;
        for (const FileMoves::Move &move : FileMoves::planFor(beside, photo.from, photo.to, leaving))
            if (!move.isCopy && !leaving.contains(move.from) && !taken.contains(move.from) && !taken.contains(move.to) && !QFileInfo::exists(move.to)) {
                leaving += move.from;
                taken += move.to;
                plan += move;
            }
    }
    return plan;
}

/// Deletes sidecars that are left under the photos' old names, so that the next photo with such a name doesn't get
/// these edits.
static void removeOldSidecars(const QList<FileMoves::Move> &plan)
{
    for (const FileMoves::Move &move : plan) {
        const QFileInfo sidecar(SidecarFiles::own(move.from));
        if (isImageFileName(move.from) && !QFileInfo::exists(move.from) && SidecarFiles::isOwn(sidecar.filePath(), sidecar.lastModified()))
            QFile::remove(sidecar.filePath());
    }
}

/// Returns the copies that a step has made, together with the files that belong to them now.
static QStringList copiesOf(const QList<FileMoves::Move> &plan)
{
    QStringList copies;
    for (const FileMoves::Move &move : plan)
        if (move.isCopy)
            copies += move.to;
    return copies + Companions::ofAll(copies).values();
}

/// While a photo was removed, another one of the same name may have been added to the catalog, as from another disk.
/// Keeps only the photo whose file exists.
void BUndoData::keepOnePhotoPerName() const
{
    for (const AnyChange &any : m_changes) {
        const auto *const file = std::get_if<Change<MasterFileTableItem>>(&any);
        if (!file || !file->before || file->after)
            continue;
        const MasterFileTableItem &back = *file->before;
        try {
            const bool isTaken = [&] {
                BSqlQuery query(catalog, false);
                query.exec(QStringLiteral("SELECT 1 FROM MasterFile WHERE pathId = ? AND filename = ? AND remove = 0 AND id != ?"), {back.path.id.id, back.filename, back.id.id});
                return query.next();
            }();
            if (isTaken)
                photoOfFile(catalog, back.filePath());
        } catch (const BError &error) {
            error.printMessage();
        }
    }
}

/// Returns a move for each file of the folder, if that moves to another disk. Empty otherwise.
QList<FileMoves::Move> BUndoData::folderPlan(bool forward) const
{
    if (!m_isFolderCopied)
        return {};
    return forward ? FileMoves::planForFolder(folder->from, folder->to) : FileMoves::planForFolder(folder->to, folder->from);
}

static QStringList filesBelow(const QString &folder)
{
    Unlisted unlisted;
    QStringList files;
    for (const QFileInfo &entry : entriesOf(folder, QDir::AllEntries | QDir::Hidden | QDir::System, &unlisted))
        files += entry.isDir() && !entry.isSymLink() ? filesBelow(entry.filePath()) : QStringList(entry.filePath());
    for (const QString &name : unlisted.files + unlisted.folders)
        files += folder + u'/' + name;
    return files;
}

/// Moves files that other programs have meanwhile written into a folder which moves to another disk. Returns the files
/// that have to stay.
QStringList BUndoData::moveLatecomers(FileMoves &moves, bool forward) const
{
    for (const FileMoves::Move &move : folderPlan(forward))
        moves.addNewNames({move});
    moves.removeOldNames();
    return filesBelow(forward ? folder->from : folder->to);
}

bool BUndoData::write(bool forward, const std::function<bool()> &fill, const FileMoves::GoesOn &goesOn)
{
    m_isFailureTold = false;
    m_isFolderCopied = false; // determined again, as a disk may be mounted elsewhere now
    return writeOnce(forward, fill, goesOn) || (m_isFolderCopied && writeOnce(forward, fill, goesOn));
}

bool BUndoData::writeOnce(bool forward, const std::function<bool()> &fill, const FileMoves::GoesOn &goesOn)
{
    CatalogFileMoves moves(catalog);
    QSet<QString> staying;
    try {
        staying = findFilesOfOtherPhotos(forward);
    } catch (const BError &error) {
        error.printMessage();
        return false;
    }
    QList<FileMoves::Move> wanted = forward ? files : FileMoves::reversed(files);
    wanted.removeIf([&staying](const FileMoves::Move &move) { return staying.contains(move.from); });
    // With `fill`, the plan is new and complete.
    const QList<FileMoves::Move> plan = (fill ? wanted : withNewCompanions(wanted)) + folderPlan(forward);
    if (!checkDisks(plan))
        return false;
    if (!moves.addNewNames(plan, goesOn)) {
        m_isFailureTold = moves.failed().has_value();
        if (m_isFailureTold)
            tellOfFailure(moves.failed()->from, moves.failed()->to, moves.wasDiskFull());
        return false;
    }
    if (m_isFolderCopied && !QFileInfo::exists(forward ? folder->from : folder->to))
        return false; // the disk was removed, perhaps before all files were listed
    QScopeGuard trashAgain([&] { moveToTrash(staying); });
    if (forward)
        trashAgain.dismiss();
    else if (!takeFromTrash())
        return false;
    FolderRename renamed;
    try {
        const bool isWritten = BSqlQuery(catalog, true).inTransaction([&] {
            if (fill)
                m_changes.clear();
            else if (forward)
                updateSidecarDatesOfCopies();
            if (!fill) {
                swapTakenFolderNames(forward);
                keepOtherPhotosOfStacks(forward);
            }
            return (!fill || fill()) && writeRows(forward) && outdateSidecars(mastersForSidecar) && moves.storeNote()
                && (!folder || m_isFolderCopied || renamed.begin(folder->folder, forward ? folder->from : folder->to, forward ? folder->to : folder->from, !fill));
        });
        if (!isWritten) {
            m_isFolderCopied = renamed.isToOtherDisk();
            return false;
        }
    } catch (const BError &error) { // the catalog is missing, or its disk is full
        error.printMessage();
        return false;
    }
    trashAgain.dismiss();
    renamed.keep();
    moves.rowsAreStored();
    tell(forward);
    QStringList left;
    {
        const std::unique_lock noSidecars(SidecarFiles::s_writing);
        moves.addNewNames(withNewCompanions(plan).mid(plan.size())); // written while large files were copied
        moves.removeOldNames(); // rows and assets have the new names now
        if (m_isFolderCopied)
            left = moveLatecomers(moves, forward);
        removeOldSidecars(plan);
    }
    if (forward)
        moveToTrash(staying);
    m_leftFiles += left;
    if (forward)
        return true;
    keepOnePhotoPerName();
    QStringList copies = copiesOf(files);
    copies.removeIf([&staying](const QString &copy) { return staying.contains(copy); });
    QStringList trashed;
    if (!copies.isEmpty())
        zoltri::moveToTrash(copies, trashed);
    return true;
}
