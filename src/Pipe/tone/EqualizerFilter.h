#pragma once

#include "Pipe/core/Adjustment.h"

/// Provides the picture for camera profiling: in the camera's own colours, brighter or darker on request.
class EqualizerFilter : public Adjustment<float>
{
public:
    QString name() const override { return QStringLiteral("Equalizer"); }

protected:
    std::optional<float> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const float &factor, const AdjustmentInput &) const override;
};
