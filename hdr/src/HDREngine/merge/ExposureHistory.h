// What other exposures would show where one shows something. Learnt from the histograms of a bracket alone: where two
// exposures have as many darker pixels, they show the same light.
#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <vector>

namespace HDREngine {

/// For each channel and exposure, how many pixels are at most as bright as each of 256 levels.
struct CExposureHistograms
{
    using Levels = std::array<unsigned, 256>;

    /// From the pictures of a bracket, of one size, the darkest first.
    template<typename T>
    explicit CExposureHistograms(const std::vector<BaseData<T>> &exposures);

    /// From this level on a sample may be burnt out. Cameras' white isn't always 255: it is where the brightest exposure ends.
    int white() const;

    std::array<std::vector<Levels>, 3> channels;
};

class CExposureHistory
{
public:
    explicit CExposureHistory(const CExposureHistograms &histograms) : m_histograms(histograms) {}

    /// Replaces the levels of all exposures but `known` by what its level makes expect.
    void GetPixel(int channel, int *levels, int known) const;

private:
    const CExposureHistograms m_histograms;
};

}
