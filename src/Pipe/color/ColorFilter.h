#pragma once

#include "Pipe/color/ColorKernels.h"
#include "Pipe/core/Adjustment.h"

/// Adjusts red, green and blue, the hue, the saturation, and the vibrance, which changes strong colours less.
class ColorFilter : public Adjustment<ColorKernels::Balance>
{
public:
    QString name() const override { return QStringLiteral("Color"); }

protected:
    std::optional<ColorKernels::Balance> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    bool placesMatter() const override { return false; }
    RowWork rows(const ColorKernels::Balance &, const AdjustmentInput &) const override;
};
