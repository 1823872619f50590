// Commands that change the tones or colours of whole pictures.
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/blend/RowBlend.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"

namespace HDREngine {

/// Sharpens: what a blur would take away is made grey and blended over the picture.
template<class T>
struct HighPassCommand : BaseCommand<T>
{
    double radius = 1;
    int strength = 70; ///< in per cent
    int mode = BlendHardLight;

    bool doImpl();
};

/// Scales the chroma of every colour as it looks to the eye, and keeps its lightness and hue.
template<class T>
struct VibrancyCommand : BaseCommand<T>
{
    int amount = 0; ///< from -100, grey, to 100

    bool doImpl();
};

/// Shows a picture as if it had been lit by another white, after CIECAM02.
template<class T>
struct WhiteBalanceCommand : BaseCommand<T>
{
    WhiteBalanceOptions options;

    bool doImpl();
};

}
