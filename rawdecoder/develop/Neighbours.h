#pragma once

#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Picture.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <vector>

namespace rawdecoder {

/// Patterns repeat after 2, 6 or 16 columns, and all of them after this many. Loops that process so many pixels at a
/// time can read pattern-dependent values from small tables, without branches.
inline constexpr int columnsAtOnce = 48;

/// Interpolates rows of a mosaic from their 3x3 neighbourhood. Direct neighbours have weight 2, diagonal ones weight 1.
class NeighbourMeans
{
public:
    NeighbourMeans(const ColourPattern &pattern, int colours);

    /// Writes columns 1 to width - 2 of row y for each colour. `y` must not be the first or last row.
    void row(const Plane &mosaic, int y, std::uint16_t *const *out) const;

private:
    struct Colour
    {
        std::uint32_t weight[9][columnsAtOnce];
        std::uint32_t factor[columnsAtOnce];
    };
    static void apply(const Colour &colour, const std::uint16_t *const *lines, std::uint16_t *out, int count);

    int m_phases;
    int m_colours;
    std::vector<Colour> m_table;
};

/// Returns the mean of each colour in a square of cells, ignoring cells outside the mosaic. If the square doesn't
/// contain a colour (some blocks of 6x6 patterns, corners, an odd last row), the nearest cells that measure it
/// are used. 0 if there are none within two cells.
inline std::array<std::uint16_t, 4> meansAround(const Plane &mosaic, const ColourPattern &pattern, int colours, int top, int left, int side)
{
    unsigned sum[4] = {};
    unsigned count[4] = {};
    const auto gather = [&](int around, int wanted) {
        for (int row = std::max(top - around, 0); row < std::min(top + side + around, mosaic.height); ++row) {
            for (int column = std::max(left - around, 0); column < std::min(left + side + around, mosaic.width); ++column) {
                const int colour = pattern.at(row, column);
                if (wanted < 0 || wanted == colour) {
                    sum[colour] += mosaic.row(row)[column];
                    ++count[colour];
                }
            }
        }
    };
    gather(0, -1);
    std::array<std::uint16_t, 4> means = {};
    for (int colour = 0; colour < colours; ++colour) {
        for (int around = 1; count[colour] == 0 && around <= 2; ++around)
            gather(around, colour);
        means[colour] = std::uint16_t(count[colour] ? sum[colour] / count[colour] : 0);
    }
    return means;
}
}
