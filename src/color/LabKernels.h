#pragma once

#include <QtGlobal>

#include <array>

/// Rows between XYZ or RGB and 16-bit Lab, in place.
namespace LabKernels {

/// 3 x 3, row by row.
using Factors = std::array<float, 9>;

/// From XYZ as parts of the white, 65535 being all of it.
void labFromXyz(quint16 *x, quint16 *y, quint16 *z, int pixels);
/// The factors lead from such parts, but with 1.0 for all of the white, to linear RGB up to 65535. `step` samples lie between
/// two pixels.
void rgbFromLab(quint16 *l, quint16 *a, quint16 *b, int step, int pixels, const Factors &matrix);

}
