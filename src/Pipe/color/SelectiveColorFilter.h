#pragma once

#include "Pipe/color/ColorKernels.h"
#include "Pipe/core/Adjustment.h"

struct SelectiveColorShifts
{
    std::vector<ColorKernels::ColorRange> ranges;
    int shownMask = -1;        ///< the range whose weights are shown in `maskColor`, or -1
    int maskColor = 0;         ///< bits 1, 2 and 4 mean red, green and blue
    bool changesColors = true; ///< false while the panel shows the mask of a range
};

/// Shifts the hue, saturation and lightness of several ranges of colours.
class SelectiveColorFilter : public Adjustment<SelectiveColorShifts>
{
public:
    QString name() const override { return QStringLiteral("SelectiveColor"); }

protected:
    std::optional<SelectiveColorShifts> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    bool placesMatter() const override { return false; }
    RowWork rows(const SelectiveColorShifts &, const AdjustmentInput &) const override;
};
