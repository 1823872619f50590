#pragma once

#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/StackTile.h"
#include "core/image/BImage.h"

#include <QRect>

#include <algorithm>
#include <array>
#include <vector>

/// A part of a step's picture that is processed as a whole, whatever tiles it covers. Tiles copy their part of it.
struct PicturePatch
{
    explicit PicturePatch(const QRect &area) : area(area)
    {
        for (std::vector<quint16> &channel : samples)
            channel.resize(size_t(area.width()) * size_t(area.height()));
    }

    /// Reads the pixels that enter the step.
    void read(const SourceWindow &source)
    {
        for (int y = area.top(); y <= area.bottom(); ++y) {
            for (int c = 0; c < 3; ++c)
                std::copy_n(source.at(c, area.left(), y), area.width(), samples[size_t(c)].data() + at(area.left(), y));
        }
    }

    /// Calls `work` for each row that the patch shares with a tile. Arguments: the channel, the index of the first
    /// sample in the patch, the pixels in the tile, and their number.
    template<class Work> void forRowsIn(const StackTile &tile, const Work &work) const
    {
        const std::shared_ptr<BImage> image = tile.image();
        const QRect there = SourceWindow::areaOf(tile), shared = area & there;
        for (int y = shared.top(); y <= shared.bottom() && shared.width() > 0; ++y) {
            for (int c = 0; c < 3; ++c) {
                quint16 *const row = image->data16 + c * (image->planeBytes / 2) + (y - there.top()) * qsizetype(image->rowBytes / 2);
                work(c, at(shared.left(), y), row + shared.left() - there.left(), shared.width());
            }
        }
    }

    size_t at(int x, int y) const { return size_t(y - area.top()) * size_t(area.width()) + size_t(x - area.left()); }

    const QRect area;
    std::array<std::vector<quint16>, 3> samples; ///< row by row
};
