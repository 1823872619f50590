/*
 * Turns slider values into lookup tables. For each curve, gammaCurve bends the midtones, then
 * withLevels clips or narrows the ends within the limits from levelsOf. adjustHMS limits the
 * sliders first, and passes the table of each channel through the master table.
 */
#include "HDREngine/tone/HarbexUtils.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace HDREngine::HarbexUtils {

namespace {

/// Maps a range of input levels to a range of output levels.
struct Levels
{
    int inLow = 0;
    int inHigh = 255;
    int outLow = 0;
    int outHigh = 255;
};

Levels levelsOf(int highlight, int shadow)
{
    // A highlight of 20 gives inHigh 204, so more levels become white; -20 gives outHigh 204, so
    // white gets darker. A shadow of -20 gives inLow 51, and 20 gives outLow 51. The high ends
    // must be set first, because they limit the low ends.
    const int top = 255 * highlight / 100, bottom = 255 * shadow / 100;
    Levels levels;
    (highlight > 0 ? levels.inHigh : levels.outHigh) = 255 - std::abs(top);
    levels.inLow = std::min(std::max(-bottom, 0), levels.inHigh);
    levels.outLow = std::min(std::max(bottom, 0), levels.outHigh);
    return levels;
}

template<typename T>
std::vector<T> gammaCurve(int midtone)
{
    constexpr int top = T(~T(0));
    // The two factors keep distance + 128 between 1 and 254, so the logarithm is never 0. A
    // midtone of 50 gives distance 63 and gamma 239, which maps level 128 to 191 in 8 bits.
    const int distance = midtone * (midtone > 0 ? 126 : 127) / 100;
    const int gamma = distance == -1 ? 100 : int(-M_LN2 / std::log((distance + 128) / 255.0) * 100);
    std::vector<T> curve(top + 1);
    for (int v = 0; v <= top; ++v)
        curve[v] = gamma == 100 ? T(v) : T(top * std::pow(double(v) / top, 100.0 / gamma));
    return curve;
}

template<typename T>
std::vector<T> withLevels(const std::vector<T> &source, const Levels &levels)
{
    constexpr std::int64_t top = T(~T(0)), scale = top / 255;
    const std::int64_t inLow = levels.inLow * scale, inHigh = levels.inHigh * scale;
    const std::int64_t outLow = levels.outLow * scale, outHigh = levels.outHigh * scale;
    const std::int64_t steps = inHigh - inLow;
    std::vector<T> curve(top + 1, T(outLow));
    std::int64_t from = 0, error = steps / 2; // position in `source` that corresponds to v
    // Walks through the source in integers and carries the remainder in `error`. With inHigh 204
    // in 8 bits, `from` moves by 1, and by one more in every fourth step, so it arrives at 255.
    for (std::int64_t v = inLow; v <= inHigh; ++v) {
        curve[v] = T(outLow + ((outHigh - outLow) * source[std::min(from, top)] + top / 2) / top);
        // With equal ends, the divisions below would be by 0.
        if (steps == 0)
            break;
        from += top / steps;
        error += top % steps;
        if (error > steps) {
            ++from;
            error -= steps;
        }
    }
    std::fill(curve.begin() + inHigh + 1, curve.end(), T(outHigh));
    return curve;
}

}

template<typename T>
std::vector<std::vector<T>> adjustHMS(const HMS &sliders, int channels)
{
    const auto limited = [](int slider) { return std::clamp(slider, -100, 100); };
    const auto curve = [&](int i) {
        return withLevels(gammaCurve<T>(limited(sliders.midtone[i])), levelsOf(limited(sliders.highlight[i]), limited(sliders.shadow[i])));
    };
    const std::vector<T> master = curve(0);
    if (channels == 1)
        return {master};
    std::vector<std::vector<T>> curves;
    for (int c = 1; c <= channels; ++c) {
        curves.push_back(curve(c));
        for (T &value : curves.back())
            value = master[value];
    }
    return curves;
}

template std::vector<std::vector<unsigned char>> adjustHMS(const HMS &, int);
template std::vector<std::vector<unsigned short>> adjustHMS(const HMS &, int);

}
