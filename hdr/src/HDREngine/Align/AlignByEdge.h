#pragma once

#include "HDREngine/Align/AlignMatrix.h"

namespace HDREngine {

/// Finds how each exposure lies relative to the first one, by how well their edges cover each other: shifted, and turned by
/// a few of the angles at which hands hold a camera. Shifts are whole pixels, so what isn't turned stays sharp. The delegate
/// may be null.
template<class T>
std::vector<AlignMatrix> alignByEdge(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

}
