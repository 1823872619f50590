#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// Blurs by a bell curve. `tolerance` is how much its taps may change when they are rounded to whole numbers.
template<class T>
void gaussianBlur32_M(const BaseData<const T> &source, const BaseData<T> &result, double sigma, double tolerance, ProgressDelegate *delegate);

/// The mean of the (2 radiusX + 1) x (2 radiusY + 1) samples around each, at the same cost for every radius. Beyond the
/// edges lie the outermost pixels. The result may not be the source.
template<class T>
void fastBoxBlur(const BaseData<const T> &source, const BaseData<T> &result, int radiusX, int radiusY, ProgressDelegate *delegate);

/// Moving averages of `size` samples along each row and then along each column of a plane, several times each, in place.
/// Fractions are rounded or cut off.
void avgBlur_8u_C1(const BaseData<unsigned char> &plane, int passes, int size, bool rounds, ProgressDelegate *delegate);

}
