/*
 * Converts colours by closed formulas, without tables or state.
 */
#include "spare/pictures/ColorPlaces.h"

#include <cmath>

void erimmi2XYZd(const unsigned short *rgb, double *xyz)
{
    const auto linear = [](unsigned short value) {
        // Both branches give about 0.0027 here, so the straight part near black joins the
        // logarithmic curve almost without a step.
        constexpr unsigned short straightBelow = 5171;
        const double part = value / 65535.0;
        return value < straightBelow ? part * 0.002718 * 12.6436 : std::pow(10, part * 5.5 - 3);
    };
    const double r = linear(rgb[0]), g = linear(rgb[1]), b = linear(rgb[2]);
    xyz[0] = 0.797675 * r + 0.135192 * g + 0.0313534 * b;
    xyz[1] = 0.28804 * r + 0.711874 * g + 0.000086 * b;
    xyz[2] = 0.82521 * b;
}

void calcXYFromTemp(int kelvin, double &x, double &y)
{
    // The formula is valid from 4000 to 7000 K. It is used for all temperatures, so that the scale has no step.
    const double t = kelvin == 0 ? 1 : kelvin;
    // 5000 K gives about x = 0.3457 and y = 0.3587.
    x = -4.607e9 / (t * t * t) + 2.9678e6 / (t * t) + 0.09911e3 / t + 0.244063;
    y = -3 * x * x + 2.87 * x - 0.275;
}

void calcUVFromTemp(int kelvin, double &u, double &v)
{
    double x, y;
    calcXYFromTemp(kelvin, x, y);
    // This is half of the usual 12y - 2x + 3, hence 2x and 3y below instead of 4x and 6y.
    double divisor = 6 * y - x + 1.5;
    if (divisor == 0)
        divisor = 1;
    u = 2 * x / divisor;
    v = 3 * y / divisor;
}
