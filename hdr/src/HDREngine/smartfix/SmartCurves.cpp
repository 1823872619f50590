/*
 * Calculates the curves of the fix and applies them to single colours. Tables are read forwards by
 * the Lut functions and backwards by their inverses, and doBalance joins both to lead each channel
 * through its own curve to a common target. SmartColour prepares the balance curves and the tone
 * polynomial once. For each colour it then applies balance, black and white point, brightness,
 * shadows and highlights, and at last saturation; each step works on what the one before returned.
 */
#include "HDREngine/smartfix/SmartCurves.h"

#include "HDREngine/colour/GamutSetters.h"
#include "HDREngine/colour/HueModels.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace HDREngine {

namespace {

/// A segment of a cubic spline, between nodes i and i + 1 of a table.
struct SplinePiece
{
    double a0, a1, a2, a3;

    // A uniform cubic B-spline, which passes near the inner nodes and not through them: for nodes
    // 0, 0.6 and 1 it has (0 + 2.4 + 1) / 6 = 0.567 in the middle. Needs a node i + 1.
    SplinePiece(std::span<const double> v, int i)
    {
        const int last = int(v.size()) - 1;
        // The missing neighbour continues the line through the two outer nodes. This makes a0
        // equal to v[0], so that the curve starts exactly at its first node; p3 does the same for
        // the end.
        const double p0 = i > 0 ? v[i - 1] : 2 * v[0] - v[1];
        const double p1 = v[i], p2 = v[i + 1];
        const double p3 = i + 2 <= last ? v[i + 2] : 2 * v[last] - v[last - 1];
        a0 = (p0 + 4 * p1 + p2) / 6;
        a1 = (p2 - p0) / 2;
        a2 = (p0 - 2 * p1 + p2) / 2;
        a3 = (p3 - 3 * p2 + 3 * p1 - p0) / 6;
    }
    double operator()(double t) const { return ((a3 * t + a2) * t + a1) * t + a0; }
};

/// Returns the node below a position from 0 to 1, and the fraction of the distance to the next node.
std::pair<int, double> nodeBelow(double x, std::size_t count)
{
    const double place = std::clamp(x, 0.0, 1.0) * (count - 1);
    // Position 1 gets the last segment with a fraction of 1, so that node + 1 always exists. With
    // 22 nodes, 0.5 is place 10.5: node 10 and fraction 0.5.
    const int node = std::min(int(place), int(count) - 2);
    return {node, place - node};
}

}

double LutLinear(double x, std::span<const double> table)
{
    if (table.size() < 2)
        return table.empty() ? 0 : table[0];
    const auto [node, t] = nodeBelow(x, table.size());
    return std::lerp(table[node], table[node + 1], t);
}

double LutCubic(double x, std::span<const double> table)
{
    if (table.size() < 3)
        return LutLinear(x, table);
    const auto [node, t] = nodeBelow(x, table.size());
    return t == 1 ? table.back() : SplinePiece(table, node)(t);
}

double InvLutLinear(double y, std::span<const double> table)
{
    if (table.size() < 2)
        return 0.5;
    // The sign lets a falling table be searched like a rising one. The table must not change
    // direction, or the search may miss the place.
    const double sign = table.back() >= table.front() ? 1 : -1;
    if (sign * y <= sign * table.front())
        return 0;
    if (sign * y >= sign * table.back())
        return 1;
    // Throughout the search y is above the value at `low` and not above the one at `high`, so the
    // two differ when InvLerp gets them. For the table 0, 0.2, 1 and y = 0.6, it ends at node 1
    // with half a step: 1.5 / 2 = 0.75.
    std::size_t low = 0, high = table.size() - 1;
    while (high - low > 1) {
        const std::size_t middle = (low + high) / 2;
        (sign * table[middle] < sign * y ? low : high) = middle;
    }
    return (low + InvLerp(table[low], y, table[high])) / (table.size() - 1);
}

