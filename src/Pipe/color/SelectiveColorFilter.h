#pragma once

#include "Pipe/color/ColorKernels.h"
#include "Pipe/core/Adjustment.h"

struct SelectiveColorShifts
{
    std::vector<ColorKernels::ColorRange> ranges;
    int shownMask = -1;        ///< the range of which only the weights are shown, in `maskColor`
    int maskColor = 0;         ///< of red, green and blue, the bits 1, 2 and 4
    bool changesColors = true; ///< false while a range that does nothing shows its mask
};

/// Shifts the hue, saturation and lightness of some ranges of colours.
class SelectiveColorFilter : public Adjustment<SelectiveColorShifts>
{
public:
    QString name() const override { return QStringLiteral("SelectiveColor"); }

protected:
    std::optional<SelectiveColorShifts> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    bool placesMatter() const override { return false; }
    RowWork rows(const SelectiveColorShifts &, const AdjustmentInput &) const override;
};
