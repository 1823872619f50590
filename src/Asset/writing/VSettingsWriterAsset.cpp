#include "Asset/writing/VSettingsWriterAsset.h"

#include "Asset/container/SnooperHub.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Asset/version/VersionRows.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/assets/EndRun.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/ProgramEnd.h"

VSettingsWriterAsset::VSettingsWriterAsset(VersionAsset *version) : IoAsset(BaseAssetPtr(version), s_heavyAllocator) {}

AssetPtr<VersionAsset> VSettingsWriterAsset::version() const { return AssetPtr<VersionAsset>(parentAsset()); }

void VSettingsWriterAsset::setWriteAgain(bool again)
{
    m_valid = false;
    m_again = again;
}

/// True if the version was removed from its catalog, and has no edits to store.
static bool isGone(VersionAsset &version)
{
    const AssetPtr<SettingsAsset> settings = version.children().existing<SettingsAsset>();
    return !(settings && settings->isDirty()) && !CatalogTables::instance().versionTable.isIDValid(version.dbId());
}

/// Locks the rows of settings for writing. At shutdown, the thread that holds the lock may hang in the disk of another
/// catalog. This function then returns without the lock, as no thread reads the rows any more.
static std::unique_lock<std::shared_timed_mutex> lockRows()
{
    std::unique_lock rows(NewSettingsTable::s_rwLock, std::defer_lock);
    while (!rows.try_lock_for(std::chrono::milliseconds(100)) && !ProgramEnd::isHalfOver());
    return rows;
}

TMReturnStatus VSettingsWriterAsset::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> version = this->version();
    if (isGone(*version)) {
        version->notePicturesDue(); // the version may be restored
        setWriteAgain(false);
        m_valid = true;
        return endRun(this);
    }
    version->need(user);
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    master->need(user);
    const AssetPtr<SettingsAsset> settings = version->settingsAsset();
    settings->need(user);

    setWriteAgain(false);
    version->notePicturesDue(); // first, so that new settings are never stored without this note
    const auto store = [&settings] {
        const std::unique_lock rows = lockRows();
        return settings->write();
    };
    const bool isStored = store();
    if (!isStored && !(DbManager::isDamaged(version->dbId().db) && master->writeUnstored()))
        return endRun(this, 1);
    SettingsRequestor::instance()->noteStored(version->dbId());
    // Rating or keywords may have been set while the catalog couldn't be written, or changed by a step in its history
    if (isStored && fileVersion(*version))
        onGuiThread(AssetHub::instance(), [id = version->dbId()] { SnooperHub::postSettingsChanged({id}, nullptr); });
    if (isStored)
        master->write(BaseAssetPtr(this)); // tells the user of a failure, and tries again later
    std::unique_lock list(*waitList());
    m_valid = true;
    touch();
    return endRun(list);
}

AssetPtr<VSettingsWriterAsset> VersionAsset::vSettingsWriterAsset()
{
    return m_children.get<VSettingsWriterAsset>([this] { return new VSettingsWriterAsset(this); });
}

BaseAssetPtr VersionAsset::settingsWriter() { return vSettingsWriterAsset(); }
