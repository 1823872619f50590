#include "Commands/versions/CopyMoveVersionCommand.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/ShotNames.h"
#include "Commands/catalog/EntryMoves.h"
#include "Commands/versions/VersionCommand.h"
#include "Commands/versions/VersionCopies.h"
#include "core/files/Companions.h"
#include "core/values/BUuid.h"

#include <QDir>

/// Returns the folder outside the catalog that a container, or the one around a stack, represents. Invalid if none.
static DbID folderOutside(const DbID &container)
{
    ContainerItem row;
    row.id = container;
    while (CatalogTables::instance().containerInfoTable.getItem(row) && !row.pathID.isValid())
        row.id = row.parentID;
    return row.reference.id > 1 ? row.reference : DbID();
}

AssetPtr<PathAsset> CopyMoveVersionCommand::folderOf(const DbID &container) const
{
    const DbID outside = folderOutside(container);
    return outside.isValid() ? AssetPtr<PathAsset>(PathAllocator::instance()->findAsset(outside)) : CopyMoveDBCommand::folderOf(container);
}

/// Photos that were opened by name have a second entry. To move them, uses the entry in their own folder.
void CopyMoveVersionCommand::useOwnEntries()
{
    const CatalogTables &tables = CatalogTables::instance();
    QMap<HID, DbID> all; // sorted: a photo's first version comes first, in whatever order the user has selected them
    for (qsizetype i = 0; i < m_selected.size(); ++i) {
        ContainerChildItem entry, own;
        entry.hid = m_selected[i];
        tables.containerTable.getItemByHid(entry);
        own.hid = tables.masterTable.getItem(entry.master).masterVersionHID;
        if (m_isMove && own.hid != entry.hid && tables.containerTable.getItemByHid(own) && own.childID == entry.childID)
            entry = own;
        all.insert(entry.hid, m_versions[i]);
    }
    m_selected = all.keys();
    m_versions = all.values();
}

bool CopyMoveVersionCommand::write(bool forward)
{
    if (forward)
        useOwnEntries();
    if (!VersionCommand::writeEdits(m_versions) || !CopyMoveDBCommand::write(forward))
        return false;
    VersionCommand::readAgain(m_versions);
    return true;
}

bool CopyMoveVersionCommand::planFiles(BUndoData &change)
{
    if (m_isMove) {
        if (!CopyMoveDBCommand::planFiles(change))
            return false;
        // Don't move the row alone: users who see the photo in a folder may erase the card that still has its file.
        if (!m_away.isEmpty()) {
            if (!QFileInfo::exists(m_away)) // otherwise warnAboutOtherPhotos() tells the user
                BUndoData::tellOfFailure(m_away, folderOf(m_target)->folder() + u'/' + QFileInfo(m_away).fileName());
            return false;
        }
        return !isElsewhere(change.files);
    }
    m_copies.clear();
    const CatalogTables &tables = CatalogTables::instance();
    const AssetPtr<PathAsset> target = folderOf(m_target);
    if (!target || !QDir().mkpath(target->folder()))
        return false;
    QHash<QString, QString> sources; // the original files, by new name
    Companions beside;
    ShotNames shots({m_target.db});
    for (const HID &hid : m_selected) {
        const ContainerChildItem entry = EntryMoves(change).entry(hid);
        if (entry.type != ContainerChildItem::Version || m_copies.contains(entry.master))
            continue;
        MasterFileTableItem file = tables.masterFileTable.getItem(entry.master);
        const QFileInfo photo(file.filePath());
        if (!change.hasFile(file, photo.filePath()))
            return false; // there is nothing to copy
        QList<FileMoves::Move> plan;
        const QStringList staying = shots.filesOfOthers(photo.filePath(), {});
        const auto isFree = [&sources](const FileMoves::Move &move) { // a raw file and its JPEG share sidecars
            return sources.contains(move.to) ? sources[move.to] == move.from : !QFileInfo::exists(move.to);
        };
        for (int number = 0; plan.isEmpty() || !std::ranges::all_of(plan, isFree) || !shots.isFree(photo.filePath(), plan[0].to); ++number) {
            if (number > 0)
                file.filename = QStringLiteral("%1(%2).%3").arg(photo.completeBaseName()).arg(number).arg(photo.suffix());
            plan = FileMoves::planFor(beside, photo.filePath(), target->folder() + u'/' + file.filename);
            plan.removeIf([&staying](const FileMoves::Move &move) { return staying.contains(move.from); });
        }
        shots.reserve(photo.filePath(), plan[0].to);
        for (FileMoves::Move &move : plan) {
            move.isCopy = true;
            if (!sources.contains(move.to))
                change.files += move;
            sources[move.to] = move.from;
        }
        file.id = {};
        file.uuid = BUuid::createUuid().toString();
        file.setPathID(target->dbId(), true);
        m_copies.insert(entry.master, file);
    }
    return true;
}

bool CopyMoveVersionCommand::changeEntries(BUndoData &change)
{
    m_masters.clear();
    change.mastersForSidecar.clear();
    change.copiedMasters.clear();
    for (const auto &[before, after] : m_files) {
        const MasterTableItem master = CatalogTables::instance().masterTable.getItem(before.id);
        MasterTableItem moved = master;
        moved.reference = folderOutside(m_target).isValid();
        if (moved.reference != master.reference)
            change.change<MasterTableItem>(master, moved);
    }
    return CopyMoveDBCommand::changeEntries(change);
}

bool CopyMoveVersionCommand::copyEntry(BUndoData &change, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to)
{
    CatalogTables &tables = CatalogTables::instance();
    VersionTableItem source;
    source.id = entry.childID;
    if (entry.type != ContainerChildItem::Version || !tables.versionTable.getItem(source) || !m_copies.contains(entry.master))
        return false;
    const bool isFirst = !m_masters.contains(entry.master);
    MasterFileTableItem file = m_copies.value(entry.master);
    MasterTableItem master = tables.masterTable.getItem(entry.master);
    if (isFirst) {
        if (!tables.masterFileTable.addItem(file, change.catalog))
            return false;
        master.id = file.id;
        // These are read from the copy's own file.
        master.exifID = master.thumbID = master.iptcID = master.previewID = {change.catalog, 0};
        master.reference = folderOutside(m_target).isValid();
        if (!tables.masterTable.addItem(master))
            return false;
        m_masters.insert(entry.master, master.id);
        change.mastersForSidecar += master.id;
        change.copiedMasters.insert(master.id, entry.master);
    }
    VersionTableItem made;
    made.masterID = m_masters.value(entry.master);
    made.name = isFirst ? file.filename : source.name;
    made.sortdate = source.sortdate;
    if (!addVersionLike(change, source, StoredSettings::read(source.settingID), true, made))
        return false;
    // The times of all edits, also of those that the sidecar doesn't have yet, and of the version's creation
    SettingsTableItem edits;
    edits.id = source.settingID;
    if (!tables.settingsTable.getItem(edits))
        return false;
    edits.id = made.settingID;
    edits.currentHistory = -1;
    if (!tables.settingsTable.updateSettings(edits))
        return false;
    ContainerChildItem shown = entry;
    shown.childID = made.id;
    shown.master = made.masterID;
    shown.name = made.name;
    const std::optional<HID> added = entries.add(shown, to);
    if (added && isFirst) {
        master.masterVersionHID = *added;
        change.change<MasterFileTableItem>({}, file);
        change.change<MasterTableItem>({}, master);
    }
    return added.has_value();
}