double InvLutCubic(double y, std::span<const double> table)
{
    if (table.size() < 3)
        return InvLutLinear(y, table);
    const double sign = table.back() >= table.front() ? 1 : -1;
    if (sign * y <= sign * table.front())
        return 0;
    if (sign * y >= sign * table.back())
        return 1;
    const int last = int(table.size()) - 2;
    int node = 0;
    // Looks for the first segment whose ends enclose y. The ends come from the spline, because its
    // values differ from the nodes. If no earlier segment fits, the last one is taken.
    while (node < last) {
        const SplinePiece piece(table, node);
        const double start = piece(0), end = piece(1);
        if (y == start || (y < start) != (y < end))
            break;
        ++node;
    }
    const SplinePiece piece(table, node);
    double low = 0, high = 1;
    // The limit is 1e-6 of the whole curve, expressed in the length of a segment. With 22 nodes
    // that takes 16 halvings.
    while (high - low > (table.size() - 1) * 1e-6) {
        const double middle = (low + high) / 2;
        (sign * piece(middle) < sign * y ? low : high) = middle;
    }
    return (node + (low + high) / 2) / (table.size() - 1);
}

bool NormalizeArray(std::span<double> values)
{
    const double sum = std::accumulate(values.begin(), values.end(), 0.0);
    if (std::abs(sum) < 1e-6)
        return false;
    for (double &value : values)
        value /= sum;
    return true;
}

ToneCurve optimizeShadowHighlight(int shadow, int highlight)
{
    // The result is a Bézier curve of degree 6 with the heights 0, b1, b2, 1/2, b4, b5, 1, written
    // as powers of L. Without a change the heights are 1/6, 1/3, 2/3 and 5/6, which gives a
    // straight line. The ends stay at 0 and 1 for any setting. A shadow of 100 lifts b1 to 1, and
    // one of -100 lowers b1 and b2 to 0.
    const double s = shadow / 100.0, h = highlight / 100.0;
    const double b1 = s >= 0 ? (1 + 5 * s) / 6 : (1 + s) / 6;
    const double b2 = s >= 0 ? 1.0 / 3 : (1 + s) / 3;
    const double b4 = h > 0 ? (2 + h) / 3 : 2.0 / 3;
    const double b5 = h > 0 ? (5 + h) / 6 : 5 * (1 + h) / 6;
    return {-6 * b1 + 15 * b2 + 15 * b4 - 6 * b5 - 9,
            30 * b1 - 60 * b2 - 30 * b4 + 6 * b5 + 30,
            -60 * b1 + 90 * b2 + 15 * b4 - 30,
            60 * b1 - 60 * b2 + 10,
            -30 * b1 + 15 * b2,
            6 * b1,
            0};
}

double doShadowHighlight(double L, const ToneCurve &curve)
{
    return std::accumulate(curve.begin(), curve.end(), 0.0, [L](double sum, double coefficient) { return sum * L + coefficient; });
}

double doBrightness(double L, int brightness)
{
    return brightness == 0 ? L : ColorUtils::Brightness(L, (brightness + 100) * 0.005);
}

double doRange(double L, int blackPoint, int whitePoint)
{
    if (blackPoint == 0 && whitePoint == 100)
        return L;
    // The points are given in lightness, but the stretch takes place in luminance. What lies
    // beyond them is clamped to black or white.
    const double Y = InvLerp(ColorUtils::LtoY(blackPoint * 0.01), ColorUtils::LtoY(L), ColorUtils::LtoY(whitePoint * 0.01));
    return ColorUtils::YtoL(std::clamp(Y, 0.0, 1.0));
}

