// The curves of smart photo fix. A table of n numbers is a curve over 0 to 1, its nodes evenly spaced.
#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"

#include <optional>
#include <span>

namespace HDREngine {

/// Straight between the nodes.
double LutLinear(double x, std::span<const double> table);
/// A cubic spline that comes near the nodes.
double LutCubic(double x, std::span<const double> table);
/// Where the curves reach y.
double InvLutLinear(double y, std::span<const double> table);
double InvLutCubic(double y, std::span<const double> table);

/// Together 1. False when there is nothing.
bool NormalizeArray(std::span<double> values);

/// A tone curve over lightness that lifts or lowers its ends: a polynomial, the highest power first.
using ToneCurve = std::array<double, 7>;
ToneCurve optimizeShadowHighlight(int shadow, int highlight);
double doShadowHighlight(double L, const ToneCurve &curve);
double doBrightness(double L, int brightness);
double doRange(double L, int blackPoint, int whitePoint);

/// Makes the colours of the samples neutral.
struct BalanceCurves
{
    static constexpr int nodes = 22;
    using Curve = std::array<double, nodes>;

    std::array<Curve, 3> channels;
    Curve target;
};
BalanceCurves optimizeBalance(const BalanceSamples &samples, const SColorSpecRGB &spec);
Triple doBalance(const Triple &rgb, const BalanceCurves &curves, const SColorSpecRGB &spec);

/// The whole way of a colour through the fix. Device values in and out.
class SmartColour
{
public:
    SmartColour(const SmartValues &values, const BalanceSamples &samples);

    Triple operator()(const Triple &rgb) const { return saturated(toned(rgb)); }
    /// Without the change of saturation.
    Triple toned(const Triple &rgb) const;

private:
    Triple saturated(const Triple &rgb) const;

    const SmartValues m_values;
    const SColorSpecRGB m_spec;
    const std::optional<BalanceCurves> m_balance; ///< none without samples: they would change nothing
    const ToneCurve m_tone;
};

}
