#include "spare/catalog/DeportMaster.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"

#include <QFile>

/// True for a stack, which is in a folder, but has none of its own on the disk.
static bool isStackContainer(const DbID &id, ContainerItem &container)
{
    container.id = id;
    return CatalogTables::instance().containerInfoTable.getItem(container) && !container.pathID.isValid();
}

/// Removes a stack that has fewer than two entries. Its last entry is moved to the container of the stack.
static bool dissolveSmallStack(ContainerItem &stack, MasterRows::EntryChanges &deported)
{
    CatalogTables &t = CatalogTables::instance();
    if (!t.containerTable.getItem(stack))
        return false;
    if (stack.childItemMap().size() > 1)
        return true;
    for (ContainerChildItem last : std::as_const(stack).childItemMap()) {
        last.id = stack.parentID;
        if (!t.containerTable.updateChildItem(last))
            return false;
        deported.moved.append(last);
    }
    for (const ContainerChildItem &shown : t.containerTable.getCCIsByID(stack.id)) {
        if (!t.containerTable.removeHID(shown.hid))
            return false;
        deported.removed.append(shown);
    }
    deported.dissolvedStacks.append(stack.id);
    return t.containerInfoTable.removeID(stack.id);
}

static bool deportRows(const DbID &master, MasterRows::EntryChanges &deported)
{
    CatalogTables &t = CatalogTables::instance();
    const QList<DbID> versions = t.versionTable.versionsForMaster(master);
    deported.removed = t.containerTable.getCCIsByID(versions);
    QSet<DbID> holders;
    for (const ContainerChildItem &entry : std::as_const(deported.removed)) {
        if (!t.containerTable.removeHID(entry.hid))
            return false;
        holders.insert(entry.id);
    }
    for (const DbID &version : versions) {
        QList<HID> filed;
        if (!t.browseTable.getVersionData(version, filed) || (!filed.isEmpty() && !t.browseTable.setDataRemoved(filed, true, true))
            || !t.versionTable.removeID(version))
            return false;
    }
    for (const DbID &holder : std::as_const(holders)) {
        ContainerItem container;
        if (isStackContainer(holder, container) && !dissolveSmallStack(container, deported))
            return false;
    }
    return t.masterTable.removeID(master) && t.masterFileTable.removeID(master);
}

/// Marks the rows as removed, so that the file can be imported again. Removes stacks that keep fewer than two entries.
static bool deport(const DbID &master, MasterRows::EntryChanges &changes)
{
    return master.isValid() && BSqlQuery(master.db, true).inTransaction([&] { return deportRows(master, changes); });
}

/// Returns the versions' previews. These are in the folders that show the versions, or the stacks with them.
static QStringList previewFiles(const QList<DbID> &versions)
{
    const CatalogTables &tables = CatalogTables::instance();
    QStringList files;
    for (const ContainerChildItem &entry : tables.containerTable.getCCIsByID(versions)) {
        VersionTableItem version;
        version.id = entry.childID;
        const AssetPtr<PathAsset> folder = VersionAsset::folderOf(entry.id);
        if (folder && tables.versionTable.getItem(version) && !version.uuid.isEmpty())
            files += VersionAsset::previewFile(*folder, version.uuid);
    }
    return files;
}

bool deportMaster(const AssetPtr<ImageMasterAsset> &master)
{
    const QList<DbID> versions = CatalogTables::instance().versionTable.versionsForMaster(master->dbId());
    const QStringList previews = previewFiles(versions);
    MasterRows::EntryChanges changes;
    if (!deport(master->dbId(), changes))
        return false;
    for (const DbID &version : versions) {
        master->removeVersion(version);
        if (const AssetPtr<VersionAsset> living{VersionAllocator::instance()->livingAsset(version)})
            living->setValid(false);
    }
    CatalogFolders::entriesChanged(changes);
    master->dissociate();
    for (const QString &preview : previews)
        QFile::remove(preview);
    return true;
}
