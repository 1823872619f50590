/*
 * Blends the patches of the HealingRenderer into the tiles. prerequisites() requests the renderer
 * if a region touches the tile, and run() finds it again as the first prerequisite. For other
 * tiles the list is empty and run() leaves the picture as it is.
 */
#include "Pipe/retouch/HealRendererFilter.h"

#include "Pipe/core/LayerKernels.h"
#include "Pipe/retouch/HealingRenderer.h"
#include "Pipe/retouch/RetouchRegions.h"
#include "settings/model/SettingsRegion.h"

#include <algorithm>

bool HealRendererFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &) const
{
    return !RetouchRegions(settings, ICloneRegion::Heal).regions.empty();
}

/// Only tiles that a region touches wait for the HealingRenderer.
QList<BaseAssetPtr> HealRendererFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const RetouchRegions healed(settings, ICloneRegion::Heal);
    const auto touches = [&](const SettingsRegion *region) { return region->alphaInTile(tile, healed.layer, pipe); };
    if (std::ranges::none_of(healed.regions, touches))
        return {};
    return {StackFinding::of<HealingRenderer>(tile.stack(), step)};
}

void HealRendererFilter::run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    // value(0) gives a null pointer for an empty list, where at(0) would be an error.
    const AssetPtr<HealingRenderer> renderer(tile.prerequisites().value(0));
    if (!renderer)
        return;
    const std::shared_ptr<const HealingRenderer::Patches> patches = renderer->patches();
    for (const HealedPatch &patch : *patches) {
        // The same index serves samples and alpha, since both hold one value per pixel of the
        // patch, row by row.
        patch.forRowsIn(tile, [&](int c, size_t at, quint16 *row, int width) {
            LayerKernels::blend(row, patch.samples[size_t(c)].data() + at, patch.alpha.data() + at, width);
        });
    }
}
