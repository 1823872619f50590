#pragma once

#include "HDREngine/colour/Tetra.h"

namespace HDREngine {

/// Tables that return and replace the lightness of a colour, in the default colour space.
template<typename T>
struct LightnessTables
{
    Tetra<T> fromRGB; ///< from a colour to its lightness
    Tetra<T> toRGB;   ///< from a colour and its new lightness (the fourth channel) to the new colour

    /// Created at the first call.
    static const LightnessTables &get();
};

}
