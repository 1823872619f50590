#pragma once

#include "Pipe/measure/StackFinding.h"

#include <array>
#include <vector>

/// The values of Options::pctintmeta.
enum AutomaticTint { WholeTint, HalfTint, NoTint, automaticTints };

/// What a picture lacks to reach from black to white, and which of its colours is too strong: tables that make up for it.
class AutoCorrectionAsset : public StackFinding
{
public:
    /// One table of 65536 samples for each channel.
    using Tables = std::array<std::vector<quint16>, 3>;

    AutoCorrectionAsset(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    /// With that much of the tint taken out, as Options::pctintmeta says.
    std::shared_ptr<const Tables> tables(AutomaticTint tint) const;
    QString caption() override { return QStringLiteral("Automatic correction"); }

protected:
    bool readsSettings() const override { return false; }
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;
};
