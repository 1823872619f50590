#pragma once

#include "Pipe/detail/NoiseKernels.h"
#include "Pipe/measure/StackFinding.h"

#include <array>

/// How strong the noise of a picture is, in details of each size. Measured on some parts, where there is least to be seen.
class NoiseProfile : public StackFinding
{
public:
    /// Standard deviations: of brightness and the two colour differences.
    using Levels = std::array<std::array<float, NoiseKernels::levels>, 3>;

    NoiseProfile(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    Levels noise() const { return *std::static_pointer_cast<const Levels>(found()); }
    QString caption() override { return QStringLiteral("Noise profile"); }

protected:
    bool readsSettings() const override { return false; }
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;
};
