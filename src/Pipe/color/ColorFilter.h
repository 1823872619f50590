#pragma once

#include "Pipe/color/ColorKernels.h"
#include "Pipe/core/Adjustment.h"

/// The levels of red, green and blue, the hue, the saturation, and the vibrance, which spares strong colours.
class ColorFilter : public Adjustment<ColorKernels::Balance>
{
public:
    QString name() const override { return QStringLiteral("Color"); }

protected:
    std::optional<ColorKernels::Balance> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    bool placesMatter() const override { return false; }
    RowWork rows(const ColorKernels::Balance &, const AdjustmentInput &) const override;
};
