#pragma once

#include "HDREngine/blend/RowBlend.h"
#include "HDREngine/brush/BrushTip.h"

namespace HDREngine {

/// Applies one dab of a brush to the image itself: blends the surroundings of one point over those of another.
template<class T>
struct BrushCommand
{
    BaseData<T> picture;
    HDRPoint<int> source;
    HDRPoint<int> destination;
    BrushShape shape;
    int opacity = 100; ///< in per cent
    int density = 100; ///< share of the pixels that the brush changes, in per cent
    int mode = BlendNormal;
    /// For strokes whose dabs don't accumulate: the image before the stroke, and the coverage of each pixel so far.
    BaseData<const T> before;
    BaseData<unsigned char> covered;

    HDRRect<int> changed; ///< may be empty

    /// Returns false if the points are further apart than the size of the image, or the form or blend mode is unknown.
    bool doImpl();
};

}
