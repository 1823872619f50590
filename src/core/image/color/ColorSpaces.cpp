#include "core/image/color/ColorSpaces.h"

#include <algorithm>
#include <cmath>

namespace {

// The exact constants of the CIE: where the lightness curve changes from a line to a cube root, and the line's slope.
constexpr double lightnessKnee = 216.0 / 24389.0;
constexpr double lightnessSlope = 24389.0 / 27.0;

double hueOf(double r, double g, double b, double largest, double range)
{
    double hue = r == largest ? (g - b) / range : g == largest ? (b - r) / range + 2 : (r - g) / range + 4;
    hue *= 60;
    if (hue < 0)
        hue += 360;
    return hue >= 360 ? hue - 360 : hue;
}

Triple byColumns(const std::array<double, 9> &m, const Triple &v)
{
    const auto row = [&](size_t i) { return m[i] * v[0] + m[i + 3] * v[1] + m[i + 6] * v[2]; };
    return {row(0), row(1), row(2)};
}

template<typename Curve>
Triple each(const Triple &values, Curve curve)
{
    return {curve(values[0]), curve(values[1]), curve(values[2])};
}

}

Triple SColorSpecRGB::white() const { return byColumns(adRGBtoXYZ, {1, 1, 1}); }

double LtoY(double value)
{
    const double lightness = 100 * std::abs(value), root = (lightness + 16) / 116;
    return std::copysign(lightness > 8 ? root * root * root : lightness / lightnessSlope, value);
}

double YtoL(double value)
{
    const double y = std::abs(value);
    return std::copysign((y > lightnessKnee ? std::cbrt(y) * 116 - 16 : y * lightnessSlope) / 100, value);
}

double DtoY(double value, const SColorSpecRGB &spec)
{
    if (spec.eCurveType == SColorSpecRGB::Lightness)
        return LtoY(value);
    const double x = std::abs(value);
    double y;
    if (spec.eCurveType == SColorSpecRGB::BT709)
        y = x <= 0.081 ? x / 4.5 : std::pow((x + 0.099) / 1.099, 1 / 0.45);
    else if (spec.eCurveType == SColorSpecRGB::Power && spec.dGamma > 0)
        y = std::pow(x, spec.dGamma);
    else
        y = x <= 0.04045 ? x / 12.92 : std::pow((x + 0.055) / 1.055, 2.4);
    return std::copysign(y, value);
}

double YtoD(double value, const SColorSpecRGB &spec)
{
    if (spec.eCurveType == SColorSpecRGB::Lightness)
        return YtoL(value);
    const double y = std::abs(value);
    double x;
    if (spec.eCurveType == SColorSpecRGB::BT709)
        x = y <= 0.018 ? 4.5 * y : 1.099 * std::pow(y, 0.45) - 0.099;
    else if (spec.eCurveType == SColorSpecRGB::Power && spec.dGamma > 0)
        x = std::pow(y, 1 / spec.dGamma);
    else
        x = y <= 0.0031308 ? 12.92 * y : 1.055 * std::pow(y, 1 / 2.4) - 0.055;
    return std::copysign(x, value);
}

Triple RGBLtoRGBY(const Triple &rgb) { return each(rgb, LtoY); }
Triple RGBYtoRGBL(const Triple &rgb) { return each(rgb, YtoL); }

Triple RGBDtoRGBY(const Triple &rgb, const SColorSpecRGB &spec)
{
    return each(rgb, [&](double value) { return DtoY(value, spec); });
}

Triple RGBDtoRGBL(const Triple &rgb, const SColorSpecRGB &spec) { return RGBYtoRGBL(RGBDtoRGBY(rgb, spec)); }

Triple RGBYtoXYZ(const Triple &rgb, const SColorSpecRGB &spec) { return byColumns(spec.adRGBtoXYZ, rgb); }
Triple XYZtoRGBY(const Triple &XYZ, const SColorSpecRGB &spec) { return byColumns(spec.adXYZtoRGB, XYZ); }

Triple XYZtoLab(const Triple &XYZ, const Triple &white)
{
    const auto root = [&](size_t i) {
        const double t = XYZ[i] / white[i];
        return t > lightnessKnee ? std::cbrt(t) : (lightnessSlope * t + 16) / 116;
    };
    const double fy = root(1);
    return {116 * fy - 16, 500 * (root(0) - fy), 200 * (fy - root(2))};
}

Triple LabtoXYZ(const Triple &Lab, const Triple &white)
{
    const auto cube = [](double root) {
        const double value = root * root * root;
        return value > lightnessKnee ? value : (116 * root - 16) / lightnessSlope;
    };
    const double fy = (Lab[0] + 16) / 116;
    const double y = Lab[0] > 8 ? fy * fy * fy : Lab[0] / lightnessSlope;
    return {cube(fy + Lab[1] / 500) * white[0], y * white[1], cube(fy - Lab[2] / 200) * white[2]};
}

