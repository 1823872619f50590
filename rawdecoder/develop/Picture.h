#pragma once

#include "rawdecoder/frame/RawFrame.h"

#include <cstdint>
#include <vector>

namespace rawdecoder {

/// A rectangle of 16-bit samples: a mosaic, or one colour of a picture.
struct Plane
{
    Plane() = default;
    Plane(int width, int height) : width(width), height(height), samples(std::size_t(width) * height) { }

    std::uint16_t *row(int y) { return samples.data() + std::size_t(y) * width; }
    const std::uint16_t *row(int y) const { return samples.data() + std::size_t(y) * width; }

    int width = 0;
    int height = 0;
    SampleBuffer samples;
};

/// A picture in separate planes of the same size, one for each of its 1, 3 or 4 colours.
struct Picture
{
    Picture() = default;
    Picture(int width, int height, int colours)
    {
        for (int i = 0; i < colours; ++i)
            planes.emplace_back(width, height);
    }

    int width() const { return planes.empty() ? 0 : planes[0].width; }
    int height() const { return planes.empty() ? 0 : planes[0].height; }
    int colours() const { return int(planes.size()); }

    std::vector<Plane> planes;
};

}
