#pragma once

#include "Pipe/core/PipeFilter.h"

/// Makes a picture of a raw photo's mosaic. Tiles that hold a picture already stay as they are.
class DemosaicFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Demosaic"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const override;
};
