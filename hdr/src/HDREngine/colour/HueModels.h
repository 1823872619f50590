// Hue, saturation and lightness in three scales, and the curves of the brightness and contrast controls.
#pragma once

#include "HDREngine/colour/ColorUtils.h"

#include <array>

namespace HDREngine {

/// One channel of a colour of this hue, in degrees, between its lowest and its highest.
double Value(double low, double high, double hue);

namespace ColorUtils {

// From 0 to 1 each, a turn being 1.
Triple ClassicRGBtoHSL(const Triple &rgb);
Triple ClassicHSLtoRGB(const Triple &HSL);

/// In sixteenths of a byte: a turn of the hue is 4080, and grey has hue -1.
struct HSYFract
{
    int H;
    int S; ///< chroma
    int Y; ///< luma
};
HSYFract RGB_to_HSY_Fract(int r, int g, int b);
std::array<unsigned char, 3> HSY_Fract_to_RGB(HSYFract colour);

// Schlick's bias and gain: x and the control go from 0 to 1, and 0.5 changes nothing.
double Brightness(double x, double control);
double Contrast(double x, double control);

// --- Neither program uses what follows

// In whole numbers: a turn of the hue is 256 for bytes, 65532 for 16 bits.
void RGB_to_HSL(unsigned char r, unsigned char g, unsigned char b, unsigned char &H, unsigned char &S, unsigned char &L);
void RGB_to_HSL(unsigned short r, unsigned short g, unsigned short b, unsigned short &H, unsigned short &S, unsigned short &L);

}
}
