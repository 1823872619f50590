#pragma once

#include "Pipe/detail/NoiseKernels.h"
#include "Pipe/measure/StackFinding.h"

#include <array>

/// The strength of the noise in a picture, for details of each size. Measured in those parts of the picture that
/// contain the least detail.
class NoiseProfile : public StackFinding
{
public:
    /// Standard deviations of the brightness and of the two colour differences.
    using Levels = std::array<std::array<float, NoiseKernels::levels>, 3>;

    NoiseProfile(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    Levels noise() const { return *std::static_pointer_cast<const Levels>(found()); }
    QString caption() override { return QStringLiteral("Noise profile"); }

protected:
    bool readsSettings() const override { return false; }
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;
};
