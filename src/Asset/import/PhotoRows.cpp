#include "Asset/import/PhotoRows.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/metadata/MetaDataAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionRows.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BUuid.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"

#include <QFileInfo>

PhotoRows::PhotoRows(DbIndex catalog, const BString &keywords, const QStringList &presets)
    : m_catalog(catalog), m_keywords(keywords), m_presets(presets)
{
}

DbID PhotoRows::masterOf(DbIndex catalog, const QString &path)
{
    const CatalogTables &tables = CatalogTables::instance();
    const QFileInfo file(path);
    for (const DbID &folder : PathAllocator::instance()->knownFolders(file.path(), catalog)) {
        MasterFileTableItem row(file.fileName(), folder, {});
        if (tables.masterFileTable.getFileExist(row) == MasterFileTable::Live && !tables.versionTable.versionsForMaster(row.id).isEmpty())
            return row.id;
    }
    return {};
}

QList<DbIndex> PhotoRows::catalogsWith(const QString &path, DbIndex but)
{
    QList<DbIndex> catalogs = DbManager::instance()->openCatalogs();
    catalogs.removeIf([&](DbIndex catalog) { return catalog == but || !ifAvailable([&] { return isCatalogued(catalog, path); }); });
    return catalogs;
}

/// True if the removed photo with that name is another one, as after another disk was mounted at the same path. It
/// stays removed, and an undo can still restore it.
static bool wasAnother(const PhotoRows::Place &place)
{
    CatalogTables &tables = CatalogTables::instance();
    MasterFileTableItem removed(place.name, place.folder->dbId(), {});
    if (!tables.masterFileTable.getItem(removed) || !tables.masterTable.unRemoveID(removed.id))
        return false;
    return isReplaced(removed, place.folder->folder() + u'/' + place.name) && tables.masterTable.removeID(removed.id);
}

PhotoRows::Photo PhotoRows::add(PhotoContent &content, const Place &place)
{
    CatalogTables &tables = CatalogTables::instance();
    MasterFileTableItem file(place.name, place.folder->dbId(), {});
    MasterTableItem master;
    int known = tables.masterFileTable.getFileExist(file);
    if (known == MasterFileTable::Removed && wasAnother(place)) {
        if (const AssetPtr<ImageMasterAsset> removed = livingMaster(file.id)) // an undo may restore it
            removed->releaseName();
        known = MasterFileTable::Missing;
        file = MasterFileTableItem(place.name, place.folder->dbId(), {});
    }
    if (known == MasterFileTable::Live) {
        master = tables.masterTable.getItem(file.id);
        // A row without versions isn't from an import: other functions have only noted the file
        if (const QList<DbID> versions = tables.versionTable.versionsForMaster(file.id); !versions.isEmpty())
            return {file.id, versions, false};
    }
    file.setFileDate(content.fileDate);
    file.setXmpDate(content.xmpDate);
    if (file.uuid.isEmpty())
        file.uuid = BUuid::createUuid().toString();
    if (!(known == MasterFileTable::Missing ? tables.masterFileTable.addItem(file, m_catalog) : tables.masterFileTable.updateItem(file)))
        return {};
    // A removed master is restored with its old id, so that the file has only one master if the removal is undone later
    if (known == MasterFileTable::Removed && tables.masterTable.unRemoveID(file.id))
        master = tables.masterTable.getItem(file.id);
    if (const AssetPtr<ImageMasterAsset> restored = livingMaster(file.id))
        restored->followRow(); // another photo may have had the name meanwhile

    const bool hasRow = master.id.isValid();
    master.id = file.id;
    master.exifID = tables.exifTable.addExif(content.exif, m_catalog);
    master.thumbID = tables.thumbTable.addThumb(content.thumb, m_catalog);
    master.fileWidth = unsigned(content.size.width());
    master.fileHeight = unsigned(content.size.height());
    master.camera = content.reader;
    master.reference = place.isReference;
    if (!(hasRow ? tables.masterTable.updateItem(master) : tables.masterTable.addItem(master)))
        return {};

    Photo photo;
    photo.master = file.id;
    if (!(content.hasSidecar && readSidecar(content, place, photo, master.masterVersionHID))
        && !addFirstVersion(content, place, photo, master.masterVersionHID))
        return {};
    if (!tables.masterTable.updateItem(master))
        return {};
    for (const DbID &version : std::as_const(photo.versions))
        this->file(content.filedByFile, version);
    m_places += place;
    return photo;
}

bool PhotoRows::showIn(const AssetPtr<ContainerAsset> &container, ContainerChildItem &entry)
{
    ContainerItem holder;
    holder.id = container->dbId();
    entry.id = holder.id;
    QList<ContainerChildItem> entries{entry};
    if (!CatalogTables::instance().containerTable.addItem(holder, entries, true))
        return false;
    entry = entries.first();
    m_entries[container] += entry;
    return true;
}

