#include "Asset/source/RawDataAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/WhenUnused.h"
#include "cameras/readers/CameraReader.h"
#include "tasks/allocators/AnonAllocator.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/EndRun.h"

Allocator *RawDataAsset::s_allocator = nullptr;

static Allocator *createRawDataAllocator()
{
    constexpr unsigned limit = 0x7FFFFF;
    return new AnonAllocator(&RawDataAsset::s_allocator, limit, false, QStringLiteral("RawData"));
}
static const AllocatorRegistration s_rawDataRegistration{createRawDataAllocator};

RawDataAsset::RawDataAsset(ImageMasterAsset *master) : IoDataAsset(BaseAssetPtr(master), s_allocator) {}

TMReturnStatus RawDataAsset::run()
{
    AutoUser user;
    const AssetPtr<ImageMasterAsset> master(parentAsset());
    const AssetPtr<CameraReaderAsset> reader = master->cameraReaderAsset();
    reader->need(user);
    reader->followFile();
    TBufferedPointer<unsigned char> bytes;
    const bool read = valid() || reader->cameraReader()->extractRawData(bytes);
    master->fileExistsHint(QFile::exists(reader->cameraReader()->fileName()));
    if (!read) {
        qDebug().noquote() << "RawDataAsset::run() - no raw data in" << reader->cameraReader()->fileName();
        return endRun(this, 1);
    }
    if (bytes.count > 0) {
        std::lock_guard lock(*dataLock());
        m_data = bytes;
        m_valid = true;
    }
    touch();
    return endRun(this);
}

void RawDataAsset::invalidate()
{
    whenUnused(this, [this] {
        m_valid = false;
        m_data.dealloc();
    });
}