BalanceCurves optimizeBalance(const BalanceSamples &samples, const SColorSpecRGB &spec)
{
    // Node 0 is black and the last one white; band k of the samples belongs to node k + 1.
    constexpr int last = BalanceCurves::nodes - 1;
    constexpr double leastStep = 0.0005;
    std::array<Triple, BalanceCurves::nodes> colours = {};
    std::array<bool, BalanceCurves::nodes> known = {};
    known[0] = known[last] = true;
    colours[last] = {1, 1, 1};
    for (int band = 0; band < int(samples.size()); ++band) {
        if (samples[band].count > 0) {
            known[band + 1] = true;
            for (int c = 0; c < 3; ++c)
                colours[band + 1][c] = samples[band].colour[c] / samples[band].count;
        }
    }
    // Fills the nodes without samples from below, so that colours[k - 1] is already set. The
    // search upwards succeeds at white at the latest. The colour is mixed to have the luminance at
    // the middle of its band: for node 3, a lightness of 0.125.
    for (int k = 1; k < last; ++k) {
        if (known[k])
            continue;
        const Triple &below = colours[k - 1];
        const Triple &above = colours[std::find(known.begin() + k, known.end(), true) - known.begin()];
        const double t = InvLerp(ColorUtils::RGBYGetY(below, spec), ColorUtils::LtoY((2 * k - 1) / 40.0), ColorUtils::RGBYGetY(above, spec));
        for (int c = 0; c < 3; ++c)
            colours[k][c] = below[c] + (above[c] - below[c]) * t;
    }

    BalanceCurves curves;
    curves.target[0] = 0;
    curves.target[last] = 1;
    for (int k = 1; k < last; ++k)
        curves.target[k] = ColorUtils::RGBYGetL(colours[k], spec);
    for (int c = 0; c < 3; ++c) {
        BalanceCurves::Curve &curve = curves.channels[c];
        for (int k = 0; k <= last; ++k)
            curve[k] = k == 0 ? 0 : k == last ? 1 : ColorUtils::YtoL(colours[k][c]);
        // The inverse lookup needs rising curves, but the samples may fall or stand still: 0.4
        // followed by 0.39 becomes 0.4 and 0.4005.
        for (int k = 1; k <= last; ++k)
            if (curve[k] > 0 && curve[k] - curve[k - 1] < leastStep)
                curve[k] = curve[k - 1] + leastStep;
        // The first pass leaves zeros alone. This one separates them downwards: 0, 0, 0.3 becomes
        // -0.0005, 0, 0.3.
        for (int k = last - 1; k >= 0; --k)
            if (curve[k] < 1 && curve[k + 1] - curve[k] < leastStep)
                curve[k] = curve[k + 1] - leastStep;
    }
    return curves;
}

Triple doBalance(const Triple &rgb, const BalanceCurves &curves, const SColorSpecRGB &spec)
{
    Triple colour = ColorUtils::RGBDtoRGBL(rgb, spec);
    for (int c = 0; c < 3; ++c)
        colour[c] = LutCubic(InvLutCubic(colour[c], curves.channels[c]), curves.target);
    // Puts back the lightness of the input, so that the balance shifts the colour only.
    return ColorUtils::RGBLtoRGBD(ColorUtils::RGBLSetL(colour, spec, ColorUtils::RGBDGetL(rgb, spec)), spec);
}

// The balance is calculated with m_spec, which must therefore stay declared before m_balance.
SmartColour::SmartColour(const SmartValues &values, const BalanceSamples &samples)
    : m_values(values), m_spec(ColorUtils::getSColorSpecRGB())
    , m_balance(std::any_of(samples.begin(), samples.end(), [](const BalanceSample &sample) { return sample.count > 0; })
                    ? std::optional(optimizeBalance(samples, m_spec))
                    : std::nullopt)
    , m_tone(optimizeShadowHighlight(values.shadow, values.highlight))
{
}

Triple SmartColour::toned(const Triple &rgb) const
{
    const Triple balanced = m_balance ? doBalance(rgb, *m_balance, m_spec) : rgb;
    const double L = ColorUtils::RGBDGetL(balanced, m_spec);
    const double newL = doShadowHighlight(doBrightness(doRange(L, m_values.blackPoint, m_values.whitePoint), m_values.brightness), m_tone);
    return newL == L ? balanced : ColorUtils::RGBDSetL(balanced, m_spec, newL, 0.5 * newL);
}

Triple SmartColour::saturated(const Triple &rgb) const
{
    const int change = m_values.saturation;
    if (change == 0)
        return rgb;
    // A reduction scales: -50 halves the saturation and -100 removes it. An increase goes through
    // a curve instead, with a parameter from 0.5 to 1; 50 gives 0.75.
    const double saturation = ColorUtils::RGBDGetSR(rgb, m_spec);
    return ColorUtils::RGBDSetSR(rgb, m_spec, change < 0 ? (change + 100) * 0.01 * saturation
                                                         : ColorUtils::Brightness(saturation, (change + 100) * 0.005));
}

}
