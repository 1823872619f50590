#include "Asset/removal/PhotosAside.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"

/// True if edits are still to be stored, as the user may have removed the card right after the last one.
static bool hasUnsavedSettings(const DbID &master)
{
    const AssetPtr<ImageMasterAsset> known = livingMaster(master);
    return (known && known->hasUnwrittenEdits()) || std::ranges::any_of(CatalogTables::instance().versionTable.versionsForMaster(master), [](const DbID &version) {
        const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(version);
        return settings && settings->isDirty();
    });
}

bool PhotosAside::setAside(const QList<DbID> &masters)
{
    if (masters.isEmpty())
        return true;
    MasterRows::EntryChanges changes;
    if (!MasterRows::setAside(masters, true, &changes))
        return false;
    for (const DbID &id : masters)
        if (const AssetPtr<ImageMasterAsset> master = livingMaster(id))
            master->releaseName();
    CatalogFolders::entriesChanged(changes);
    const DbIndex catalog = masters.first().db;
    if (catalog != DbManager::s_tmpDb)
        return true;
    // Blocks edits, as one that is stored now would be deleted with its photo
    const std::unique_lock noEdits(NewSettingsTable::s_rwLock);
    const QSet<DbID> edited = MasterRows::withSettingsOnlyHere(catalog, masters.size() == 1 ? masters.first().id : 0);
    QList<DbID> forgotten;
    std::ranges::copy_if(masters, std::back_inserter(forgotten), [&](const DbID &master) { return !edited.contains(master) && !hasUnsavedSettings(master); });
    if (!MasterRows::deleteForGood(forgotten))
        return false;
    for (const DbID &id : std::as_const(forgotten))
        if (const AssetPtr<ImageMasterAsset> master = livingMaster(id))
            master->dissociate();
    return true;
}

bool PhotosAside::bringBack(const DbID &id)
{
    MasterRows::EntryChanges changes;
    if (!MasterRows::setAside({id}, false, &changes))
        return false;
    if (const AssetPtr<ImageMasterAsset> master = livingMaster(id))
        master->followRow();
    CatalogFolders::entriesChanged(changes);
    return true;
}
