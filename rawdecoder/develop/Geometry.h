#pragma once

#include "rawdecoder/develop/Picture.h"

namespace rawdecoder {

/// Turns the lozenge that a sensor with cells at 45 degrees gives upright, and cuts it out. `cornerRow` is where it touches
/// the left edge.
Picture fuji_rotate(const Picture &picture, int cornerRow, int threads);

/// Makes pixels square that are `pixelAspect` times as wide as high: adds rows to high ones, columns to wide ones.
Picture stretch(const Picture &picture, double pixelAspect, int threads);

}
