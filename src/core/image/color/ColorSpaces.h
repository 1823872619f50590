#pragma once

#include <array>

/// Conversions of single colours between encodings, for both programs.
///
/// One letter tells how an RGB channel from 0 to 1 is encoded:
/// - D: as the device shows it, with the transfer curve of a colour space,
/// - Y: linear light; a single Y is the luminance,
/// - L: CIE lightness L* / 100; a single L is the lightness of the luminance.
/// The curves are odd functions, so that colours outside the gamut keep their sign. Hues are in degrees, from 0 to less
/// than 360.

using Triple = std::array<double, 3>;

/// An RGB colour space.
struct SColorSpecRGB
{
    enum Curve { Power, SRGB, Lightness, BT709 };

    int eCurveType = SRGB; ///< invalid values count as SRGB
    double dGamma = 0;     ///< for Power; 0 and negative values count as SRGB
    std::array<double, 9> adRGBtoXYZ{}; ///< column by column: XYZ of red, green and blue
    std::array<double, 9> adXYZtoRGB{}; ///< column by column, too

    Triple white() const;
    bool operator==(const SColorSpecRGB &) const = default;
};

/// sRGB for the D50 white point, with the 16-bit fractions of its ICC profile: equal channels are exactly neutral.
inline constexpr SColorSpecRGB profileSRGB{
    SColorSpecRGB::SRGB,
    0,
    {0.436065673828125, 0.2224884033203125, 0.013916015625, 0.3851470947265625, 0.7168731689453125, 0.097076416015625, 0.14306640625, 0.06060791015625,
     0.7140960693359375},
    {3.134112153323845, -0.9787872961391831, 0.07198304438569492, -1.6173924595518705, 1.9162795864266207, -0.22898585024754492, -0.4906334045647202,
     0.03345471423138195, 1.405385131584499}};

double LtoY(double value);
double YtoL(double value);
double YtoD(double value, const SColorSpecRGB &spec = profileSRGB);
double DtoY(double value, const SColorSpecRGB &spec = profileSRGB);
inline double LtoD(double value, const SColorSpecRGB &spec = profileSRGB) { return YtoD(LtoY(value), spec); }
inline double DtoL(double value, const SColorSpecRGB &spec = profileSRGB) { return YtoL(DtoY(value, spec)); }

Triple RGBLtoRGBY(const Triple &rgb);
Triple RGBYtoRGBL(const Triple &rgb);
Triple RGBDtoRGBY(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoRGBL(const Triple &rgb, const SColorSpecRGB &spec);

Triple RGBYtoXYZ(const Triple &rgb, const SColorSpecRGB &spec);
Triple XYZtoRGBY(const Triple &XYZ, const SColorSpecRGB &spec);
/// L* ranges from 0 to 100.
Triple XYZtoLab(const Triple &XYZ, const Triple &white);
Triple LabtoXYZ(const Triple &Lab, const Triple &white);
Triple RGBYtoLab(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoLab(const Triple &rgb, const SColorSpecRGB &spec);
Triple LabtoRGBY(const Triple &Lab, const SColorSpecRGB &spec);
Triple LabtoRGBL(const Triple &Lab, const SColorSpecRGB &spec);

/// Luminance Y, lightness L and CIE chroma C of a colour.
double RGBYGetY(const Triple &rgb, const SColorSpecRGB &spec);
double RGBLGetY(const Triple &rgb, const SColorSpecRGB &spec);
inline double RGBLGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBLGetY(rgb, spec)); }
double RGBYGetC(const Triple &rgb, const SColorSpecRGB &spec);
double RGBLGetC(const Triple &rgb, const SColorSpecRGB &spec);

/// Encode L*a*b* in three bytes. With `percent`, L ranges to 100, otherwise to 255.
std::array<unsigned char, 3> EncodeLab(const Triple &Lab, bool percent);
Triple DecodeLab(const std::array<unsigned char, 3> &bytes, bool percent);
unsigned char CastReal64toFF(double value);
double CastFFtoReal64(unsigned char value);

void RGBtoHSV(double r, double g, double b, double *h, double *s, double *v);

// --- Neither program uses what follows

void HSVtoRGB(double *r, double *g, double *b, double h, double s, double v);
/// Pass null for results that you don't need.
void RGBtoHSL(double r, double g, double b, double *h, double *s, double *l);
void HSLtoRGB(double *r, double *g, double *b, double h, double s, double l);
