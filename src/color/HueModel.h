#pragma once

#include <algorithm>
#include <cmath>

/// Hue, saturation and brightness for loops over pixels, written so that the compiler can vectorize these. Hues are
/// from 0 to below 6: red is 0, green is 2, blue is 4.
namespace HueModel {

struct Color
{
    float red, green, blue;
};

/// Two models with the same hues. Brightness is that of the brightest channel, or its mean with the darkest one.
enum Model { Value, Lightness };

struct Hsv
{
    float hue, saturation, brightness;
};

[[gnu::always_inline]] inline float wrapped(float hue)
{
    hue = hue >= 6 ? hue - 6 : hue;
    return hue < 0 ? hue + 6 : hue;
}

/// The saturation is between 0 and 1, even for colours beyond white.
template<Model model> [[gnu::always_inline]] inline Hsv fromRgb(Color c)
{
    const float largest = std::max(std::max(c.red, c.green), c.blue), smallest = std::min(std::min(c.red, c.green), c.blue);
    const float range = largest - smallest, sum = largest + smallest;
    // Selected before the division, so that there is only one, as divisions are slow
    const bool isRed = c.red == largest, isGreen = c.green == largest;
    const float apart = isRed ? c.green - c.blue : isGreen ? c.blue - c.red : c.red - c.green;
    const float hue = (isRed ? 0.0f : isGreen ? 2.0f : 4.0f) + apart / (range > 0 ? range : 1);
    // The range of a pure colour with this brightness
    const float pure = model == Value ? largest : sum <= 1 ? sum : 2 - sum;
    const float saturation = pure > 0 ? std::min(range / (pure > 0 ? pure : 1), 1.0f) : 0;
    return {hue < 0 ? hue + 6 : hue, saturation, model == Value ? largest : sum / 2};
}

template<Model model> [[gnu::always_inline]] inline Color toRgb(Hsv c)
{
    const float pure = model == Value ? c.brightness : 1 - std::abs(2 * c.brightness - 1);
    const float range = pure * c.saturation;
    const float smallest = c.brightness - (model == Value ? range : range / 2);
    const auto part = [](float share) { return std::min(std::max(share, 0.0f), 1.0f); };
    return {smallest + range * part(std::abs(c.hue - 3) - 1), smallest + range * part(2 - std::abs(c.hue - 2)),
            smallest + range * part(2 - std::abs(c.hue - 4))};
}

}
