#pragma once

#include "HDREngine/colour/Tetra.h"

namespace HDREngine {

/// From a colour to the grey that looks as light, in the default colour space. Made when first needed.
template<class T>
const Tetra<T> &greyTable();

}
