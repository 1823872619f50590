#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <algorithm>
#include <vector>

namespace HDREngine {

/// A run of pixels in a row. Both ends are inclusive.
struct CFillRange
{
    int start = 0;
    int end = 0;
    int row = 0;

    bool operator==(const CFillRange &) const = default;
};

/// An area as runs of pixels, in the order in which they were found.
class CFillRanges
{
public:
    /// Adds a run. If it touches the last run of the same row, that one is extended instead. Extends `bounds` to
    /// contain the run. Ignores empty runs.
    void AddRange(const CFillRange &range, HDRRect<int> &bounds)
    {
        if (range.end < range.start)
            return;
        if (!m_ranges.empty() && m_ranges.back().row == range.row && range.start >= m_ranges.back().start
            && range.start <= m_ranges.back().end + 1)
            m_ranges.back().end = std::max(m_ranges.back().end, range.end);
        else
            m_ranges.push_back(range);
        bounds = {std::min(bounds.left, range.start), std::min(bounds.top, range.row), std::max(bounds.right, range.end + 1),
                  std::max(bounds.bottom, range.row + 1)};
    }
    const std::vector<CFillRange> &ranges() const { return m_ranges; }

private:
    std::vector<CFillRange> m_ranges;
};

}
