#pragma once

#include "HDREngine/CommandData/BaseData.h"

class ProgressDelegate;

namespace HDREngine {

/// Smooths a plane of numbers within a fiftieth of its size, but keeps edges that are higher than about `sigma`. If the
/// range of all values is smaller, nothing changes.
void fastBilaterFilter(const BaseData<float> &plane, float sigma, ProgressDelegate *delegate = nullptr);

}
