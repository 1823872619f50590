#pragma once

#include "HDREngine/blend/RowBlend.h"
#include "HDREngine/brush/BrushTip.h"

namespace HDREngine {

/// Puts a brush down once: what lies around one point is blended over what lies around another, right in the picture.
template<class T>
struct BrushCommand
{
    BaseData<T> picture;
    HDRPoint<int> source;
    HDRPoint<int> destination;
    BrushShape shape;
    int opacity = 100; ///< in per cent
    int density = 100; ///< how many pixels it hits, in per cent
    int mode = BlendNormal;
    /// For a stroke whose dabs don't add up: the picture as it was before, and how much of the brush each pixel has had.
    BaseData<const T> before;
    BaseData<unsigned char> covered;

    HDRRect<int> changed; ///< may be empty

    /// False when the points are further apart than the picture is large, or the form or the blend mode doesn't exist.
    bool doImpl();
};

}
