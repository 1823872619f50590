// Functions that convert between the colour encodings of the engines. Those that Glintmark Pro also uses are in
// core/image/color/ColorSpaces.h, which explains the names, too. Values are from 0 to 1 unless stated otherwise.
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
    double temperature; ///< in kelvins
    double tint;        ///< distance from the black-body locus in the CIE 1960 diagram, positive towards green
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

/// sRGB, with its white point adapted to D50.
SColorSpecRGB getSColorSpecRGB();

/// Returns L* from 0 to 100. Uses the constants of the standard's first edition, for which white balance was tuned.
double XYZ2CIEL(double Y);

Triple RGBYtoRGBD(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBLtoRGBD(const Triple &rgb, const SColorSpecRGB &spec);

Triple RGBDtoXYZ(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoLCHab(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBDtoxyY(const Triple &rgb, const SColorSpecRGB &spec);

double RGBDGetY(const Triple &rgb, const SColorSpecRGB &spec);
inline double RGBYGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBYGetY(rgb, spec)); }
inline double RGBDGetL(const Triple &rgb, const SColorSpecRGB &spec) { return YtoL(RGBDGetY(rgb, spec)); }

// L* is from 0 to 100. Hues are in degrees, from 0 to below 360.
Triple LabtoLCHab(const Triple &Lab);
/// Black gets the chromaticity of `white`.
Triple XYZtoxyY(const Triple &XYZ, const Triple &white);
Triple XYZtouvY(const Triple &XYZ, const Triple &white, EUCSType type);
Triple uvYtoXYZ(const Triple &uvY, EUCSType type);

/// Returns the difference of `Lab` from `reference`.
double DeltaE(const Triple &reference, const Triple &Lab, EDeltaEType type);

// Steps of CIECAM02: cone responses, and their adaptation to a level of light.
Triple XYZ2CAT02(const Triple &XYZ);
Triple CAT022HPE(const Triple &responses);
Triple HPE2XYZ(const Triple &responses);
double CAM02NonlinearAdaptation(double response, double FL);
double InverseCAM02NonlinearAdaptation(double response, double FL);
Triple Aab_to_rgb(double A, double a, double b);

// The monitor's colour space: primaries of Adobe RGB, white point D65.
Triple MonitorRGB2XYZ(const Triple &rgb);
Triple XYZ2MonitorRGB(const Triple &XYZ);
/// Returns linear values. They are below 0 or above 1 if the monitor can't show the colour.
Triple XYZ2MonitorLight(const Triple &XYZ);

/// Empty for black, and for colours that are too far from the black-body locus.
std::optional<TempTint> XYZtoTempTint(const Triple &XYZ);
void XYZtoTempTint(const Triple &XYZ, int *temperature, int *tint);
/// Returns the white of a light source: the inverse of XYZtoTempTint(). Empty below 1667 kelvins.
std::optional<Triple> TempTinttoXYZ(double temperature, double tint);

/// Writes the four bytes that a pixel has in Radiance files.
void Float2RGBE(unsigned char *rgbe, float r, float g, float b);

// --- Neither program uses what follows

Triple CAT022XYZ(const Triple &responses);
/// `r`, `g`, `b`: 0 to 255. Sets whole kelvins, and a tint in steps of 0.0005, or both to 0 if no white is close.
void RGBtoTempTint(double r, double g, double b, int *temperature, int *tint, const SColorSpecRGB &spec);
std::optional<xyPoint> TempTinttoxy(double temperature, double tint);

}
}
