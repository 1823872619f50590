#pragma once

#include "rawdecoder/frame/RawFrame.h"

#include <array>
#include <cstdint>

namespace rawdecoder {

/// The colour measured by each cell of a mosaic, in whatever form the file describes it: a table that repeats in both
/// directions, counted from the corner of the active area.
class ColourPattern
{
public:
    ColourPattern() = default;
    /// `greensApart`: the green beside blue becomes colour 3, for patterns of three colours and two rows.
    static ColourPattern of(const RawFrame &frame, bool greensApart = false);

    int rows() const { return m_rows; }
    int columns() const { return m_columns; }
    /// `row` and `column` may be negative, down to minus one period.
    int at(int row, int column) const
    {
        return m_cells[(row + m_rows) % m_rows * m_columns + (column + m_columns) % m_columns];
    }
    /// True for a pattern of 2x2 cells with the greens on a diagonal.
    bool isBayer() const;

private:
    int m_rows = 1;
    int m_columns = 1;
    std::array<std::uint8_t, 256> m_cells = {};
};

}
