#pragma once

#include "Pipe/core/Adjustment.h"

struct LocalContrast
{
    int radius; ///< in 1/1024 of the picture's width
    float strength;
};

/// Increases local contrast: moves pixels away from the mean brightness of their wide surroundings.
class USMFilter : public Adjustment<LocalContrast>
{
public:
    QString name() const override { return QStringLiteral("USM"); }
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }

protected:
    std::optional<LocalContrast> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    int reach(const LocalContrast &, const StackTile &) const override;
    RowWork rows(const LocalContrast &, const AdjustmentInput &) const override;
};
