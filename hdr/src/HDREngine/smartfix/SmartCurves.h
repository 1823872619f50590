// The curves of smart photo fix. A table of n numbers is a curve from 0 to 1 with evenly spaced nodes.
#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"

#include <optional>
#include <span>

namespace HDREngine {

/// Interpolates linearly between the nodes.
double LutLinear(double x, std::span<const double> table);
/// Uses a cubic spline that approximates the nodes.
double LutCubic(double x, std::span<const double> table);
/// Return the position at which the curves reach y.
double InvLutLinear(double y, std::span<const double> table);
double InvLutCubic(double y, std::span<const double> table);

/// Scales the values to a sum of 1. Returns false if their sum is 0.
bool NormalizeArray(std::span<double> values);

/// A tone curve over lightness that raises or lowers its ends: coefficients of a polynomial, the highest power first.
using ToneCurve = std::array<double, 7>;
ToneCurve optimizeShadowHighlight(int shadow, int highlight);
double doShadowHighlight(double L, const ToneCurve &curve);
double doBrightness(double L, int brightness);
double doRange(double L, int blackPoint, int whitePoint);

/// Curves that make the colours of the samples neutral.
struct BalanceCurves
{
    static constexpr int nodes = 22;
    using Curve = std::array<double, nodes>;

    std::array<Curve, 3> channels;
    Curve target;
};
BalanceCurves optimizeBalance(const BalanceSamples &samples, const SColorSpecRGB &spec);
Triple doBalance(const Triple &rgb, const BalanceCurves &curves, const SColorSpecRGB &spec);

/// Applies all steps of the fix to a colour. Input and output are device values.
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
    const std::optional<BalanceCurves> m_balance; ///< empty without samples, because it would change nothing
    const ToneCurve m_tone;
};

}
