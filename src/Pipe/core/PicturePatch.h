#pragma once

#include "Pipe/core/SourceWindow.h"

#include <QRect>

#include <algorithm>
#include <array>
#include <vector>

/// A part of a step's picture that is worked on as a whole, whatever tiles it lies in: they copy their share of the result.
struct PicturePatch
{
    explicit PicturePatch(const QRect &area) : area(area)
    {
        for (std::vector<quint16> &channel : samples)
            channel.resize(size_t(area.width()) * size_t(area.height()));
    }

    /// Begins with the pixels that enter the step.
    void read(const SourceWindow &source)
    {
        for (int y = area.top(); y <= area.bottom(); ++y) {
            for (int c = 0; c < 3; ++c)
                std::copy_n(source.at(c, area.left(), y), area.width(), samples[size_t(c)].data() + at(area.left(), y));
        }
    }

    size_t at(int x, int y) const { return size_t(y - area.top()) * size_t(area.width()) + size_t(x - area.left()); }

    const QRect area;
    std::array<std::vector<quint16>, 3> samples; ///< row by row
};
