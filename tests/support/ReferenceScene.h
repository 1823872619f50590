// A small computed picture that reveals errors of many kinds, because all its edges and channels differ.
#pragma once

#include <array>
#include <algorithm>
#include <cmath>

namespace ReferenceScene {

inline constexpr int width = 96, height = 64;
inline constexpr int pupilX = 24, pupilY = 24, spotX = 14, spotY = 38, toothX = 24, toothY = 46, dustX = 76, dustY = 22;

/// Returns red, green and blue from 0 to 1, as shown on a screen.
inline std::array<double, 3> colour(int x, int y)
{
    using Colour = std::array<double, 3>;
    static constexpr Colour patches[8] = {{1, 0, 0}, {0, .8, .1}, {.1, .1, 1}, {1, .9, 0}, {0, .8, .9}, {.9, 0, .7}, {.45, .3, .2}, {1, .6, .1}};
    const auto distance = [x, y](double left, double top, double stretch = 1) { return std::hypot((x - left) / stretch, y - top); };
    const auto lit = [](Colour colour, double light, double noise = 0) {
        for (double &sample : colour)
            sample = std::clamp(sample * light + noise, 0.0, 1.0);
        return colour;
    };
    if (y < 6) { // a grey ramp, clipped at both ends
        const double grey = std::clamp((x - 6) / 80.0, 0.0, 1.0);
        return {grey, grey, grey};
    }
    if (y >= 56)
        return patches[x / 12];
    if (distance(24, 32, .85) < 22) { // a face
        if (distance(pupilX, pupilY) < 4.5)
            return {.8, .1, .13};
        if (distance(pupilX, pupilY) < 7)
            return {.3, .45, .5};
        if (distance(pupilX, pupilY, 1.6) < 7)
            return {.92, .9, .9};
        if (std::abs(x - toothX) < 7 && std::abs(y - toothY) < 3)
            return {.85, .78, .5};
        if (std::abs(x - toothX) < 9 && std::abs(y - toothY) < 5)
            return {.7, .25, .28};
        if (distance(spotX, spotY) < 2)
            return {.35, .18, .12};
        return lit({.88, .69, .58}, 1.1 - distance(18, 20) / 60);
    }
    if (x >= 50 && y >= 34) { // a house with a striped wall and fine lines
        if (x >= 80)
            return (x + y) % 4 == 0 ? Colour{.1, .15, .1} : Colour{.75, .8, .7};
        if (x >= 66)
            return x % 3 ? Colour{.15, .1, .2} : Colour{.9, .85, .8};
        return lit({.25, .12, .1}, .2 + (y - 34) / 18.0);
    }
    // The sky, with some noise on the right
    const double dust = 1 - .25 * std::clamp(4 - distance(dustX, dustY), 0.0, 1.0);
    const double noise = x < 60 ? 0 : (unsigned(x * 7919 + y * 104729 + x * y * 613) * 2654435761u >> 24) / 255.0 * .04 - .02;
    return lit({.25 + y / 90.0, .45 + x / 300.0, .95 - y / 120.0}, dust * (.5 + x / 160.0), noise);
}

}
