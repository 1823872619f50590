#include "Pipe/redeye/RedeyeRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/ShotPlaces.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/redeye/CExtent3D.h"
#include "Pipe/redeye/CKMeans.h"
#include "Pipe/redeye/CMask08.h"
#include "core/image/color/ColorSpaces.h"
#include "core/parallel/ParallelLoop.h"

#include <cmath>

QList<RedeyeRect> RedeyeRenderer::getRedeyeRectList(const TileStack &stack, int step, const ProcessingSettings &settings)
{
    const ShotPlaces places(stack, step);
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

/// A grey as light as the colour, and the darker the more colour there was.
void RedeyeRenderer::removeRedEyeColor(double &r, double &g, double &b, double amount)
{
    double red, green, blue;
    RGBDtoRGBL(r, g, b, red, green, blue);
    const double target = RGBLGetL(red, green, blue) * std::clamp(1 - 0.01 * RGBLGetC(red, green, blue), 0.0, 1.0);
    const double part = std::clamp(amount, 0.0, 1.0);
    r = LtoD(red + (target - red) * part);
    g = LtoD(green + (target - green) * part);
    b = LtoD(blue + (target - blue) * part);
}

namespace {

/// The colours of a spot as L*a*b*, with smoothed a* and b*: eyes are often grainy.
struct SpotColours
{
    SpotColours(const CMask08 &like, const PicturePatch &patch, const QRect &bounds) : L(like), a(like), b(like)
    {
        const QRect known = bounds & patch.area;
        for (int y = 0; y < L.getYSize(); ++y) {
            for (int x = 0; x < L.getXSize(); ++x) {
                const size_t at = patch.at(std::clamp(L.xMaskToImage(x), known.left(), known.right()),
                                           std::clamp(L.yMaskToImage(y), known.top(), known.bottom()));
                const auto sample = [&](size_t c) { return patch.samples[c][at] / 65535.0; };
                double lightness, greenRed, blueYellow;
                RGBDtoLab(sample(0), sample(1), sample(2), lightness, greenRed, blueYellow);
                EncodeLab(lightness, greenRed, blueYellow, L(x, y), a(x, y), b(x, y), false);
            }
        }
        for (CMask08 *chroma : {&a, &b}) {
            chroma->blur(2);
            chroma->blur(2);
        }
    }
    std::array<double, 3> at(int x, int y) const
    {
        std::array<double, 3> colour;
        DecodeLab(L(x, y), a(x, y), b(x, y), colour[0], colour[1], colour[2], false);
        return colour;
    }

    CMask08 L, a, b;
};

}

void RedeyeRenderer::buildMask(CMask08 &mask, const PicturePatch &patch, const QRect &bounds)
{
    const int side = mask.getXSize(), middle = side / 2;
    const SpotColours colours(mask, patch, bounds);
    const auto forAll = [side](const auto &work) {
        for (int y = 0; y < side; ++y) {
            for (int x = 0; x < side; ++x)
                work(x, y);
        }
    };

    // Pupil, iris, white, skin and reflections
    CKMeans groups(side * side, 5, 3);
    forAll([&](int x, int y) { groups.addNewVector(colours.at(x, y).data()); });
    groups.runKMeans(0.001);
    forAll([&](int x, int y) { mask(x, y) = quint8(groups.getMeanID(y * side + x)); });

    // The pupil's is that of the strongest colour near the centre
    double strongest = -1;
    quint8 pupil = 0;
    for (int y = middle - 3; y <= middle + 3; ++y) {
        for (int x = middle - 3; x <= middle + 3; ++x) {
            const auto [L, a, b] = colours.at(x, y);
            double red, green, blue;
            LabtoRGBL(L, a, b, red, green, blue);
            const double strength = std::max({red, green, blue}) - std::min({red, green, blue});
            if (strength > strongest) {
                strongest = strength;
                pupil = mask(x, y);
            }
        }
    }
    QPoint seed(middle, middle);
    int nearest = std::numeric_limits<int>::max();
    forAll([&](int x, int y) {
        const int distance = (x - middle) * (x - middle) + (y - middle) * (y - middle);
        if (mask(x, y) == pupil && distance < nearest) {
            nearest = distance;
            seed = {x, y};
        }
    });
    mask.seed(seed.x(), seed.y(), 255, 0);

    // A little more around it, as far as it has the pupil's colours
    CExtent3D pupilColours;
    forAll([&](int x, int y) {
        if (const auto [L, a, b] = colours.at(x, y); mask(x, y))
            pupilColours.AddNewPoint(L, a, b);
    });
    mask.dilate();
    mask.dilate();
    mask.removeHoles(255);
    forAll([&](int x, int y) {
        const auto [L, a, b] = colours.at(x, y);
        const double likeness = std::clamp((pupilColours.MeasureDistance(L, a, b) - 10) / -10, 0.0, 1.0);
        mask(x, y) = std::min(mask(x, y), CastReal64toFF(likeness));
    });

    CMask08 connected = mask;
    forAll([&](int x, int y) { connected(x, y) = mask(x, y) ? 128 : 0; });
    connected.seed(seed.x(), seed.y(), 255, 0);
    forAll([&](int x, int y) { mask(x, y) = connected(x, y) ? mask(x, y) : 0; });
    mask.removeHoles(255);
    attenuateMask(mask, middle - 1, middle, middle, false);
    mask.blur(2); // also softens the edge of the disc
}

/// Limits the mask to a disc.
void RedeyeRenderer::attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth)
{
    for (int y = 0; y < mask.getYSize(); ++y) {
        for (int x = 0; x < mask.getXSize(); ++x) {
            const double distance = std::hypot(x - cx, y - cy), edge = radius / 2.0;
            double amount = distance <= radius ? 1 : 0;
            if (smooth)
                amount = edge > 0 ? std::clamp((radius - distance) / edge, 0.0, 1.0) : 0.5;
            mask(x, y) = std::min(mask(x, y), CastReal64toFF(amount));
        }
    }
}
