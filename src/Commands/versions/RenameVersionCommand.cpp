#include "Commands/versions/RenameVersionCommand.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/import/ShotNames.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "catalog/connections/CatalogFailure.h"
#include "core/files/Companions.h"
#include "core/files/FileUtils.h"
#include "core/files/FreeName.h"
#include "core/files/ImageFormats.h"
#include "core/settings/Globals.h"
#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"
#include "settings/store/SettingsTables.h"

#include <QFileInfo>

RenameVersionCommand::RenameVersionCommand(const SelectionList &selection, const QString &pattern, bool renameDerived, int start, const QString &jobName)
    : VersionCommand(tr("Rename version"), selection.selectedList()), m_pattern(pattern), m_jobName(jobName), m_renamesDerived(renameDerived), m_start(start)
{
}

QString RenameVersionCommand::withEnding(const QString &name, const QString &ending)
{
    const QFileInfo wanted(name);
    return ending.isEmpty() || wanted.suffix().compare(ending, Qt::CaseInsensitive) == 0 ? name : name + u'.' + ending;
}

bool RenameVersionCommand::findNames()
{
    const CatalogTables &tables = CatalogTables::instance();
    Rename &renamer = *globals->renamer;
    Rename::Shots shots;
    ShotNames names(byCatalog().keys());
    for (bool isFirst = true; Named &named : m_named) {
        VersionTableItem version;
        version.id = named.version;
        QMultiMap<int, NewSettingsItem> rows;
        const std::shared_ptr<const ExifList> exif = ExifAsset::listOf(named.master);
        if (!exif || !tables.versionTable.getItem(version) || !SettingsTables::instance().newSettings.getItems(rows, version.settingID))
            return false;
        Settings settings;
        settings.fromSettingsItems(rows, version.settingID, true, true);
        Rename::Shots unknown;
        const Rename::Session session(renamer, named.isMaster ? names.shotKey(named.file) : QString(), named.isMaster ? shots : unknown);
        renamer.jobName = m_jobName;
        if (std::exchange(isFirst, false))
            renamer.sequences[QStringLiteral("rseq")] = m_start;
        named.name = BModulator().quoteForFileName(renamer.tokenize({named.file, *exif, *settings.mainLayer()->options, version.name}, m_pattern));
        if (QFileInfo(named.name).completeBaseName().isEmpty())
            return false;
        if (named.isMaster)
            named.name = withEnding(named.name, QFileInfo(named.file).suffix());
    }
    return !m_named.isEmpty();
}

/// Returns the path without extension that a photo of this name has in the file's folder. Sidecars are found by it.
static QString shotNamed(const QString &name, const QString &file) { return ShotNames::withoutEnding(QFileInfo(file).path() + u'/' + name); }

void RenameVersionCommand::findTemporaryNames()
{
    QSet<QString> wanted;
    for (const Named &named : std::as_const(m_named))
        if (named.isMaster)
            wanted += shotNamed(named.name, named.file);
    for (Named aside : std::as_const(m_named)) {
        const QString present = QFileInfo(aside.file).fileName(), stem = shotNamed(present, aside.file);
        if (!aside.isMaster || !wanted.contains(stem) || stem == shotNamed(aside.name, aside.file))
            continue;
        int number = 0;
        do
            aside.name = numberedName(present, ++number);
        while (wanted.contains(shotNamed(aside.name, aside.file)));
        m_aside += aside;
    }
}

/// Adds hidden photos of closed stacks, of which only the top can be selected. If a raw file or JPEG has the same name
/// as a selected photo, both have to be renamed.
static SelectionList::Records withHiddenHalves(SelectionList::Records photos, bool renamesDerived)
{
    const CatalogTables &tables = CatalogTables::instance();
    const auto namesFile = [&tables](const ContainerChildItem &entry) { return tables.masterTable.getItem(entry.master).masterVersionHID == entry.hid; };
    const auto shotOf = [&tables](const ContainerChildItem &entry) { return ShotNames::withoutEnding(tables.masterFileTable.getItem(entry.master).filePath()); };
    QMap<DbID, ContainerItem> holders;
    QSet<DbID> masters;
    QSet<QString> shots;
    for (const SelectionRecord &photo : std::as_const(photos)) {
        ContainerChildItem entry;
        entry.hid = photo.hid;
        tables.containerTable.getItemByHid(entry);
        masters += entry.master;
        if (renamesDerived || namesFile(entry))
            shots += shotOf(entry);
        ContainerItem &holder = holders[entry.id];
        if (!holder.id.isValid()) {
            holder.id = entry.id;
            if (tables.containerInfoTable.getItem(holder) && EntryMoves::isStack(holder) && !holder.open)
                tables.containerTable.getItem(holder);
        }
    }
    for (const ContainerItem &holder : std::as_const(holders))
        for (const ContainerChildItem &hidden : holder.childItemMap())
            if (!masters.contains(hidden.master) && shots.contains(shotOf(hidden)) && namesFile(hidden))
                photos += SelectionRecord{hidden.hid, holder.id, hidden.childID};
    return photos;
}

