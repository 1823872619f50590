#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/colour/ColorUtils.h"

#include <array>
#include <vector>

namespace HDREngine {

/// The settings of smart photo fix, as the user sees them. Both points are from 0 to 100, the others from -100 to 100.
struct SmartValues
{
    int blackPoint = 0;
    int whitePoint = 100; ///< must be above the black point
    int brightness = 0;
    int shadow = 0;
    int highlight = 0;
    int saturation = 0;
    int sharpenAmount = 0; ///< has no control; 1 to 100 sharpens

    bool operator==(const SmartValues &) const = default;
};

/// The neutral colours in one of twenty ranges of lightness: their number, and their sum in linear light.
struct BalanceSample
{
    int count = 0;
    Triple colour = {};
};
using BalanceSamples = std::array<BalanceSample, 20>;

/// A colour that should be neutral, with its channels in lightness, and the pixel that shows it best.
struct ReferencePoint
{
    int x = -1; ///< -1 if there is none
    int y = -1;
    Triple colour = {};
};

/// The settings of smart photo fix, with the results of the image's analysis.
struct SmartAdjust : SmartValues
{
    static constexpr int lightnessLevels = 4096;

    BalanceSamples balanceSamples;
    std::vector<ReferencePoint> referencePoints;
    std::vector<double> lightnessHistogram; ///< its sum is 1; empty before an analysis
    std::array<double, 3> channelLow = {};  ///< lowest and highest samples of the image, from 0 to 1
    std::array<double, 3> channelHigh = {};
    double meanLightness = 0;
    double colorDeltaRms = 0; ///< how much the fix changes the image's colours, in CIELAB
    double colorDeltaMax = 0;
};

}
