#pragma once

#include "Pipe/core/Adjustment.h"

/// Where camera profiling takes its picture from: the camera's own colours, made brighter or darker if the user wants it.
class EqualizerFilter : public Adjustment<float>
{
public:
    QString name() const override { return QStringLiteral("Equalizer"); }

protected:
    std::optional<float> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const float &factor, const AdjustmentInput &) const override;
};
