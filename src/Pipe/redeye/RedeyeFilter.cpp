/*
 * Decides per tile whether red eyes matter, and copies the corrected pixels into those tiles that
 * they touch. The correction comes from a renderer per stack and step, which the tile receives as
 * its only prerequisite; run depends on that order.
 */
#include "Pipe/redeye/RedeyeFilter.h"

#include "Pipe/redeye/RedeyeRenderer.h"
#include "settings/model/Settings.h"

bool RedeyeFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &) const
{
    const SettingsLayer *const main = settings.mainLayer();
    return main && main->options && main->options->get(Options::redeyeEnable) && !main->options->get(Options::redeyeTrack).isEmpty();
}

/// Only tiles with a red eye wait for the RedeyeRenderer.
QList<BaseAssetPtr> RedeyeFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile) const
{
    const QRect area = SourceWindow::areaOf(tile);
    const auto touches = [&](const RedeyeRect &spot) { return spot.bounds.intersects(area); };
    if (std::ranges::none_of(RedeyeRenderer::getRedeyeRectList(*tile.stack(), step, settings), touches))
        return {};
    return {StackFinding::of<RedeyeRenderer>(tile.stack(), step)};
}

void RedeyeFilter::run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    const AssetPtr<RedeyeRenderer> renderer(tile.prerequisites().value(0));
    // A tile that no spot touches has no prerequisites, so value(0) is null and the tile stays as
    // it is.
    if (!renderer)
        return;
    const std::shared_ptr<const RedeyeRenderer::Patches> patches = renderer->patches();
    // Pixels outside the patches aren't written.
    for (const PicturePatch &patch : *patches)
        patch.forRowsIn(tile, [&](int c, size_t at, quint16 *row, int width) { std::copy_n(patch.samples[size_t(c)].data() + at, width, row); });
}
