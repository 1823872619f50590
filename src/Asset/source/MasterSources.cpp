// The assets that are derived from a master's file.
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/source/OriginalEJpegAsset.h"
#include "Asset/source/RawDataAsset.h"
#include "Asset/source/UnCompressedRawDataAsset.h"
#include "cameras/readers/CameraReader.h"

AssetPtr<CameraReaderAsset> ImageMasterAsset::cameraReaderAsset()
{
    return m_children.get<CameraReaderAsset>([this] { return new CameraReaderAsset(this); });
}

AssetPtr<ExifAsset> ImageMasterAsset::exifAsset()
{
    return m_children.get<ExifAsset>([this] { return new ExifAsset(this); });
}

AssetPtr<RawDataAsset> ImageMasterAsset::rawDataAsset()
{
    return m_children.get<RawDataAsset>([this] { return new RawDataAsset(this); });
}

AssetPtr<UnCompressedRawDataAsset> ImageMasterAsset::unCompressedRawDataAsset()
{
    return m_children.get<UnCompressedRawDataAsset>([this] { return new UnCompressedRawDataAsset(this); });
}

AssetPtr<OriginalPreviewAsset> ImageMasterAsset::originalPreviewAsset()
{
    return m_children.get<OriginalPreviewAsset>([this] { return new OriginalPreviewAsset(this); });
}

AssetPtr<OriginalThumbAsset> ImageMasterAsset::originalThumbAsset()
{
    return m_children.get<OriginalThumbAsset>([this] { return new OriginalThumbAsset(this); });
}

bool ImageMasterAsset::updateProperties()
{
    const std::shared_ptr<const CameraReader> reader = cameraReaderAsset()->cameraReader();
    if (!reader)
        return false;
    changeItem([&](MasterTableItem &row) {
        row.camera = reader->qualName();
        if (const QSize size = reader->pictureSize(); !size.isEmpty()) {
            row.fileWidth = unsigned(size.width());
            row.fileHeight = unsigned(size.height());
        }
    });
    return update();
}
