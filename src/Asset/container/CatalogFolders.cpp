#include "Asset/container/CatalogFolders.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "tasks/assets/AutoUser.h"
#include "tasks/manager/AssetManager.h"

#include <QDir>

static bool isLive(const DbID &container)
{
    ContainerItem row;
    row.id = container;
    return CatalogTables::instance().containerInfoTable.getItem(row);
}

static AssetPtr<ContainerAsset> containerOfPath(const DbID &path, const AssetPtr<ContainerAsset> &parent, bool reference)
{
    const AssetPtr<ContainerAsset> container = AssetManager::instance()->ioManager()->getAsset(BString(), "container", path);
    if (!container)
        return {};
    AutoUser user;
    const bool isThere = container->waitBlock(user) == 0 && isLive(container->dbId());
    return isThere || container->create(parent, reference) ? container : nullptr;
}

AssetPtr<ContainerAsset> CatalogFolders::make(const QString &path, DbIndex catalog, bool reference)
{
    const AssetPtr<PathAsset> folder = path.startsWith(u'/') ? nullptr : PathAllocator::instance()->findAsset(path, catalog);
    return folder ? make(folder, reference) : nullptr;
}

/// Finds the parents by their rows instead of the path, as the user may rename or remove any of them meanwhile.
AssetPtr<ContainerAsset> CatalogFolders::make(const AssetPtr<PathAsset> &folder, bool reference)
{
    const AssetPtr<PathAsset> above = folder->parentFolder();
    // The first folder of a path is in the root container, which has no folder itself
    const AssetPtr<ContainerAsset> parent = above ? make(above, reference) : containerOfPath({folder->dbId().db, 1}, {}, reference);
    const AssetPtr<ContainerAsset> container = parent ? containerOfPath(folder->dbId(), parent, reference) : nullptr;
    if (!container && parent && !isLive(parent->dbId()))
        return make(folder, reference);
    if (container && !QDir().mkpath(folder->folder())) {
        qWarning().noquote() << "The folder can't be made:" << folder->folder();
        return {};
    }
    return container;
}

void CatalogFolders::linkToSource(const AssetPtr<PathAsset> &folder, const AssetPtr<PathAsset> &source)
{
    CatalogTables &tables = CatalogTables::instance();
    AssetPtr<PathAsset> shown = folder, real = source;
    for (; shown && real; shown = shown->parentFolder(), real = real->parentFolder()) {
        ContainerItem row;
        row.pathID = shown->dbId();
        if (!tables.containerInfoTable.getForLibPath(row, shown->dbId().db) || row.reference.id != 1)
            return;
        row.reference = real->dbId();
        if (!tables.containerInfoTable.updateRefereceID(row))
            return;
        if (const AssetPtr<ContainerAsset> container = AssetManager::instance()->getAsset(row.id))
            container->changeItem([&row](ContainerItem &item) { item.reference = row.reference; });
    }
}

AssetPtr<ContainerAsset> CatalogFolders::ofDisk(const QString &path)
{
    const DbIndex cache = DbManager::s_tmpDb;
    const AssetPtr<ContainerAsset> container = make(Globals::getDBTmpDataHome() + makeTmpDBPath(path), cache, true);
    const AssetPtr<PathAsset> source = PathAllocator::instance()->findAsset(DbManager::instance()->compressFilesystemPath(cache, path), cache);
    if (!container || !source)
        return {};
    linkToSource(container->pathAsset(), source);
    return container;
}

/// Passes to each container its own entries.
static void followEntries(const QList<ContainerChildItem> &entries, void (ContainerAsset::*follow)(const QList<ContainerChildItem> &, bool))
{
    QMap<DbID, QList<ContainerChildItem>> byContainer;
    for (const ContainerChildItem &entry : entries)
        byContainer[entry.id] += entry;
    for (const auto &[id, children] : byContainer.asKeyValueRange())
        if (const AssetPtr<ContainerAsset> container = AssetManager::instance()->getAsset(id))
            ((*container).*follow)(children, true);
}

void CatalogFolders::entriesChanged(const MasterRows::EntryChanges &changes)
{
    followEntries(changes.removed, &ContainerAsset::removeChildrenRefs);
    followEntries(changes.moved, &ContainerAsset::addChildrenRefs);
}
