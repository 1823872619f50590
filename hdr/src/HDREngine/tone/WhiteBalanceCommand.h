#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"

namespace HDREngine {

/// Shows a picture as if it had been lit by another white, after CIECAM02.
template<class T>
struct WhiteBalanceCommand : BaseCommand<T>
{
    WhiteBalanceOptions options;

    bool doImpl();
};

}
