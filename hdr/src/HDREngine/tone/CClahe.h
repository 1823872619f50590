#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <array>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Raises the contrast of each part of a picture by itself. A grid of blocks equalises their histograms of lightness,
/// clipped so that smooth areas stay smooth; each pixel gets a mixture of what the nearest blocks make of it.
template<typename T>
class CClahe
{
public:
    /// `blocks` on each side, as far as there are pixels for them; a strength from 0 to 100.
    CClahe(const BaseData<const T> &source, int blocks, double strength, ProgressDelegate *delegate);

    /// The source may be written over.
    void ProcessImage(const BaseData<T> &result) const;

private:
    /// For each 256th of lightness the new one, from 0 to 65535; the last stands twice.
    using Mapping = std::array<float, 257>;

    /// The two blocks around a pixel on one axis, and how far it is on its way from the first to the second.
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
