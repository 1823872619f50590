#pragma once

#include <cmath>

/// At which sizes photos are shown in the viewer: each level is the square root of 2 times the one before, and level 0 shows a pixel of
/// the photo on each of the screen.
namespace ZoomLevels {

inline constexpr int lowest = -10, highest = 6;

inline double factor(int level) { return std::exp2(level / 2.0); }
/// The first level that is at least as large; the highest if none is.
inline int atLeast(double factor)
{
    int level = lowest;
    while (level < highest && ZoomLevels::factor(level) < factor * (1 - 1e-9))
        ++level;
    return level;
}

}
