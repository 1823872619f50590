#pragma once

#include "HDREngine/CommandData/BaseData.h"

namespace HDREngine {

/// The numbers are those of options and presets.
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
    BlendPaintBehind, ///< changes nothing: pictures are opaque
    BlendModeCount
};

/// Blends rows of brush pixels into rows of a picture. A brush pixel has red, green, blue and its coverage: 0 where it
/// doesn't paint, the highest sample value where it paints fully.
template<class T>
struct RowBlend
{
    unsigned opacity = 255; ///< 0 to 255
    int mode = BlendNormal;
    HDRPoint<int> position; ///< where in the picture the rows begin; Dissolve goes by it

    /// Throws LogicException for a mode that doesn't exist.
    void operator()(T *image, const T *brush, int pixels) const;
};

}
