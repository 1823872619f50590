// Commands that change the tones or colours of whole images.
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/blend/RowBlend.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"

namespace HDREngine {

/// Sharpens the image: converts the detail that a blur would remove to grey, and blends it over the image.
template<class T>
struct HighPassCommand : BaseCommand<T>
{
    double radius = 1;
    int strength = 70; ///< in per cent
    int mode = BlendHardLight;

    bool doImpl();
};

/// Scales the perceived chroma of each colour, and keeps its lightness and hue.
template<class T>
struct VibrancyCommand : BaseCommand<T>
{
    int amount = 0; ///< from -100, which is grey, to 100

    bool doImpl();
};

/// Shows the image as if the light had another white point, according to CIECAM02.
template<class T>
struct WhiteBalanceCommand : BaseCommand<T>
{
    WhiteBalanceOptions options;

    bool doImpl();
};

}
