/*
 * Counts the colours of a reduced picture after one pipeline step, as an asset that is computed on
 * request. A run notes the step and its revision, collects the tiles of that step, counts them,
 * and stores the result only if neither has changed meanwhile. The step, the revision and the
 * result are guarded by the lock of the wait list, while the list of tiles belongs to the run.
 */
#include "Pipe/measure/HistogramAsset.h"

#include "Asset/version/VersionAsset.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "cameras/readers/CameraReader.h"
#include "core/image/BImage.h"
#include "tasks/allocators/CachingAllocator.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/EndRun.h"

namespace {

constexpr int coarsestMip = 4;
constexpr int urgency = 1000;

Allocator *histogramAllocator = nullptr;
const AllocatorRegistration histograms{
    []() -> Allocator * { return new CachingAllocator(&histogramAllocator, 8, 8, 12, false, QStringLiteral("Histogram")); }};

AssetPtr<TileStack> stackOf(const AssetPtr<PipeVersion> &version, int mip)
{
    return version->tileStack(mip >= 0 && mip <= coarsestMip ? mip : coarsestMip);
}

}

HistogramAsset::HistogramAsset(const AssetPtr<TileStack> &stack, int step)
    : Asset(stack, histogramAllocator)
    , m_step(step < 0 || step > stack->pipeline().lastStep ? stack->pipeline().lastStep : step)
{
}

HistogramAsset::HistogramAsset(const AssetPtr<PipeVersion> &version, int step, int mip) : HistogramAsset(stackOf(version, mip), step) {}

HistogramAsset::HistogramAsset(const AssetPtr<PipeVersion> &version, const BString &filter, int mip)
    : HistogramAsset(version, 0, mip)
{
    // The name can be looked up only once the stack is known, so the construction starts with step
    // 0.
    setStep(filter);
}

AssetPtr<HistogramAsset> HistogramAsset::autoLevel(PipeVersion *version)
{
    static const QString name = QStringLiteral("AutoLevel histogram");
    const AssetPtr<TileStack> stack = version->tileStack(coarsestMip);
    AssetPtr<HistogramAsset> histogram;
    {
        // Held for both the search and the insertion, so that two threads can't each add a
        // histogram under this name.
        const std::lock_guard data(*stack->dataLock());
        histogram = stack->childAsset(name);
        if (!histogram) {
            histogram = new HistogramAsset(stack, stack->pipeline().stepOf(QStringLiteral("AutoLevel")) - 1);
            stack->addChildAsset(name, histogram);
        }
    }
    // An existing histogram may have been counted with earlier settings.
    histogram->invalidate();
    return histogram;
}

AssetPtr<HistogramAsset> VersionAsset::autoLevelHistogram()
{
    return HistogramAsset::autoLevel(this);
}

void HistogramAsset::setStep(int step)
{
    const std::lock_guard list(*waitList());
    // Unlike in the constructor, a negative number means the first step here, not the last.
    step = std::clamp(step, 0, stack()->pipeline().lastStep);
    // Without data the asset is no longer valid, so the next request counts the new step. Setting
    // the same step again keeps the result.
    if (step != m_step)
        m_data.reset();
    m_step = step;
}

void HistogramAsset::setStep(const QString &filter)
{
    const int step = stack()->pipeline().stepOf(filter);
    // An unknown name has to be replaced here, since the other overload would turn a negative step
    // into 0.
    setStep(step < 0 ? stack()->pipeline().lastStep : step);
}

void HistogramAsset::invalidate()
{
    const std::lock_guard list(*waitList());
    // Compares the revision of this step only, so a change that leaves it alone doesn't cost a new
    // count.
    if (m_data && m_revision != stack()->stepRevision(m_step))
        m_data.reset();
}

AssetPtr<TileStack> HistogramAsset::stack() const { return AssetPtr<TileStack>(parentAsset()); }
AssetPtr<PipeVersion> HistogramAsset::version() const { return AssetPtr<PipeVersion>(stack()->version()); }
QString HistogramAsset::caption() { return QStringLiteral("Histogram"); }

std::shared_ptr<const HistogramAssetData> HistogramAsset::data() const
{
    const std::lock_guard list(*waitList());
    return m_data;
}

void HistogramAsset::dropTiles()
{
    for (const AssetPtr<StackTile> &tile : m_tiles)
        tile->removeDependent(this);
    m_tiles.clear();
}

/// Releases the tiles, also after a run was interrupted at shutdown: they hold the stack, which may hold this asset.
void HistogramAsset::dequeued()
{
    dropTiles();
    Asset::dequeued();
}

TMReturnStatus HistogramAsset::run()
{
    const AssetPtr<TileStack> stack = this->stack();
    waitList()->lock();
    // Both are read under one lock and serve as the reference for the check at the end.
    const int step = m_step, revision = stack->stepRevision(step);
    waitList()->unlock();
    // Tiles can remain from a run that didn't finish. They are used again unless setStep() has
    // chosen another step since.
    if (!m_tiles.isEmpty() && m_tiles.first()->step != step)
        dropTiles();
    if (m_tiles.isEmpty()) {
        m_tiles = stack->tilesIn(QRect(QPoint(), stack->stepSize(step)), step);
        // Happens only when the list is new, so that each tile gets this dependent once and
        // dropTiles() removes it once.
        for (const AssetPtr<StackTile> &tile : m_tiles) {
            tile->addDependent(this, urgency);
            tile->validate();
        }
    }
    AutoUser user;
    for (const AssetPtr<StackTile> &tile : m_tiles)
        tile->need(user);
    auto counted = count(step);
    dropTiles();

    std::unique_lock list(*waitList());
    // The count took place without the lock, so setStep() or new settings may have made it
    // obsolete. It is then discarded and the run repeated.
    if (m_step != step || stack->stepRevision(step) != revision)
        return TMReturnStatus(TMReturnStatus::Requeue);
    m_data = std::move(counted);
    m_revision = revision;
    touch();
    return endRun(list);
}

std::shared_ptr<const HistogramAssetData> HistogramAsset::count(int step) const
{
    const PipeSettings &pipe = stack()->pipeSettings;
    const ImagePipeline &steps = stack()->pipeline();
    auto data = std::make_shared<HistogramAssetData>();
    // Up to and including this step the samples are linear, and the luminance is weighted
    // accordingly.
    data->linear = step <= steps.stepOf(QStringLiteral("AutoLevel"));
    data->bits = 16;
    // Before this conversion, raw samples have 14 bits and the colours of the camera. Their
    // luminance needs the camera's own weights, the Y row of its matrix to XYZ.
    if (pipe.fileType == PipeSettings::CameraRaw && step < steps.stepOf(QStringLiteral("CameraRgbToWorkingspace_Raw"))) {
        data->bits = 14;
        if (pipe.cameraReader)
            data->weights = pipe.cameraReader->toXyz()[1];
    }
    for (const AssetPtr<StackTile> &tile : m_tiles) {
        // A tile without an image adds nothing to the total either, so percentages still refer to
        // the pixels that were counted.
        if (const auto image = tile->image())
            data->tabulateLinear(*image, tile->activeSize());
    }
    return data;
}
