// Colours between the encodings that the engines use. What Glintmark Pro has too stands in core/image/color/ColorSpaces.h, and so does
// what the names mean. Values go from 0 to 1 unless told otherwise.
#pragma once

#include "core/image/color/ColorSpaces.h"

#include <optional>

namespace HDREngine {

using ::SColorSpecRGB;
using ::Triple;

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

using ::DecodeLab, ::DtoL, ::DtoY, ::EncodeLab, ::LabtoRGBL, ::LabtoRGBY, ::LabtoXYZ, ::LtoD, ::LtoY, ::RGBDtoLab,
    ::RGBDtoRGBL, ::RGBDtoRGBY, ::RGBLGetC, ::RGBLGetL, ::RGBLGetY, ::RGBLtoRGBY, ::RGBYGetC, ::RGBYGetY, ::RGBYtoLab,
    ::RGBYtoRGBL, ::RGBYtoXYZ, ::XYZtoLab, ::XYZtoRGBY, ::YtoD, ::YtoL;

/// sRGB, its white adapted to D50.
SColorSpecRGB getSColorSpecRGB();

/// L* from 0 to 100, with the constants of the first printing, which white balance was tuned with.
double XYZ2CIEL(double Y);

Triple RGBYtoRGBD(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBLtoRGBD(const Triple &rgb, const SColorSpecRGB &spec);

Triple RGBDtoXYZ(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoLCHab(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoxyY(const Triple &rgb, const SColorSpecRGB &spec);

double RGBDGetY(const Triple &rgb, const SColorSpecRGB &spec);
inline double RGBYGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBYGetY(rgb, spec)); }
inline double RGBDGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBDGetY(rgb, spec)); }

// L* from 0 to 100; hues in degrees from 0 to below 360.
Triple LabtoLCHab(const Triple &Lab);
/// Black has the chromaticity of the white.
Triple XYZtoxyY(const Triple &XYZ, const Triple &white);
Triple XYZtouvY(const Triple &XYZ, const Triple &white, EUCSType type);
Triple uvYtoXYZ(const Triple &uvY, EUCSType type);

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
/// The light of its three primaries: below 0 or beyond 1 where the monitor can't show the colour.
Triple XYZ2MonitorLight(const Triple &XYZ);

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
