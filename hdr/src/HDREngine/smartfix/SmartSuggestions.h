#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// Analyses an image, and suggests the settings of smart photo fix. The delegate can only cancel, and may be null.
template<class T>
SmartAdjust smartAdjustPreProcess(const BaseData<const T> &image, ProgressDelegate *delegate);

}
