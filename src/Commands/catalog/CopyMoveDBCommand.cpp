#include "Commands/catalog/CopyMoveDBCommand.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/ShotNames.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "core/files/Companions.h"
#include "core/files/ImageFormats.h"

#include <QDir>

CopyMoveDBCommand::CopyMoveDBCommand(const SelectionList &selection, const DbID &target, bool move)
    : CatalogCommand(tr("Copy/Move items in database.")), m_target(target), m_isMove(move)
{
    for (const SelectionRecord &record : selection.selectedList())
        if (record.id.db == target.db) {
            m_selected += record.hid;
            m_versions += record.id;
        }
    add(target.db, [this](BUndoData &change) { return changeEntries(change); }, [this](BUndoData &change) { return planFiles(change); });
}

AssetPtr<PathAsset> CopyMoveDBCommand::folderOf(const DbID &container) const { return VersionAsset::folderOf(container); }

/// The previews of all versions lie beside the entry that stands for the master, in the catalog's own folders, wherever the photo is.
static void planPreviews(const DbID &master, const AssetPtr<PathAsset> &from, const AssetPtr<PathAsset> &to, QList<FileMoves::Move> &plan)
{
    const VersionTable &versions = CatalogTables::instance().versionTable;
    for (const DbID &id : from && to ? versions.versionsForMaster(master) : QList<DbID>()) {
        VersionTableItem version;
        version.id = id;
        versions.getItem(version);
        const QString preview = VersionAsset::previewFile(*from, version.uuid), there = VersionAsset::previewFile(*to, version.uuid);
        if (QFileInfo::exists(preview) && !QFileInfo::exists(there) && QDir().mkpath(QFileInfo(there).path()))
            plan += FileMoves::Move{preview, there};
    }
}

bool CopyMoveDBCommand::planFiles(BUndoData &change)
{
    m_files.clear();
    m_away.clear();
    if (!m_isMove)
        return true;
    const CatalogTables &tables = CatalogTables::instance();
    const AssetPtr<PathAsset> target = folderOf(m_target), previews = VersionAsset::folderOf(m_target);
    if (!target || !QDir().mkpath(target->folder()))
        return false;
    struct Photo
    {
        DbID shownIn;
        MasterFileTableItem row;
        AssetPtr<PathAsset> source;
        QString file;
    };
    std::vector<Photo> photos;
    QHash<QString, MasterFileTableItem> rows; // read once, as there may be thousands
    QHash<DbID, AssetPtr<PathAsset>> folders;
    const auto previewsIn = [&folders](const DbID &container) {
        if (!folders.contains(container))
            folders[container] = VersionAsset::folderOf(container);
        return folders[container];
    };
    PathTableItem newFolder;
    newFolder.id = target->dbId();
    tables.pathTable.getItem(newFolder);
    QSet<QString> leaving, taken;
    const QSet<HID> known(m_selected.cbegin(), m_selected.cend());
    for (const HID &hid : std::as_const(m_selected)) {
        const ContainerChildItem entry = EntryMoves(change).entry(hid);
        const MasterTableItem master = tables.masterTable.getItem(entry.master);
        if (entry.type != ContainerChildItem::Version || master.masterVersionHID != hid)
            continue;
        planPreviews(master.id, previewsIn(entry.id), previews, change.files);
        const MasterFileTableItem row = tables.masterFileTable.getItem(entry.master);
        const AssetPtr<PathAsset> source = PathAllocator::instance()->findAsset(row.path.id);
        if (!movesFileOf(master) || !source || source->dbId() == target->dbId())
            continue;
        photos.push_back({entry.id, row, source, QFileInfo(source->folder() + u'/' + row.filename).absoluteFilePath()});
        rows.insert(photos.back().file, row);
    }
    const QSet<QString> chosen(rows.keyBegin(), rows.keyEnd());
    Companions beside;
    ShotNames shots(m_target.db);
    const auto isTaken = [&](const FileMoves::Move &move) { return taken.contains(move.to) || (isImageFileName(move.to) && !shots.isFree(move.from, move.to)); };
    for (const auto &[shownIn, row, source, photo] : photos) {
        if (leaving.contains(photo))
            continue;
        if (!change.hasFile(row, photo)) {
            m_away = photo;
            continue;
        }
        QStringList files = beside.namesakes(QFileInfo(photo));
        const QStringList staying = shots.ofOthers(photo, chosen);
        files.removeIf([&](const QString &file) { return leaving.contains(file) || staying.contains(file); });
        if (beside.areSharedBy(QFileInfo(photo), leaving) && folderOf(shownIn) != source) // the user sees them in two folders, as earlier versions left them
            files.removeIf([&](const QString &file) { return !ShotNames::isOf(file, photo); });
        for (const FileMoves::Move &move : FileMoves::planForAll(files, target->folder(), isTaken)) {
            leaving += move.from;
            taken += move.to;
            change.files += move;
            if (!isImageFileName(move.from))
                continue;
            shots.give(move.from, move.to);
            MasterFileTableItem before = rows.value(move.from);
            if (!chosen.contains(move.from)) { // what goes along, such as a raw file's JPEG, may be a photo of its own
                before.filename = QFileInfo(move.from).fileName();
                before.path.id = source->dbId();
                if (tables.masterFileTable.getFileExist(before) != MasterFileTable::Live)
                    continue;
                before = tables.masterFileTable.getItem(before.id);
            }
            MasterFileTableItem after = before;
            after.path = newFolder;
            after.filename = QFileInfo(move.to).fileName();
            m_files.emplace_back(before, after);
            const HID shown = chosen.contains(move.from) ? HID() : tables.masterTable.getItem(before.id).masterVersionHID;
            if (!shown.isValid() || known.contains(shown))
                continue;
            const DbID folder = EntryMoves(change).entry(shown).id;
            planPreviews(before.id, previewsIn(folder), previews, change.files);
            for (const ContainerChildItem &version : tables.containerTable.getCCIsByID(tables.versionTable.versionsForMaster(before.id)))
                if (version.id == folder && !known.contains(version.hid)) {
                    m_selected += version.hid;
                    m_versions += version.childID;
                }
        }
    }
    return true;
}

