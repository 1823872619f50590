#pragma once

#include "Pipe/core/PipeFilter.h"

/// Converts the mosaic of a raw photo to a picture. Doesn't change tiles that already contain a picture.
class DemosaicFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Demosaic"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const override;
};
