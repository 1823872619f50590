#include "ui/open/LoosePhotoAsset.h"

#include "Asset/EndRun.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/import/NewVersions.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/connections/DbManager.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/values/BError.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/manager/AssetManager.h"

#include <QCoreApplication>
#include <QFileInfo>

static QString openTr(const char *text) { return QCoreApplication::translate("LoosePhotoAsset", text); }

TMReturnStatus LoosePhotoAsset::run()
{
    try {
        AutoUser user;
        find(user);
    } catch (const TMReturnStatus &status) {
        if (status.status != TMReturnStatus::Done)
            throw;
        if (status.list)
            status.list->unlock();
        m_problem = openTr("The file can't be read."); // an input has failed
    } catch (const BError &error) { // the catalog can't be read or written, and has told the user
        error.printMessage();
        m_problem = openTr("The catalog can't take it up.");
    }
    m_done = true;
    return endRun(this);
}

void LoosePhotoAsset::find(AutoUser &user)
{
    const DbIndex cache = DbManager::s_tmpDb;
    if (!PhotoRows::isCatalogued(cache, file))
        takeUp();
    if (!m_problem.isEmpty())
        return;
    const QFileInfo info(file);
    const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(DbManager::instance()->compressFilesystemPath(cache, info.path()), cache);
    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(info.fileName(), "Master", folder->dbId());
    master->need(user);
    if (master->isStale(false))
        m_problem = refreshPhoto(master->dbId());
    if (!m_problem.isEmpty())
        return;
    m_version = AssetManager::instance()->getAsset(master->versions().value(0));
    if (!m_version) {
        m_problem = openTr("The catalog can't take it up.");
        return;
    }
    ContainerItem shown; // what is in use outlives the next clean-up of the cache
    shown.id = m_version->getPreviewContainerID();
    shown.updateViewed();
    // So that the window needn't wait for them
    m_version->need(user);
    m_version->settingsAsset()->need(user);
}

/// As an import into the cache does it.
void LoosePhotoAsset::takeUp()
{
    const DbIndex cache = DbManager::s_tmpDb;
    const QFileInfo info(file);
    NewVersions versions{ImportSettings()};
    PhotoContent content = PhotoContent::read(file, versions);
    m_problem = content.problem;
    if (!m_problem.isEmpty())
        return;

    const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(DbManager::instance()->compressFilesystemPath(cache, info.path()), cache);
    const AssetPtr<ContainerAsset> container = CatalogFolders::make(Globals::getDBTmpDataHome() + makeTmpDBPath(info.path()), cache, true);
    bool isStored = folder && container;
    if (isStored) {
        CatalogFolders::linkToSource(container->pathAsset(), folder);
        PhotoRows rows(cache, {}, {});
        BSqlQuery query(cache, true);
        query.connection->transaction(true);
        isStored = rows.add(content, {folder, info.fileName(), container, true, {}}).master.isValid() && rows.finish() && query.commit();
        if (isStored) {
            rows.stored();
        } else {
            query.rollback();
            rows.undone();
        }
    }
    if (!isStored)
        m_problem = openTr("The catalog can't take it up.");
}
