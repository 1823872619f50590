#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/tone/AutoCorrectionAsset.h"

struct AutomaticCorrection
{
    AutomaticTint tint;
};

/// Gives a picture the tones, and if wanted the neutral greys, that it lacks.
class AutoCorrectionFilter : public Adjustment<AutomaticCorrection>
{
public:
    QString name() const override { return QStringLiteral("AutoCorrection"); }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool needsMainLayerCopy() const override { return true; }

    /// The mip level at which a picture of that size is judged: the coarsest that still has enough pixels to tell small lights and
    /// shadows, also of a crop.
    static int judgedMip(QSize full);

protected:
    std::optional<AutomaticCorrection> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    QList<BaseAssetPtr> findings(const AutomaticCorrection &, const StackTile &) const override;
    RowWork rows(const AutomaticCorrection &, const AdjustmentInput &) const override;
};
