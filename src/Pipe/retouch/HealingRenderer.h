#pragma once

#include "Pipe/measure/StackFinding.h"
#include "Pipe/retouch/HealedPatch.h"

/// Heals the regions of a whole picture at once, as their pixels may come from afar: tiles copy their part of the result. Those
/// without a region don't wait for it.
class HealingRenderer : public StackFinding
{
public:
    using Patches = std::vector<HealedPatch>; ///< no two of them share a pixel

    HealingRenderer(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    std::shared_ptr<const Patches> patches() const { return std::static_pointer_cast<const Patches>(found()); }
    QString caption() override { return QStringLiteral("Healed regions"); }

protected:
    /// What is healed, and the places beside it that lend their grain.
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;

private:
    /// One area for each region, with a border. Regions that meet share one.
    std::vector<QRect> healedAreas(const TileStack &stack, const ProcessingSettings &settings) const;
};
