/*
 * Converts single colours between RGB, XYZ, Lab-based and chromaticity encodings, and provides
 * steps of CIECAM02, the monitor's encoding and the RGBE format. Longer RGB conversions are chains
 * of shorter ones, and the same spec has to be used along a chain. Linear steps multiply a matrix
 * of rows by the colour, and each() applies a curve to the three channels. The functions share no
 * changing state.
 */
#include "HDREngine/colour/ColorUtils.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

namespace {

constexpr Triple warmWhite{0.9642, 1, 0.8249}; // D50, rounded

/// An array of rows.
using Matrix = std::array<Triple, 3>;

Triple operator*(const Matrix &matrix, const Triple &v)
{
    const auto row = [&](int i) { return matrix[i][0] * v[0] + matrix[i][1] * v[1] + matrix[i][2] * v[2]; };
    return {row(0), row(1), row(2)};
}

template<typename Function>
Triple each(const Triple &values, Function function)
{
    return {function(values[0]), function(values[1]), function(values[2])};
}

}

namespace ColorUtils {

SColorSpecRGB getSColorSpecRGB()
{
    // Both matrices are stored column by column: the first three numbers are X, Y and Z of red.
    // The X values of the three primaries add up to 0.9642, that of the D50 white.
    return {SColorSpecRGB::SRGB, 0,
            {0.43605092, 0.222491, 0.01392889, 0.38508309, 0.716888, 0.09709693, 0.1430859, 0.060621, 0.71418117},
            {3.1340605, -0.9787603, 0.0719434, -1.617035, 1.9161379, -0.2289722, -0.4906508, 0.0334489, 1.4052267}};
}

double XYZ2CIEL(double Y)
{
    // Both branches give about 8 at the threshold, so the curve has no visible jump there.
    return Y > 0.008856 ? 116 * std::pow(Y, 0.333333) - 16 : 903.3 * Y;
}

Triple RGBYtoRGBD(const Triple &rgb, const SColorSpecRGB &spec)
{
    return each(rgb, [&](double value) { return YtoD(value, spec); });
}

Triple RGBLtoRGBD(const Triple &rgb, const SColorSpecRGB &spec)
{
    return RGBYtoRGBD(RGBLtoRGBY(rgb), spec);
}

Triple RGBDtoXYZ(const Triple &rgb, const SColorSpecRGB &spec)
{
    return RGBYtoXYZ(RGBDtoRGBY(rgb, spec), spec);
}

Triple RGBDtoLCHab(const Triple &rgb, const SColorSpecRGB &spec)
{
    return LabtoLCHab(RGBDtoLab(rgb, spec));
}

Triple RGBDtoxyY(const Triple &rgb, const SColorSpecRGB &spec)
{
    return XYZtoxyY(RGBDtoXYZ(rgb, spec), warmWhite);
}

double RGBDGetY(const Triple &rgb, const SColorSpecRGB &spec)
{
    return RGBYGetY(RGBDtoRGBY(rgb, spec), spec);
}

Triple LabtoLCHab(const Triple &Lab)
{
    // atan2() returns -180 to 180 degrees, so -90 becomes 270. A grey gets hue 0.
    const double hue = std::atan2(Lab[2], Lab[1]) * 180 / M_PI;
    return {Lab[0], std::hypot(Lab[1], Lab[2]), hue < 0 ? hue + 360 : hue};
}

Triple XYZtoxyY(const Triple &XYZ, const Triple &white)
{
    const auto sum = [](const Triple &v) { return v[0] + v[1] + v[2]; };
    // Avoids a division by 0 for black. Y still comes from the colour itself, so it stays black.
    const Triple &from = sum(XYZ) < 1e-10 ? white : XYZ;
    return {from[0] / sum(from), from[1] / sum(from), XYZ[1]};
}

Triple XYZtouvY(const Triple &XYZ, const Triple &white, EUCSType type)
{
    const auto sum = [](const Triple &v) { return v[0] + 15 * v[1] + 3 * v[2]; };
    const Triple &from = sum(XYZ) < 1e-10 ? white : XYZ;
    // The two diagrams differ in v alone: the value of 1960 is two thirds of that of 1976.
    return {4 * from[0] / sum(from), (type == UCS1960 ? 6 : 9) * from[1] / sum(from), XYZ[1]};
}

Triple uvYtoXYZ(const Triple &uvY, EUCSType type)
{
    const auto [u, v, Y] = uvY;
    const double k = type == UCS1960 ? 6 : 9;
    // v is a divisor below. Such input gives black.
    if (v < 1e-10)
        return {};
    return {k * u * Y / (4 * v), Y, (k * (4 - u) - 60 * v) * Y / (12 * v)};
}

Triple XYZ2CAT02(const Triple &XYZ)
{
    return Matrix{{{0.7328, 0.4296, -0.1624}, {-0.7036, 1.6975, 0.0061}, {0.0030, 0.0136, 0.9834}}} * XYZ;
}

Triple CAT022XYZ(const Triple &responses)
{
    return Matrix{{{1.096124, -0.278869, 0.182745}, {0.454369, 0.473533, 0.072098}, {-0.009628, -0.005698, 1.015326}}}
        * responses;
}

Triple CAT022HPE(const Triple &responses)
{
    // Goes to the cone responses in one step. The last row is the same as in CAT022XYZ(), because
    // HPE2XYZ() passes the third response on as Z.
    return Matrix{{{0.7409792, 0.218025, 0.0410058}, {0.2853532, 0.6242014, 0.0904454}, {-0.009628, -0.005698, 1.015326}}}
        * responses;
}

Triple HPE2XYZ(const Triple &responses)
{
    return Matrix{{{1.910197, -1.112124, 0.201908}, {0.37095, 0.629054, -0.000008}, {0, 0, 1}}} * responses;
}

double CAM02NonlinearAdaptation(double response, double FL)
{
    // The power of a negative number would be NaN, so the sign is taken off here and put back
    // below. A response of 0 gives 0.1.
    const double power = std::pow(std::abs(FL * response / 100), 0.42);
    return std::copysign(400 * power / (power + 27.13), response) + 0.1;
}

double InverseCAM02NonlinearAdaptation(double response, double FL)
{
    // The response must be less than 400 away from 0.1, or the divisor below is no longer
    // positive. The exponent is 1 / 0.42.
    const double distance = std::abs(response - 0.1);
    return std::copysign(100 / FL * std::pow(27.13 * distance / (400 - distance), 2.38095238), response - 0.1);
}

Triple Aab_to_rgb(double A, double a, double b)
{
    // If A, a and b are 0, all three results are 0.1, which InverseCAM02NonlinearAdaptation() maps
    // back to about 0.
    const double p = 0.32787 * (A + 0.305);
    return {p + 0.32145 * a + 0.20527 * b, p - 0.63507 * a - 0.18603 * b, p - 0.15681 * a - 4.49038 * b};
}

Triple MonitorRGB2XYZ(const Triple &rgb)
{
    // The curve is removed first, because the matrix needs linear values.
    return Matrix{{{0.57667, 0.18556, 0.18823}, {0.29735, 0.62736, 0.07529}, {0.02703, 0.07069, 0.99133}}}
        * each(rgb, [](double v) { return v <= 0.04045 ? v / 12.92 : std::pow((v + 0.055) / 1.055, 2.199); });
}

Triple XYZ2MonitorLight(const Triple &XYZ)
{
    return Matrix{{{2.04159, -0.56501, -0.34473}, {-0.96924, 1.87597, 0.04156}, {0.01344, -0.11836, 1.01518}}} * XYZ;
}

Triple XYZ2MonitorRGB(const Triple &XYZ)
{
    return each(XYZ2MonitorLight(XYZ), [](double v) {
        // Colours outside the monitor's range are cut off channel by channel, which can shift
        // their hue. XYZ2MonitorLight() keeps the excess for callers that have to detect it.
        const double y = std::clamp(v, 0.0, 1.0);
        return y <= 0.0031308 ? 12.92 * y : 1.055 * std::pow(y, 0.45475) - 0.055;
    });
}

void Float2RGBE(unsigned char *rgbe, float r, float g, float b)
{
    const float largest = std::max(std::fmax(r, g), std::fmax(b, 0.0f));
    // Four zero bytes stand for black. This also avoids dividing by 0 below.
    if (largest < 1e-32) {
        std::fill_n(rgbe, 4, 0);
        return;
    }
    int exponent;
    // The fraction from frexp() is at least 0.5 and below 1, so the largest channel gets a byte
    // from 128 to 255. For 1, 0.5 and 0 the scale is 128, and the bytes are 128, 64, 0 and 129.
    const float scale = float(std::frexp(largest, &exponent) * 256.0 / largest);
    // Negative channels become 0, since the format has no sign.
    const auto byte = [&](float value) { return static_cast<unsigned char>(std::fmax(value * scale, 0.0f)); };
    rgbe[0] = byte(r);
    rgbe[1] = byte(g);
    rgbe[2] = byte(b);
    rgbe[3] = static_cast<unsigned char>(exponent + 128);
}

}
}
