#pragma once

#include "Pipe/core/Adjustment.h"

struct WhiteBalanceGains
{
    float red;
    float blue;
};

/// Makes another light neutral than the camera did: that of a preset, of a colour temperature and tint, or one that the user
/// has clicked on. Red and blue change, green stays. Rendered pictures only know clicked lights. "As Shot" in a local layer takes back there
/// what the layers below have changed.
class WhiteBalanceFilter : public Adjustment<WhiteBalanceGains>
{
public:
    QString name() const override { return QStringLiteral("WhiteBalance"); }
    bool needsMainLayerCopy() const override { return true; }

protected:
    std::optional<WhiteBalanceGains> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const WhiteBalanceGains &, const AdjustmentInput &) const override;
};
