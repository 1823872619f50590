/*
 * Estimates the colour of neutral light in an image from its least colourful pixels. doImpl reads
 * a grid of pixels, and neutralityOf gives each a chroma, by which it is listed, or rejects it. A
 * second pass walks the lists from the most neutral upwards and sums their colours, whose mean
 * becomes whitePoint.
 */
#include "HDREngine/tone/CalcWhitePointCommand.h"

#include "HDREngine/colour/ColorUtils.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <map>
#include <vector>

namespace HDREngine {

namespace {

constexpr int samplesWanted = 300000;
constexpr int highestChroma = 2000; ///< in tenths

/// Returns the chroma in tenths, or -1 if the colour is too dark or too light.
int neutralityOf(const Triple &rgb)
{
    const Triple XYZ = ColorUtils::MonitorRGB2XYZ(rgb);
    const auto f = [](double t) { return t > 0.008856 ? std::pow(t, 0.333333) : 7.787 * t + 0.137931; };
    // Dividing by the reference white makes x, y and z equal for neutral colours, so a and b
    // become 0.
    const double x = f(XYZ[0] / 0.9505), y = f(XYZ[1]), z = f(XYZ[2] / 1.0891);
    const int L = int(XYZ[1] > 0.008856 ? 116 * y - 16 : 903.3 * XYZ[1]);
    if (L < 30 || L > 90)
        return -1;
    const int a = int((x - y) * 500), b = int((y - z) * 200);
    return int(std::sqrt(double(a * a + b * b)) * 10);
}

}

template<class T>
bool CalcWhitePointCommand<T>::doImpl()
{
    using Colour = std::array<T, 3>;
    constexpr double top = std::numeric_limits<T>::max();
    const double size = double(source.width()) * source.height() / samplesWanted;
    // An image of 6000 x 4000 pixels has a size of 80, so both steps are 8.
    const int rowStep = size < 1 ? 1 : int(std::sqrt(size));
    const int columnStep = size < 1 ? 1 : std::max(2, rowStep);

    std::vector<std::vector<Colour>> byChroma(highestChroma + 1);
    int64_t counted = 0;
    int colourfullest = 0;
    for (int y = 0; y < source.height(); y += rowStep) {
        if (delegate)
            delegate->throwIfCancelled();
        for (int x = 0; x < source.width(); x += columnStep) {
            const T *const pixel = source.row(y) + 3 * std::size_t(x);
            const int chroma = neutralityOf({pixel[0] / top, pixel[1] / top, pixel[2] / top});
            // byChroma has entries only up to highestChroma, so a higher value must not reach the
            // index below.
            if (chroma > highestChroma)
                return false;
            if (chroma < 0)
                continue;
            byChroma[chroma].push_back({pixel[0], pixel[1], pixel[2]});
            colourfullest = std::max(colourfullest, chroma);
            ++counted;
        }
    }

    // Uses the lowest quarter of the chroma range, and higher values until there are more than 5 % of the pixels. These
    // colours are added in the order in which they were found, each with all its pixels.
    int64_t total = 0;
    std::array<int64_t, 3> sums = {};
    const auto take = [&](const Colour &colour, int64_t count) {
        total += count;
        for (int c = 0; c < 3; ++c)
            sums[c] += count * colour[c];
    };
    // If the highest chroma found is 400, which means 40.0, all colours up to 100 are taken.
    const int quarter = colourfullest * 25 / 100;
    for (int chroma = 0; chroma <= quarter; ++chroma)
        for (const Colour &colour : byChroma[chroma])
            take(colour, 1);
    // With 1000 counted pixels, this continues until total is at least 51.
    for (int chroma = quarter + 1; chroma <= colourfullest && total <= counted * 5 / 100; ++chroma) {
        std::map<Colour, int64_t> counts;
        for (const Colour &colour : byChroma[chroma])
            ++counts[colour];
        for (const Colour &colour : byChroma[chroma]) {
            if (total > counted * 5 / 100)
                break;
            // The first occurrence takes the whole count and leaves 0, so that later ones add
            // nothing.
            take(colour, std::exchange(counts[colour], 0));
        }
    }
    // The total is 0 only if no pixel was counted. Then whitePoint stays as it was, and the
    // command still succeeds.
    if (total > 0)
        whitePoint = {T(sums[0] / total), T(sums[1] / total), T(sums[2] / total)};
    return true;
}

template struct CalcWhitePointCommand<unsigned char>;
template struct CalcWhitePointCommand<unsigned short>;

}
