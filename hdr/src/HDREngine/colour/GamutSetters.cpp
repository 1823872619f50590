/*
 * Measures and changes the saturation and luminance of RGB colours with respect to the cube from 0
 * to 1. The calculations take place in RGBY, and the variants for other encodings convert to it
 * and back. Saturation is the position on the line from the grey of equal luminance to the surface
 * of the cube, which toFirstEdge() finds. Luminance is lowered by scaling, but raised along a
 * Bézier curve whose position is found by Newton's method.
 */
#include "HDREngine/colour/GamutSetters.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

// Returns the position of x on the way from a to b, which may be outside 0 to 1: for 2, 3 and 6 it
// is 0.25. If a and b coincide, there is no such position, and the result is 0.5.
double InvLerp(double a, double x, double b)
{
    return std::abs(a - b) <= 1e-10 ? 0.5 : (x - a) / (b - a);
}

namespace ColorUtils {

namespace {

bool isGrey(const Triple &rgb)
{
    return rgb[0] == rgb[1] && rgb[1] == rgb[2];
}

/// Moves along the line from the grey through the colour until the first channel reaches its edge. edge(channel)
/// returns this edge, or nothing if the channel doesn't matter.
template<typename Edge>
Triple toFirstEdge(const Triple &rgb, double grey, Edge edge)
{
    // Callers must make sure that at least one channel has an edge, or this huge factor is
    // applied.
    double nearest = 1e10;
    for (const double channel : rgb) {
        if (const std::optional<double> at = edge(channel))
            nearest = std::min(nearest, InvLerp(grey, *at, channel));
    }
    Triple result;
    std::transform(rgb.begin(), rgb.end(), result.begin(), [&](double c) { return grey + (c - grey) * nearest; });
    return result;
}

/// Solves (1 + dark - 2 full) K^2 + 2 (full - dark) K + (dark - target) = 0, and returns the root closest to 0.5.
double quadraticRoot(double dark, double full, double target)
{
    // These are the coefficients of the curve (1 - K)^2 dark + 2 K (1 - K) full + K^2, which ends
    // at 1.
    const double a = 1 + dark - 2 * full, b = 2 * (full - dark), c = dark - target;
    if (std::abs(a) < 1e-12)
        return b == 0 ? 0.5 : std::clamp(-c / b, 0.0, 1.0);
    // Rounding may push the discriminant just below 0.
    const double root = std::sqrt(std::max(b * b - 4 * a * c, 0.0));
    const double first = (-b + root) / (2 * a), second = (-b - root) / (2 * a);
    return std::clamp(std::abs(first - 0.5) < std::abs(second - 0.5) ? first : second, 0.0, 1.0);
}

}

Triple ExpandRGBColor3D(const Triple &rgb, double anchor)
{
    const double grey = std::clamp(anchor, 0.0, 1.0);
    // No channel would have an edge here.
    if (isGrey(rgb) && rgb[0] == grey)
        return rgb;
    return toFirstEdge(rgb, grey, [&](double channel) -> std::optional<double> {
        if (channel == grey)
            return std::nullopt;
        return channel > grey ? 1 : 0;
    });
}

Triple ClampRGBColor3D(const Triple &rgb, double anchor)
{
    if (std::all_of(rgb.begin(), rgb.end(), [](double c) { return c >= 0 && c <= 1; }))
        return rgb;
    return toFirstEdge(rgb, std::clamp(anchor, 0.0, 1.0), [](double channel) -> std::optional<double> {
        // Channels inside the range don't matter: the factor is at most 1, so they stay between
        // their value and the grey.
        if (channel >= 0 && channel <= 1)
            return std::nullopt;
        return channel > 1 ? 1 : 0;
    });
}

double RGBYGetSR(const Triple &rgb, const SColorSpecRGB &spec)
{
    if (isGrey(rgb))
        return 0;
    const double Y = RGBYGetY(rgb, spec);
    const Triple full = ExpandRGBColor3D(rgb, Y);
    // Every channel that differs from Y has the same ratio, but the largest distance gives the
    // most exact one.
    const auto farthest = std::max_element(full.begin(), full.end(), [&](double a, double b) {
        return std::abs(a - Y) < std::abs(b - Y);
    });
    return InvLerp(Y, rgb[farthest - full.begin()], *farthest);
}

double RGBDGetSR(const Triple &rgb, const SColorSpecRGB &spec)
{
    return RGBYGetSR(RGBDtoRGBY(rgb, spec), spec);
}

Triple RGBYSetSR(const Triple &rgb, const SColorSpecRGB &spec, double saturation)
{
    const double Y = RGBYGetY(rgb, spec);
    Triple result = ExpandRGBColor3D(rgb, Y);
    // Starts from the fully expanded colour, so the old saturation has no influence: 0 gives grey,
    // and 1 the surface of the cube.
    for (double &channel : result)
        channel = Y + (channel - Y) * saturation;
    return result;
}

Triple RGBDSetSR(const Triple &rgb, const SColorSpecRGB &spec, double saturation)
{
    return RGBYtoRGBD(RGBYSetSR(RGBDtoRGBY(rgb, spec), spec, saturation), spec);
}

Triple RGBYSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor)
{
    const auto scaled = [](const Triple &v, double factor) { return Triple{v[0] * factor, v[1] * factor, v[2] * factor}; };
    Triple start;
    std::transform(rgb.begin(), rgb.end(), start.begin(), [](double c) { return std::clamp(c, 0.0, 1.0); });
    // Black ends here, too, so the largest channel is above 0 in the divisions below.
    if (isGrey(start))
        return {luminance, luminance, luminance};
    const double startY = RGBYGetY(start, spec);
    // Darkening keeps the ratio of the channels: half the luminance turns 0.8, 0.4, 0.2 into 0.4,
    // 0.2, 0.1.
    if (luminance <= startY)
        return scaled(start, luminance / startY);

    // Brighter: a Bézier curve from the colour towards its purest, brightest form, and on to the surface of the cube
    const Triple pure = scaled(start, 1 / *std::max_element(start.begin(), start.end()));
    const double pureY = RGBYGetY(pure, spec);
    // Scales to luminance 1, then moves towards a grey until no channel exceeds 1. A negative
    // anchor means that the wanted luminance itself is this grey.
    const Triple end = ClampRGBColor3D(scaled(pure, 1 / pureY), anchor >= 0 ? anchor : luminance);
    const double endY = RGBYGetY(end, spec);
    double target = luminance;
    if (anchor >= 0 && anchor < 1) {
        // Finds the position on a curve that ends at white, so that every target up to 1 has a position on this one
        const double K = quadraticRoot(startY, pureY, luminance);
        // The same position on the curve that ends at endY instead of 1.
        target = startY + 2 * (pureY - startY) * K + (startY - 2 * pureY + endY) * K * K;
    }

    // The first guess treats the curve as a straight line. Newton's method then refines it.
    double t = InvLerp(startY, target, endY);
    for (int round = 0; round < 50; ++round) {
        // Luminance of the curve at t. Both middle control points are the pure colour, so its
        // weight is 3 t (1 - t).
        const double value = startY - 3 * (startY - pureY) * t * (1 - t) + (endY - startY) * t * t * t;
        const double slope = -3 * (startY - pureY) * (1 - 2 * t) + 3 * (endY - startY) * t * t;
        // On a flat stretch the step would explode, so a step of 0 ends the loop.
        const double step = std::abs(slope) > 1e-6 ? (value - target) / slope : 0;
        t -= step;
        if (std::abs(step) <= 1e-4)
            break;
    }
    // The method may overshoot. Within 0 to 1 the weights aren't negative and add up to 1, so the
    // result stays between the three colours: at 0.5 they are 0.125, 0.75 and 0.125.
    t = std::clamp(t, 0.0, 1.0);
    Triple result;
    for (int c = 0; c < 3; ++c)
        result[c] = std::pow(1 - t, 3) * start[c] + 3 * t * (1 - t) * pure[c] + t * t * t * end[c];
    return result;
}

Triple RGBLSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor)
{
    return RGBYtoRGBL(RGBYSetY(RGBLtoRGBY(rgb), spec, luminance, anchor));
}

Triple RGBDSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor)
{
    return RGBYtoRGBD(RGBYSetY(RGBDtoRGBY(rgb, spec), spec, luminance, anchor), spec);
}

Triple RGBLSetL(const Triple &rgb, const SColorSpecRGB &spec, double lightness, double anchor)
{
    // A negative anchor is a marker, not a lightness, so it is passed on without conversion.
    return RGBLSetY(rgb, spec, LtoY(lightness), anchor < 0 ? anchor : LtoY(anchor));
}

Triple RGBDSetL(const Triple &rgb, const SColorSpecRGB &spec, double lightness, double anchor)
{
    return RGBDSetY(rgb, spec, LtoY(lightness), anchor < 0 ? anchor : LtoY(anchor));
}

}
}
