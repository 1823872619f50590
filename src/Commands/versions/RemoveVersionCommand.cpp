#include "Commands/versions/RemoveVersionCommand.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "catalog/jobs/PreviewManager.h"
#include "core/application/GuiThread.h"
#include "tasks/requestors/AssetHub.h"

#include <QFileInfo>

static SelectionList::Records toRemove(const SelectionList &selection, const SelectionList &targets, bool visibleOnly)
{
    SelectionList::Records records = targets.selectedList().isEmpty() ? selection.selectedList() : targets.selectedList();
    if (visibleOnly)
        records.removeIf([](const SelectionRecord &record) { return !(record.flags & SelectionRecord::Visible); });
    return records;
}

RemoveVersionCommand::RemoveVersionCommand(const SelectionList &selection, bool visibleOnly, bool keepMasterRows, bool removeMasterFiles,
                                           const SelectionList &targets)
    : VersionCommand(tr("Remove version"), toRemove(selection, targets, visibleOnly)), m_keepsMasterRows(keepMasterRows), m_removesFiles(removeMasterFiles)
{
    for (const auto &[catalog, selected] : byCatalog().asKeyValueRange())
        add(catalog, [this, selected](BUndoData &change) { return remove(change, selected); });
    select([this](SelectionList &list) {
        for (const HID &hid : std::as_const(m_removed))
            if (list.contains(hid))
                list.removeItem(hid);
        if (!m_next.hid.isValid() || m_removed.contains(m_next.hid))
            return;
        if (!list.contains(m_next.hid))
            list.setList({m_next});
        list.setHot(m_next.hid, true);
    });
}

bool RemoveVersionCommand::write(bool forward)
{
    if (!VersionCommand::write(forward))
        return false;
    if (forward)
        std::ranges::for_each(m_previews, [](const QString &preview) { QFile::remove(preview); });
    else if (!m_previews.isEmpty() && CatalogTables::instance().importPreviewTable.addVersions(m_previews.keys(), true))
        onGuiThread(AssetHub::instance(), [] { PreviewManager::instance()->doPreviewAdded(); });
    return true;
}

bool RemoveVersionCommand::remove(BUndoData &change, const SelectionList::Records &selected)
{
    const CatalogTables &tables = CatalogTables::instance();
    EntryMoves entries(change);
    change.removedFiles.clear();
    change.mastersForSidecar.clear();
    m_previews.removeIf([&change](QMap<DbID, QString>::iterator preview) { return preview.key().db == change.catalog; });
    QMap<HID, ContainerChildItem> leaving;
    QSet<DbID> masters;
    for (const SelectionRecord &record : selected) {
        const ContainerChildItem entry = entries.entry(record.hid);
        if (!entry.id.isValid() || entry.type != ContainerChildItem::Version)
            continue; // already removed by something else
        leaving.insert(record.hid, entry);
        if (tables.masterTable.getItem(entry.master).masterVersionHID != record.hid || masters.contains(entry.master))
            continue;
        masters += entry.master;
        for (const DbID &version : tables.versionTable.versionsForMaster(entry.master))
            for (const ContainerChildItem &shown : tables.containerTable.getCCIsByID(version))
                leaving.insert(shown.hid, shown);
    }
    QMap<DbID, int> versions; // the number of entries to remove, by version
    for (const auto &[hid, entry] : leaving.asKeyValueRange()) {
        entries.remove(hid);
        m_removed += hid;
        ++versions[entry.childID];
    }
    for (const auto &[id, count] : versions.asKeyValueRange()) {
        VersionTableItem version;
        version.id = id;
        if (!tables.versionTable.getItem(version) || !version.masterID.isValid())
            return false;
        if (!masters.contains(version.masterID) && !change.mastersForSidecar.contains(version.masterID))
            change.mastersForSidecar += version.masterID;
        if (tables.containerTable.countVersionRefs(id) > count)
            continue; // another folder shows the version, too
        QList<HID> filed;
        if (!tables.browseTable.getVersionData(id, filed))
            return false;
        for (const HID &hid : std::as_const(filed)) {
            BrowseTableItem place;
            place.hid = hid;
            if (tables.browseTable.getChildItem(place))
                change.change<BrowseTableItem>(place, {});
        }
        change.change<VersionTableItem>(version, {});
        const HID master = tables.masterTable.getItem(version.masterID).masterVersionHID;
        const AssetPtr<PathAsset> folder = VersionAsset::folderOf(leaving.value(master, entries.entry(master)).id);
        const QString preview = folder ? QString(VersionAsset::previewFile(*folder, version.uuid)) : QString();
        if (!QFileInfo::exists(preview))
            continue;
        if (const MasterFileTableItem photo = tables.masterFileTable.getItem(version.masterID); hasItsFile(photo, photo.filePath()))
            m_previews[id] = preview;
        else // moved to the trash, as undo couldn't create it without the photo
            change.removedFiles += preview;
    }
    for (const DbID &id : std::as_const(masters)) {
        const MasterFileTableItem file = tables.masterFileTable.getItem(id);
        if (const AssetPtr<PathAsset> folder{PathAllocator::instance()->findAsset(file.path.id)}; folder && m_removesFiles)
            if (const QString photo = folder->folder() + u'/' + file.filename; change.hasFile(file, photo))
                change.removedFiles += photo;
        if (m_keepsMasterRows)
            continue;
        change.change<MasterTableItem>(tables.masterTable.getItem(id), {});
        change.change<MasterFileTableItem>(file, {});
    }
    return !leaving.isEmpty() && entries.dissolveStacks();
}
