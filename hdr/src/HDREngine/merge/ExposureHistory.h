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

    std::array<std::vector<Levels>, 3> channels;
};

class CExposureHistory
{
public:
    explicit CExposureHistory(const CExposureHistograms &histograms);

    /// Replaces the levels of all exposures but `first` and `second`, which are right, by what these make expect; -1 stands
    /// for none. If only one of the two is known at its level, the other one's is replaced as well. False when neither is.
    bool GetPixel(int channel, int *levels, int first, int second) const;

private:
    void SetPixel_I(int channel, const std::vector<int> &levels);
    void SetInterpolatedPixels(int channel, const std::vector<int> &levels, const std::vector<int> &before);
    /// The levels of all exposures when this one shows `level`; the first is -1 where nothing is known.
    size_t at(int image, int level) const { return (size_t(image) * 256 + level) * m_count; }

    int m_count;
    std::array<std::vector<int>, 3> m_records;
};

}
