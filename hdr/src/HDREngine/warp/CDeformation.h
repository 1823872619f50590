#pragma once

#include "HDREngine/warp/CCoordinator.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

enum class Interpolation { Bilinear, Bicubic };

/// What lies around the source.
enum class Outside {
    Repeat, ///< its outermost pixels
    White,
    Black   ///< but up to half a pixel from the source its outermost pixels
};

/// Fills `result` with what the coordinator's pixels from `origin` on show of the source.
template<class T>
void deform(const BaseData<const T> &source, const CCoordinator &coordinator, HDRPoint<int> origin, Interpolation interpolation,
            Outside outside, const BaseData<T> &result, ProgressDelegate *delegate);

}
