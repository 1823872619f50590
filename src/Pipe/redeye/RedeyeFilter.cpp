#include "Pipe/redeye/RedeyeFilter.h"

#include "Pipe/core/TileStack.h"
#include "Pipe/redeye/RedeyeRenderer.h"
#include "core/image/BImage.h"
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
    if (!renderer)
        return;
    const std::shared_ptr<const RedeyeRenderer::Patches> patches = renderer->patches();
    const std::shared_ptr<BImage> image = tile.image();
    const QRect area = SourceWindow::areaOf(tile);
    for (const PicturePatch &patch : *patches) {
        const QRect shared = patch.area & area;
        for (int y = shared.top(); y <= shared.bottom() && shared.width() > 0; ++y) {
            for (int c = 0; c < 3; ++c) {
                quint16 *const row = image->data16 + c * (image->planeBytes / 2) + (y - area.top()) * qsizetype(image->rowBytes / 2);
                std::copy_n(patch.samples[size_t(c)].data() + patch.at(shared.left(), y), shared.width(), row + shared.left() - area.left());
            }
        }
    }
}
