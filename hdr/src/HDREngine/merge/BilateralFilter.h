#pragma once

#include "HDREngine/CommandData/BaseData.h"

class ProgressDelegate;

namespace HDREngine {

/// Smooths a plane of numbers within a fiftieth of its size but keeps edges higher than about `sigma`. One that spans less
/// than that stays as it is.
void fastBilaterFilter(const BaseData<float> &plane, float sigma, ProgressDelegate *delegate = nullptr);

}
