#pragma once

#include "HDREngine/Align/AlignMatrix.h"
#include "HDREngine/Align/MatchedExposures.h"

namespace HDREngine {

/// Lays a picture that was found to lie about so over the reference to a fraction of a pixel: shifts, turns, sizes and tilts
/// it until both differ least, whatever has moved in the scene. What was found stays if it can hardly be bettered: each new
/// place between pixels costs sharpness.
AlignMatrix refinedAlignment(const Pyramid &reference, const Pyramid &moving, const AlignMatrix &found, const ProgressDelegate &delegate);

}
