#pragma once

#include "Pipe/core/PipeFilter.h"

/// Creates the smaller sizes of TIFF files, from every 2^mip-th pixel of the full size. For other files, only converts
/// samples to 16 bits.
class MipFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Mip"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    bool isSlow(const ProcessingSettings &, const PipeSettings &pipe) const override;
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &pipe) const override;
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
};
