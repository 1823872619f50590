#pragma once

#include <QtGlobal>

/// Colour adjustments for a row of red, green and blue samples, in place. 65535 is white.
namespace ColorKernels {

struct Balance
{
    float red = 1; ///< factors
    float green = 1;
    float blue = 1;
    float hue = 0; ///< added, in 1/6 of a circle
    float saturation = 1;
    float vibrance = 0;
    bool keepsLightness = false; ///< if false, keeps the value of the brightest channel instead
};
void balance(quint16 *red, quint16 *green, quint16 *blue, int count, const Balance &balance);

/// A range of colours, and its shifts, which apply fully where the weight is 1.
struct ColorRange
{
    float hue;      ///< the centre, in 1/6 of a circle, as for all hues here
    float window;   ///< distance from the centre that has the full effect
    float softEdge; ///< width of the transition that follows
    float saturationFalloff;
    float lightnessFalloff;
    float hueShift;
    float saturationShift;
    float lightnessShift; ///< the cube root of the shift
};
/// Calculates the weight of each pixel in a range of colours.
void weigh(const quint16 *red, const quint16 *green, const quint16 *blue, int count, const ColorRange &range, float *weights);
void shift(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorRange *ranges, int rangeCount);

void invert(quint16 *samples, int count);

}
