#pragma once

#include "Pipe/core/Adjustment.h"

struct WhiteBalanceGains
{
    float red;
    float blue;
};

/// Replaces the camera's white balance by that of a preset, of a colour temperature and tint, or of a point that the user
/// has clicked on. Changes red and blue, but not green. For rendered pictures, only clicked points have an effect. "As
/// Shot" in a local layer reverts the changes of the layers below.
class WhiteBalanceFilter : public Adjustment<WhiteBalanceGains>
{
public:
    QString name() const override { return QStringLiteral("WhiteBalance"); }
    bool needsMainLayerCopy() const override { return true; }

protected:
    std::optional<WhiteBalanceGains> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const WhiteBalanceGains &, const AdjustmentInput &) const override;
};
