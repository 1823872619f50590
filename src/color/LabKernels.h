#pragma once

#include <QtGlobal>

#include <array>

/// Convert rows between XYZ or RGB and 16-bit Lab, in place.
namespace LabKernels {

/// A 3 x 3 matrix, row by row.
using Factors = std::array<float, 9>;

/// Converts from XYZ relative to the white, where 65535 is the white.
void labFromXyz(quint16 *x, quint16 *y, quint16 *z, int pixels);
/// Converts to linear RGB up to 65535. `matrix`: for XYZ with a white of 1.0. `step`: samples per pixel.
void rgbFromLab(quint16 *l, quint16 *a, quint16 *b, int step, int pixels, const Factors &matrix);

}
