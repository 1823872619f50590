#include "Pipe/retouch/HealRendererFilter.h"

#include "Pipe/core/LayerKernels.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/retouch/HealingRenderer.h"
#include "Pipe/retouch/RetouchRegions.h"
#include "core/image/BImage.h"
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
    const AssetPtr<HealingRenderer> renderer(tile.prerequisites().value(0));
    if (!renderer)
        return;
    const std::shared_ptr<const HealingRenderer::Patches> patches = renderer->patches();
    const std::shared_ptr<BImage> image = tile.image();
    const QRect area = SourceWindow::areaOf(tile);
    for (const HealedPatch &patch : *patches) {
        const QRect shared = patch.area & area;
        for (int y = shared.top(); y <= shared.bottom() && shared.width() > 0; ++y) {
            for (int c = 0; c < 3; ++c) {
                quint16 *const row = image->data16 + c * (image->planeBytes / 2) + (y - area.top()) * qsizetype(image->rowBytes / 2);
                const size_t at = patch.at(shared.left(), y);
                LayerKernels::blend(row + shared.left() - area.left(), patch.samples[size_t(c)].data() + at, patch.alpha.data() + at, shared.width());
            }
        }
    }
}
