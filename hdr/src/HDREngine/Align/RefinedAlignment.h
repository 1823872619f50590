#pragma once

#include "HDREngine/Align/AlignMatrix.h"
#include "HDREngine/Align/MatchedExposures.h"

namespace HDREngine {

/// Refines an approximate alignment to a fraction of a pixel. Shifts, rotates, scales and tilts the moving image until
/// it differs least from the reference. Ignores objects that have moved in the scene. Returns `found` unless the result
/// is clearly better, because interpolation between pixels costs sharpness.
AlignMatrix refinedAlignment(const Pyramid &reference, const Pyramid &moving, const AlignMatrix &found, const ProgressDelegate &delegate);

}