bool PhotoRows::addFirstVersion(PhotoContent &content, const Place &place, Photo &photo, HID &entry)
{
    VersionTableItem version;
    version.masterID = photo.master;
    version.name = place.name;
    version.sortdate = content.sortDate;
    version.rating = content.rating;
    version.label = content.label;
    version.tag = content.tag;
    if (!addVersionRows(version, content.settings, m_catalog))
        return false;
    // The sidecar gets the keywords and presets of the import
    if (!content.editTimes.isEmpty()
        && !(CatalogTables::instance().settingsTable.setTimes(version.settingID, content.editTimes) && SettingsTables::instance().history.setImported(version.settingID)))
        return false;
    photo.versions = {version.id};

    ContainerChildItem shown;
    shown.childID = version.id;
    shown.type = ContainerChildItem::Version;
    shown.master = photo.master;
    shown.name = place.name;
    if (!showIn(place.container, shown))
        return false;
    entry = shown.hid;
    file(content.filedByVersion, version.id);
    return true;
}

bool PhotoRows::readSidecar(const PhotoContent &content, const Place &place, Photo &photo, HID &entry)
{
    const AssetPtr<ImageMasterAsset> master(ImageMasterAllocator::instance()->findAsset(photo.master));
    m_sidecarMasters += master;
    if (!master->runInline() || !master->cameraReaderAsset()->runInline() || !master->exifAsset()->runInline())
        return false;
    // A restored photo refers to an entry that no longer exists
    master->changeItem([](MasterTableItem &row) { row.masterVersionHID = {}; });
    master->setImport(m_keywords, m_presets, content.unwritten);
    const DbID shown = master->read(QFileInfo(master->filePathName()), place.container->dbId(), place.versionName);
    if (!shown.isValid())
        return false;
    photo.versions = master->versions();
    entry = master->masterVersionHID();
    if (photo.versions.size() > 1) {
        ContainerChildItem stack;
        stack.childID = shown;
        stack.type = ContainerChildItem::Container;
        stack.isStack = true;
        stack.master = photo.master;
        if (!showIn(place.container, stack))
            return false;
    } else {
        ContainerChildItem version;
        version.hid = entry;
        CatalogTables::instance().containerTable.getItemByHid(version);
        m_entries[place.container] += version;
    }
    for (const DbID &version : std::as_const(photo.versions))
        fileByRows(version);
    return true;
}

// --- The metadata tree

void PhotoRows::file(const std::vector<PhotoContent::Filed> &places, const DbID &version)
{
    for (const PhotoContent::Filed &place : places) {
        Node &node = m_nodes[place.node];
        node.type = place.type;
        BrowseTableItem row;
        row.childID = version;
        row.value = place.value;
        row.implied = place.implied;
        node.filed += row;
    }
}

void PhotoRows::fileByRows(const DbID &version)
{
    const DbID settings = CatalogTables::instance().versionTable.getSettingID(version);
    QMultiMap<int, NewSettingsItem> rows;
    Settings values;
    if (!SettingsTables::instance().newSettings.getItems(rows, settings, 0) || !values.fromSettingsItems(rows, settings, true, true)
        || !values.mainLayer() || !values.mainLayer()->options)
        return;
    FiledMetadata::Nodes nodes;
    FiledMetadata::ofVersion(*values.mainLayer()->options, version, nodes);
    for (const MetaVersionList &list : std::as_const(nodes)) {
        Node &node = m_nodes[list.item.path];
        node.type = list.item.type;
        node.filed += list.versions;
    }
}

bool PhotoRows::finish()
{
    CatalogTables &tables = CatalogTables::instance();
    for (auto node = m_nodes.begin(); node != m_nodes.end(); ++node) {
        if (node->filed.isEmpty())
            continue;
        if (!node->id.isValid()) {
            MetaTableItem row;
            row.path = node.key();
            row.type = node->type;
            if (!tables.metaDataTable.addPath(row, m_catalog))
                return false;
            node->id = row.id;
        }
        for (BrowseTableItem &row : node->filed)
            row.id = node->id;
        if (!tables.browseTable.addVersions(node->id, node->filed, true))
            return false;
    }
    return true;
}

// --- After the transaction

void PhotoRows::stored()
{
    for (const auto &[container, entries] : m_entries.asKeyValueRange())
        static_cast<ContainerAsset *>(container.get())->addChildrenRefs(entries, true);
    for (auto node = m_nodes.begin(); node != m_nodes.end(); ++node) {
        if (const QList<BrowseTableItem> filed = std::exchange(node->filed, {}); !filed.isEmpty())
            if (const AssetPtr<MetaDataAsset> asset = AssetManager::instance()->known(node.key(), "metadata", {m_catalog, 0}); asset && asset->valid())
                asset->versionsFiled(filed);
    }
    for (const Place &place : std::as_const(m_places)) {
        const AssetPtr<ImageMasterAsset> master(ImageMasterAllocator::instance()->livingAsset(place.name, place.folder->dbId()));
        // False if the sidecar couldn't be read
        const bool knowsVersions = m_sidecarMasters.contains(master) && !master->versions().isEmpty();
        if (master && !knowsVersions && master->runInline())
            master->reloadVersions();
    }
    m_entries.clear();
    m_places.clear();
    m_sidecarMasters.clear();
}

void PhotoRows::undone()
{
    for (const AssetPtr<ImageMasterAsset> &master : std::as_const(m_sidecarMasters))
        master->dissociate();
    m_nodes.clear();
    m_entries.clear();
    m_places.clear();
    m_sidecarMasters.clear();
}
