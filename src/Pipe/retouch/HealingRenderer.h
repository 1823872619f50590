#pragma once

#include "Pipe/measure/StackFinding.h"
#include "Pipe/retouch/HealedPatch.h"

/// Heals the regions of the whole picture at once, as their pixels may come from far away. Each tile copies its part of
/// the result. Tiles without a region don't wait for it.
class HealingRenderer : public StackFinding
{
public:
    using Patches = std::vector<HealedPatch>; ///< they don't overlap

    HealingRenderer(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    std::shared_ptr<const Patches> patches() const { return std::static_pointer_cast<const Patches>(found()); }
    QString caption() override { return QStringLiteral("Healed regions"); }

protected:
    /// The healed areas, and the places beside them from which the grain is taken.
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;

private:
    /// Returns one area for each region, with a border. Regions that overlap share one.
    std::vector<QRect> healedAreas(const TileStack &stack, const ProcessingSettings &settings) const;
};
