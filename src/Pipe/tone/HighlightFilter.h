#pragma once

#include "Pipe/core/Adjustment.h"

struct HighlightRecovery
{
    float strength;
};

/// Rebuilds the brightness of raw pixels of which some channels are clipped, and keeps their hue. It always runs: the option
/// only says how strongly.
class HighlightFilter : public Adjustment<HighlightRecovery>
{
public:
    QString name() const override { return QStringLiteral("Highlights"); }
    bool changes(const StackTile &) const override;

protected:
    std::optional<HighlightRecovery> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const HighlightRecovery &, const AdjustmentInput &) const override;
    std::vector<CLKernelCall> onDevice(const HighlightRecovery &, const AdjustmentInput &) const override;
};
