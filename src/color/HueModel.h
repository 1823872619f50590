#pragma once

#include <algorithm>
#include <cmath>

/// Hue, saturation and brightness for loops over pixels: each step is one that the compiler can do for many pixels at once.
/// Hues are in sixths of the circle, from red (0) over green (2) and blue (4) to below 6.
namespace HueModel {

struct Color
{
    float red, green, blue;
};

/// Two models of the same hues: the brightest channel as the value, or the middle between it and the darkest one.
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

/// Saturations lie between 0 and 1, also for colours beyond white.
template<Model model> [[gnu::always_inline]] inline Hsv fromRgb(Color c)
{
    const float largest = std::max(std::max(c.red, c.green), c.blue), smallest = std::min(std::min(c.red, c.green), c.blue);
    const float range = largest - smallest, sum = largest + smallest;
    // Chosen before the division: so there is only one, as divisions take long
    const bool isRed = c.red == largest, isGreen = c.green == largest;
    const float apart = isRed ? c.green - c.blue : isGreen ? c.blue - c.red : c.red - c.green;
    const float hue = (isRed ? 0.0f : isGreen ? 2.0f : 4.0f) + apart / (range > 0 ? range : 1);
    // The range that a pure colour of this brightness has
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
