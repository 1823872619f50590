#include "Asset/source/ExifAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/source/CameraReaderAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "metadata/ExifList.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

ExifAsset::ExifAsset(ImageMasterAsset *master) : IoAsset(BaseAssetPtr(master), s_allocator) {}

AssetPtr<ImageMasterAsset> ExifAsset::imageMaster() const { return AssetPtr<ImageMasterAsset>(parentAsset()); }

std::shared_ptr<const ExifList> ExifAsset::exifList() const
{
    std::lock_guard lock(m_lock);
    return m_list;
}

void ExifAsset::setExifList(std::shared_ptr<const ExifList> list)
{
    std::lock_guard lock(m_lock);
    m_list.swap(list);
}

std::shared_ptr<const ExifList> ExifAsset::listOf(const DbID &master)
{
    const CatalogTables &tables = CatalogTables::instance();
    const auto stored = std::make_shared<ExifList>();
    if (stored->decodeXMP(tables.exifTable.getExif(tables.masterTable.getItem(master).exifID)) && stored->contains(ExifFields::fileType))
        return stored;
    AutoUser user;
    const AssetPtr<ImageMasterAsset> photo{AssetManager::instance()->getAsset(master)};
    return photo && photo->waitBlock(user) == 0 && photo->exifAsset()->waitBlock(user) == 0 ? photo->exifAsset()->exifList() : nullptr;
}

TMReturnStatus ExifAsset::run()
{
    AutoUser user;
    const AssetPtr<CameraReaderAsset> reader = imageMaster()->cameraReaderAsset();
    reader->need(user);
    if (!valid())
        setExifList(reader->exifList());
    touch();
    return endRun(this);
}

bool ExifAsset::runInline()
{
    std::shared_ptr<const ExifList> list = imageMaster()->cameraReaderAsset()->exifList();
    if (!list)
        return false;
    setExifList(std::move(list));
    return true;
}

bool ExifAsset::appendEXIF(QHash<QString, MetaVersionList> &nodes)
{
    const std::shared_ptr<const ExifList> list = exifList();
    if (list)
        FiledMetadata::ofFile(*list, imageMaster()->versions(), nodes);
    return bool(list);
}
