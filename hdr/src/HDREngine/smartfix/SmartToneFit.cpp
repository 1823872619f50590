/*
 * Finds the brightness, shadow and highlight whose combined curve comes closest to an ideal one.
 * FindDistributionSuggestedSettings derives the ideal curve by matching the tones of the image to
 * a triangular distribution, and then alternates between two searches: a bisection for brightness,
 * and a grid search for shadow and highlight. Each search keeps the result of the other fixed and
 * stays within the same limits, so the three settings are always judged together.
 */
#include "HDREngine/smartfix/SmartToneFit.h"

#include "HDREngine/colour/HueModels.h"
#include "HDREngine/smartfix/SmartCurves.h"
#include "core/math/CExtent3D.h"

#include <algorithm>
#include <numeric>

namespace HDREngine {

namespace {

using Distribution = std::array<double, 256>;

/// The limits in each direction of the space of brightness, shadow and highlight.
constexpr double adExtentSSLimits[CExtent3D::GetNormalCount()][2] = {
    {-35.355339, 21.213203}, {-91.923882, 70.710678}, {-21.213203, 35.355339}, {-70.710678, 91.923882},
    {-91.923882, 91.923882}, {-28.284271, 70.710678}, {-51.961524, 51.961524}, {-40.414519, 57.735027},
    {-103.923048, 103.923048}, {-40.414519, 57.735027}, {-56.892684, 36.003955}, {-92.574893, 64.549722},
    {-32.435734, 43.140397}, {-64.549722, 75.254385}, {-75.254385, 92.574893}, {-37.366894, 65.392065},
    {-37.275229, 25.519524}, {-84.591029, 68.819096}, {-26.760607, 43.773623}, {-68.819096, 94.338620},
    {-94.338620, 84.591029}, {-34.026032, 68.819096}, {-50, 50}, {-80, 50},
    {-50, 80}, {-25.450850, 31.180340}, {-36.631190, 52.082039}, {-90.172209, 95.901699},
    {-53.090170, 71.180340}, {-57.082039, 47.082039}, {-53.090170, 80.450850}, {-105.172209, 90.172209},
    {-27.360680, 55.901699}, {-66.180340, 74.270510}, {-29.270510, 65.450850}, {-95.901699, 105.172209},
    {-41.631190, 65.901699},
};

/// The settings that may be suggested.
const CExtent3D &allowedSettings()
{
    // Built at the first call and then shared. The initialization of a local static is
    // thread-safe.
    static const CExtent3D extent = [] {
        CExtent3D result;
        for (int i = 0; i < CExtent3D::GetNormalCount(); ++i)
            result.SetNormalMinMax(i, adExtentSSLimits[i][0], adExtentSSLimits[i][1]);
        return result;
    }();
    return extent;
}

// The result is never exactly 0 or 1, so triangle() can divide by the peak and by its distance to
// 1.
double middleOf(int bin) { return (2 * bin + 1) / 512.0; }

/// Returns a distribution with this mean lightness, which rises from black to a peak and falls to white.
Distribution triangle(double mean)
{
    // Bisection for the peak, with a polynomial that gives the mean for a peak. A mean of 0.558
    // leads to bin 127. The polynomial only covers about 0.433 to 0.727, and a mean outside puts
    // the peak at bin 0 or 254.
    int low = 0, high = 255;
    while (high - low > 1) {
        const int middle = (low + high) / 2;
        const double peak = middleOf(middle);
        (mean < (0.0888 * peak + 0.2055) * peak + 0.433 ? high : low) = middle;
    }
    const double peak = middleOf(low);
    Distribution result;
    for (int bin = 0; bin < 256; ++bin) {
        const double x = middleOf(bin);
        result[bin] = x <= peak ? x / peak : 1 - (x - peak) / (1 - peak);
    }
    NormalizeArray(result);
    return result;
}

std::array<double, 257> runningShare(const Distribution &distribution)
{
    // Entry i is the share of all tones below bin i, so the first is 0 and the last 1. The loop
    // may divide by the last entry because that one is changed last. The sum must not be 0.
    std::array<double, 257> result = {};
    std::partial_sum(distribution.begin(), distribution.end(), result.begin() + 1);
    for (double &share : result)
        share /= result.back();
    return result;
}

/// Returns the curve that gives the tones the wanted distribution.
Distribution matchingCurve(const Distribution &tones, const Distribution &wanted)
{
    Distribution curve;
    // With one tone or none there is nothing to spread, and runningShare() could divide by 0, so
    // the curve becomes a straight line. Otherwise each tone moves to where the wanted
    // distribution has the same share below it.
    const bool isOneTone = std::count_if(tones.begin(), tones.end(), [](double share) { return share > 1e-6; }) <= 1;
    const auto from = isOneTone ? std::array<double, 257>{} : runningShare(tones);
    const auto to = runningShare(wanted);
    for (int i = 0; i < 256; ++i)
        curve[i] = isOneTone ? i / 255.0 : InvLutLinear(LutLinear(i / 255.0, from), to);
    return curve;
}

/// Returns the brightness that brings the tones closest to a mean, within allowedSettings().
int fittingBrightness(const SmartValues &values, const Distribution &tones, double mean)
{
    const auto isAllowed = [&](int brightness) { return allowedSettings().IsPointInside(brightness, values.shadow, values.highlight); };
    // The search range grows from the current brightness as far as the other two settings allow.
    // If the current one isn't allowed, the range stays empty and the brightness is returned
    // unchanged.
    int low = values.brightness, high = values.brightness;
    if (isAllowed(low)) {
        while (low > -99 && isAllowed(low - 1))
            --low;
        while (high < 99 && isAllowed(high + 1))
            ++high;
    }
    const ToneCurve curve = optimizeShadowHighlight(values.shadow, values.highlight);
    while (high - low > 1) {
        const int middle = (low + high) / 2;
        double luminance = 0;
        for (int bin = 0; bin < 256; ++bin) {
            const double L = doShadowHighlight(doBrightness(middleOf(bin), middle), curve);
            // The mean is taken of luminance and only then converted to lightness, since averaging
            // lightness would give another result. The small offset keeps a lightness of 1 in bin
            // 255.
            luminance += tones[bin] * ColorUtils::LtoY(middleOf(std::clamp(int(256 * L - 1e-4), 0, 255)));
        }
        (ColorUtils::YtoL(luminance) <= mean ? low : high) = middle;
    }
    // The upper bound is never returned: if the whole range is too dark, the result is one below
    // it.
    return low;
}

/// Sets the shadow and highlight whose curve is closest to the wanted one.
void fitShadowHighlight(SmartValues &values, const Distribution &wanted)
{
    // Brightness is the same for all candidates, so it is applied once, before the loops.
    Distribution brightened;
    for (int i = 0; i < 256; ++i)
        brightened[i] = doBrightness(i / 255.0, values.brightness);
    double least = 1e20;
    values.shadow = values.highlight = 0;
    // The grid is finer for positive shadows and negative highlights, with steps of 5 instead of
    // 10. If two candidates are equally good, the first stays; if none is allowed, both settings
    // stay 0.
    for (int shadow = -100; shadow <= 100; shadow += shadow < 0 ? 10 : 5) {
        for (int highlight = -100; highlight <= 100; highlight += highlight < 0 ? 5 : 10) {
            if (!allowedSettings().IsPointInside(values.brightness, shadow, highlight))
                continue;
            const ToneCurve curve = optimizeShadowHighlight(shadow, highlight);
            double error = 0;
            for (int i = 0; i < 256; ++i) {
                const double difference = wanted[i] - doShadowHighlight(brightened[i], curve);
                error += difference * difference;
            }
            if (error < least) {
                least = error;
                values.shadow = shadow;
                values.highlight = highlight;
            }
        }
    }
}

}

void FindDistributionSuggestedSettings(SmartValues &values, double meanLightness, const std::vector<double> &lightnessHistogram)
{
    Distribution tones = {};
    // Combines the levels into 256 bins; of 4096 levels, 2048 goes to bin 128 and 4095 to bin 255.
    for (std::size_t i = 0; i < lightnessHistogram.size(); ++i)
        tones[int(255.9999 * i / (lightnessHistogram.size() - 1))] += lightnessHistogram[i];
    const double mean = ColorUtils::Brightness(ColorUtils::Contrast(meanLightness, 0.15), 0.6);
    const Distribution wanted = matchingCurve(tones, triangle(mean));

    values.brightness = values.shadow = values.highlight = 0;
    // The first pass only sets brightness. The others refit shadow and highlight for it, and then
    // brightness again, so that the final brightness belongs to the final curve.
    for (int pass = 0; pass < 3; ++pass) {
        if (pass > 0)
            fitShadowHighlight(values, wanted);
        values.brightness = fittingBrightness(values, tones, mean);
    }
}

}
