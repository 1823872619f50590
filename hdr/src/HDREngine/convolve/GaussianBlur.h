#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// Applies a Gaussian blur. `tolerance`: the largest change of the taps when they are rounded to integers.
template<class T>
void gaussianBlur32_M(const BaseData<const T> &source, const BaseData<T> &result, double sigma, double tolerance, ProgressDelegate *delegate);

/// Calculates the mean of the (2 radiusX + 1) x (2 radiusY + 1) samples around each sample. The time doesn't depend on
/// the radius. At the edges, the outermost pixels are repeated. `result` must not be the source.
template<class T>
void fastBoxBlur(const BaseData<const T> &source, const BaseData<T> &result, int radiusX, int radiusY, ProgressDelegate *delegate);

/// Applies moving averages of `size` samples to a plane in place: `passes` times along each row, and then along each
/// column. Fractions are rounded or truncated.
void avgBlur_8u_C1(const BaseData<unsigned char> &plane, int passes, int size, bool rounds, ProgressDelegate *delegate);

}
