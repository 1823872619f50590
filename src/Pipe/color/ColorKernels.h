#pragma once

#include <QtGlobal>

/// What the colour filters do to a row of red, green and blue, in place. 65535 is white.
namespace ColorKernels {

struct Balance
{
    float red = 1; ///< factors
    float green = 1;
    float blue = 1;
    float hue = 0; ///< added, in sixths of the circle
    float saturation = 1;
    float vibrance = 0;
    bool keepsLightness = false; ///< rather than the brightest channel
};
void balance(quint16 *red, quint16 *green, quint16 *blue, int count, const Balance &balance);

/// A range of colours, and how they are shifted where its weight is 1.
struct ColorRange
{
    float hue;      ///< its middle, in sixths of the circle, like all hues here
    float window;   ///< how far the full effect reaches on both sides
    float softEdge; ///< the width in which it ends after that
    float saturationFalloff;
    float lightnessFalloff;
    float hueShift;
    float saturationShift;
    float lightnessShift; ///< its cube root
};
/// The weights in a range of 512 pixels at most.
void weigh(const quint16 *red, const quint16 *green, const quint16 *blue, int count, const ColorRange &range, float *weights);
void shift(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorRange *ranges, int rangeCount);

void invert(quint16 *samples, int count);

}
