#pragma once

#include "Pipe/core/Adjustment.h"

struct NoiseRemoval
{
    /// Multiples of the measured noise to remove: from the brightness, finest details first, and from the colours.
    float brightness[2];
    float colors;
};

/// Removes the noise of a picture: keeps details of all sizes only where they are stronger than the noise around them.
class NoiseRemovalFilter : public Adjustment<NoiseRemoval>
{
public:
    QString name() const override { return QStringLiteral("NoiseRemoval"); }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool needsMainLayerCopy() const override { return true; }

protected:
    std::optional<NoiseRemoval> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    QList<BaseAssetPtr> findings(const NoiseRemoval &, const StackTile &) const override;
    int reach(const NoiseRemoval &, const StackTile &) const override;
    RowWork rows(const NoiseRemoval &, const AdjustmentInput &) const override;
};
