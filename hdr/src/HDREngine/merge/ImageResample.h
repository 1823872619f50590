#pragma once

#include "HDREngine/CommandData/BaseData.h"

class ProgressDelegate;

namespace HDREngine {

/// Scales the whole source to the size of the target. Each pixel is the mean of the area that it covers. Calculates
/// with integers. If the sizes are equal, the image stays the same. Returns false if the target or source is empty.
template<typename T>
bool imageResample(const BaseData<T> &target, const BaseData<const T> &source, ProgressDelegate *delegate = nullptr);
/// The same for an area inside the source, which may begin and end within pixels.
template<typename T>
bool imageResample(const BaseData<T> &target, const BaseData<const T> &source, const HDRRect<double> &area, ProgressDelegate *delegate = nullptr);

/// Rounds up, but returns a value that is less than a millionth above an integer unchanged.
double real_ceil(double x);

}
