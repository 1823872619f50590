#include "core/image/retouch/PupilFinder.h"

#include "core/math/CExtent3D.h"
#include "core/math/CKMeans.h"

#include <cmath>
#include <limits>

void EyeColours::set(int x, int y, const Triple &rgb, const SColorSpecRGB &spec)
{
    const auto Lab = EncodeLab(RGBDtoLab(rgb, spec), false);
    L(x, y) = Lab[0];
    a(x, y) = Lab[1];
    b(x, y) = Lab[2];
}

bool findPupil(CMask08 &mask, EyeColours planes, const SColorSpecRGB &spec, const LoopControl &control)
{
    const int side = mask.getXSize(), middle = side / 2;
    const auto forAll = [side](const auto &work) {
        for (int y = 0; y < side; ++y) {
            for (int x = 0; x < side; ++x)
                work(x, y);
        }
    };

    // Eyes are often grainy
    for (CMask08 *chroma : {&planes.a, &planes.b}) {
        chroma->blur(2);
        chroma->blur(2);
    }
    std::vector<Triple> colours;
    colours.reserve(size_t(side) * size_t(side));
    forAll([&](int x, int y) { colours.push_back(DecodeLab({planes.L(x, y), planes.a(x, y), planes.b(x, y)}, false)); });
    const auto colourAt = [&](int x, int y) -> const Triple & { return colours[size_t(y) * size_t(side) + size_t(x)]; };

    // Pupil, iris, white, skin and reflections
    CKMeans groups(side * side, 5, 3);
    groups.addNewVectors(side * side, colours.front().data());
    if (!groups.runKMeans(0.001, control))
        return false;
    forAll([&](int x, int y) { mask(x, y) = quint8(groups.getMeanID(y * side + x)); });

    // The pupil's is that of the strongest colour near the centre
    double strongest = -1;
    quint8 pupil = 0;
    for (int y = std::max(middle - 3, 0); y <= std::min(middle + 3, side - 1); ++y) {
        for (int x = std::max(middle - 3, 0); x <= std::min(middle + 3, side - 1); ++x) {
            const Triple rgb = LabtoRGBL(colourAt(x, y), spec);
            const double strength = std::ranges::max(rgb) - std::ranges::min(rgb);
            if (strength > strongest) {
                strongest = strength;
                pupil = mask(x, y);
            }
        }
    }
    int seedX = middle, seedY = middle, nearest = std::numeric_limits<int>::max();
    forAll([&](int x, int y) {
        const int distance = (x - middle) * (x - middle) + (y - middle) * (y - middle);
        if (mask(x, y) == pupil && distance < nearest) {
            nearest = distance;
            seedX = x;
            seedY = y;
        }
    });
    mask.seed(seedX, seedY, 255, 0);

    // A little more around it, as far as it has the pupil's colours
    CExtent3D pupilColours;
    forAll([&](int x, int y) {
        if (const auto &[L, a, b] = colourAt(x, y); mask(x, y))
            pupilColours.AddNewPoint(L, a, b);
    });
    mask.dilate();
    mask.dilate();
    mask.removeHoles(255);
    CMask08 connected = mask;
    forAll([&](int x, int y) {
        if (const auto &[L, a, b] = colourAt(x, y); mask(x, y)) {
            const double likeness = std::clamp((pupilColours.MeasureDistance(L, a, b) - 10) / -10, 0.0, 1.0);
            mask(x, y) = std::min(mask(x, y), CastReal64toFF(likeness));
        }
        connected(x, y) = mask(x, y) ? 128 : 0;
    });
    connected.seed(seedX, seedY, 255, 0);
    forAll([&](int x, int y) { mask(x, y) = connected(x, y) ? mask(x, y) : 0; });
    mask.removeHoles(255);

    // It may be darker towards its edge: all that is as red belongs to it, as far as it is connected
    const auto usualRed = [&](const auto &counts) {
        std::vector<double> reds;
        forAll([&](int x, int y) {
            if (counts(x, y))
                reds.push_back(colourAt(x, y)[1]);
        });
        const auto usual = reds.begin() + qsizetype(reds.size() / 2);
        std::ranges::nth_element(reds, usual);
        return reds.empty() ? 0 : *usual;
    };
    const double red = usualRed([&](int x, int y) { return mask(x, y) > 127; });
    const auto redness = [&](int x, int y, double around) { return (colourAt(x, y)[1] - around) / std::max(red - around, 20.0); };
    const double outside = usualRed([&](int x, int y) { return mask(x, y) <= 127; });
    forAll([&](int x, int y) { connected(x, y) = mask(x, y) > 127 || redness(x, y, outside) > 0.6 ? 128 : 0; });
    connected.seed(seedX, seedY, 255, 0);
    int size = 0;
    forAll([&](int x, int y) {
        mask(x, y) = std::max(mask(x, y), connected(x, y));
        size += mask(x, y) > 127;
    });
    mask.removeHoles(255);

    // Along the edge its colour is mixed with the iris: a few pixels more, if it is large
    const CMask08 found = mask;
    const int more = std::max(1, int(std::lround(std::sqrt(size / M_PI) / 7)));
    for (int i = 0; i < more; ++i)
        mask.dilate();
    CMask08 beyond = mask;
    for (int i = 0; i <= more; ++i)
        beyond.dilate();
    const double iris = usualRed([&](int x, int y) { return beyond(x, y) && !mask(x, y); });
    forAll([&](int x, int y) {
        const double share = std::clamp((redness(x, y, iris) - 0.05) / 0.15, 0.0, 1.0);
        if (mask(x, y) > found(x, y))
            mask(x, y) = std::max(found(x, y), std::min(mask(x, y), CastReal64toFF(share)));
    });
    attenuateMask(mask, middle - 1, middle, middle, false);
    mask.blur(2); // also softens the edge of the disc
    return true;
}

void attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth)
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
