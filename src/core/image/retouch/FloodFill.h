#pragma once

#include <vector>

/// Visits all pixels of an area that are connected to the seed by their sides. take(x, y) returns true if a pixel
/// belongs to the area, and false if it was taken before.
template<class Take>
void floodFill(int width, int height, int seedX, int seedY, Take take)
{
    struct Segment
    {
        int y, left, right; // a run of taken pixels, including both ends
        int step;           // to the row to be checked next
    };
    std::vector<Segment> segments{{seedY, seedX, seedX, 1}, {seedY + 1, seedX, seedX, -1}};
    while (!segments.empty()) {
        const auto [from, left, right, step] = segments.back();
        segments.pop_back();
        const int y = from + step;
        if (y < 0 || y >= height)
            continue;
        for (int x = left; x <= right; ++x) {
            if (!take(x, y))
                continue;
            int start = x, end = x + 1;
            while (x == left && start > 0 && take(start - 1, y))
                --start;
            while (end < width && take(end, y))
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
