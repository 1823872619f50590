/*
 * Supplies the defaults for steps that don't override them: an identity transform, no
 * prerequisites, no OpenCL kernels and the common tile allocator.
 */
#include "Pipe/core/PipeFilter.h"

#include "CLManager/CLKernelCall.h"
#include "Pipe/core/TileStack.h"

QTransform PipeFilter::transform(const ProcessingSettings &, const PipeSettings &, const QSize &) const { return {}; }

QList<BaseAssetPtr> PipeFilter::prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &) const { return {}; }

// Defined here because the vector needs the complete CLKernelCall, which the header only declares.
std::vector<CLKernelCall> PipeFilter::kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &) const { return {}; }

Allocator *PipeFilter::tileAllocator(const ProcessingSettings &, const PipeSettings &) const { return TileStack::s_tileAllocator; }
