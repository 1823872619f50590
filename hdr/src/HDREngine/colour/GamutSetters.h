// Setting how light or how saturated a colour is, within the cube of colours that can be shown. Saturation is relative: 0
// is grey, 1 the cube's surface.
#pragma once

#include "HDREngine/colour/ColorUtils.h"

namespace HDREngine {

/// Where x lies between a and b; the middle if they are the same.
double InvLerp(double a, double x, double b);

namespace ColorUtils {

/// From the grey `anchor` through the colour to the cube's surface.
Triple ExpandRGBColor3D(const Triple &rgb, double anchor);
/// A colour outside the cube comes back to its surface, on the way to the grey `anchor`.
Triple ClampRGBColor3D(const Triple &rgb, double anchor);

double RGBYGetSR(const Triple &rgb, const SColorSpecRGB &spec);
double RGBDGetSR(const Triple &rgb, const SColorSpecRGB &spec);
Triple RGBYSetSR(const Triple &rgb, const SColorSpecRGB &spec, double saturation);
Triple RGBDSetSR(const Triple &rgb, const SColorSpecRGB &spec, double saturation);

/// Darker colours keep their saturation, brighter ones lose it on a smooth way to white. With an anchor from 0 up, what
/// leaves the cube comes back towards that grey; a negative one means none.
Triple RGBYSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor = -1);
Triple RGBLSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor = -1);
Triple RGBDSetY(const Triple &rgb, const SColorSpecRGB &spec, double luminance, double anchor = -1);
Triple RGBLSetL(const Triple &rgb, const SColorSpecRGB &spec, double lightness, double anchor = -1);
Triple RGBDSetL(const Triple &rgb, const SColorSpecRGB &spec, double lightness, double anchor = -1);

}
}
