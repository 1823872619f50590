#include "Commands/versions/RenameVersionCommand.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/files/Companions.h"
#include "core/files/FreeName.h"
#include "core/files/ImageFormats.h"
#include "core/settings/Globals.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "Asset/version/VersionAllocator.h"
#include "metadata/ExifList.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/manager/AssetManager.h"

#include <QFileInfo>
#include <QScopeGuard>

RenameVersionCommand::RenameVersionCommand(const SelectionList &selection, const QString &pattern, bool renameDerived, int start, const QString &jobName)
    : VersionCommand(tr("Rename version"), selection.selectedList()), m_pattern(pattern), m_jobName(jobName), m_renamesDerived(renameDerived), m_start(start)
{
}

QString RenameVersionCommand::withEnding(const QString &name, const QString &ending)
{
    const QFileInfo wanted(name);
    return ending.isEmpty() || wanted.suffix().compare(ending, Qt::CaseInsensitive) == 0 ? name : name + u'.' + ending;
}

bool RenameVersionCommand::prepare()
{
    const CatalogTables &tables = CatalogTables::instance();
    m_named.clear();
    m_isAnyAway |= m_selected.removeIf([open = SharedPhotos::openCatalogs()](const SelectionRecord &photo) { return !open.contains(photo.id.db); }) > 0;
    QSet<DbID> known;
    for (const SelectionRecord &record : m_selected) {
        const MasterTableItem master = tables.masterTable.getItem(tables.versionTable.getMasterID(record.id));
        ContainerChildItem entry;
        entry.hid = m_renamesDerived ? master.masterVersionHID : record.hid;
        if (!master.id.isValid() || !tables.containerTable.getItemByHid(entry) || !entry.childID.isValid())
            return false;
        if (!known.contains(entry.childID))
            m_named += {entry.childID, master.id, {}, entry.hid == master.masterVersionHID};
        known += entry.childID;
    }
    QList<DbID> versions;
    for (const Named &named : m_named)
        versions += named.version;
    if (!VersionAllocator::instance()->writeSettings(false, versions)) // edits that wait in memory may be part of the names
        return false;
    QStringList photos;
    Rename &renamer = *globals->renamer;
    for (bool isFirst = true; Named &named : m_named) {
        VersionTableItem version; // from the catalog: loading the photos themselves takes ten times as long
        version.id = named.version;
        QMultiMap<int, NewSettingsItem> rows;
        if (!tables.versionTable.getItem(version) || !SettingsTables::instance().newSettings.getItems(rows, version.settingID))
            return false;
        Settings settings;
        settings.fromSettingsItems(rows, version.settingID, true, true);
        ExifList exif;
        if (!exif.decodeXMP(tables.exifTable.getExif(tables.masterTable.getItem(named.master).exifID)) || !exif.contains(ExifFields::fileType)) { // a copy's file is yet to be read
            AutoUser user;
            const AssetPtr<ImageMasterAsset> master{AssetManager::instance()->getAsset(named.master)};
            if (!master || master->waitBlock(user) != 0 || master->exifAsset()->waitBlock(user) != 0)
                return false;
            exif = *master->exifAsset()->exifList();
        }
        const QString file = tables.masterFileTable.getItem(named.master).filePath();
        renamer.sessionStart();
        const QScopeGuard end([&] { renamer.sessionEnd(); });
        renamer.jobName = m_jobName;
        if (std::exchange(isFirst, false))
            renamer.sequences[QStringLiteral("rseq")] = m_start;
        named.name = renamer.tokenize({file, exif, *settings.mainLayer()->options, version.name}, m_pattern).replace(u'/', u'_').trimmed();
        if (QFileInfo(named.name).completeBaseName().isEmpty())
            return false;
        if (!named.isMaster)
            continue;
        named.name = withEnding(named.name, QFileInfo(file).suffix());
        photos += file;
    }
    const auto showsAny = [&photos](DbIndex catalog) {
        return ifAtHand([&] { return std::ranges::any_of(photos, [catalog](const QString &photo) { return PhotoRows::isCatalogued(catalog, photo); }); });
    };
    QList<DbIndex> followers = SharedPhotos::openCatalogs();
    followers.removeIf([&](DbIndex catalog) { return byCatalog().contains(catalog) || !showsAny(catalog); });
    for (const bool makesRoom : {true, false}) {
        for (const DbIndex catalog : byCatalog().keys())
            add(catalog, [=, this](BUndoData &change) { return rename(change, makesRoom); }, [=, this](BUndoData &change) { return planFiles(change, makesRoom); });
        for (const DbIndex catalog : std::as_const(followers))
            add(catalog, [this](BUndoData &change) { return follow(change); }, [this](BUndoData &change) { return planFollowing(change); });
    }
    return !m_named.isEmpty();
}

void RenameVersionCommand::tell(bool forward)
{
    VersionCommand::tell(forward);
    if (forward && m_isAnyAway)
        BulkSettingsChangedCmd::tellOfUnchanged(text());
}

/// What a photo shares with its sidecars, and on some disks with names in other letters.
static QString stem(const QFileInfo &photo) { return (photo.path() + u'/' + photo.completeBaseName()).toCaseFolded(); }

