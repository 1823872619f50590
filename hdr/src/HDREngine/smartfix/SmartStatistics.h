#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// The histograms that the analysis of smart photo fix uses instead of pixels. The sum of each is 1, or 0 if empty.
struct SPreProcessColorData
{
    static constexpr int levels = 32; ///< per channel, in lightness

    std::vector<double> colours;           ///< red changes fastest, then green
    std::vector<double> weightedLightness; ///< with higher weights in the centre of the image, and for contrasts
    std::vector<double> gradients;         ///< differences between neighbouring pixels, in lightness

    /// Returns the colour in the centre of a bin, with its channels in lightness.
    static Triple colourOf(int bin)
    {
        return {(2 * (bin % levels) + 1) / 64.0, (2 * (bin / levels % levels) + 1) / 64.0, (2 * (bin / (levels * levels)) + 1) / 64.0};
    }
};

/// Analyses every pixel once, and finds the colours that should be white and black. The delegate can only cancel.
template<class T>
SPreProcessColorData findBalanceSuggestedStteings(SmartAdjust &record, const BaseData<const T> &image, ProgressDelegate *delegate);

}
