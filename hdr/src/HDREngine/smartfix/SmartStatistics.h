#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// What the analysis of smart photo fix works with instead of pixels. Each histogram makes 1 together, or is all 0.
struct SPreProcessColorData
{
    static constexpr int levels = 32; ///< of each channel, in lightness

    std::vector<double> colours;           ///< red fastest, then green
    std::vector<double> weightedLightness; ///< more for the middle of the picture, and for contrasts
    std::vector<double> gradients;         ///< from pixel to pixel, in lightness

    /// The colour in the middle of a bin, its channels in lightness.
    static Triple colourOf(int bin)
    {
        return {(2 * (bin % levels) + 1) / 64.0, (2 * (bin / levels % levels) + 1) / 64.0, (2 * (bin / (levels * levels)) + 1) / 64.0};
    }
};

/// Looks at every pixel once, and finds what in the picture should be white and black. The delegate is only asked for cancel.
template<class T>
SPreProcessColorData findBalanceSuggestedStteings(SmartAdjust &record, const BaseData<const T> &image, ProgressDelegate *delegate);

}
