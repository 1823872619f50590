#include "Pipe/Pipe.h"

#include "Pipe/color/CMCameraRgbToWorkingspace.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "Pipe/color/ColorFilter.h"
#include "Pipe/color/InvertFilter.h"
#include "Pipe/color/LabFilters.h"
#include "Pipe/color/SelectiveColorFilter.h"
#include "Pipe/color/WhiteBalanceFilter.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/detail/NoiseRemovalFilter.h"
#include "Pipe/detail/SharpenFilter.h"
#include "Pipe/detail/USMFilter.h"
#include "Pipe/geometry/CropFilter.h"
#include "Pipe/geometry/MirrorFilter.h"
#include "Pipe/geometry/PreScalingFilter.h"
#include "Pipe/geometry/SpatialDistortionFilter.h"
#include "Pipe/output/PostImageFilter.h"
#include "Pipe/output/VersionStackSrcFilter.h"
#include "Pipe/plugins/PipePlugins.h"
#include "Pipe/raw/DemosaicFilter.h"
#include "Pipe/raw/RawNoiseFilter.h"
#include "Pipe/raw/UncompressedRawDataFilter.h"
#include "Pipe/redeye/RedeyeFilter.h"
#include "Pipe/retouch/CloneLayerFilter.h"
#include "Pipe/retouch/HealRendererFilter.h"
#include "Pipe/sources/MipFilter.h"
#include "Pipe/sources/RenderedSourceFilter.h"
#include "Pipe/tone/AutoCorrectionFilter.h"
#include "Pipe/tone/AutoLevelFilter.h"
#include "Pipe/tone/CurvesFilter.h"
#include "Pipe/tone/EqualizerFilter.h"
#include "Pipe/tone/ExposureFilter.h"
#include "Pipe/tone/FillLightFilter.h"
#include "Pipe/tone/HighlightFilter.h"
#include "Pipe/tone/VignetteFilter.h"
#include "core/settings/Preferences.h"

#include <atomic>
#include <mutex>
#include <span>

namespace {

using Maker = PipeFilter *(*)();
template<class Filter, auto... Arguments> PipeFilter *make() { return new Filter(Arguments...); }

const Maker editingSteps[] = {
    make<UncompressedRawDataFilter>,
    make<RawNoiseFilter>,
    make<DemosaicFilter>,
    make<TiffSrcFilter>,
    make<JpegSrcFilter>,
    make<MipFilter>,
    make<PreScalingFilter>,
    make<CameraRgbToWsFilter, CameraRgbToWsFilter::Rendered>,
    make<CloneLayerFilter>,
    make<HealRendererFilter>,
    make<HighlightFilter>,
    make<SpatialDistortionFilter>,
    make<VignetteFilter, true>, // corrects the lens
    make<MirrorFilter>,
    make<CropFilter>,
    make<WhiteBalanceFilter>,
    make<AutoLevelFilter>,
    make<ExposureFilter>,
    make<FillLightFilter>,
    make<USMFilter>,
    make<CameraRgbToWsFilter, CameraRgbToWsFilter::Raw>,
    make<AutoCorrectionFilter>,
    make<SharpenFilter>,
    make<InvertFilter>,
    make<ColorFilter>,
    make<SelectiveColorFilter>,
    make<RgbToLabFilter>,
    make<LabToRgbFilter>,
    make<CurvesFilter>,
    make<VignetteFilter, false>, // darkens the corners
    make<WorkingToMonitor>,
    make<NoiseRemovalFilter>,
    make<RedeyeBufFilter>,
    make<RedeyeFilter>,
};

const Maker outputSteps[] = {
    make<VersionStackSrcFilter>,
    make<PostImageFilter>,
    make<NoiseRemovalFilter>,
    make<RedeyeBufFilter>,
    make<RedeyeFilter>,
};

const Maker previewSteps[] = {
    make<JpegSrcFilter>,
    make<MipFilter>,
    make<WorkingToMonitor>,
};

/// `profiling`: for camera profiles, the picture keeps the camera's colours, is cropped earlier, and equalised.
void build(ImagePipeline &pipe, std::span<const Maker> steps, bool profiling = false)
{
    constexpr Maker crop = make<CropFilter>, preScaling = make<PreScalingFilter>, equalizer = make<EqualizerFilter>;
    const auto append = [&](Maker make) { pipe.addFilter(make(), ImagePipeline::Back); };
    for (const Maker step : steps) {
        if (profiling && step == crop)
            continue;
        append(step);
        if (profiling && step == preScaling) {
            append(crop);
            append(equalizer);
        }
    }
}

std::recursive_mutex pipeLock;
std::atomic<Pipe *> pipeReady{nullptr};
Pipe *pipeInMaking = nullptr;

}

Pipe::Pipe()
{
    pipeInMaking = this;
    build(*this, editingSteps, Preferences::current()->profilerMode);
    if (PipePlugins::installed)
        PipePlugins::installed->addFilters(*this);
    numberSteps();
}

Pipe *Pipe::instance()
{
    if (Pipe *pipe = pipeReady)
        return pipe;
    const std::lock_guard lock(pipeLock);
    if (!pipeInMaking)
        pipeReady = new Pipe;
    return pipeInMaking;
}

TileStack::TileStack(const AssetPtr<PipeVersion> &version, int mip, bool crop)
    : TileStack(*Pipe::instance(), nullptr, version, mip, crop)
{
}

PostPipe::PostPipe()
{
    build(*this, outputSteps);
    numberSteps();
}

PostPipe *PostPipe::instance()
{
    static PostPipe *const pipe = new PostPipe;
    return pipe;
}

SimpleJpegPipe::SimpleJpegPipe()
{
    build(*this, previewSteps);
    numberSteps();
}

SimpleJpegPipe *SimpleJpegPipe::instance()
{
    static SimpleJpegPipe *const pipe = new SimpleJpegPipe;
    return pipe;
}