bool RenameVersionCommand::planFiles(BUndoData &change, bool makesRoom)
{
    const CatalogTables &tables = CatalogTables::instance();
    std::erase_if(m_files, [&](const auto &file) { return file.first.id.db == change.catalog; });
    struct Photo
    {
        Named *named;
        MasterFileTableItem row;
        QString folder;
    };
    std::vector<Photo> photos;
    QSet<QString> leaving, taken, sources, wantedStems;
    for (Named &named : m_named) {
        if (!named.isMaster || named.version.db != change.catalog)
            continue;
        const MasterFileTableItem row = tables.masterFileTable.getItem(named.master);
        const AssetPtr<PathAsset> folder{PathAllocator::instance()->findAsset(row.path.id)};
        if (!folder || row.filename == named.name)
            continue;
        photos.push_back({&named, row, folder->folder() + u'/'});
        wantedStems += stem(QFileInfo(photos.back().folder + named.name));
    }
    if (makesRoom)
        std::erase_if(photos, [&](const Photo &photo) {
            const QString now = stem(QFileInfo(photo.folder + photo.row.filename));
            return !wantedStems.contains(now) || now == stem(QFileInfo(photo.folder + photo.named->name));
        });
    for (const Photo &photo : photos)
        leaving += photo.folder + photo.row.filename;
    Companions beside;
    for (const auto &[named, row, folder] : photos) {
        const QString photo = folder + row.filename;
        if (!change.hasFile(row, photo)) {
            qWarning().noquote() << "This photo can't be renamed, as its file is away:" << photo;
            return false;
        }
        const QString wanted = makesRoom ? QString(row.filename) : named->name;
        QString name = wanted;
        QList<FileMoves::Move> plan;
        const auto isFree = [&](const FileMoves::Move &move) {
            return !taken.contains(move.to) && !(makesRoom && wantedStems.contains(stem(QFileInfo(move.to))))
                && (!QFileInfo::exists(move.to) || move.to.compare(move.from, Qt::CaseInsensitive) == 0);
        };
        for (int number = makesRoom; plan.isEmpty() || !std::ranges::all_of(plan, isFree); ++number) {
            if (number > 0)
                name = numberedName(wanted, number);
            plan = FileMoves::planFor(beside, photo, folder + name, leaving);
        }
        for (FileMoves::Move &move : plan) {
            move.isCopy |= sources.contains(move.from); // a sidecar that two photos share
            sources += move.from;
            taken += move.to;
            change.files += move;
        }
        MasterFileTableItem renamed = row;
        renamed.filename = name;
        if (!makesRoom)
            named->name = name;
        m_files.emplace_back(row, renamed);
    }
    m_moves.insert(change.catalog, change.files);
    return true;
}

/// Renames a version, and its entries in all folders that show it. With `only`, just if that is its present name.
static bool nameVersion(BUndoData &change, const DbID &id, const QString &name, const QString &only = {})
{
    const CatalogTables &tables = CatalogTables::instance();
    VersionTableItem row;
    row.id = id;
    if (!tables.versionTable.getItem(row) || !row.masterID.isValid())
        return false;
    if (!only.isEmpty() && row.name != only)
        return true;
    VersionTableItem renamed = row;
    renamed.name = name;
    change.change<VersionTableItem>(row, renamed);
    for (const ContainerChildItem &entry : tables.containerTable.getCCIsByID(id)) {
        ContainerChildItem shown = entry;
        shown.name = name;
        change.change<ContainerChildItem>(entry, shown);
    }
    return true;
}

/// Notes the same moves for another catalog that shows the files. They have been moved by then; but an undo begins with this catalog, and
/// so has to know them.
bool RenameVersionCommand::planFollowing(BUndoData &change) const
{
    bool isShown = false;
    for (const QList<FileMoves::Move> &moves : m_moves)
        for (const FileMoves::Move &move : moves) { // each photo comes before what belongs to it
            if (isImageFileName(move.from))
                isShown = PhotoRows::isCatalogued(change.catalog, move.from);
            if (isShown && !move.isCopy)
                change.files += move;
        }
    return true;
}

bool RenameVersionCommand::follow(BUndoData &change) const
{
    const CatalogTables &tables = CatalogTables::instance();
    for (const FileMoves::Move &move : std::as_const(change.files)) {
        const DbID master = PhotoRows::masterOf(change.catalog, move.from);
        if (!master.isValid())
            continue;
        const MasterFileTableItem row = tables.masterFileTable.getItem(master);
        MasterFileTableItem renamed = row;
        renamed.filename = QFileInfo(move.to).fileName();
        change.change<MasterFileTableItem>(row, renamed);
        for (const DbID &version : tables.versionTable.versionsForMaster(master))
            if (!nameVersion(change, version, renamed.filename, row.filename))
                return false;
    }
    return true;
}

bool RenameVersionCommand::rename(BUndoData &change, bool makesRoom) const
{
    const CatalogTables &tables = CatalogTables::instance();
    for (const auto &[before, after] : m_files)
        if (before.id.db == change.catalog)
            change.change<MasterFileTableItem>(before, after);
    if (makesRoom)
        return true;
    QMap<DbID, QString> names;
    for (const Named &named : m_named) {
        if (named.version.db != change.catalog)
            continue;
        names.insert(named.version, named.name);
        int number = 0;
        for (const DbID &version : m_renamesDerived ? tables.versionTable.versionsForMaster(named.master) : QList<DbID>())
            if (++number > 1 && !names.contains(version))
                names.insert(version, QStringLiteral("%1_v%2").arg(QFileInfo(named.name).completeBaseName()).arg(number));
        if (!change.mastersForSidecar.contains(named.master))
            change.mastersForSidecar += named.master;
    }
    for (const auto &[id, name] : names.asKeyValueRange())
        if (!nameVersion(change, id, name))
            return false;
    return true;
}
