/*
 * Reads a mask along a line of points, with bilinear interpolation. Each point is scaled to the
 * mask's level and assigned to one block, which either has a single value or holds all four
 * neighbours.
 */
#include "Regions/RegionMask.h"

#include <cmath>

RegionMask::RegionMask(const QRect &area, int level, std::vector<Block> blocks) : area(area), level(level), m_blocks(std::move(blocks)) {}

void RegionMask::row(QPointF first, QPointF step, int count, quint16 *values) const
{
    const double scale = 1.0 / (1 << level);
    const int across = blocksAcross(area);
    // A pixel's value applies to its middle
    const QPointF start = first * scale - QPointF(0.5, 0.5) - area.topLeft(), move = step * scale;
    for (int i = 0; i < count; ++i) {
        const QPointF at = start + i * move;
        // Written so that NaN also ends up here, before any conversion to int.
        if (!(at.x() > -1 && at.y() > -1 && at.x() < area.width() && at.y() < area.height())) {
            values[i] = 0;
            continue;
        }
        // int() rounds towards 0, so -0.3 is first raised to 0.7 and then gives -1.
        const int x = int(at.x() + 1) - 1, y = int(at.y() + 1) - 1; // rounds down
        const int column = std::max(x, 0) / blockSize, line = std::max(y, 0) / blockSize;
        const Block &block = m_blocks[size_t(line * across + column)];
        if (block.pixels.empty()) {
            values[i] = block.value;
            continue;
        }
        // The added 1 skips the border: x = 130 is in column 1, at index 130 - 128 + 1 = 3. An x
        // of -1 gives index 0, the border itself.
        const quint16 *const above = block.pixels.data() + (y - line * blockSize + 1) * blockLength + x - column * blockSize + 1;
        const quint16 *const below = above + blockLength;
        const float right = float(at.x() - x), down = float(at.y() - y);
        const float top = above[0] + (above[1] - above[0]) * right, bottom = below[0] + (below[1] - below[0]) * right;
        values[i] = quint16(top + (bottom - top) * down + 0.5f);
    }
}
