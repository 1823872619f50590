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

/// One step of a pipeline. It answers questions about the whole picture, once for each state of the settings, and changes
/// the pixels of one tile in run(). One object serves all stacks and threads: it keeps nothing about any of them.
///
/// The same settings always give the same answers. Most adjustments are a LayerFilter.
class PipeFilter
{
public:
    PipeFilter() = default;
    virtual ~PipeFilter() = default;
    PipeFilter(const PipeFilter &) = delete;
    PipeFilter &operator=(const PipeFilter &) = delete;

    /// Unique in the pipeline. Others find the step by it.
    virtual QString name() const = 0;

    // --- About the whole picture

    /// A step that doesn't run gives its input to the next one.
    virtual bool needsToRun(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// The output is worth keeping, for the next change of a later step.
    virtual bool isSlow(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// Reads pixels beyond the tile's padding, from tiles of the step before that it names as prerequisites. The tile comes
    /// without an input picture. The same holds for steps with a transform.
    virtual bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// Needs no input from the step before.
    virtual bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// Tiles that only pass through leave no copy with the step's kept tiles.
    virtual bool isTempBuffer(const ProcessingSettings &, const PipeSettings &) const { return false; }
    /// The output's sample that means 1.0; 0: that of the step before.
    virtual quint16 whitePoint(const ProcessingSettings &, const PipeSettings &) const { return 0; }
    /// Of the output, for an input of that size. The first step's is empty.
    virtual QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const { return input; }
    /// From the input's pixels to the output's.
    virtual QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const;
    /// Of a first step that reads another stack: that stack's revision.
    virtual int sourceRevision(const PipeSettings &) const { return 0; }

    // --- About one tile, called by its run

    /// What has to be valid before run(): tiles, tables, statistics. Asked once, perhaps before earlier steps have run.
    virtual QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const;
    /// False if run() would leave the tile's image() as it is: then nobody makes a copy for it.
    virtual bool changes(const StackTile &) const { return true; }
    /// Changes the tile's image(). Throws BError if it can't, or TMReturnStatus to be called again later.
    virtual void run(const ProcessingSettings &, const PipeSettings &, StackTile &) const {}
    /// The same for an OpenCL device: kernels that make the picture, each from that of the one before. None if only the
    /// processor can do it. The tile's image() may be that of an earlier step.
    virtual std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &) const;
    /// The tile has run, or a kept tile of this step is used.
    virtual void tileTouched(const ProcessingSettings &, const PipeSettings &, StackTile &) const {}
    /// For the step's tiles.
    virtual Allocator *tileAllocator(const ProcessingSettings &, const PipeSettings &) const;

    // Its pipeline sets both
    const ImagePipeline *pipeline = nullptr;
    int step = -1; ///< its place there
};
