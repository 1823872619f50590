#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"

namespace HDREngine {

/// Chooses brightness, shadow and highlight so that tones spread out evenly around a mean that suits the picture's own. The
/// histogram is one of lightness, with 4096 levels.
void FindDistributionSuggestedSettings(SmartValues &values, double meanLightness, const std::vector<double> &lightnessHistogram);

}
