#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/tone/ToneKernels.h"

struct Vignette
{
    double amount;   ///< at the corners
    double exponent; ///< of the squared distance from the centre
};

/// Brightens or darkens the corners. One step corrects the lens in the whole frame, one darkens the cropped picture.
class VignetteFilter : public Adjustment<Vignette>
{
public:
    explicit VignetteFilter(bool positive) : m_positive(positive) {}
    /// Returns the factors for a picture of this size, around its centre.
    static std::shared_ptr<const ToneKernels::Falloff> falloff(const Vignette &vignette, QSize picture);
    static double exponent(const LayerOptions &options);
    QString name() const override { return m_positive ? QStringLiteral("Positive Vignette") : QStringLiteral("Negative Vignette"); }

protected:
    std::optional<Vignette> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    RowWork rows(const Vignette &, const AdjustmentInput &) const override;

private:
    const bool m_positive;
};
