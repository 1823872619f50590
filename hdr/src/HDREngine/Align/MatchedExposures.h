#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// An exposure in 8 bits and its reductions to half, down to 256 pixels; the smallest first.
using Pyramid = std::vector<BaseData<unsigned char>>;

/// Makes the exposures of a bracket comparable, each with its neighbours. It looks at their pixels.
template<class T>
class MatchedExposures
{
public:
    MatchedExposures(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate);

    /// Whether enough of an exposure is neither black nor white.
    bool showsSomething(std::size_t exposure) const;
    /// An exposure as bright as a neighbour in the same call for that one: the earlier of both takes the other's brightness.
    Pyramid pyramid(std::size_t exposure, std::size_t neighbour, ProgressDelegate *delegate) const;

private:
    const std::vector<BaseData<const T>> &m_exposures;
    std::vector<std::array<std::array<double, 256>, 3>> m_histograms;
};

/// Levels for an exposure whose histogram becomes that of another.
std::array<unsigned char, 256> matchedLevels(const std::array<double, 256> &target, const std::array<double, 256> &reference);

}
