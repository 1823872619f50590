#pragma once

#include "Pipe/core/PipeFilter.h"

/// Makes the smaller sizes of TIFFs, by taking every 2^mip-th pixel of the full size. Elsewhere it only brings samples to 16
/// bits.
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
