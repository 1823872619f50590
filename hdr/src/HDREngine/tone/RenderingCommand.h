#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "base/EngineCommandEvent.h"

namespace HDREngine {

/// Converts a merge to an image with one curve: the darkest light is black, the middle of the range half as bright.
struct RenderingCommand
{
    ComposedDataSet map;
    BaseData<unsigned char> result; ///< three channels, in any size
    EngineCommandEvent *event = nullptr;

    /// Throws CancellationException.
    bool doImpl();
};

}
