#pragma once

#include <cstdint>

namespace rawdecoder {

/// Predicts each sample from the one two columns to the left, which has the same colour, and the first two of a row
/// from the row two above. Several makers store differences from this prediction.
class RunningPredictor
{
public:
    RunningPredictor() = default;
    /// `vertical`: start values of the first two columns, by row parity.
    explicit RunningPredictor(const std::uint16_t (&vertical)[2][2])
        : m_vertical{{vertical[0][0], vertical[0][1]}, {vertical[1][0], vertical[1][1]}}
    {
    }

    std::uint16_t next(int row, int column, int difference)
    {
        std::uint16_t &horizontal = m_horizontal[column & 1];
        if (column < 2)
            horizontal = m_vertical[row & 1][column] = std::uint16_t(m_vertical[row & 1][column] + difference);
        else
            horizontal = std::uint16_t(horizontal + difference);
        return horizontal;
    }

private:
    std::uint16_t m_vertical[2][2] = {};
    std::uint16_t m_horizontal[2] = {};
};

}
