#pragma once

#include <cmath>

/// The zoom levels of the viewer. Each level is the previous one times the square root of 2. Level 0 is 100%: a pixel
/// of the photo is a pixel of the screen.
namespace ZoomLevels {

inline constexpr int lowest = -10, highest = 6;

inline double factor(int level) { return std::exp2(level / 2.0); }
/// Returns the first level that is at least as large, or the highest level if there is none.
inline int atLeast(double factor)
{
    int level = lowest;
    while (level < highest && ZoomLevels::factor(level) < factor * (1 - 1e-9))
        ++level;
    return level;
}

}
