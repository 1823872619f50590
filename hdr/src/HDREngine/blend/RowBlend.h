#pragma once

#include "HDREngine/CommandData/BaseData.h"

namespace HDREngine {

/// Options and presets use these numbers.
enum BlendMode {
    BlendNormal,
    BlendDarken,
    BlendLighten,
    BlendLegacyHue,
    BlendLegacySaturation,
    BlendLegacyColor,
    BlendLegacyLuminosity,
    BlendMultiply,
    BlendScreen,
    BlendDissolve,
    BlendOverlay,
    BlendHardLight,
    BlendSoftLight,
    BlendDifference,
    BlendDodge,
    BlendBurn,
    BlendExclusion,
    BlendTrueHue,
    BlendTrueSaturation,
    BlendTrueColor,
    BlendTrueLightness,
    BlendPaintBehind, ///< changes nothing, because images are opaque
    BlendModeCount
};

/// Blends rows of brush pixels into rows of an image. A brush pixel has red, green, blue and its coverage: 0 doesn't
/// paint, the highest sample value paints fully.
template<class T>
struct RowBlend
{
    unsigned opacity = 255; ///< 0 to 255
    int mode = BlendNormal;
    HDRPoint<int> position; ///< of the first pixel in the image, for Dissolve

    /// Throws a LogicException for an unknown mode.
    void operator()(T *image, const T *brush, int pixels) const;
};

}
