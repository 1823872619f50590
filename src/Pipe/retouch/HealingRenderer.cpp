#include "Pipe/retouch/HealingRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/retouch/RetouchRegions.h"
#include "core/image/BImage.h"
#include "settings/model/Settings.h"

/// From the picture as it was shot to the step's.
static QTransform fromShot(const TileStack &stack, int step)
{
    const double scale = 1.0 / (1 << stack.pipeSettings.mip);
    return QTransform::fromScale(scale, scale) * stack.stepTransform(step);
}

std::vector<QRect> HealingRenderer::areas(const TileStack &stack, const ProcessingSettings &settings) const
{
    constexpr int border = 2;
    const QRect picture(QPoint(), stack.stepSize(m_step));
    std::vector<QRect> areas;
    for (const SettingsRegion *region : RetouchRegions(settings, ICloneRegion::Heal).regions)
        areas.push_back(fromShot(stack, m_step).mapRect(region->maskBounds()).toAlignedRect().marginsAdded(QMargins() + border) & picture);
    return joined(areas);
}

std::shared_ptr<const void> HealingRenderer::find(const Input &input) const
{
    const TileStack &stack = input.stack;
    const PipeSettings &photo = stack.pipeSettings;
    const RetouchRegions healed(input.settings, ICloneRegion::Heal);
    std::vector<SettingsRegion::MaskReader> masks;
    for (const SettingsRegion *region : healed.regions)
        masks.push_back(region->maskReader(input.user, photo.mip, photo.version->mipSize(0)));

    const std::vector<QRect> areas = this->areas(stack, input.settings);
    auto patches = std::make_shared<Patches>(areas.begin(), areas.end());
    for (HealedPatch &patch : *patches) {
        const QRect &area = patch.area;
        patch.read(SourceWindow(stack, m_step, input.tiles, area));
        BImage alpha(1, area.width(), area.height(), 1, 2, true, 0);
        alpha.clear(0, 0, 0);
        const QTransform toPatch = fromShot(stack, m_step) * QTransform::fromTranslate(-area.left(), -area.top());
        for (size_t i = 0; i < masks.size(); ++i)
            healed.regions[i]->joinMask(alpha, toPatch, masks[i], LayerFilter::opacity(*healed.layer), false);
        for (int y = 0; y < area.height(); ++y)
            std::copy_n(alpha.data16 + y * qsizetype(alpha.rowBytes / 2), area.width(), patch.alpha.data() + patch.at(area.left(), area.top() + y));
        patch.heal();
    }
    return patches;
}
