#include "Asset/source/ExifAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/source/CameraReaderAsset.h"
#include "metadata/ExifList.h"
#include "tasks/assets/EndRun.h"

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
