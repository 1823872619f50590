/*
 * Measures the distance between two Lab colours with one of four formulas. DeltaE() passes
 * CIEDE2000 on to its own function, because that formula rescales a before it derives chroma and
 * hue. The others share the differences in lightness, chroma and hue, and CMC and CIE94 weight
 * them by the reference, so swapping the colours can change their result.
 */
#include "HDREngine/colour/ColorUtils.h"

#include <cmath>

namespace HDREngine::ColorUtils {

namespace {

double degrees(double radians)
{
    return radians * 180 / M_PI;
}

double radians(double degrees)
{
    return degrees * M_PI / 180;
}

double cmc(double L1, double C1, double h1, double dL, double dC, double dH)
{
    const double SL = L1 < 16 ? 0.511 : 0.040975 * L1 / (1 + 0.01765 * L1);
    const double SC = 0.0638 * C1 / (1 + 0.0131 * C1) + 0.638;
    // F falls to 0 for greys, which takes the hue-dependent T out of the weight.
    const double F = std::sqrt(std::pow(C1, 4) / (std::pow(C1, 4) + 1900));
    const double T = h1 >= 164 && h1 <= 345 ? 0.56 + std::abs(0.2 * std::cos(radians(h1 + 168)))
                                            : 0.36 + std::abs(0.4 * std::cos(radians(h1 + 35)));
    return std::hypot(dL / SL, dC / SC, dH / (SC * (F * T + 1 - F)));
}

double ciede2000(const Triple &first, const Triple &second)
{
    // The constant is 25 to the power of 7, so the result passes 0.71 at a chroma of 25.
    const auto seventh = [](double C) { return std::sqrt(std::pow(C, 7) / (std::pow(C, 7) + 6103515625.0)); };
    const double meanC = (std::hypot(first[1], first[2]) + std::hypot(second[1], second[2])) / 2;
    const double stretch = 1.5 - 0.5 * seventh(meanC);
    const double a1 = first[1] * stretch, a2 = second[1] * stretch;
    const double C1 = std::hypot(a1, first[2]), C2 = std::hypot(a2, second[2]);
    const auto hue = [](double a, double b) {
        const double h = a == 0 && b == 0 ? 0 : degrees(std::atan2(b, a));
        return h < 0 ? h + 360 : h;
    };
    const double h1 = hue(a1, first[2]), h2 = hue(a2, second[2]);

    // If either colour is grey, its hue counts as 0. The sum is then already the hue of the other
    // one and must not be halved.
    double dh = 0, h = h1 + h2;
    if (C1 * C2 != 0) {
        dh = h2 - h1;
        if (std::abs(dh) > 180) {
            // Takes the short way round the circle: hues of 350 and 10 give a difference of 20
            // instead of -340, and a mean of 0 instead of 180.
            dh += dh > 0 ? -360 : 360;
            h += h < 360 ? 360 : -360;
        }
        h /= 2;
    }
    const double dH = 2 * std::sqrt(C1 * C2) * std::sin(radians(dh / 2));
    const double L = (first[0] + second[0]) / 2 - 50, C = (C1 + C2) / 2;
    const double T = 1 - 0.17 * std::cos(radians(h - 30)) + 0.24 * std::cos(radians(2 * h))
        + 0.32 * std::cos(radians(3 * h + 6)) - 0.2 * std::cos(radians(4 * h - 63));
    const double l = (second[0] - first[0]) / (1 + 0.015 * L * L / std::sqrt(20 + L * L));
    const double c = (C2 - C1) / (1 + 0.045 * C);
    const double t = dH / (1 + 0.015 * C * T);
    const double turn = std::sin(radians(60 * std::exp(-std::pow((h - 275) / 25, 2))));
    return std::sqrt(l * l + c * c + t * t - 2 * seventh(C) * turn * c * t);
}

}

double DeltaE(const Triple &reference, const Triple &Lab, EDeltaEType type)
{
    if (type == DeltaE2000)
        return ciede2000(reference, Lab);
    const double dL = reference[0] - Lab[0], da = reference[1] - Lab[1], db = reference[2] - Lab[2];
    const double C1 = std::hypot(reference[1], reference[2]);
    const double dC = C1 - std::hypot(Lab[1], Lab[2]);
    // Rounding can make the difference slightly negative if both hues are equal, and its root
    // would be NaN.
    const double dH = std::sqrt(std::fmax(da * da + db * db - dC * dC, 0));
    if (type == DeltaE94)
        return std::hypot(dL, dC / (1 + 0.045 * C1), dH / (1 + 0.015 * C1));
    if (type == DeltaECMC)
        return cmc(reference[0], C1, LabtoLCHab(reference)[2], dL, dC, dH);
    return std::hypot(dL, da, db);
}

}
