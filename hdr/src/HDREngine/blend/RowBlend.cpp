/*
 * Blends a row of brush pixels into a row of the image in any of the blend modes. The row first
 * goes to blendSeparable, which handles the modes that treat red, green and blue independently and
 * reports whether it did. What remains needs the whole pixel: Dissolve either replaces it or
 * leaves it, by comparing its coverage with a fixed noise table, while the hue modes convert both
 * colours, exchange components and convert back.
 */
#include "HDREngine/blend/RowBlend.h"

#include "HDREngine/blend/BlendWeights.h"
#include "HDREngine/blend/SeparableBlendKernels.h"
#include "HDREngine/colour/HueModels.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>

namespace HDREngine {

namespace {

template<class T> using BlendPixel = std::array<T, 3>;

/// Combines some components of the brush's colour with the others of the image's colour.
template<class Colour, class Hue, class Saturation, class Light>
Colour mixed(const Colour &brush, const Colour &image, int mode, Hue hue, Saturation saturation, Light light)
{
    Colour result = image;
    const bool isLight = mode == BlendLegacyLuminosity || mode == BlendTrueLightness;
    const bool isHue = mode == BlendLegacyHue || mode == BlendTrueHue;
    const bool isSaturation = mode == BlendLegacySaturation || mode == BlendTrueSaturation;
    if (isLight)
        light(result) = light(brush);
    // The two colour modes set none of the three flags, so they take both hue and saturation from
    // the brush and keep only the image's lightness.
    if (!isLight && !isSaturation)
        hue(result) = hue(brush);
    if (!isLight && !isHue)
        saturation(result) = saturation(brush);
    return result;
}

/// Calculates in bytes, even for 16-bit images.
template<class T>
BlendPixel<T> blendLegacyHue(const T *s, const T *d, int mode)
{
    constexpr int shift = Blend::depth<T> - 8;
    const auto toHSY = [](const T *rgb) { return ColorUtils::RGB_to_HSY_Fract(rgb[0] >> shift, rgb[1] >> shift, rgb[2] >> shift); };
    const auto colour = mixed(toHSY(s), toHSY(d), mode, [](auto &c) -> auto & { return c.H; },
                              [](auto &c) -> auto & { return c.S; }, [](auto &c) -> auto & { return c.Y; });
    const auto bytes = ColorUtils::HSY_Fract_to_RGB(colour);
    // 257 stretches 255 to exactly 65535. Multiplying by 256 would end at 65280, and white would
    // turn grey.
    constexpr int scale = shift ? 257 : 1;
    return {T(bytes[0] * scale), T(bytes[1] * scale), T(bytes[2] * scale)};
}

template<class T>
BlendPixel<T> blendTrueHue(const T *s, const T *d, int mode)
{
    constexpr double top = Blend::maximum<T>;
    const auto toHSL = [](const T *rgb) { return ColorUtils::ClassicRGBtoHSL({rgb[0] / top, rgb[1] / top, rgb[2] / top}); };
    const Triple rgb = ColorUtils::ClassicHSLtoRGB(
        mixed(toHSL(s), toHSL(d), mode, [](auto &c) -> auto & { return c[0]; }, [](auto &c) -> auto & { return c[1]; },
              [](auto &c) -> auto & { return c[2]; }));
    // Rounding in the conversions can leave a value slightly outside 0 to 1. Without the clamp, it
    // could wrap around in T.
    const auto toSample = [](double value) { return T(std::lround(std::clamp(value, 0.0, 1.0) * top)); };
    return {toSample(rgb[0]), toSample(rgb[1]), toSample(rgb[2])};
}

template<class T>
void blendHues(T *image, const T *brush, int pixels, int mode, unsigned opacity)
{
    using namespace Blend;
    for (int i = 0; i < pixels; ++i, image += 3, brush += 4) {
        const uint32_t effective = effectiveCoverage<T>(brush[3], opacity);
        // Skips the costly conversions, and keeps a pixel that isn't painted exactly as it was.
        if (effective == 0)
            continue;
        const uint32_t weight = coverageWeight<T>(effective);
        // Relies on the order of BlendMode: the legacy hue modes come before BlendTrueHue, the
        // true ones from there on.
        const BlendPixel<T> colour = mode < BlendTrueHue ? blendLegacyHue(brush, image, mode) : blendTrueHue(brush, image, mode);
        for (int c = 0; c < 3; ++c)
            image[c] = T(approach(approach(image[c], colour[c], brush[3] + 1u, depth<T>), colour[c], weight, depth<T>));
    }
}

// Must be a power of two, because positions are wrapped with & (dissolveSize - 1).
constexpr int dissolveSize = 128;

/// Always returns the same numbers, so that a stroke looks the same whenever it is painted. Uses a separate generator.
const std::array<unsigned char, dissolveSize * dissolveSize> &dissolveThresholds()
{
    static const auto thresholds = [] {
        std::array<unsigned char, dissolveSize * dissolveSize> table;
        char state[128];
        // Must be zeroed before initstate_r, which reads it. The fixed seed 1 then makes the table
        // the same in each run.
        random_data generator = {};
        initstate_r(1, state, sizeof state, &generator);
        for (unsigned char &threshold : table) {
            int32_t number;
            random_r(&generator, &number);
            // Gives 0 to 253, so a share of 253 or more paints every pixel.
            threshold = static_cast<unsigned char>(number % 254);
        }
        return table;
    }();
    return thresholds;
}

template<class T>
void dissolve(T *image, const T *brush, int pixels, unsigned opacity, HDRPoint<int> position)
{
    const auto &thresholds = dissolveThresholds();
    // The noise repeats every 128 pixels and is tied to the image, not to the brush row. The mask
    // also wraps negative positions properly: -1 becomes 127.
    const int row = (position.y & (dissolveSize - 1)) * dissolveSize;
    for (int i = 0; i < pixels; ++i, image += 3, brush += 4) {
        // The share runs from 0 to 255 for both sample types. A share of 127 passes the thresholds
        // 0 to 127, about half of them. The test for at least 1 is needed because a threshold can
        // be 0, which would let uncovered pixels through.
        const uint32_t share = Blend::divide<T>(opacity * brush[3]);
        if (share >= 1 && share >= thresholds[row + ((position.x + i) & (dissolveSize - 1))])
            std::copy_n(brush, 3, image);
    }
}

}

template<class T>
void RowBlend<T>::operator()(T *image, const T *brush, int pixels) const
{
    check(mode >= 0 && mode < BlendModeCount, "Unsupport blend mode!");
    // The call does the blending as well as the test, so it must come first. It returns false
    // without touching the image for Dissolve, Paint Behind and the hue modes.
    if (blendSeparable(image, brush, pixels, mode, opacity) || mode == BlendPaintBehind)
        return;
    if (mode == BlendDissolve)
        dissolve(image, brush, pixels, opacity, position);
    else
        blendHues(image, brush, pixels, mode, opacity);
}

// The body of the operator is only visible here, so these two instantiations are the sample types
// that other files can link to.
template struct RowBlend<unsigned char>;
template struct RowBlend<unsigned short>;

}
