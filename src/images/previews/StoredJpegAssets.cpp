#include "images/previews/StoredJpegAssets.h"

#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileUtils.h"
#include "tasks/assets/EndRun.h"

#include <QFile>

VersionThumbJpegAsset::VersionThumbJpegAsset(VersionAsset *version) : IoDataAsset(BaseAssetPtr(version), s_heavyAllocator) {}

TMReturnStatus VersionThumbJpegAsset::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> version(parentAsset());
    version->need(user);
    const DbID thumb = version->item().thumbID;
    const QByteArray jpeg = thumb.isValid() ? CatalogTables::instance().thumbTable.getThumb(thumb) : QByteArray();
    if (jpeg.isEmpty())
        return endRun(this, 1);
    setBytes(jpeg);
    touch();
    return endRun(this);
}

VersionPreviewJpegAsset::VersionPreviewJpegAsset(VersionAsset *version) : IoDataAsset(BaseAssetPtr(version), s_heavyAllocator) {}

TMReturnStatus VersionPreviewJpegAsset::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> version(parentAsset());
    version->need(user);
    version->imageMaster()->need(user);
    const AssetPtr<PathAsset> folder = VersionAsset::folderOf(version->getPreviewContainerID());
    if (!folder)
        return endRun(this, 1);
    QFile file(VersionAsset::previewFile(*folder, version->item().uuid));
    const QByteArray jpeg = openRegularFile(file) ? file.readAll() : QByteArray();
    if (jpeg.isEmpty())
        return endRun(this, 1); // most likely the preview isn't written yet
    setBytes(jpeg);
    touch();
    return endRun(this);
}
