#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Increases the contrast in each part of an image separately. Equalises the lightness histogram of each block in a
/// grid. The histograms are clipped, so that smooth areas stay smooth. Each pixel is interpolated between the results
/// of the nearest blocks.
template<typename T>
class CClahe
{
public:
    /// `blocks`: number on each side, limited by the number of pixels. `strength`: 0 to 100.
    CClahe(const BaseData<const T> &source, int blocks, double strength, ProgressDelegate *delegate);

    /// `result` may be the source.
    void ProcessImage(const BaseData<T> &result) const;

private:
    /// The new lightness, from 0 to 65535, for each of 256 levels. The last value appears twice.
    using Mapping = std::array<float, 257>;

    /// The two blocks around a pixel on one axis, and its relative position between them.
    struct Place
    {
        int first;
        int second;
        float part;
    };

    void buildMappings(double clip);
    static Place placeOf(int position, int blockSize, int blocks);

    BaseData<const T> m_source;
    BaseData<T> m_lightness;
    int m_blocksX, m_blocksY, m_blockWidth, m_blockHeight;
    std::vector<Mapping> m_mappings;
    ProgressDelegate *m_delegate;
};

}
