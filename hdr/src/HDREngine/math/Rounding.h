#pragma once

#include <cmath>

namespace HDREngine {

/// Rounds up, but not from a hair above a whole number.
inline double tolerantCeil(double value)
{
    const double up = std::ceil(value);
    return up - value > 0.999999 ? value : up;
}

}
