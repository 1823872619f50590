#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/tone/AutoCorrectionAsset.h"

struct AutomaticCorrection
{
    AutomaticTint tint;
};

/// Corrects the tones of a picture automatically, and on request its colour cast.
class AutoCorrectionFilter : public Adjustment<AutomaticCorrection>
{
public:
    QString name() const override { return QStringLiteral("AutoCorrection"); }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool needsMainLayerCopy() const override { return true; }

    /// Returns the mip level at which a picture of this size is analysed: the coarsest one with enough pixels to show
    /// small highlights and shadows, also in a crop.
    static int judgedMip(QSize full);

protected:
    std::optional<AutomaticCorrection> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    QList<BaseAssetPtr> findings(const AutomaticCorrection &, const StackTile &) const override;
    RowWork rows(const AutomaticCorrection &, const AdjustmentInput &) const override;
};
