// Predicts the levels of the other exposures from the level of one. Needs only the histograms of a bracket: levels with
// the same number of darker pixels show the same light.
#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <vector>

namespace HDREngine {

/// For each channel and exposure, the number of pixels up to each of 256 levels.
struct CExposureHistograms
{
    using Levels = std::array<unsigned, 256>;

    /// The exposures must have the same size, with the darkest first.
    template<typename T>
    explicit CExposureHistograms(const std::vector<BaseData<T>> &exposures);

    /// Returns the level from which samples may be clipped. As it isn't 255 for all cameras, it is derived from the
    /// upper end of the brightest exposure.
    int white() const;

    std::array<std::vector<Levels>, 3> channels;
};

class CExposureHistory
{
public:
    explicit CExposureHistory(const CExposureHistograms &histograms) : m_histograms(histograms) {}

    /// Replaces the levels of all exposures except `known` by those that its level predicts.
    void GetPixel(int channel, int *levels, int known) const;

private:
    const CExposureHistograms m_histograms;
};

}