bool CopyMoveDBCommand::copyEntry(BUndoData &, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to)
{
    return entries.add(entry, to).has_value();
}

bool CopyMoveDBCommand::changeEntries(BUndoData &change)
{
    EntryMoves entries(change);
    const ContainerItem target = entries.container(m_target);
    if (m_selected.isEmpty() || !target.id.isValid())
        return false;
    for (const auto &[before, after] : m_files)
        change.change<MasterFileTableItem>(before, after);
    QMap<DbID, QList<HID>> groups;
    for (const HID &hid : m_selected)
        groups[entries.entry(hid).id] += hid;
    for (const auto &[source, group] : groups.asKeyValueRange()) {
        const ContainerItem holder = entries.container(source);
        if (!holder.id.isValid())
            return false;
        if (m_isMove && source == m_target)
            continue;
        DbID to = m_target;
        if (group.size() > 1 && EntryMoves::isStack(holder) && !EntryMoves::isStack(target)) { // photos of one stack stay together
            if (m_isMove && group.size() == holder.childItemMap().size()) {
                for (const ContainerChildItem &shown : CatalogTables::instance().containerTable.getCCIsByID(source))
                    if (!entries.move(shown.hid, m_target))
                        return false;
                continue;
            }
            const std::optional<DbID> stack = entries.addStack(m_target);
            if (!stack)
                return false;
            to = *stack;
        }
        for (const HID &hid : group)
            if (!(m_isMove ? entries.move(hid, to) : copyEntry(change, entries, entries.entry(hid), to)))
                return false;
    }
    if (!entries.dissolveStacks())
        return false;
    for (const auto &[before, after] : m_files) // whose name was taken there
        if (after.filename != before.filename)
            for (const DbID &version : CatalogTables::instance().versionTable.versionsForMaster(before.id))
                if (!entries.nameVersion(version, after.filename, before.filename))
                    return false;
    return true;
}
