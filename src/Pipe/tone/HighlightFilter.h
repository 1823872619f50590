#pragma once

#include "Pipe/core/Adjustment.h"

struct HighlightRecovery
{
    float strength;
};

/// Reconstructs the brightness of raw pixels that have clipped channels, and keeps their hue. Always runs for raw
/// photos; the option only sets the strength.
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
