#include "ui/open/LooseFilesAsset.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/import/NewVersions.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/values/BError.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"
#include "ui/open/OpenedFiles.h"

#include <QCoreApplication>
#include <QFileInfo>

static QString cantTakeUp() { return QCoreApplication::translate("LooseFilesAsset", "It can't be added to the catalog."); }

static AssetPtr<PathAsset> folderOf(const QFileInfo &file)
{
    return PathAllocator::instance()->findAsset(DbManager::instance()->compressFilesystemPath(DbManager::s_tmpDb, file.path()), DbManager::s_tmpDb);
}

LooseFilesAsset::LooseFilesAsset(const QStringList &files) : Asset({}, s_allocator)
{
    for (const QString &file : files)
        m_photos.push_back({file, {}, {}, {}});
}

TMReturnStatus LooseFilesAsset::run()
{
    try {
        addNewPhotos();
        for (Photo &photo : m_photos)
            if (photo.problem.isEmpty())
                find(photo);
        show();
    } catch (const BError &error) { // can't read or write the catalog; the user has already been told
        error.printMessage();
        for (Photo &photo : m_photos)
            if (!photo.version.isValid() && photo.problem.isEmpty())
                photo.problem = cantTakeUp();
    }
    m_done = true;
    return endRun(this);
}

/// Adds new photos to the cache catalog, in the same way as an import.
void LooseFilesAsset::addNewPhotos()
{
    NewVersions versions{ImportSettings()};
    std::vector<std::pair<Photo *, PhotoContent>> contents;
    for (Photo &photo : m_photos) {
        if (!photo.problem.isEmpty() || photoOfFile(DbManager::s_tmpDb, photo.file).isValid())
            continue;
        PhotoContent content = PhotoContent::read(photo.file, versions);
        photo.problem = content.problem;
        if (photo.problem.isEmpty())
            contents.emplace_back(&photo, std::move(content));
    }
    if (contents.empty() || store(contents))
        return;
    for (auto &content : contents) // one photo has failed, so store each by itself
        if (contents.size() == 1 || !store({content}))
            content.first->problem = cantTakeUp();
}

bool LooseFilesAsset::store(const std::vector<std::pair<Photo *, PhotoContent>> &contents)
{
    std::vector<PhotoRows::Place> places;
    for (const auto &[photo, content] : contents) {
        const QFileInfo file(photo->file);
        const AssetPtr<PathAsset> folder = folderOf(file);
        const AssetPtr<ContainerAsset> container = CatalogFolders::make(Globals::getDBTmpDataHome() + makeTmpDBPath(file.path()), DbManager::s_tmpDb, true);
        if (!folder || !container)
            return false;
        CatalogFolders::linkToSource(container->pathAsset(), folder);
        places.push_back({folder, file.fileName(), container, true, {}});
    }
    PhotoRows rows(DbManager::s_tmpDb, {}, {});
    const bool isStored = BSqlQuery(DbManager::s_tmpDb, true).inTransaction([&] {
        for (size_t i = 0; i < contents.size(); ++i) {
            PhotoContent content = contents[i].second; // a copy, as it may be needed again
            if (!rows.add(content, places[i]).master.isValid())
                return false;
        }
        return rows.finish();
    });
    isStored ? rows.stored() : rows.undone();
    return isStored;
}

void LooseFilesAsset::show()
{
    QList<HID> entries;
    for (const Photo &photo : m_photos)
        if (photo.entry.isValid())
            entries += photo.entry;
    const QHash<HID, HID> places = OpenedFiles::add(entries);
    for (Photo &photo : m_photos)
        photo.entry = places.value(photo.entry, photo.entry);
}

void LooseFilesAsset::find(Photo &photo)
{
    AutoUser user;
    const QFileInfo file(photo.file);
    const AssetPtr<PathAsset> folder = folderOf(file);
    const AssetPtr<ImageMasterAsset> master = folder ? AssetManager::instance()->getAsset(file.fileName(), "Master", folder->dbId()) : AssetRef();
    if (!master || master->waitBlock(user)) {
        photo.problem = QCoreApplication::translate("LooseFilesAsset", "The file can't be read.");
        return;
    }
    if (master->isStale(false))
        photo.problem = refreshPhoto(master->dbId());
    if (!photo.problem.isEmpty())
        return;
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(master->versions().value(0));
    if (!version) {
        photo.problem = cantTakeUp();
        return;
    }
    photo.entry = master->masterVersionHID();
    photo.version = version->dbId();
    ContainerItem shown; // the next clean-up of the cache keeps folders that were viewed recently
    shown.id = version->getPreviewContainerID();
    shown.updateViewed();
}
