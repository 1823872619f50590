#pragma once

#include "HDREngine/CommandData/BaseData.h"

class ProgressDelegate;

namespace HDREngine {

/// The whole source in the target's size: each pixel is the mean of the area that it covers. In whole numbers; equal sizes
/// give the same picture. False for an empty target or source.
template<typename T>
bool imageResample(const BaseData<T> &target, const BaseData<const T> &source, ProgressDelegate *delegate = nullptr);
/// The same of an area that lies in the source; it may begin and end within pixels.
template<typename T>
bool imageResample(const BaseData<T> &target, const BaseData<const T> &source, const HDRRect<double> &area, ProgressDelegate *delegate = nullptr);

/// As it is, unless x lies within a millionth above a whole number: then that stands.
double real_ceil(double x);

}
