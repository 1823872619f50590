/*
 * Assembles the pipelines for editing, output and preview from tables of step names. Each
 * constructor appends one filter per row through build() and numbers the steps at the end; the
 * editing pipeline lets plug-ins add theirs in between. The instance() functions create each
 * pipeline on first use and then return the same object to all callers.
 */
#include "Pipe/core/Pipe.h"

#include "core/settings/Preferences.h"

#include <atomic>
#include <mutex>
#include <span>

namespace {

/// Keeps the place of a step for which there is no filter: others find steps by name. It never runs.
class AbsentFilter : public PipeFilter
{
public:
    explicit AbsentFilter(const char *name) : m_name(QLatin1String(name)) {}
    QString name() const override { return m_name; }

private:
    const QString m_name;
};

struct Step
{
    const char *name;
    PipeFilter *(*make)() = nullptr; ///< null where there is no filter
};

template<class Filter> PipeFilter *make() { return new Filter; }

const Step editingSteps[] = {
    {"UncompressedRawData"},
    {"RawNoise"},
    {"Demosaic"},
    {"TiffSrc"},
    {"JpegSrc"},
    {"Mip"},
    {"PreScalingFilter"},
    {"CameraRgbToWorkingspace_Rendered"},
    {"CloneLayer"},
    {"HealRendererFilter"},
    {"Highlights"},
    {"SpatialDistortion"},
    {"Positive Vignette"},
    {"Mirror"},
    {"Crop"},
    {"WhiteBalance"},
    {"AutoLevel"},
    {"Exposure"},
    {"FillLight"},
    {"USM"},
    {"CameraRgbToWorkingspace_Raw"},
    {"PerfectlyClear"},
    {"Sharpen"},
    {"Invert"},
    {"Color"},
    {"SelectiveColor"},
    {"RgbToLab"},
    {"LabToRgb"},
    {"Curves"},
    {"Negative Vignette"},
    {"WorkingToMonitor"},
    {"AthentechPFCNoise"},
    {"RedeyeBuf"},
    {"Redeye"},
};

// Not in the table of editing steps, because only profiling inserts it.
const Step equalizer{"Equalizer"};

const Step outputSteps[] = {
    {"VersionStackSrc"},
    {"PostImage"},
    {"AthentechPFCNoise"},
    {"RedeyeBuf"},
    {"Redeye"},
};

const Step previewSteps[] = {
    {"JpegSrc"},
    {"Mip"},
    {"WorkingToMonitor"},
};

/// Profiling wants the picture in the camera's colours: it crops first, and equalises.
void build(ImagePipeline &pipe, std::span<const Step> steps, bool profiling = false)
{
    const auto append = [&](const Step &step) {
        pipe.addFilter(step.make ? step.make() : new AbsentFilter(step.name), ImagePipeline::Back);
    };
    const auto isCrop = [](const Step &step) { return qstrcmp(step.name, "Crop") == 0; };
    for (const Step &step : steps) {
        // The crop has already been added after PreScalingFilter, and a second one would break the
        // rule that names are unique.
        if (profiling && isCrop(step))
            continue;
        append(step);
        if (profiling && qstrcmp(step.name, "PreScalingFilter") == 0) {
            // The table must contain a Crop row when profiling, since the search result is
            // dereferenced unchecked. The order becomes PreScalingFilter, Crop, Equalizer,
            // CameraRgbToWorkingspace_Rendered.
            append(*std::find_if(steps.begin(), steps.end(), isCrop));
            append(equalizer);
        }
    }
}

// Recursive, so that code called by the constructor can use Pipe::instance() on the same thread
// without a deadlock.
std::recursive_mutex pipeLock;
std::atomic<Pipe *> pipeReady{nullptr};
// Guarded by pipeLock. Unlike pipeReady, it is set while the pipeline is still incomplete.
Pipe *pipeInMaking = nullptr;

}

// Has to be set before the first call of Pipe::instance(), as the constructor reads it only once.
std::function<void(ImagePipeline &)> Pipe::s_addPluginFilters;

Pipe::Pipe()
{
    // Comes first, so that a nested instance() call returns this object instead of constructing
    // another.
    pipeInMaking = this;
    build(*this, editingSteps, Preferences::current()->profilerMode);
    if (s_addPluginFilters)
        s_addPluginFilters(*this);
    numberSteps();
}

Pipe *Pipe::instance()
{
    // Other threads see the pointer only after the constructor has finished, so this path needs no
    // lock.
    if (Pipe *pipe = pipeReady)
        return pipe;
    const std::lock_guard lock(pipeLock);
    // Also false for a thread that waited for the lock while another one built the pipeline.
    if (!pipeInMaking)
        pipeReady = new Pipe;
    return pipeInMaking;
}

PostPipe::PostPipe()
{
    build(*this, outputSteps);
    numberSteps();
}

PostPipe *PostPipe::instance()
{
    // C++ runs this initialiser once even if several threads arrive together, so no mutex is
    // needed.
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
