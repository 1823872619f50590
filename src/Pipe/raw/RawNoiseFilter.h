#pragma once

#include "Pipe/core/PipeFilter.h"

/// Cleans the mosaic of a raw photo: limits dead and hot pixels to the range of their neighbours, and on request
/// smooths areas without detail.
class RawNoiseFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("RawNoise"); }
    bool needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const override;
    void run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const override;
};
