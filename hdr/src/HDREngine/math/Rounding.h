#pragma once

#include <cmath>

namespace HDREngine {

/// Rounds up, but returns a value that is barely above an integer unchanged.
inline double tolerantCeil(double value)
{
    const double up = std::ceil(value);
    return up - value > 0.999999 ? value : up;
}

}
