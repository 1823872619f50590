#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// An exposure in 8 bits, and its reductions to half the size, down to 256 pixels. The smallest is first.
using Pyramid = std::vector<BaseData<unsigned char>>;

/// Gives neighbouring exposures of a bracket the same brightness, so that they can be compared. Refers to `exposures`,
/// which must exist as long as this object.
template<class T>
class MatchedExposures
{
public:
    MatchedExposures(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

    /// True if enough pixels of an exposure are neither black nor white.
    bool hasMidtones(std::size_t exposure) const;
    /// Returns an exposure for the comparison with a neighbour. Call it for both: the earlier exposure gets the
    /// brightness of the later one.
    Pyramid pyramid(std::size_t exposure, std::size_t neighbour, ProgressDelegate *delegate) const;

private:
    const std::vector<BaseData<const T>> &m_exposures;
    std::vector<std::array<std::array<double, 256>, 3>> m_histograms;
};

/// Returns the levels that convert the histogram `target` to `reference`.
std::array<unsigned char, 256> matchedLevels(const std::array<double, 256> &target, const std::array<double, 256> &reference);

}
