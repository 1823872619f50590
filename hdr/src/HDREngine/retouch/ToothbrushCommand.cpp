/*
 * Takes the colour out of the connected area that resembles the clicked pixel. Two tables are
 * built first: one gives the difference of a colour from the clicked one, the other turns this
 * difference into a match from 255 to 0. The flood fill stores the matches in a mask and widens a
 * box around them. Only then is the result changed, within that box, by drawing the channels of a
 * pixel towards its brightest one.
 */
#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/colour/Tetra.h"
#include "HDREngine/retouch/RetouchCommands.h"
#include "core/image/retouch/FloodFill.h"

#include <cmath>

namespace HDREngine {

namespace {

constexpr int tolerance = 15; // in per cent, like softness
constexpr int softness = 10;

/// Returns for each colour difference how well the colours match, from 255 to 0.
template<class T>
std::vector<unsigned char> matchTable()
{
    constexpr int top = std::numeric_limits<T>::max();
    // With 8 bits, `same` is 19 and `soft` is 13. Differences up to 6 thus match fully, 15 gives
    // 170, 32 still gives 9, and from 33 on the table stays 0, which stops the fill.
    constexpr int same = (tolerance * top + 100) / 200, soft = (softness * top + 100) / 200;
    constexpr int low = std::max(same - soft, 0), high = same + soft;
    std::vector<unsigned char> table(top + 1);
    for (int i = 0; i <= high; ++i)
        table[i] = i <= low ? 255 : (unsigned char)std::min((high + 1.0 - i) / (high + 1 - low) * 255.9999, 255.0);
    return table;
}

/// Returns the difference of each colour from `reference`. Hue and purity have ten times the weight of lightness.
template<class T>
Tetra<T> differenceTable(const T *reference)
{
    constexpr double top = std::numeric_limits<T>::max();
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    const auto place = [spec](const T *rgb) {
        const Triple xyY = ColorUtils::RGBDtoxyY({rgb[0] / top, rgb[1] / top, rgb[2] / top}, spec);
        return Triple{xyY[0], xyY[1], 0.1 * ColorUtils::YtoL(xyY[2])};
    };
    TetraSamples<T> samples(2, 2, 2, 2, 2);
    for (int axis = 0; axis < 3; ++axis) {
        // Makes the clicked colour itself a node, where the difference is 0. The other nodes are
        // evenly spaced in lightness.
        samples.addSample(axis, reference[axis]);
        for (int i = 0; i < 30; ++i)
            samples.addSample(axis, toSample<T>(ColorUtils::LtoD(i / 29.0, spec)));
    }
    return Tetra<T>(3, 1, samples, [place, from = place(reference)](const T *in, T *out) {
        const Triple to = place(in);
        *out = toSample<T>(3 * std::hypot(to[0] - from[0], to[1] - from[1], to[2] - from[2]));
    });
}

}

template<class T>
bool ToothbrushCommand<T>::doImpl()
{
    constexpr double top = std::numeric_limits<T>::max();
    const int width = this->source.width(), height = this->source.height();
    if (point.x < 0 || point.y < 0 || point.x >= width || point.y >= height)
        return false;
    const Tetra<T> differences = differenceTable(this->source.pixel(point.x, point.y));
    const std::vector<unsigned char> match = matchTable<T>();
    const BaseData<unsigned char> mask(width, height, 1);
    HDRRect<int> box{point.x, point.y, point.x + 1, point.y + 1};
    int untilPoll = 0;
    floodFill(width, height, point.x, point.y, [&](int x, int y) {
        // A value above 0 also marks the place as visited, which the fill needs to come to an end.
        // A place without a match stays 0 and may be tested again, with the same answer.
        unsigned char &covered = *mask.pixel(x, y);
        if (covered)
            return false;
        T difference;
        differences.transform(this->source.pixel(x, y), &difference, 1, 3, 1);
        covered = match[difference];
        if (!covered)
            return false;
        box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x + 1), std::max(box.bottom, y + 1)};
        // Polls at the first pixel taken, and then again after 16384 others, because a check for
        // each pixel would be costly.
        if (this->event && --untilPoll < 0) {
            untilPoll = 1 << 14;
            this->event->throwIfCancelled();
        }
        return true;
    });

    *this->changed = box;
    const double amount = std::clamp(strength, 0, 100) / 100.0;
    for (int y = box.top; y < box.bottom; ++y) {
        if (this->event)
            this->event->throwIfCancelled();
        for (int x = box.left; x < box.right; ++x) {
            const double weight = *mask.pixel(x, y) / 255.0 * amount;
            if (weight == 0)
                continue;
            T *const pixel = this->result.pixel(x, y);
            // Must be computed before the loop, which overwrites the channels. With a match of 170
            // and a strength of 50 the weight is 1/3, and a pixel of 200, 180, 120 becomes 200,
            // 187, 147.
            const double brightest = std::max({pixel[0], pixel[1], pixel[2]}) / top;
            for (int c = 0; c < 3; ++c)
                pixel[c] = toSample<T>(std::lerp(pixel[c] / top, brightest, weight));
        }
    }
    return true;
}

template struct ToothbrushCommand<unsigned char>;
template struct ToothbrushCommand<unsigned short>;

}
