#pragma once

#include "Pipe/core/Adjustment.h"

struct Inversion
{
};

/// Converts the picture to its negative.
class InvertFilter : public Adjustment<Inversion>
{
public:
    QString name() const override { return QStringLiteral("Invert"); }

protected:
    std::optional<Inversion> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const Inversion &, const AdjustmentInput &) const override;
};
