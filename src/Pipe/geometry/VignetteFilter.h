#pragma once

#include "Pipe/core/Adjustment.h"

struct Vignette
{
    double amount;   ///< at the corners
    double exponent; ///< of the squared distance from the centre
};

/// Brightens or darkens the corners. One step corrects the lens, on the whole frame; the other darkens the cropped picture.
class VignetteFilter : public Adjustment<Vignette>
{
public:
    explicit VignetteFilter(bool positive) : m_positive(positive) {}
    QString name() const override { return m_positive ? QStringLiteral("Positive Vignette") : QStringLiteral("Negative Vignette"); }

protected:
    std::optional<Vignette> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const Vignette &, const AdjustmentInput &) const override;

private:
    const bool m_positive;
};
