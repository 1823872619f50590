#include "Asset/source/OriginalEJpegAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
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
    {
        std::lock_guard lock(*dataLock());
        m_isStored = isStored;
    }
    if (row.id.isValid())
        store();
    return true;
}

bool OriginalThumbAsset::store()
{
    {
        std::lock_guard lock(*dataLock());
        if (m_isStored || !m_valid)
            return m_isStored;
    }
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const MasterTableItem row = master->item();
    if (!row.id.isValid())
        return false;
    ThumbTable &table = CatalogTables::instance().thumbTable;
    BSqlQuery query(row.id.db, true);
    query.connection->transaction(false);
    bool stored = row.thumbID.isValid() && table.isThumbValid(row.thumbID) && table.updateThumb(row.thumbID, jpeg());
    if (!stored) {
        const DbID added = table.addThumb(jpeg(), row.id.db);
        if (added.isValid()) {
            master->changeItem([&](MasterTableItem &item) { item.thumbID = added; });
            stored = master->update();
        }
    }
    if (!stored) {
        query.rollback();
        return false;
    }
    stored = query.commit();
    std::lock_guard lock(*dataLock());
    m_isStored = stored;
    return stored;
}
