#pragma once

#include "settings/model/ProcessingSettings.h"
#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QSize>
#include <QString>
#include <QTransform>

#include <vector>

class Allocator;
struct CLKernelCall;
class ImagePipeline;
class PipeSettings;
class StackTile;

/// One step of a pipeline. The functions about the whole picture are called once for each state of the settings; run()
/// changes the pixels of one tile. All stacks and threads use the same object, so it must not store anything about
/// them.
///
/// The same settings must always give the same results. Most adjustments are a LayerFilter.
class PipeFilter
{
public:
    PipeFilter() = default;
    virtual ~PipeFilter() = default;
    PipeFilter(const PipeFilter &) = delete;
    PipeFilter &operator=(const PipeFilter &) = delete;

    /// Must be unique in the pipeline. Other classes find the step by this name.
    virtual QString name() const = 0;

    // --- About the whole picture

    /// If this is false, the next step gets the input of this step.
    virtual bool needsToRun(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// True if the output is worth caching, for the next change of a later step.
    virtual bool isSlow(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// True if run() reads pixels beyond the tile's padding. It gets them from tiles of the previous step, which it
    /// returns as prerequisites; the tile has no input picture then. The same is true for steps with a transform.
    virtual bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// True if the step needs no input from the previous one.
    virtual bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// True if tiles of later steps don't copy their picture to the cached tiles of this step.
    virtual bool isTempBuffer(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// The sample that means 1.0 in the output. 0 means that of the previous step.
    virtual quint16 whitePoint(const ProcessingSettings &, const PipeSettings &) const { return 0; }
    /// The size of the output for an input of this size, which is empty for the first step.
    virtual QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const { return input; }
    /// The transform from the pixels of the input to those of the output.
    virtual QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const;
    /// The revision of another stack, if a first step reads one.
    virtual int sourceRevision(const PipeSettings &) const { return 0; }

    // --- About one tile, called by its run

    /// Returns what must be valid before run(): tiles, tables, statistics. Called once, maybe before earlier steps run.
    virtual QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const;
    /// False if run() wouldn't change the tile's image(), so that no copy is needed.
    virtual bool changes(const StackTile &) const { return true; }
    /// Changes the tile's image(). Throws BError if that fails, or TMReturnStatus to be called again later.
    virtual void run(const ProcessingSettings &, const PipeSettings &, StackTile &) const {}
    /// Returns the OpenCL version of run(): kernels that compute the picture, each from the result of the previous one.
    /// Empty if only the processor can do it. The tile's image() may be that of an earlier step.
    virtual std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &) const;
    /// Called when the tile has run, or when a cached tile of this step is used.
    virtual void tileTouched(const ProcessingSettings &, const PipeSettings &, StackTile &) const {}
    /// Returns the allocator for the step's tiles.
    virtual Allocator *tileAllocator(const ProcessingSettings &, const PipeSettings &) const;

    // Set by the pipeline
    const ImagePipeline *pipeline = nullptr;
    int step = -1; ///< position in the pipeline
};
