#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/blend/RowBlend.h"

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

}
