#include "Asset/source/UnCompressedRawDataAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/RawDataAsset.h"
#include "Asset/source/WhenUnused.h"
#include "cameras/readers/CameraReader.h"
#include "core/values/BError.h"
#include "tasks/allocators/CachingAllocator.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/EndRun.h"

namespace {

/// Caches the samples of the last masters: as many as fit into a sixth of the memory, only a few for today's sensors.
class SamplesAllocator : public CachingAllocator
{
public:
    static constexpr int mostKept = 8;

    SamplesAllocator()
        : CachingAllocator(&UnCompressedRawDataAsset::s_allocator, mostKept, mostKept, mostKept, false, QStringLiteral("UncompressedRawData"))
    {
    }

    void makeRoomFor(quint64 bytes)
    {
        constexpr double partOfMemory = 1 / 6.;
        const double room = MemoryManager::s_size * partOfMemory * (1 << 30);
        const int count = int(std::clamp(room / double(std::max<quint64>(bytes, 1)), 1.0, double(mostKept)));
        std::lock_guard lock(listLock);
        setCacheSize(count);
        setLimit(count);
    }
};

}

Allocator *UnCompressedRawDataAsset::s_allocator = nullptr;

static Allocator *createSamplesAllocator() { return new SamplesAllocator; }
static const AllocatorRegistration s_samplesRegistration{createSamplesAllocator};

UnCompressedRawDataAsset::UnCompressedRawDataAsset(ImageMasterAsset *master) : Asset(BaseAssetPtr(master), s_allocator)
{
    constexpr int unwanted = -(1 << 28); // the priority without waiters and requestors, at which decoding is cancelled
    std::lock_guard lock(*waitList());
    waitList()->setPriorityFloor(unwanted);
}

AssetPtr<ImageMasterAsset> UnCompressedRawDataAsset::imageMaster() const { return AssetPtr<ImageMasterAsset>(parentAsset()); }

TBufferedPointer<unsigned short> UnCompressedRawDataAsset::samples() const
{
    std::lock_guard lock(*dataLock());
    return m_samples;
}

TMReturnStatus UnCompressedRawDataAsset::run()
{
    if (m_valid)
        return endRun(this);
    AutoUser user;
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const AssetPtr<CameraReaderAsset> source = master->cameraReaderAsset();
    source->need(user);
    const AssetPtr<RawDataAsset> raw = master->rawDataAsset();
    raw->need(user);

    const std::shared_ptr<const CameraReader> reader = source->cameraReader();
    TBufferedPointer<unsigned short> samples;
    int bits = m_bitsPerSample;
    try {
        if (!reader->decompressRawData(samples, raw->data(), &bits, this) || samples.count == 0) {
            qDebug().noquote() << "Error decoding file:" << reader->fileName();
            return endRun(this, 1);
        }
    } catch (const BError &error) {
        if (error.type() == BError::RawDecodingFailed)
            return endRun(this, TaskError::Outdated); // cancelled without waiters; a new request starts it again
        qWarning().noquote() << "Error decoding file:" << reader->fileName() << error.message();
        return endRun(this, error.type());
    }
    master->correctSize(reader->pictureSize());
    static_cast<SamplesAllocator *>(allocator())->makeRoomFor(samples.count * sizeof(unsigned short));

    std::unique_lock list(*waitList());
    {
        std::lock_guard lock(*dataLock());
        m_samples = samples;
        m_bitsPerSample = bits;
        m_valid = true;
    }
    touch();
    return endRun(list);
}

void UnCompressedRawDataAsset::purge()
{
    m_valid = false;
    m_samples.dealloc();
}

void UnCompressedRawDataAsset::invalidate()
{
    whenUnused(this, [this] { purge(); });
}
