#pragma once

#include "Pipe/measure/StackFinding.h"

#include <array>
#include <vector>

/// The values of Options::pctintmeta.
enum AutomaticTint { WholeTint, HalfTint, NoTint, automaticTints };

/// Determines which tones a picture lacks between black and white, and its colour cast, and corrects both by tables.
class AutoCorrectionAsset : public StackFinding
{
public:
    /// One table of 65536 samples for each channel.
    using Tables = std::array<std::vector<quint16>, 3>;

    AutoCorrectionAsset(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    /// Returns the tables that remove this part of the colour cast.
    std::shared_ptr<const Tables> tables(AutomaticTint tint) const;
    QString caption() override { return QStringLiteral("Automatic correction"); }

protected:
    bool readsSettings() const override { return false; }
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;
};
