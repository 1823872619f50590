#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"

namespace HDREngine {

/// Sets brightness, shadow and highlight so that the tones are evenly distributed around a mean that suits the image.
/// `lightnessHistogram`: 4096 levels.
void FindDistributionSuggestedSettings(SmartValues &values, double meanLightness, const std::vector<double> &lightnessHistogram);

}
