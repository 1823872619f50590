#pragma once

#include "HDREngine/merge/ImageUtils.h"

namespace HDREngine {

/// Returns the rows of a map in another size, with the nearest pixel at each position. In the original size, these are
/// the rows of the map itself.
class MapRows
{
public:
    MapRows(const BaseData<const float> &map, int width, int height)
        : m_map(map), m_rows(ImageUtils::nearestPositions(map.height(), height))
    {
        if (width != map.width())
            m_columns = ImageUtils::nearestPositions(map.width(), width);
    }

    /// `memory`: a buffer for the row, which must exist as long as the result is used.
    const float *row(int y, std::vector<float> &memory) const
    {
        const float *const row = m_map.row(m_rows[y]);
        if (m_columns.empty())
            return row;
        const int colors = m_map.colorCount();
        memory.resize(m_columns.size() * colors);
        float *to = memory.data();
        for (const int x : m_columns) {
            for (int c = 0; c < colors; ++c)
                *to++ = row[x * colors + c];
        }
        return memory.data();
    }

private:
    BaseData<const float> m_map;
    std::vector<int> m_rows;
    std::vector<int> m_columns;
};

}
