// Colours between the encodings that the engines use. One letter names how a value is encoded:
//
//   D  as the device shows it, through the transfer curve of a colour space
//   Y  linear light; a single Y is the luminance
//   L  CIE lightness, from 0 to 1
//
// so RGBDtoRGBY() makes device samples linear. Values go from 0 to 1 unless told otherwise.
#pragma once

#include <array>
#include <optional>

namespace HDREngine {

using Triple = std::array<double, 3>;

struct SColorSpecRGB
{
    enum Curve { Power, SRGB, Lightness, BT709 };

    int eCurveType = SRGB; ///< what isn't a Curve counts as SRGB
    double dGamma = 0;     ///< for Power; from 0 down it counts as SRGB
    std::array<double, 9> adRGBtoXYZ{}; ///< by columns: what red gives, then green, then blue
    std::array<double, 9> adXYZtoRGB{}; ///< by columns too

    Triple white() const;
    bool operator==(const SColorSpecRGB &) const = default;
};

enum EUCSType { UCS1960, UCS1976 };
enum EDeltaEType { DeltaECMC, DeltaE76, DeltaE94, DeltaE2000 };

struct TempTint
{
    double temperature; ///< kelvin
    double tint;        ///< distance from the black body in the CIE 1960 plane, positive towards green
};

struct xyPoint
{
    double x;
    double y;
};

namespace ColorUtils {

/// sRGB, its white adapted to D50.
SColorSpecRGB getSColorSpecRGB();

// Odd functions: a negative value is mapped like its magnitude and stays negative.
double DtoY(double value, const SColorSpecRGB &spec);
double YtoD(double value, const SColorSpecRGB &spec);
double LtoY(double value);
double YtoL(double value);
inline double DtoL(double value, const SColorSpecRGB &spec) { return YtoL(DtoY(value, spec)); }
inline double LtoD(double value, const SColorSpecRGB &spec) { return YtoD(LtoY(value), spec); }
/// L* from 0 to 100, with the constants of the first printing, which white balance was tuned with.
double XYZ2CIEL(double Y);

Triple RGBDtoRGBY(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBYtoRGBD(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBLtoRGBY(const Triple &rgb);
Triple RGBYtoRGBL(const Triple &rgb);
Triple RGBDtoRGBL(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBLtoRGBD(const Triple &rgb, const SColorSpecRGB &spec);

Triple RGBYtoXYZ(const Triple &rgb, const SColorSpecRGB &spec);
Triple XYZtoRGBY(const Triple &XYZ, const SColorSpecRGB &spec);
Triple RGBDtoXYZ(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBYtoLab(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoLab(const Triple &rgb, const SColorSpecRGB &spec);
Triple LabtoRGBY(const Triple &Lab, const SColorSpecRGB &spec);
Triple LabtoRGBL(const Triple &Lab, const SColorSpecRGB &spec);
Triple RGBDtoLCHab(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoxyY(const Triple &rgb, const SColorSpecRGB &spec);

double RGBYGetY(const Triple &rgb, const SColorSpecRGB &spec);
double RGBLGetY(const Triple &rgb, const SColorSpecRGB &spec);
double RGBDGetY(const Triple &rgb, const SColorSpecRGB &spec);
inline double RGBYGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBYGetY(rgb, spec)); }
inline double RGBLGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBLGetY(rgb, spec)); }
inline double RGBDGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBDGetY(rgb, spec)); }
/// Chroma in CIE Lab.
double RGBYGetC(const Triple &rgb, const SColorSpecRGB &spec);
double RGBLGetC(const Triple &rgb, const SColorSpecRGB &spec);

// L* from 0 to 100; hues in degrees from 0 to below 360.
Triple XYZtoLab(const Triple &XYZ, const Triple &white);
Triple LabtoXYZ(const Triple &Lab, const Triple &white);
Triple LabtoLCHab(const Triple &Lab);
/// Black has the chromaticity of the white.
Triple XYZtoxyY(const Triple &XYZ, const Triple &white);
Triple XYZtouvY(const Triple &XYZ, const Triple &white, EUCSType type);
Triple uvYtoXYZ(const Triple &uvY, EUCSType type);

/// Lab in bytes, L* on a scale from 0 to 100 or, without `hundred`, to 255.
std::array<unsigned char, 3> EncodeLab(const Triple &Lab, bool hundred);
Triple DecodeLab(const std::array<unsigned char, 3> &bytes, bool hundred);

/// How far `Lab` is from `reference`.
double DeltaE(const Triple &reference, const Triple &Lab, EDeltaEType type);

// Steps of CIECAM02: cone responses, and how they adapt to a level of light.
Triple XYZ2CAT02(const Triple &XYZ);
Triple CAT022HPE(const Triple &responses);
Triple HPE2XYZ(const Triple &responses);
double CAM02NonlinearAdaptation(double response, double FL);
double InverseCAM02NonlinearAdaptation(double response, double FL);
Triple Aab_to_rgb(double A, double a, double b);

// The monitor's space: primaries of Adobe RGB, white D65.
Triple MonitorRGB2XYZ(const Triple &rgb);
Triple XYZ2MonitorRGB(const Triple &XYZ);

/// Nothing for black, and for what no black body comes near.
std::optional<TempTint> XYZtoTempTint(const Triple &XYZ);
void XYZtoTempTint(const Triple &XYZ, int *temperature, int *tint);
/// The white of a light: the inverse of XYZtoTempTint(). Nothing below 1667 kelvins.
std::optional<Triple> TempTinttoXYZ(double temperature, double tint);

/// The four bytes of a pixel in Radiance files.
void Float2RGBE(unsigned char *rgbe, float r, float g, float b);

// --- Neither program uses what follows

Triple CAT022XYZ(const Triple &responses);
/// Of a colour in bytes: whole kelvins, and a tint in steps of 0.0005. Both 0 when it is too far from any white.
void RGBtoTempTint(double r, double g, double b, int *temperature, int *tint, const SColorSpecRGB &spec);
std::optional<xyPoint> TempTinttoxy(double temperature, double tint);

}
}
