#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// Looks at a picture and finds how smart photo fix should fix it. The delegate is only asked for cancel, and may be null.
template<class T>
SmartAdjust smartAdjustPreProcess(const BaseData<const T> &image, ProgressDelegate *delegate);

}
