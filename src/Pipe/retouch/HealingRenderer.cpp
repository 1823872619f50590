/*
 * Heals the masked areas of a picture and gives them grain from a calm place nearby. areas() lists
 * the rectangles whose pixels are needed, and find() reads just those, since both use
 * healedAreas() and placesBeside() with the same settings. For each area, find() reads the pixels,
 * joins the masks, heals, and then compares the places beside it to choose the grain. A change to
 * the choice of rectangles therefore belongs in these shared functions.
 */
#include "Pipe/retouch/HealingRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/retouch/RetouchRegions.h"
#include "core/image/BImage.h"
#include "settings/model/Settings.h"

/// Returns the transform from the picture as it was shot to that of the step.
static QTransform fromShot(const TileStack &stack, int step)
{
    // The scale to the mip level is applied first and the transform of the step after it; at mip 2
    // the factor is 0.25.
    const double scale = 1.0 / (1 << stack.pipeSettings.mip);
    return QTransform::fromScale(scale, scale) * stack.stepTransform(step);
}

std::vector<QRect> HealingRenderer::healedAreas(const TileStack &stack, const ProcessingSettings &settings) const
{
    // The border leaves unmasked pixels around the mask, from which heal() can start. At the edge
    // of the picture it is cut off.
    constexpr int border = 2;
    const QRect picture(QPoint(), stack.stepSize(m_step));
    std::vector<QRect> areas;
    for (const SettingsRegion *region : RetouchRegions(settings, ICloneRegion::Heal).regions)
        areas.push_back(fromShot(stack, m_step).mapRect(region->maskBounds()).toAlignedRect().marginsAdded(QMargins() + border) & picture);
    return joined(areas);
}

/// Returns pieces of the picture on each side of a healed area, as large as the area if there is room. None of them
/// contains healed pixels.
static std::vector<QRect> placesBeside(const QRect &area, const std::vector<QRect> &healed, QSize picture)
{
    // Pieces are at most 256 pixels long, and at least 32 unless the area itself is smaller. An
    // area of 600 x 100 starts with 256 x 100, to which the reach of the blur adds 24 in both
    // directions.
    constexpr int enough = 256, least = 32;
    constexpr QSize border(2 * Grain::reach, 2 * Grain::reach);
    const QSize wanted = area.size().boundedTo({enough, enough}), smallest = wanted.boundedTo({least, least});
    const int right = picture.width() - 1, bottom = picture.height() - 1;
    std::vector<QRect> places;
    for (const QRect &room : {QRect(QPoint(0, 0), QPoint(area.left() - 1, bottom)), QRect(QPoint(area.right() + 1, 0), QPoint(right, bottom)),
                              QRect(QPoint(0, 0), QPoint(right, area.top() - 1)), QRect(QPoint(0, area.bottom() + 1), QPoint(right, bottom))}) {
        // Skips a side that can't hold even the smallest piece with its border, including the
        // empty one beside an area at the edge of the picture. This also ensures that Grain has
        // pixels left inside its border.
        if ((smallest + border).boundedTo(room.size()) != smallest + border)
            continue;
        for (const int aside : {0, -1, 1}) { // shifted by half the area's length
            const QPoint middle = area.center() + aside * QPoint(area.width(), area.height()) / 2;
            // Halves the piece until it is free of healed pixels: 256 x 100, 128 x 50, 64 x 32, 32
            // x 32. If even the smallest isn't free, this position gives no place.
            for (QSize piece = wanted;; piece = (piece / 2).expandedTo(smallest)) {
                QRect place(QPoint(), (piece + border).boundedTo(room.size()));
                // The place is centred on the middle and then pushed back into the room, which
                // moves it up against the area. The bounds are in order because the place was
                // limited to the size of the room.
                const QPoint corner = middle - place.center(), last = room.bottomRight() - place.bottomRight();
                place.translate(std::clamp(corner.x(), room.left(), last.x()), std::clamp(corner.y(), room.top(), last.y()));
                const bool isFree = std::ranges::none_of(healed, [&](const QRect &other) { return other.intersects(place); });
                if (isFree)
                    places.push_back(place);
                if (isFree || piece == smallest)
                    break;
            }
        }
    }
    return places;
}

std::vector<QRect> HealingRenderer::areas(const TileStack &stack, const ProcessingSettings &settings) const
{
    const std::vector<QRect> healed = healedAreas(stack, settings);
    std::vector<QRect> all = healed;
    for (const QRect &area : healed)
        std::ranges::copy(placesBeside(area, healed, stack.stepSize(m_step)), std::back_inserter(all));
    return all;
}

std::shared_ptr<const void> HealingRenderer::find(const Input &input) const
{
    const TileStack &stack = input.stack;
    const PipeSettings &photo = stack.pipeSettings;
    const RetouchRegions healed(input.settings, ICloneRegion::Heal);
    std::vector<SettingsRegion::MaskReader> masks;
    // The readers are in the order of the regions, as both are used with the same index below.
    for (const SettingsRegion *region : healed.regions)
        masks.push_back(region->maskReader(input.user, photo.mip, photo.version->mipSize(0)));

    const std::vector<QRect> areas = healedAreas(stack, input.settings);
    auto patches = std::make_shared<Patches>(areas.begin(), areas.end());
    for (HealedPatch &patch : *patches) {
        const QRect &area = patch.area;
        patch.read(SourceWindow(stack, m_step, input.tiles, area));
        BImage alpha(1, area.width(), area.height(), 1, 2, true, 0);
        alpha.clear(0, 0, 0);
        const QTransform toPatch = fromShot(stack, m_step) * QTransform::fromTranslate(-area.left(), -area.top());
        // All masks are joined into each patch, because regions that overlap share one and an area
        // no longer tells which regions it came from.
        for (size_t i = 0; i < masks.size(); ++i)
            healed.regions[i]->joinMask(alpha, toPatch, masks[i], LayerFilter::opacity(*healed.layer), false);
        // The rows of the image are rowBytes apart, whereas those of the patch follow each other
        // directly, so they are copied one by one.
        for (int y = 0; y < area.height(); ++y)
            std::copy_n(alpha.data16 + y * qsizetype(alpha.rowBytes / 2), area.width(), patch.alpha.data() + patch.at(area.left(), area.top() + y));
        patch.heal();

        std::optional<Grain> calmest;
        double least = 0;
        for (const QRect &place : placesBeside(area, areas, stack.stepSize(m_step))) {
            Grain grain(SourceWindow(stack, m_step, input.tiles, place));
            // A small piece is mirrored repeatedly, which shows as a pattern, so it has to be much calmer
            const int pieces = 1 + std::max((area.width() - 1) / grain.width, (area.height() - 1) / grain.height);
            const double strength = grain.strength * pieces;
            if (!grain.hasEdges && (!calmest || strength < least)) {
                calmest = std::move(grain);
                least = strength;
            }
        }
        // If all places have edges or there is none, the patch stays smooth.
        if (calmest)
            patch.addGrain(*calmest);
    }
    return patches;
}
