#pragma once

#include "HDREngine/colour/Tetra.h"

namespace HDREngine {

/// Converts a colour to the grey with the same lightness, in the default colour space. Created at the first call.
template<class T>
const Tetra<T> &greyTable();

}
