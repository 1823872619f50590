#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/measure/ExposureLut.h"

/// Makes the picture brighter or darker. Contrast, black point and highlight recovery need a table, which is calculated
/// once for all tiles.
class ExposureFilter : public Adjustment<ExposureLut>
{
public:
    QString name() const override { return QStringLiteral("Exposure"); }

protected:
    std::optional<ExposureLut> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    QList<BaseAssetPtr> assets(const ExposureLut &, const PipeSettings &photo) const override;
    RowWork rows(const ExposureLut &, const AdjustmentInput &) const override;
    std::vector<CLKernelCall> onDevice(const ExposureLut &, const AdjustmentInput &) const override;
};
