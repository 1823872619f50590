#include "core/image/color/ColorSpaces.h"

#include <algorithm>
#include <cmath>

namespace {

// The CIE's exact constants: where the lightness curve turns from a line into a cube root, and the line's slope.
constexpr double lightnessKnee = 216.0 / 24389.0;
constexpr double lightnessSlope = 24389.0 / 27.0;

// The sums of the matrix rows, so that equal channels are exactly neutral.
constexpr double whiteX = 0.9642791748046875;
constexpr double whiteY = 0.999969482421875;
constexpr double whiteZ = 0.8250885009765625;

double hueOf(double r, double g, double b, double largest, double range)
{
    double hue = r == largest ? (g - b) / range : g == largest ? (b - r) / range + 2 : (r - g) / range + 4;
    hue *= 60;
    if (hue < 0)
        hue += 360;
    return hue >= 360 ? hue - 360 : hue;
}

template<typename Curve>
double odd(double value, Curve curve)
{
    return value < 0 ? -curve(-value) : curve(value);
}

double lightnessRoot(double t)
{
    return t > lightnessKnee ? std::cbrt(t) : (lightnessSlope * t + 16) / 116;
}

}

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

double LtoY(double value)
{
    return odd(value, [](double x) {
        const double lightness = 100 * x;
        const double root = (lightness + 16) / 116;
        return lightness > 8 ? root * root * root : lightness / lightnessSlope;
    });
}

double YtoL(double value)
{
    return odd(value, [](double x) { return (x > lightnessKnee ? std::cbrt(x) * 116 - 16 : x * lightnessSlope) / 100; });
}

double YtoD(double value)
{
    return odd(value, [](double x) { return x > 0.0031308 ? 1.055 * std::pow(x, 1 / 2.4) - 0.055 : 12.92 * x; });
}

double DtoY(double value)
{
    return odd(value, [](double x) { return x > 0.04045 ? std::pow((x + 0.055) / 1.055, 2.4) : x / 12.92; });
}

double LtoD(double value) { return YtoD(LtoY(value)); }
double DtoL(double value) { return YtoL(DtoY(value)); }

void RGBYtoRGBL(double r, double g, double b, double &toR, double &toG, double &toB)
{
    toR = YtoL(r);
    toG = YtoL(g);
    toB = YtoL(b);
}

void RGBDtoRGBL(double r, double g, double b, double &toR, double &toG, double &toB)
{
    toR = DtoL(r);
    toG = DtoL(g);
    toB = DtoL(b);
}

void RGBYtoXYZ(double r, double g, double b, double &x, double &y, double &z)
{
    x = 0.436065673828125 * r + 0.3851470947265625 * g + 0.14306640625 * b;
    y = RGBYGetY(r, g, b);
    z = 0.013916015625 * r + 0.097076416015625 * g + 0.7140960693359375 * b;
}

void XYZtoRGBY(double x, double y, double z, double &r, double &g, double &b)
{
    r = 3.134112153323845 * x - 1.6173924595518705 * y - 0.4906334045647202 * z;
    g = -0.9787872961391831 * x + 1.9162795864266207 * y + 0.03345471423138195 * z;
    b = 0.07198304438569492 * x - 0.22898585024754492 * y + 1.405385131584499 * z;
}

void XYZtoLab(double x, double y, double z, double &L, double &a, double &b, double xw, double yw, double zw)
{
    const double fx = lightnessRoot(x / xw);
    const double fy = lightnessRoot(y / yw);
    const double fz = lightnessRoot(z / zw);
    L = 116 * fy - 16;
    a = 500 * (fx - fy);
    b = 200 * (fy - fz);
}

void LabtoXYZ(double L, double a, double b, double &x, double &y, double &z, double xw, double yw, double zw)
{
    const auto cube = [](double root) {
        const double value = root * root * root;
        return value < lightnessKnee ? (116 * root - 16) / lightnessSlope : value;
    };
    double fy = (L + 16) / 116;
    const double yr = L > 8 ? fy * fy * fy : L / lightnessSlope;
    if (yr <= lightnessKnee)
        fy = (lightnessSlope * yr + 16) / 116;
    x = cube(fy + a * 0.002) * xw;
    y = yr * yw;
    z = cube(fy - b * 0.005) * zw;
}

void RGBYtoLab(double r, double g, double b, double &L, double &a, double &bb)
{
    double x, y, z;
    RGBYtoXYZ(r, g, b, x, y, z);
    XYZtoLab(x, y, z, L, a, bb, whiteX, whiteY, whiteZ);
}

void RGBDtoLab(double r, double g, double b, double &L, double &a, double &bb)
{
    RGBYtoLab(DtoY(r), DtoY(g), DtoY(b), L, a, bb);
}

void LabtoRGBY(double L, double a, double b, double &r, double &g, double &bb)
{
    double x, y, z;
    LabtoXYZ(L, a, b, x, y, z, whiteX, whiteY, whiteZ);
    XYZtoRGBY(x, y, z, r, g, bb);
}

void LabtoRGBL(double L, double a, double b, double &r, double &g, double &bb)
{
    LabtoRGBY(L, a, b, r, g, bb);
    RGBYtoRGBL(r, g, bb, r, g, bb);
}

double RGBYGetY(double r, double g, double b)
{
    return 0.2224884033203125 * r + 0.7168731689453125 * g + 0.06060791015625 * b;
}

double RGBLGetY(double r, double g, double b) { return RGBYGetY(LtoY(r), LtoY(g), LtoY(b)); }
double RGBLGetL(double r, double g, double b) { return YtoL(RGBLGetY(r, g, b)); }

double RGBYGetC(double r, double g, double b)
{
    if (r == g && g == b)
        return 0;
    double L, a, bb;
    RGBYtoLab(r, g, b, L, a, bb);
    return std::sqrt(a * a + bb * bb);
}

double RGBLGetC(double r, double g, double b) { return RGBYGetC(LtoY(r), LtoY(g), LtoY(b)); }

void EncodeLab(double L, double a, double b, unsigned char &l8, unsigned char &a8, unsigned char &b8, bool percent)
{
    l8 = CastReal64toFF(L / (percent ? 100 : 255));
    a8 = CastReal64toFF((a + 128) / 255);
    b8 = CastReal64toFF((b + 128) / 255);
}

void DecodeLab(unsigned char l8, unsigned char a8, unsigned char b8, double &L, double &a, double &b, bool percent)
{
    L = CastFFtoReal64(l8) * (percent ? 100 : 255);
    a = CastFFtoReal64(a8) * 255 - 128;
    b = CastFFtoReal64(b8) * 255 - 128;
}

unsigned char CastReal64toFF(double value) { return static_cast<unsigned char>(std::clamp(value * 255.9999, 0.0, 255.0)); }
double CastFFtoReal64(unsigned char value) { return value / 255.0; }
