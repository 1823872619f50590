// Algorithms that interpolate the colours that the cells of a mosaic didn't measure. All use several threads,
// and the result doesn't depend on their number.
#pragma once

#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Picture.h"

#include <array>

namespace rawdecoder {

/// Averages the nearest neighbours. Fast but soft. For any pattern.
Picture lin_interpolate(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads);

/// Variable number of gradients: averages the directions with the smallest changes. For any pattern.
Picture vng_interpolate(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads);

/// Adaptive homogeneity-directed: interpolates along rows and along columns, and takes for each pixel the result with
/// the more uniform surroundings, compared in CIELAB. For Bayer patterns.
Picture ahd_interpolate(const Plane &mosaic, const ColourPattern &pattern,
                              const std::array<std::array<float, 4>, 3> &srgbFromCamera, int threads);

/// Averages the measured neighbours, for pixels within `border` pixels of the edge.
void border_interpolate(Picture &picture, const Plane &mosaic, const ColourPattern &pattern, int border, int threads);

}
