#pragma once

#include "rawdecoder/develop/Picture.h"

namespace rawdecoder {

/// Turns the lozenge that a sensor with cells at 45 degrees gives upright, and cuts it out. `diagonalWidth` is in pixels of
/// the picture.
Picture turnUpright(const Picture &picture, int diagonalWidth, int threads);

/// Makes pixels square that are `pixelAspect` times as wide as high: adds rows to high ones, columns to wide ones.
Picture squarePixels(const Picture &picture, double pixelAspect, int threads);

}
