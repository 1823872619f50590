#pragma once

#include "Pipe/core/Adjustment.h"

struct AutoLevels
{
    float shadows;    ///< percentage of the picture that becomes black
    float highlights; ///< percentage that becomes white
};

/// Stretches the tones so that a small part of the picture becomes black, and another one white. The levels come from
/// the histogram of the whole picture.
class AutoLevelFilter : public Adjustment<AutoLevels>
{
public:
    QString name() const override { return QStringLiteral("AutoLevel"); }

protected:
    std::optional<AutoLevels> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    QList<BaseAssetPtr> assets(const AutoLevels &, const PipeSettings &photo) const override;
    RowWork rows(const AutoLevels &, const AdjustmentInput &) const override;
};
