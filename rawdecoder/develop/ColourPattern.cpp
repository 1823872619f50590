#include "rawdecoder/develop/ColourPattern.h"

#include "rawdecoder/frame/Identity.h"

namespace rawdecoder {

/// The only pattern that files don't describe: 16x16 cells of some digital backs, from the corner of the frame.
static constexpr std::uint8_t pattern16x16[16][16] = {
    {2, 1, 1, 3, 2, 3, 2, 0, 3, 2, 3, 0, 1, 2, 1, 0}, {0, 3, 0, 2, 0, 1, 3, 1, 0, 1, 1, 2, 0, 3, 3, 2},
    {2, 3, 3, 2, 3, 1, 1, 3, 3, 1, 2, 1, 2, 0, 0, 3}, {0, 1, 0, 1, 0, 2, 0, 2, 2, 0, 3, 0, 1, 3, 2, 1},
    {3, 1, 1, 2, 0, 1, 0, 2, 1, 3, 1, 3, 0, 1, 3, 0}, {2, 0, 0, 3, 3, 2, 3, 1, 2, 0, 2, 0, 3, 2, 2, 1},
    {2, 3, 3, 1, 2, 1, 2, 1, 2, 1, 1, 2, 3, 0, 0, 1}, {1, 0, 0, 2, 3, 0, 0, 3, 0, 3, 0, 3, 2, 1, 2, 3},
    {2, 3, 3, 1, 1, 2, 1, 0, 3, 2, 3, 0, 2, 3, 1, 3}, {1, 0, 2, 0, 3, 0, 3, 2, 0, 1, 1, 2, 0, 1, 0, 2},
    {0, 1, 1, 3, 3, 2, 2, 1, 1, 3, 3, 0, 2, 1, 3, 2}, {2, 3, 2, 0, 0, 1, 3, 0, 2, 0, 1, 2, 3, 0, 1, 0},
    {1, 3, 1, 2, 3, 2, 3, 2, 0, 2, 0, 1, 1, 0, 3, 0}, {0, 2, 0, 3, 1, 0, 0, 1, 1, 3, 3, 2, 3, 2, 2, 1},
    {2, 1, 3, 2, 3, 1, 2, 1, 0, 3, 0, 2, 0, 2, 0, 2}, {0, 3, 1, 0, 0, 2, 0, 3, 2, 1, 3, 1, 1, 3, 1, 3}};

ColourPattern ColourPattern::of(const RawFrame &frame, bool greensApart)
{
    ColourPattern result;
    const auto fill = [&](int rows, int columns, auto colour) {
        result.m_rows = rows;
        result.m_columns = columns;
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column)
                result.m_cells[row * columns + column] = std::uint8_t(colour(row, column));
    };
    if (frame.pattern == 0) {
        fill(1, 1, [](int, int) { return 0; });
    } else if (frame.pattern == 1) {
        fill(16, 16, [&](int row, int column) {
            return pattern16x16[(row + frame.active.top) & 15][(column + frame.active.left) & 15];
        });
    } else if (frame.pattern == 9) {
        fill(6, 6, [&](int row, int column) { return frame.xtrans[row][column]; });
    } else {
        const std::uint32_t cells = greensApart && frame.colors == 3 ? splitGreens(frame.pattern) : frame.pattern;
        const bool twoRows = (cells & 0xff) * 0x01010101u == cells;
        fill(twoRows ? 2 : 8, 2, [&](int row, int column) { return patternColor(cells, row, column); });
    }
    return result;
}

bool ColourPattern::isBayer() const
{
    if (m_rows != 2 || m_columns != 2)
        return false;
    const int green = at(0, 0) == 1 ? 0 : 1;
    return at(0, green) == 1 && at(1, 1 - green) == 1 && at(0, 1 - green) + at(1, green) == 2 && at(0, 1 - green) != 1;
}

}
