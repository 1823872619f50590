// Functions that change the lightness or saturation of a colour within the gamut, which is a cube. Saturation is
// relative: 0 is grey, 1 is the surface of the cube.
#pragma once

#include "HDREngine/colour/ColorUtils.h"

namespace HDREngine {

/// Returns the position of x between a and b, or 0.5 if they are equal.
double InvLerp(double a, double x, double b);

namespace ColorUtils {

/// Moves a colour away from the grey `anchor` to the surface of the cube.
Triple ExpandRGBColor3D(const Triple &rgb, double anchor);
/// Moves a colour outside the cube towards the grey `anchor` until it reaches the surface.
Triple ClampRGBColor3D(const Triple &rgb, double anchor);

double RGBYGetSR(const Triple &rgb, const SColorSpecRGB &spec);
double RGBDGetSR(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBYSetSR(const Triple &rgb, const SColorSpecRGB &spec, double saturation);
Triple RGBDSetSR(const Triple &rgb, const SColorSpecRGB &spec, double saturation);

/// Darker colours keep their saturation, brighter ones lose it gradually towards white. `anchor`: the grey towards
/// which colours outside the cube are moved. If it is negative, they are moved towards the grey of the new luminance.
Triple RGBYSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor = -1);
Triple RGBLSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor = -1);
Triple RGBDSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor = -1);
Triple RGBLSetL(const Triple &rgb, const SColorSpecRGB &spec, double lightness, double anchor = -1);
Triple RGBDSetL(const Triple &rgb, const SColorSpecRGB &spec, double lightness, double anchor = -1);

}
}
