#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/measure/CurvesLut.h"

/// Applies the user's tone curves and levels: the curve of each channel, then the master curve.
class CurvesFilter : public Adjustment<CurvesLut>
{
public:
    QString name() const override { return QStringLiteral("Curves"); }

protected:
    std::optional<CurvesLut> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    QList<BaseAssetPtr> assets(const CurvesLut &, const PipeSettings &photo) const override;
    RowWork rows(const CurvesLut &, const AdjustmentInput &) const override;
};
