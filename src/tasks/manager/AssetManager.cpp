/*
 * Looks up shared assets and creates them on demand. BaseAssetManager keeps two tables under one
 * lock, by id and by name, type and id; their entries hold references, so a listed asset stays
 * alive. AssetManager chooses a route from the arguments: a name leads to the table or the
 * catalog, an id to the finder or catalog function for its kind of row. Containers and metadata
 * nodes are then listed by id, so a later call without a type finds them at once. Without a
 * catalog, nothing new is created.
 */
#include "tasks/manager/AssetManager.h"

#include "core/application/Sole.h"
#include "tasks/allocators/AssetFinder.h"
#include "tasks/assets/Asset.h"

static constinit Sole<AssetManager> s_assetManager;

BaseAssetManager::~BaseAssetManager() = default;

void BaseAssetManager::addToIDList(Asset *asset)
{
    // Holds the previously listed asset after the swap, and releases it after the lock.
    BaseAssetPtr before(asset);
    std::lock_guard lock(m_lock);
    std::swap(m_byId[asset->dbId()], before);
}

AssetRef BaseAssetManager::listed(const DbID &id) const
{
    std::lock_guard lock(m_lock);
    return m_byId.value(id);
}

AssetRef BaseAssetManager::list(const DbID &id, const BaseAssetPtr &asset)
{
    std::lock_guard lock(m_lock);
    // Adds a null entry if the id is new. The first asset listed stays: if two threads each create
    // one for the same id, both get the first back.
    BaseAssetPtr &entry = m_byId[id];
    if (!entry)
        entry = asset;
    return entry;
}

AssetRef BaseAssetManager::getAsset(const BString &name, const char *type, const DbID &id)
{
    // The lock is held while the asset is created. That is safe, as the constructor doesn't wait for anything.
    std::lock_guard lock(m_lock);
    const Name key{id, name, type};
    if (const auto found = m_byName.constFind(key); found != m_byName.cend())
        return *found;
    try {
        BaseAssetPtr asset(newAsset(name, type, id));
        // Null isn't stored, so a later call with the same key tries again.
        if (asset)
            m_byName.insert(key, asset);
        return asset;
    } catch (...) {
        qWarning("Failed to new Asset %s", qPrintable(name));
        return {};
    }
}

AssetRef BaseAssetManager::known(const BString &name, const char *type, const DbID &id) const
{
    std::lock_guard lock(m_lock);
    return m_byName.value({id, name, type});
}

AssetRef BaseAssetManager::getAsset(const BaseAssetPtr &parent, const char *)
{
    return parent ? listed(parent->dbId()) : AssetRef();
}

bool BaseAssetManager::rekey(const BString &oldName, const DbID &oldId, Asset *asset, const BString &newName, const DbID &newId)
{
    if (oldName == newName && oldId == newId)
        return true;
    // Holds the asset while no table entry does. Declared before the lock, so it is released after
    // it.
    const BaseAssetPtr keep(asset);
    std::lock_guard lock(m_lock);
    // Searches the whole table, as the key includes a type that the caller doesn't give. Only the
    // first match moves; without a match the table stays as it is.
    for (auto entry = m_byName.begin(); entry != m_byName.end(); ++entry) {
        if (entry.key().id != oldId || entry.key().name != oldName || !(entry.value() == asset))
            continue;
        // Copied, because erase() destroys the key that holds it.
        const QByteArray type = entry.key().type;
        m_byName.erase(entry);
        m_byName.insert({newId, newName, type}, keep);
        break;
    }
    return true;
}

Asset *IoAssetManager::newAsset(const BString &name, const char *type, const DbID &id)
{
    AssetCatalog *const catalog = AssetManager::instance()->m_catalog.get();
    try {
        return catalog ? catalog->newNamed(name, type, id) : nullptr;
    } catch (...) {
        qDebug("Failed to new IoAsset %llu:%llu %s", id.db, id.id, qPrintable(name));
        return nullptr;
    }
}

AssetManager *AssetManager::instance() { return s_assetManager.get(); }

void AssetManager::destroy() { s_assetManager.destroy(); }

void AssetManager::setCatalog(std::unique_ptr<AssetCatalog> catalog) { m_catalog = std::move(catalog); }

Asset *AssetManager::newAsset(const BString &name, const char *type, const DbID &id)
{
    return m_catalog && qstrcmp(type, "metadata") == 0 ? m_catalog->newNamed(name, type, id) : nullptr;
}

AssetRef AssetManager::getAsset(const BString &name, const char *type, const DbID &id)
{
    if (qstrcmp(type, "Master") == 0)
        return m_catalog ? m_catalog->master(name, id) : BaseAssetPtr();
    return BaseAssetManager::getAsset(name, type, id);
}

AssetRef AssetManager::getAsset(const HID &entry, const char *type)
{
    return m_catalog && qstrcmp(type, "ReadOnlyContainer") == 0 ? m_catalog->liveContainer(entry) : BaseAssetPtr();
}

AssetRef AssetManager::getAsset(const DbID &id, const char *type, bool dead)
{
    // Only a call without a type may take the listed asset, as the list doesn't record which type
    // was asked for.
    if (!type || !*type)
        if (const AssetRef known = listed(id))
            return known;
    if (!m_catalog || !id.isValid())
        return {};
    // No lock is held from here on, as the catalog and the allocators may wait for the database.
    switch (m_catalog->kindOf(id)) {
    case AssetCatalog::MasterFile:
        if (AssetFinder *masters = AssetFinder::named("ImageMaster"))
            return masters->findAsset(id);
        return {};
    case AssetCatalog::Version:
        if (AssetFinder *versions = AssetFinder::named("Version"))
            return dead ? versions->findDeadAsset(id) : versions->findAsset(id);
        return {};
    case AssetCatalog::Container: {
        // A null type also differs from the name, so it leads to container().
        if (qstrcmp(type, "ReadOnlyContainer") != 0)
            return container(id);
        AssetFinder *const queries = AssetFinder::named("NContainer");
        return queries ? queries->findAsset(id) : BaseAssetPtr();
    }
    case AssetCatalog::Folder: {
        const BaseAssetPtr folder(m_catalog->newFolder(id));
        if (!folder)
            qDebug("Could not get Path by ID");
        return folder;
    }
    case AssetCatalog::MetaDataNode: {
        const BString path = m_catalog->metaDataPath(id);
        if (path.isEmpty()) {
            qDebug("Why are you trying to make a new MetaDataAsset by ID?");
            return {};
        }
        // The table key is the path with row id 0, so ids of one catalog with the same path share
        // an asset. For id 5:17 it is the path with 5:0, and list() then enters the node under
        // 5:17.
        const AssetRef node = getAsset(path, "metadata", DbID{id.db, 0});
        return node ? list(id, node) : node;
    }
    default:
        return {};
    }
}

AssetRef AssetManager::container(const DbID &id)
{
    BString path;
    const DbID folder = m_catalog->folderOfContainer(id, &path);
    BaseAssetPtr asset;
    if (folder.isValid() && !path.isEmpty()) {
        qDebug("Container %s", qPrintable(path));
        // Keyed by the folder with an empty name, so containers that show the same folder share
        // one asset.
        asset = m_ioManager.getAsset(BString(), "container", folder);
    } else {
        asset = BaseAssetPtr(m_catalog->newContainer(id));
    }
    // Another thread may have listed an asset for this id meanwhile; list() then returns that one.
    return asset ? list(id, asset) : AssetRef();
}
