// The ways to fill in the colours that a mosaic's cells didn't measure. All split the picture over the cores, with the
// same result for any number of them.
#pragma once

#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Picture.h"

#include <array>

namespace rawdecoder {

/// Means of the nearest neighbours: fast, soft, for any pattern.
Picture lin_interpolate(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads);

/// Variable number of gradients: means of the directions in which a cell's surroundings change least; for any pattern.
Picture vng_interpolate(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads);

/// Adaptive homogeneity-directed: interpolates along rows and along columns, and takes, pixel by pixel, what has the more
/// even surroundings as the eye sees them. For Bayer patterns.
Picture ahd_interpolate(const Plane &mosaic, const ColourPattern &pattern,
                              const std::array<std::array<float, 4>, 3> &srgbFromCamera, int threads);

/// Means of the measured neighbours within `border` pixels of the edge.
void border_interpolate(Picture &picture, const Plane &mosaic, const ColourPattern &pattern, int border, int threads);

}
