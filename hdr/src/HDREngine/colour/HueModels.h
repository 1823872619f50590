// Three models of hue, saturation and lightness, and the curves of the brightness and contrast controls.
#pragma once

#include "HDREngine/colour/ColorUtils.h"

#include <array>

namespace HDREngine {

/// Returns one channel of a colour, which is between its lowest and highest value. `hue`: in degrees.
double Value(double low, double high, double hue);

namespace ColorUtils {

// All values are from 0 to 1. A hue of 1 is a full turn.
Triple ClassicRGBtoHSL(const Triple &rgb);
Triple ClassicHSLtoRGB(const Triple &HSL);

/// In sixteenths of a byte. A full turn of the hue is 4080, and the hue of grey is -1.
struct HSYFract
{
    int H;
    int S; ///< chroma
    int Y; ///< luma
};
HSYFract RGB_to_HSY_Fract(int r, int g, int b);
std::array<unsigned char, 3> HSY_Fract_to_RGB(HSYFract colour);

// Schlick's bias and gain. x and `control` are from 0 to 1; a control of 0.5 changes nothing.
double Brightness(double x, double control);
double Contrast(double x, double control);

// --- Neither program uses what follows

// In integers. A full turn of the hue is 256 for bytes, and 65532 for 16 bits.
void RGB_to_HSL(unsigned char r, unsigned char g, unsigned char b, unsigned char &H, unsigned char &S, unsigned char &L);
void RGB_to_HSL(unsigned short r, unsigned short g, unsigned short b, unsigned short &H, unsigned short &S, unsigned short &L);

}
}
