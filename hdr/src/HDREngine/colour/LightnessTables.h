#pragma once

#include "HDREngine/colour/Tetra.h"

namespace HDREngine {

/// Takes the lightness out of a colour and puts another one in, in the default colour space.
template<typename T>
struct LightnessTables
{
    Tetra<T> fromRGB; ///< to lightness
    Tetra<T> toRGB;   ///< from a colour and, as fourth channel, the lightness that it gets

    /// Made when first needed.
    static const LightnessTables &get();
};

}
