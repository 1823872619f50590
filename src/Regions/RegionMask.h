#pragma once

#include <QPointF>
#include <QRect>

#include <vector>

/// A mask as it has been drawn at some level: how much each pixel is covered, from 0 to 65535. It never changes.
///
/// It is cut into blocks, and a block that is the same everywhere is one number. So a mask takes memory along its edges only.
class RegionMask
{
public:
    static constexpr int blockSize = 128;
    /// One pixel more on each side, so that no value is read from two blocks.
    static constexpr int blockLength = blockSize + 2;

    struct Block
    {
        std::vector<quint16> pixels; ///< row by row, or none
        quint16 value = 0;           ///< of all pixels, then
    };

    /// An empty one.
    RegionMask() = default;
    /// `area` is in pixels of the mask, of which each has 2^level of the picture on a side. Blocks row by row; those at the right
    /// and the bottom may reach beyond it.
    RegionMask(const QRect &area, int level, std::vector<Block> blocks);

    /// The values along a line of points, in the picture as it was shot.
    void row(QPointF first, QPointF step, int count, quint16 *values) const;

    static int blocksAcross(const QRect &area) { return (area.width() + blockSize - 1) / blockSize; }
    static int blocksDown(const QRect &area) { return (area.height() + blockSize - 1) / blockSize; }

    const QRect area;
    const int level = 0;

private:
    const std::vector<Block> m_blocks;
};
