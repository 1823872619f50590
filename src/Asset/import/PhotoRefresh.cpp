#include "Asset/import/PhotoRefresh.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/ImportWork.h"
#include "Asset/import/NewVersions.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <QCoreApplication>

#include <algorithm>
#include <set>

/// Settings as the catalog would hold them: what looks the same there is the same.
static std::set<std::tuple<int, QString, QString>> rowTexts(const Settings &settings)
{
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, false, nullptr);
    std::set<std::tuple<int, QString, QString>> texts;
    for (const NewSettingsItem &row : std::as_const(rows))
        if (row.layer != -1)
            texts.emplace(row.layer, row.name, row.value);
    return texts;
}

using Edits = std::vector<std::pair<AssetPtr<SettingsAsset>, Settings>>;

/// As an edit of the user's, on the thread on which he makes them.
static bool takeOver(const AssetPtr<SettingsAsset> &asset, const Settings &wanted)
{
    const std::shared_ptr<const Settings> current = asset->settings();
    if (!current)
        return false;
    if (rowTexts(*current) == rowTexts(wanted))
        return true;
    Settings change(false);
    change.diff(current.get(), &wanted);
    asset->edit(change, QCoreApplication::translate("FolderImportAsset", "Changed by another program"));
    return true;
}

/// The sidecar counts as read only once the catalog has stored what it says: if the program ends before, it is read again.
static void takeOver(const AssetPtr<ImageMasterAsset> &master, const Edits &edits, const MasterFileTableItem &read)
{
    const auto store = [edits, read] {
        const std::unique_lock rows(NewSettingsTable::s_rwLock);
        if (std::ranges::all_of(edits, [](const auto &edit) { return edit.first->write(); }))
            CatalogTables::instance().masterFileTable.updateXmpDate(read);
    };
    AssetHub::instance()->send(new NotifyFollowers(master, [](AssetRequestor &) {}, [edits, store] {
        for (const auto &[asset, wanted] : edits)
            if (!takeOver(asset, wanted))
                return;
        AssetPtr<ImportWork>(new ImportWork(store))->waitRedispatch()->unlock();
    }));
}

/// Beside the photo's first version.
static bool addVersion(const AssetPtr<ImageMasterAsset> &master, const MasterSidecar::Version &found)
{
    const QList<ContainerChildItem> entries = CatalogTables::instance().containerTable.getCCIsByID(master->versions());
    const AssetPtr<ContainerAsset> container = entries.isEmpty() ? AssetRef() : AssetManager::instance()->getAsset(entries.first().id);
    AutoUser user;
    if (!container || container->waitBlock(user) != 0)
        return false;
    BSqlQuery query(master->dbId().db, true);
    query.connection->transaction(true);
    ContainerChildItem entry;
    entry.childID = master->addVersion(found.name, found.settings, NewVersions::sortDate(found.settings));
    entry.type = ContainerChildItem::Version;
    entry.master = master->dbId();
    entry.name = found.name;
    QList<ContainerChildItem> added{entry};
    if (!entry.childID.isValid() || !container->addChildren(added, true, true)) {
        query.rollback();
        master->removeVersion(entry.childID);
        return false;
    }
    return query.commit();
}

static bool readSidecar(const AssetPtr<ImageMasterAsset> &master, Edits &edits)
{
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(master->filePathName());
    const QList<DbID> versions = master->versions();
    for (int item = 0; sidecar && item < sidecar->count(); ++item) {
        const std::optional<MasterSidecar::Version> found = sidecar->version(item);
        if (!found || !found->settings.mainLayer())
            continue;
        if (item >= versions.size()) {
            if (!addVersion(master, *found))
                return false;
            continue;
        }
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(versions[item]);
        AutoUser user;
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            return false;
        edits.emplace_back(version->settingsAsset(), found->settings);
    }
    return true;
}

/// The places of all versions in the metadata tree. Edits may still be on their way to the versions.
static void fileAgain(const AssetPtr<ImageMasterAsset> &master, const Edits &edits)
{
    const AssetPtr<ExifAsset> exif = master->exifAsset();
    AutoUser user;
    if (exif->waitBlock(user) != 0)
        return;
    for (const DbID &id : master->versions()) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            continue;
        const SettingsAsset *const own = version->settingsAsset().get();
        const auto edit = std::ranges::find_if(edits, [own](const auto &any) { return any.first.get() == own; });
        const Settings settings = edit != edits.end() ? edit->second : *version->settingsAsset()->settings();
        const OptionList &options = *settings.mainLayer()->options;
        FiledMetadata::Nodes nodes;
        FiledMetadata::ofFile(*exif->exifList(), {id}, nodes);
        FiledMetadata::ofVersion(options, id, nodes);
        MetadataTree::refile(id, nodes);

        VersionTableItem row = version->item();
        row.rating = options.get(Options::rating);
        row.label = options.get(Options::label);
        row.tag = options.get(Options::tag);
        if (CatalogTables::instance().versionTable.updateItem(row))
            version->setItem(row);
    }
}

QString refreshPhoto(const DbID &id)
{
    MasterFileTable &files = CatalogTables::instance().masterFileTable;
    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(id);
    AutoUser user;
    if (!master || master->waitBlock(user) != 0)
        return QCoreApplication::translate("FolderImportAsset", "The catalog can't read it.");
    const BString path = master->filePathName();
    MasterFileTableItem file = files.getItem(id);
    const QDateTime sidecarDate = MasterFileTable::readXmpDate(path);
    const bool isChanged = !MasterFileTable::isSameDate(file.fileDate, MasterFileTable::readFileDate(path));
    if (isChanged && !master->refresh())
        return QCoreApplication::translate("FolderImportAsset", "It has changed and can no longer be read.");
    Edits edits;
    if (!MasterFileTable::isSameDate(file.xmpDate, sidecarDate) && !master->hasWrittenSidecar(sidecarDate)) {
        if (!readSidecar(master, edits))
            return QCoreApplication::translate("FolderImportAsset", "Its sidecar file can't be read.");
        file.setXmpDate(sidecarDate);
        takeOver(master, edits, file);
    }
    fileAgain(master, edits);
    // Edits have told of themselves before their places were stored, and of a changed file nobody has
    onGuiThread(AssetHub::instance(), [versions = master->versions()] { SnooperHub::postSettingsChanged(versions, nullptr); });
    return {};
}
