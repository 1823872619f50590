#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <vector>

namespace HDREngine {

/// Goes over everything that hangs together with the seed by its sides. take(x, y) answers whether a place belongs to it,
/// and false for a place that it has taken before.
template<class Take>
void floodFill(const HDRRect<int> &bounds, const HDRPoint<int> &seed, Take take)
{
    struct Segment
    {
        int y, left, right; // a run that was taken, its ends included
        int step;           // to the row that is still to be looked at
    };
    std::vector<Segment> segments{{seed.y, seed.x, seed.x, 1}, {seed.y + 1, seed.x, seed.x, -1}};
    while (!segments.empty()) {
        const auto [from, left, right, step] = segments.back();
        segments.pop_back();
        const int y = from + step;
        if (y < bounds.top || y >= bounds.bottom)
            continue;
        for (int x = left; x <= right; ++x) {
            if (!take(x, y))
                continue;
            int start = x, end = x + 1;
            while (x == left && start > bounds.left && take(start - 1, y))
                --start;
            while (end < bounds.right && take(end, y))
                ++end;
            segments.push_back({y, start, end - 1, step});
            if (start < left)
                segments.push_back({y, start, left - 1, -step});
            if (end - 1 > right)
                segments.push_back({y, right + 1, end - 1, -step});
            x = end;
        }
    }
}

}
