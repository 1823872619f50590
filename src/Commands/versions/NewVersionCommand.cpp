#include "Commands/versions/NewVersionCommand.h"

#include "Asset/import/ImportSettings.h"
#include "Asset/import/NewVersions.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "Commands/versions/VersionCopies.h"
#include "catalog/jobs/PreviewManager.h"
#include "settings/store/EditTimes.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"

NewVersionCommand::NewVersionCommand(const SelectionList &selection, int source)
    : VersionCommand(tr("New Version"), selection.selectedList()), m_source(source)
{
    for (const auto &[catalog, selected] : byCatalog().asKeyValueRange())
        add(catalog, [this, selected](BUndoData &change) { return make(change, selected); });
    select([this](SelectionList &list) {
        SelectionList::Records made = m_made;
        if (!made.isEmpty())
            made.last().flags |= SelectionRecord::Hot;
        list.setList(made);
    });
}

bool NewVersionCommand::prepare()
{
    if (m_selected.isEmpty() || m_source < Current || m_source > Defaults)
        return false;
    NewVersions defaults{ImportSettings()};
    for (const SelectionRecord &record : m_source == Defaults ? m_selected : SelectionList::Records()) {
        AutoUser user;
        const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(CatalogTables::instance().versionTable.getMasterID(record.id));
        if (!master || master->waitBlock(user) != 0 || !master->cameraReaderAsset()->runInline())
            return false;
        const AssetPtr<CameraReaderAsset> reader = master->cameraReaderAsset();
        m_defaults.insert(record.id, defaults.firstVersion(master->filePathName(), *reader->cameraReader(), *reader->exifList()));
    }
    return true;
}

bool NewVersionCommand::make(BUndoData &change, const SelectionList::Records &selected)
{
    EntryMoves entries(change);
    m_made.removeIf([&](const SelectionRecord &made) { return made.hid.db == change.catalog; });
    return std::ranges::all_of(selected, [&](const SelectionRecord &record) { return makeOne(change, entries, record); });
}

bool NewVersionCommand::makeOne(BUndoData &change, EntryMoves &entries, const SelectionRecord &record)
{
    CatalogTables &tables = CatalogTables::instance();
    const ContainerChildItem shown = entries.entry(record.hid);
    VersionTableItem selected;
    selected.id = record.id;
    if (!shown.id.isValid() || !tables.versionTable.getItem(selected) || !selected.masterID.isValid())
        return false;
    VersionTableItem source = selected;
    if (m_source == Master) {
        source.id = entries.entry(tables.masterTable.getItem(selected.masterID).masterVersionHID).childID;
        if (!source.id.isValid() || !tables.versionTable.getItem(source))
            return false;
    }
    const StoredSettings settings = m_source == Defaults ? StoredSettings::make(m_defaults.value(record.id))
                                                         : StoredSettings::read(m_source == Import ? source.importSettingID : source.settingID);
    VersionTableItem made;
    made.masterID = selected.masterID;
    made.name = ImageMasterAsset::newVersionName(tables.masterFileTable.getItem(selected.masterID).filename,
                                                 tables.versionTable.versionsForMaster(selected.masterID));
    made.sortdate = m_source == Defaults ? NewVersions::sortDate(settings.settings) : source.sortdate;
    m_lastBirth = std::max(m_lastBirth + 1, QDateTime::currentMSecsSinceEpoch());
    const EditTimes times = EditTimes::ofNewVersion(settings.settings, m_lastBirth);
    if (!addVersionLike(change, source, settings, m_source == Current || m_source == Master, made)
        || !tables.settingsTable.setTimes(made.settingID, times.text()))
        return false;
    if (!change.mastersForSidecar.contains(made.masterID))
        change.mastersForSidecar += made.masterID;

    ContainerChildItem entry;
    entry.childID = made.id;
    entry.type = ContainerChildItem::Version;
    entry.master = made.masterID;
    entry.name = made.name;
    DbID holder = shown.id;
    if (!EntryMoves::isStack(entries.container(holder))) {
        const std::optional<DbID> stack = entries.addStack(holder, record.hid);
        if (!stack || !entries.move(record.hid, *stack, 0))
            return false;
        holder = *stack;
    }
    entry.userOrder = entries.entry(record.hid).userOrder; // read again, as a new stack has changed it
    const std::optional<HID> added = entries.add(entry, holder);
    if (!added)
        return false;
    m_made += {*added, holder, made.id, SelectionRecord::Visible};
    return true;
}

void NewVersionCommand::tell(bool forward)
{
    if (!forward)
        return;
    QList<DbID> versions;
    for (const SelectionRecord &made : std::as_const(m_made))
        versions += made.id;
    CatalogTables::instance().importPreviewTable.addVersions(versions, false);
    PreviewManager::instance()->doPreviewAdded();
}
