#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "base/EngineCommandEvent.h"

namespace HDREngine {

/// Converts a merge to an image with one curve: the darkest light becomes black, and the middle of the range gets half
/// the brightness of white.
struct RenderingCommand
{
    ComposedDataSet map;
    BaseData<unsigned char> result; ///< three channels, in any size
    EngineCommandEvent *event = nullptr;

    /// Throws CancellationException.
    bool doImpl();
};

}