bool RenameVersionCommand::prepare()
{
    const CatalogTables &tables = CatalogTables::instance();
    m_named.clear();
    m_aside.clear();
    m_isAnyAway |= m_selected.removeIf([open = SharedPhotos::openCatalogs()](const SelectionRecord &photo) { return !open.contains(photo.id.db); }) > 0;
    QSet<DbID> versions;
    QSet<QString> files;
    for (const SelectionRecord &record : withHiddenHalves(m_selected, m_renamesDerived)) {
        const MasterTableItem master = tables.masterTable.getItem(tables.versionTable.getMasterID(record.id));
        ContainerChildItem entry;
        entry.hid = m_renamesDerived ? master.masterVersionHID : record.hid;
        if (!master.id.isValid() || !tables.containerTable.getItemByHid(entry) || !entry.childID.isValid())
            return false;
        const Named named{entry.childID, master.id, tables.masterFileTable.getItem(master.id).filePath(), {}, entry.hid == master.masterVersionHID};
        if (versions.contains(named.version) || (named.isMaster && files.contains(named.file)))
            continue; // the same file in another catalog, which is updated later
        versions += named.version;
        if (named.isMaster)
            files += named.file;
        m_named += named;
    }
    if (!writeEdits(versions.values()) || !findNames()) // edits in memory may be part of the names
        return false;
    findTemporaryNames();
    QList<DbIndex> followers = SharedPhotos::openCatalogs();
    followers.removeIf([this](DbIndex catalog) {
        const auto isShown = [catalog](const Named &named) { return named.isMaster && named.version.db != catalog && PhotoRows::isCatalogued(catalog, named.file); };
        return !ifAvailable([&] { return std::ranges::any_of(m_named, isShown); });
    });
    for (QList<Named> *const names : {&m_aside, &m_named}) {
        if (names->isEmpty())
            continue;
        const QList<DbIndex> catalogs = byCatalog().keys();
        // Shared, as a raw file and its JPEG may be in two catalogs.
        const auto shots = std::make_shared<ShotNames>(catalogs);
        for (const DbIndex catalog : catalogs)
            add(catalog, [this, names](BUndoData &change) { return rename(change, *names); },
                [this, names, shots](BUndoData &change) { return planFiles(change, *names, *shots); });
        for (const DbIndex catalog : std::as_const(followers))
            add(catalog, [this](BUndoData &change) { return follow(change); }, [this](BUndoData &change) { return planFollowing(change); });
    }
    return true;
}

void RenameVersionCommand::tell(bool forward)
{
    VersionCommand::tell(forward);
    if (forward && m_isAnyAway)
        BulkSettingsChangedCmd::tellOfUnchanged(text());
}

bool RenameVersionCommand::planFiles(BUndoData &change, QList<Named> &names, ShotNames &shots)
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
    QSet<QString> leaving;
    for (Named &named : names) {
        if (!named.isMaster || named.version.db != change.catalog)
            continue;
        const MasterFileTableItem row = tables.masterFileTable.getItem(named.master);
        const AssetPtr<PathAsset> folder{PathAllocator::instance()->findAsset(row.path.id)};
        if (!folder || row.filename == named.name)
            continue;
        photos.push_back({&named, row, folder->folder() + u'/'});
        leaving += folder->folder() + u'/' + row.filename;
    }
    Companions beside;
    QHash<QString, QString> sources;  // the original files, by new name
    QHash<QString, qsizetype> places; // indexes of the moves, by original file
    const auto isFree = [&sources](const FileMoves::Move &move) {
        if (sources.contains(move.to))
            return sources[move.to] == move.from; // a sidecar that two photos share
        return !QFileInfo::exists(move.to) || (move.to.compare(move.from, Qt::CaseInsensitive) == 0 && isSameFile(move.from, move.to));
    };
    for (const auto &[named, row, folder] : photos) {
        const QString photo = folder + row.filename;
        if (!change.hasFile(row, photo)) {
            BUndoData::tellOfFailure(photo, folder + named->name);
            return false;
        }
        const QString wanted = named->name;
        const QStringList staying = shots.filesOfOthers(photo, leaving);
        QList<FileMoves::Move> plan;
        for (int number = 0; plan.isEmpty() || !std::ranges::all_of(plan, isFree) || !shots.isFree(photo, plan[0].to, leaving); ++number) {
            if (number > 0)
                named->name = numberedName(wanted, number);
            plan = FileMoves::planFor(beside, photo, folder + named->name, leaving);
            plan.removeIf([&staying](const FileMoves::Move &move) { return staying.contains(move.from); });
        }
        shots.reserve(photo, plan[0].to);
        for (const FileMoves::Move &move : std::as_const(plan)) {
            if (sources.contains(move.to))
                continue;
            if (const auto earlier = places.constFind(move.from); earlier != places.cend())
                change.files[*earlier].isCopy = true; // only the last photo that shares a sidecar moves it
            places[move.from] = change.files.size();
            sources[move.to] = move.from;
            change.files += move;
        }
        MasterFileTableItem renamed = row;
        renamed.filename = named->name;
        m_files.emplace_back(row, renamed);
    }
    m_moves.insert(change.catalog, change.files);
    return true;
}

/// Records the same moves for another catalog that shows the files. They have already been moved, but undo begins with
/// this catalog, and so needs the moves.
bool RenameVersionCommand::planFollowing(BUndoData &change) const
{
    bool isShown = false;
    for (const auto &[catalog, moves] : m_moves.asKeyValueRange()) {
        if (catalog == change.catalog)
            continue;
        for (const FileMoves::Move &move : moves) { // a photo precedes the files that belong to it
            if (isImageFileName(move.from))
                isShown = PhotoRows::isCatalogued(change.catalog, move.from);
            if (isShown && !move.isCopy)
                change.files += move;
        }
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
            if (!EntryMoves(change).nameVersion(version, renamed.filename, row.filename))
                return false;
    }
    return true;
}

bool RenameVersionCommand::rename(BUndoData &change, const QList<Named> &renamed) const
{
    const CatalogTables &tables = CatalogTables::instance();
    for (const auto &[before, after] : m_files)
        if (before.id.db == change.catalog)
            change.change<MasterFileTableItem>(before, after);
    QMap<DbID, QString> names;
    for (const Named &named : renamed) {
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
        if (!EntryMoves(change).nameVersion(id, name))
            return false;
    return true;
}
