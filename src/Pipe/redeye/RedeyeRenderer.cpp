/*
 * Takes the marked spots from the settings to the pixels of a step, reads the picture around them
 * into patches, and corrects these in memory. For each spot, a mask says how strongly each pixel
 * belongs to the pupil, and the colours are then blended towards a dark grey by that amount. Both
 * the areas and the corrections derive from the same list of spots, so they match.
 */
#include "Pipe/redeye/RedeyeRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/ShotPlaces.h"
#include "Pipe/core/TileStack.h"
#include "core/image/retouch/PupilFinder.h"

#include <cmath>

QList<RedeyeRect> RedeyeRenderer::getRedeyeRectList(const TileStack &stack, int step, const ProcessingSettings &settings)
{
    const ShotPlaces places(stack, step);
    // The determinant is the factor for areas, so its root is the one for lengths: at half size it
    // is 0.25, and a radius of 40 becomes 20. A mirrored picture has a negative one, hence the
    // absolute value.
    const double scale = std::sqrt(std::abs(places.fromCorrected.determinant()));
    const QSize picture = stack.stepSize(step);
    QList<RedeyeRect> spots;
    for (const RedeyeRect &inShot : RedeyeRect::read(LayerOptions(settings).get(Options::redeyeTrack), stack.version()->mipSize(0))) {
        const QPointF centre = places.inStep(QPointF(inShot.x, inShot.y));
        const RedeyeRect spot(centre.x(), centre.y(), float(inShot.radius * scale));
        if (!(spot.bounds & QRect(QPoint(), picture)).isEmpty())
            spots += spot;
    }
    return spots;
}

// Clips the spots to the picture, so that no patch asks for pixels beyond its edges.
std::vector<QRect> RedeyeRenderer::areas(const TileStack &stack, const ProcessingSettings &settings) const
{
    std::vector<QRect> areas;
    for (const RedeyeRect &spot : getRedeyeRectList(stack, m_step, settings))
        areas.push_back(spot.bounds & QRect(QPoint(), stack.stepSize(m_step)));
    return joined(areas);
}

std::shared_ptr<const void> RedeyeRenderer::find(const Input &input) const
{
    const std::vector<QRect> areas = this->areas(input.stack, input.settings);
    const QList<RedeyeRect> spots = getRedeyeRectList(input.stack, m_step, input.settings);
    auto patches = std::make_shared<Patches>(areas.begin(), areas.end());
    // Each task changes its own patch only. Spots that share a patch are corrected one after the
    // other, so a later one sees the result of the earlier.
    parallelItems(int(patches->size()), [&](int i) {
        PicturePatch &patch = (*patches)[size_t(i)];
        patch.read(SourceWindow(input.stack, m_step, input.tiles, patch.area));
        for (const RedeyeRect &spot : spots) {
            if (spot.bounds.intersects(patch.area))
                removeRedeye(spot.bounds, patch);
        }
    });
    return patches;
}

// The bounds must overlap the patch, as buildMask clamps to the shared part. The mask is finished
// before the first pixel changes.
void RedeyeRenderer::removeRedeye(const QRect &bounds, PicturePatch &patch)
{
    // One pixel more, so that the spot's centre is that of a pixel
    CMask08 mask(bounds.width() + 1, bounds.height() + 1, 0, bounds.left(), bounds.top());
    buildMask(mask, patch, bounds);
    const QRect shared = bounds & patch.area;
    for (int y = shared.top(); y <= shared.bottom(); ++y) {
        for (int x = shared.left(); x <= shared.right(); ++x) {
            const quint8 amount = mask(mask.xImageToMask(x), mask.yImageToMask(y));
            if (!amount)
                continue;
            std::array<double, 3> colour;
            const size_t at = patch.at(x, y);
            for (size_t c = 0; c < 3; ++c)
                colour[c] = patch.samples[c][at] / 65535.0;
            removeRedEyeColor(colour[0], colour[1], colour[2], CastFFtoReal64(amount));
            for (size_t c = 0; c < 3; ++c)
                patch.samples[c][at] = quint16(std::clamp(65535 * colour[c], 0.0, 65535.0));
        }
    }
}

/// Replaces a colour with a grey of the same lightness, which is darker the more colour there was.
void RedeyeRenderer::removeRedEyeColor(double &r, double &g, double &b, double amount)
{
    // If RGBLGetC gives 60, the target is 0.4 times the lightness; from 100 on it is black. An
    // amount of 0.5 goes half of the way there.
    const Triple rgb = RGBDtoRGBL({r, g, b}, profileSRGB);
    const double target = RGBLGetL(rgb, profileSRGB) * std::clamp(1 - 0.01 * RGBLGetC(rgb, profileSRGB), 0.0, 1.0);
    const double part = std::clamp(amount, 0.0, 1.0);
    r = LtoD(rgb[0] + (target - rgb[0]) * part);
    g = LtoD(rgb[1] + (target - rgb[1]) * part);
    b = LtoD(rgb[2] + (target - rgb[2]) * part);
}

void RedeyeRenderer::buildMask(CMask08 &mask, const PicturePatch &patch, const QRect &bounds)
{
    EyeColours colours(mask);
    const QRect known = bounds & patch.area;
    for (int y = 0; y < mask.getYSize(); ++y) {
        for (int x = 0; x < mask.getXSize(); ++x) {
            // The mask may extend beyond the patch. There, the nearest known pixel supplies the
            // colour.
            const size_t at = patch.at(std::clamp(mask.xMaskToImage(x), known.left(), known.right()),
                                       std::clamp(mask.yMaskToImage(y), known.top(), known.bottom()));
            const auto sample = [&](size_t c) { return patch.samples[c][at] / 65535.0; };
            colours.set(x, y, {sample(0), sample(1), sample(2)}, profileSRGB);
        }
    }
    findPupil(mask, std::move(colours), profileSRGB);
}

// Without the colons, this would call itself.
void RedeyeRenderer::attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth) { ::attenuateMask(mask, radius, cx, cy, smooth); }
