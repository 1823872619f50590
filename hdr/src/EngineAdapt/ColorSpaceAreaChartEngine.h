#pragma once

#include "io/HDRImage.h"

#include <array>

/// Counts how often each level occurs in a sample of an image's pixels.
class ColorSpaceAreaChartEngine
{
public:
    enum ColorComponent { Red, Green, Blue, Grey, ComponentCount };
    using Series = std::array<std::array<int, 256>, ComponentCount>;

    Series calculateSeries(const HDRImage &image) const;
};
