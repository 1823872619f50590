#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "base/EngineCommandEvent.h"

namespace HDREngine {

/// Shows a map through one curve: black is its darkest light, and the middle of its range lies at half brightness.
struct RenderingCommand
{
    ComposedDataSet map;
    BaseData<unsigned char> result; ///< three channels, in any size
    EngineCommandEvent *event = nullptr;

    /// Throws CancellationException.
    bool doImpl();
};

}
