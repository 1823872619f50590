#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/tone/ToneKernels.h"

/// Brightens or darkens the shadows without changing colours: the darker a pixel, the larger its factor.
class FillLightFilter : public Adjustment<ToneKernels::FillLight>
{
public:
    QString name() const override { return QStringLiteral("FillLight"); }

protected:
    std::optional<ToneKernels::FillLight> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    bool placesMatter() const override { return false; }
    RowWork rows(const ToneKernels::FillLight &, const AdjustmentInput &) const override;
};
