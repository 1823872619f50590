#include "ui/organize/BrowsedFolder.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/query/NContainerAsset.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "ui/open/FolderQueue.h"

#include <QDir>
#include <QFileInfo>

/// Returns the cache's container for a folder of the disk. Invalid if it can't be created.
static DbID cacheContainer(const QString &path)
{
    const AssetPtr<ContainerAsset> container = CatalogFolders::ofDisk(path);
    if (!container)
        return {};
    ContainerItem item = container->item();
    item.updateViewed(); // the next clean-up of the cache keeps it
    return item.id;
}

static qint64 timeOf(const QString &folder) { return QFileInfo(folder).lastModified().toMSecsSinceEpoch(); }

static void createJob(const QUuid &uid, const QString &path, const DbID &container)
{
    const QUuid cache = DbManager::instance()->guid(DbManager::s_tmpDb);
    ImportSettings settings;
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = path;
    settings.libraryID = container.id;
    settings.libraryUuid = cache.toString();
    settings.recurse = false;
    CatalogTables::instance().importJobTable.createJob({uid, 0, cache, true, settings.toString()}, uid);
}

AssetPtr<NContainerAsset> BrowsedFolder::open(const QString &folder)
{
    const QString path = QDir(folder).absolutePath();
    if (path == m_path && m_container) {
        lookForNew(); // the folder wasn't watched while other photos were shown
        return AssetPtr<NContainerAsset>(m_container);
    }
    m_path = path;
    const AssetPtr<NContainerAsset> shown(new NContainerAsset);
    m_container = shown;
    importAndShow(shown);
    return shown;
}

void BrowsedFolder::importAndShow(const AssetPtr<NContainerAsset> &shown)
{
    import([shown](const DbID &container) {
        shown->initialize(container);
        shown->reinitialized();
    });
}

void BrowsedFolder::import(const std::function<void(const DbID &container)> &then)
{
    cancelImportJob();
    m_job = std::make_shared<Job>();
    const auto container = std::make_shared<DbID>();
    const auto work = [path = m_path, container, job = m_job] {
        job->folderTime = timeOf(path);
        *container = cacheContainer(path);
        if (container->isValid() && !job->isCancelled)
            createJob(job->uid, path, *container);
    };
    m_chores.run(work, [this, container, then, job = m_job, path = m_path] {
        if (!container->isValid() || m_path != path)
            return;
        then(*container);
        if (!job->isCancelled)
            ImportManager::instance()->setTopJob(job->uid);
    }, true);
}

void BrowsedFolder::lookForNew(bool mayBeOtherDisk)
{
    if (!m_job)
        return;
    const auto isChanged = std::make_shared<bool>();
    const auto look = [isChanged, path = m_path, job = m_job] { *isChanged = job->folderTime >= 0 && QFileInfo::exists(path) && timeOf(path) != job->folderTime; };
    m_chores.run(look, [this, isChanged, mayBeOtherDisk, job = m_job] {
        if (!*isChanged || job != m_job)
            return;
        if (mayBeOtherDisk)
            importAndShow(AssetPtr<NContainerAsset>(m_container));
        else
            import([](const DbID &) {}); // the browser's list follows the catalog
    }, true);
}

void BrowsedFolder::follow(const QString &from, const QString &to)
{
    const QString path = FolderShortcuts::followed(m_path, from, to);
    // If the folder was renamed, the previous import would search for the photos at their old paths.
    if (std::exchange(m_path, path) != path && m_job)
        importAndShow(AssetPtr<NContainerAsset>(m_container));
}

AssetPtr<NContainerAsset> BrowsedFolder::refresh()
{
    return m_path.isEmpty() ? nullptr : open(std::exchange(m_path, {}));
}

void BrowsedFolder::cancelImportJob()
{
    if (!m_job)
        return;
    m_job->isCancelled = true;
    ImportManager::instance()->cancelJob(m_job->uid);
    m_job.reset();
}
