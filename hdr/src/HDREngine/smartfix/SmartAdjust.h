#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/colour/ColorUtils.h"

#include <array>
#include <vector>

namespace HDREngine {

/// What smart photo fix does, as the user sees it. Lightness goes from 0 to 100, the others from -100 to 100.
struct SmartValues
{
    int blackPoint = 0;
    int whitePoint = 100; ///< above the black point
    int brightness = 0;
    int shadow = 0;
    int highlight = 0;
    int saturation = 0;
    int sharpenAmount = 0; ///< no control shows it; 1 to 100 sharpens

    bool operator==(const SmartValues &) const = default;
};

/// Neutral colours by lightness, summed up in linear light, for twenty bands of it.
struct BalanceSample
{
    int count = 0;
    Triple colour = {};
};
using BalanceSamples = std::array<BalanceSample, 20>;

/// A colour that should be neutral, its channels in lightness, and the pixel that shows it best.
struct ReferencePoint
{
    int x = -1; ///< -1 while there is none
    int y = -1;
    Triple colour = {};
};

/// Everything that smart photo fix knows of a picture: how to fix it, and what the analysis has found.
struct SmartAdjust : SmartValues
{
    static constexpr int lightnessLevels = 4096;

    BalanceSamples balanceSamples;
    std::vector<ReferencePoint> referencePoints;
    std::vector<double> lightnessHistogram; ///< together 1; empty before an analysis
    std::array<double, 3> channelLow = {};  ///< the picture's lowest and highest samples, from 0 to 1
    std::array<double, 3> channelHigh = {};
    double meanLightness = 0;
    double colorDeltaRms = 0; ///< how far the fix moves the picture's colours, in CIELAB
    double colorDeltaMax = 0;
};

}
