#pragma once

#include "rawdecoder/develop/Picture.h"

namespace rawdecoder {

/// Crops a picture to the diamond of a sensor with cells at 45 degrees, and rotates it upright. `cornerRow`: the
/// row in which the diamond touches the left edge.
Picture fuji_rotate(const Picture &picture, int cornerRow, int threads);

/// Makes pixels square by adding rows or columns. `pixelAspect`: width of a pixel relative to its height.
Picture stretch(const Picture &picture, double pixelAspect, int threads);

}
