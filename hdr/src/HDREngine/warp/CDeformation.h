#pragma once

#include "HDREngine/warp/CCoordinator.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

enum class Interpolation { Bilinear, Bicubic };

/// The pixels outside the source.
enum class Outside {
    Repeat, ///< repeats the outermost pixels
    White,
    Black   ///< but repeats the outermost pixels up to half a pixel from the source
};

/// Fills `result` with the source pixels that the coordinator determines, beginning at its pixel `origin`.
template<class T>
void deform(const BaseData<const T> &source, const CCoordinator &coordinator, HDRPoint<int> origin, Interpolation interpolation,
            Outside outside, const BaseData<T> &result, ProgressDelegate *delegate);

}
