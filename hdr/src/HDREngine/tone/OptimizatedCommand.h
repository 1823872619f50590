#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "HDREngine/tone/OptimizationOptions.h"
#include "base/EngineCommandEvent.h"

namespace HDREngine {

/// Applies tone mapping. T is unsigned char or unsigned short.
template<class T>
struct OptimizatedCommand
{
    ComposedDataSet map;
    OptimizationOptions options;
    BaseData<T> result; ///< three channels, in any size
    EngineCommandEvent *event = nullptr;

    /// Throws CancellationException.
    bool doImpl();
};

}
