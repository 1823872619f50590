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

struct Step
{
    const char *name;
    PipeFilter *(*make)();
};

template<class Filter, auto... Arguments> PipeFilter *make() { return new Filter(Arguments...); }

const Step editingSteps[] = {
    {"UncompressedRawData", make<UncompressedRawDataFilter>},
    {"RawNoise", make<RawNoiseFilter>},
    {"Demosaic", make<DemosaicFilter>},
    {"TiffSrc", make<TiffSrcFilter>},
    {"JpegSrc", make<JpegSrcFilter>},
    {"Mip", make<MipFilter>},
    {"PreScalingFilter", make<PreScalingFilter>},
    {"CameraRgbToWorkingspace_Rendered", make<CameraRgbToWsFilter, CameraRgbToWsFilter::Rendered>},
    {"CloneLayer", make<CloneLayerFilter>},
    {"HealRendererFilter", make<HealRendererFilter>},
    {"Highlights", make<HighlightFilter>},
    {"SpatialDistortion", make<SpatialDistortionFilter>},
    {"Positive Vignette", make<VignetteFilter, true>},
    {"Mirror", make<MirrorFilter>},
    {"Crop", make<CropFilter>},
    {"WhiteBalance", make<WhiteBalanceFilter>},
    {"AutoLevel", make<AutoLevelFilter>},
    {"Exposure", make<ExposureFilter>},
    {"FillLight", make<FillLightFilter>},
    {"USM", make<USMFilter>},
    {"CameraRgbToWorkingspace_Raw", make<CameraRgbToWsFilter, CameraRgbToWsFilter::Raw>},
    {"AutoCorrection", make<AutoCorrectionFilter>},
    {"Sharpen", make<SharpenFilter>},
    {"Invert", make<InvertFilter>},
    {"Color", make<ColorFilter>},
    {"SelectiveColor", make<SelectiveColorFilter>},
    {"RgbToLab", make<RgbToLabFilter>},
    {"LabToRgb", make<LabToRgbFilter>},
    {"Curves", make<CurvesFilter>},
    {"Negative Vignette", make<VignetteFilter, false>},
    {"WorkingToMonitor", make<WorkingToMonitor>},
    {"NoiseRemoval", make<NoiseRemovalFilter>},
    {"RedeyeBuf", make<RedeyeBufFilter>},
    {"Redeye", make<RedeyeFilter>},
};

const Step equalizer{"Equalizer", make<EqualizerFilter>};

const Step outputSteps[] = {
    {"VersionStackSrc", make<VersionStackSrcFilter>},
    {"PostImage", make<PostImageFilter>},
    {"NoiseRemoval", make<NoiseRemovalFilter>},
    {"RedeyeBuf", make<RedeyeBufFilter>},
    {"Redeye", make<RedeyeFilter>},
};

const Step previewSteps[] = {
    {"JpegSrc", make<JpegSrcFilter>},
    {"Mip", make<MipFilter>},
    {"WorkingToMonitor", make<WorkingToMonitor>},
};

/// Profiling wants the picture in the camera's colours: it crops first, and equalises.
void build(ImagePipeline &pipe, std::span<const Step> steps, bool profiling = false)
{
    const auto append = [&](const Step &step) { pipe.addFilter(step.make(), ImagePipeline::Back); };
    const auto isCrop = [](const Step &step) { return qstrcmp(step.name, "Crop") == 0; };
    for (const Step &step : steps) {
        if (profiling && isCrop(step))
            continue;
        append(step);
        if (profiling && qstrcmp(step.name, "PreScalingFilter") == 0) {
            append(*std::find_if(steps.begin(), steps.end(), isCrop));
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
