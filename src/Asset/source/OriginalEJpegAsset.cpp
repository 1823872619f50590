#include "Asset/source/OriginalEJpegAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"

OriginalEJpegAsset::OriginalEJpegAsset(ImageMasterAsset *master) : IoDataAsset(BaseAssetPtr(master), s_heavyAllocator) {}

AssetPtr<ImageMasterAsset> OriginalEJpegAsset::imageMaster() const { return AssetPtr<ImageMasterAsset>(parentAsset()); }

TMReturnStatus OriginalPreviewAsset::run()
{
    AutoUser user;
    const AssetPtr<CameraReaderAsset> reader = imageMaster()->cameraReaderAsset();
    reader->need(user);
    QByteArray jpeg;
    if (!valid()) {
        reader->followFile();
        if (!reader->cameraReader()->extractJpegPreview(jpeg))
            return endRun(this, 1);
        setBytes(jpeg);
    }
    touch();
    return endRun(this);
}

TMResource *OriginalThumbAsset::resource() const { return ResourceManager::cpu(); }

TMReturnStatus OriginalThumbAsset::run()
{
    AutoUser user;
    const AssetPtr<CameraReaderAsset> reader = imageMaster()->cameraReaderAsset();
    reader->need(user);
    if (!valid() && !runInline()) {
        qDebug().noquote() << "No picture in" << reader->cameraReader()->fileName();
        return endRun(this, 1);
    }
    touch();
    return endRun(this);
}

bool OriginalThumbAsset::runInline(bool anew)
{
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const std::shared_ptr<const CameraReader> reader = master->cameraReaderAsset()->cameraReader();
    const MasterTableItem row = master->item();
    QByteArray jpeg;
    if (!anew && row.thumbID.isValid())
        jpeg = CatalogTables::instance().thumbTable.getThumb(row.thumbID);
    const bool isStored = !jpeg.isEmpty();
    if (!isStored && (!reader || !(reader->extractJpegThumb(jpeg) || reader->extractJpegPreview(jpeg))))
        return false;
    setBytes(jpeg);
    if (!isStored && row.id.isValid())
        store();
    return true;
}

void OriginalThumbAsset::store()
{
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const DbIndex db = master->dbId().db;
    ThumbTable &table = CatalogTables::instance().thumbTable;
    BSqlQuery(db, true).inTransaction([&] { // first, as another thread may be storing the picture now
        const DbID known = master->item().thumbID;
        if (known.isValid() && table.isThumbValid(known) && table.updateThumb(known, jpeg()))
            return true;
        const DbID added = table.addThumb(jpeg(), db);
        if (!added.isValid())
            return false;
        master->changeItem([&](MasterTableItem &item) { item.thumbID = added; });
        return master->update();
    });
}
