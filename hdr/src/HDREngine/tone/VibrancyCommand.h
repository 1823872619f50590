#pragma once

#include "HDREngine/CommandData/BaseCommand.h"

namespace HDREngine {

/// Scales the chroma of every colour as it looks to the eye, and keeps its lightness and hue.
template<class T>
struct VibrancyCommand : BaseCommand<T>
{
    int amount = 0; ///< from -100, grey, to 100

    bool doImpl();
};

}
