#include "Asset/master/ImageMasterAllocator.h"

#include "Asset/master/ImageMasterAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/allocators/MemoryManager.h"

#include <QFileInfo>

static Allocator *createMasterAllocator()
{
    return new ImageMasterAllocator(&ImageMasterAsset::s_allocator, 200, 200, 50, false, QStringLiteral("ImageMaster"));
}
static const AllocatorRegistration s_masterRegistration{createMasterAllocator};

ImageMasterAllocator *ImageMasterAllocator::instance()
{
    return dynamic_cast<ImageMasterAllocator *>(AssetFinder::named("ImageMaster"));
}

BaseAssetPtr ImageMasterAllocator::findAsset(DbID id)
{
    if (BaseAssetPtr found = livingAsset(id))
        return found;
    const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(id);
    if (!file.id.isValid()) {
        qDebug() << "PathNamedAllocator::findAsset() failed for" << id;
        return {};
    }
    const AssetPtr<ImageMasterAsset> found(findAsset(file.filename, file.path.id));
    // Without its id, a master that is removed before it is loaded would be added to the catalog again
    setFirstId(found.get(), id);
    if (found->dbId() == id) {
        found->followRow(); // the photo may have been renamed meanwhile
        return BaseAssetPtr(found);
    }
    found->releaseName(); // it belongs to another photo, which was removed or renamed
    const BaseAssetPtr own = findAsset(id);
    found->followRow();
    return own;
}

void ImageMasterAllocator::lookForMissing() const
{
    std::vector<AssetPtr<ImageMasterAsset>> missing;
    {
        const std::lock_guard lock(m_namedLock);
        for (const auto &[id, asset] : m_byId)
            if (!static_cast<ImageMasterAsset *>(asset)->fileExists())
                missing.emplace_back(BaseAssetPtr(asset));
    }
    QHash<QString, bool> folders; // checked once each, as a disk that doesn't respond blocks for a while
    for (const AssetPtr<ImageMasterAsset> &master : missing) {
        const QFileInfo photo(master->filePathName());
        if (!folders.contains(photo.path()))
            folders[photo.path()] = QFileInfo::exists(photo.path());
        if (folders[photo.path()] && master->valid())
            master->fileExistsHint(photo.exists());
    }
}

Asset *ImageMasterAllocator::create(const BString &name, const DbID &folder)
{
    return registerAssetNamed(new ImageMasterAsset(name, folder));
}

AssetPtr<ImageMasterAsset> livingMaster(const DbID &id) { return AssetPtr<ImageMasterAsset>(ImageMasterAllocator::instance()->livingAsset(id)); }