Triple RGBYtoLab(const Triple &rgb, const SColorSpecRGB &spec) { return XYZtoLab(RGBYtoXYZ(rgb, spec), spec.white()); }
Triple RGBDtoLab(const Triple &rgb, const SColorSpecRGB &spec) { return RGBYtoLab(RGBDtoRGBY(rgb, spec), spec); }
Triple LabtoRGBY(const Triple &Lab, const SColorSpecRGB &spec) { return XYZtoRGBY(LabtoXYZ(Lab, spec.white()), spec); }
Triple LabtoRGBL(const Triple &Lab, const SColorSpecRGB &spec) { return RGBYtoRGBL(LabtoRGBY(Lab, spec)); }

double RGBYGetY(const Triple &rgb, const SColorSpecRGB &spec)
{
    return spec.adRGBtoXYZ[1] * rgb[0] + spec.adRGBtoXYZ[4] * rgb[1] + spec.adRGBtoXYZ[7] * rgb[2];
}

double RGBLGetY(const Triple &rgb, const SColorSpecRGB &spec) { return RGBYGetY(RGBLtoRGBY(rgb), spec); }

double RGBYGetC(const Triple &rgb, const SColorSpecRGB &spec)
{
    if (rgb[0] == rgb[1] && rgb[1] == rgb[2])
        return 0;
    const Triple Lab = RGBYtoLab(rgb, spec);
    return std::sqrt(Lab[1] * Lab[1] + Lab[2] * Lab[2]);
}

double RGBLGetC(const Triple &rgb, const SColorSpecRGB &spec) { return RGBYGetC(RGBLtoRGBY(rgb), spec); }

std::array<unsigned char, 3> EncodeLab(const Triple &Lab, bool percent)
{
    return {CastReal64toFF(Lab[0] / (percent ? 100 : 255)), CastReal64toFF((Lab[1] + 128) / 255), CastReal64toFF((Lab[2] + 128) / 255)};
}

Triple DecodeLab(const std::array<unsigned char, 3> &bytes, bool percent)
{
    return {CastFFtoReal64(bytes[0]) * (percent ? 100 : 255), bytes[1] - 128.0, bytes[2] - 128.0};
}

unsigned char CastReal64toFF(double value) { return static_cast<unsigned char>(std::clamp(value * 255.9999, 0.0, 255.0)); }
double CastFFtoReal64(unsigned char value) { return value / 255.0; }

void RGBtoHSV(double r, double g, double b, double *h, double *s, double *v)
{
    const double largest = std::max({r, g, b});
    const double range = largest - std::min({r, g, b});
    *v = largest;
    *s = largest == 0 ? 0 : range / largest;
    *h = largest == 0 || range == 0 ? 0 : hueOf(r, g, b, largest, range);
}

void HSVtoRGB(double *r, double *g, double *b, double h, double s, double v)
{
    const double sector = std::floor(h / 60);
    const double f = h / 60 - sector;
    const double p = v * (1 - s);
    const double q = v * (1 - s * f);
    const double t = v * (1 - s * (1 - f));
    const auto set = [&](double red, double green, double blue) { *r = red; *g = green; *b = blue; };
    if (s == 0)
        set(v, v, v);
    else if (sector == 0)
        set(v, t, p);
    else if (sector == 1)
        set(q, v, p);
    else if (sector == 2)
        set(p, v, t);
    else if (sector == 3)
        set(p, q, v);
    else if (sector == 4)
        set(t, p, v);
    else
        set(v, p, q);
}

void RGBtoHSL(double r, double g, double b, double *h, double *s, double *l)
{
    const double largest = std::max({r, g, b});
    const double smallest = std::min({r, g, b});
    const double range = largest - smallest;
    const double lightness = (largest + smallest) / 2;
    if (l)
        *l = lightness;
    if (s)
        *s = range == 0 ? 0 : lightness <= 0.5 ? range / (largest + smallest) : range / (2 - largest - smallest);
    if (h)
        *h = range == 0 ? 0 : hueOf(r, g, b, largest, range);
}

void HSLtoRGB(double *r, double *g, double *b, double h, double s, double l)
{
    const double q = l < 0.5 ? l * (1 + s) : l + s - l * s;
    const double p = 2 * l - q;
    const double hue = h / 360;
    const auto set = [&](double *channel, double t) {
        if (channel)
            *channel = t < 1.0 / 6 ? p + (q - p) * 6 * t : t < 0.5 ? q : t < 2.0 / 3 ? p + (q - p) * 6 * (2.0 / 3 - t) : p;
    };
    set(r, hue + 1.0 / 3 > 1 ? hue - 2.0 / 3 : hue + 1.0 / 3);
    set(g, hue);
    set(b, hue - 1.0 / 3 < 0 ? hue + 2.0 / 3 : hue - 1.0 / 3);
}
