#pragma once

#include <QPointF>
#include <QRect>

#include <vector>

/// A mask that was drawn at some level: how much of each pixel is covered, from 0 to 65535. It never changes.
///
/// The mask is divided into blocks. A block with the same value everywhere is stored as one number, so a mask only
/// needs memory along its edges.
class RegionMask
{
public:
    static constexpr int blockSize = 128;
    /// One pixel more on each side, so that interpolation only reads one block.
    static constexpr int blockLength = blockSize + 2;

    struct Block
    {
        std::vector<quint16> pixels; ///< row by row; empty if all have the same value
        quint16 value = 0;           ///< the value of all pixels if `pixels` is empty
    };

    /// Creates an empty mask.
    RegionMask() = default;
    /// `area` is in pixels of the mask, each of which covers 2^level pixels of the picture in both directions. `blocks`
    /// are row by row; those at the right and bottom may extend beyond the area.
    RegionMask(const QRect &area, int level, std::vector<Block> blocks);

    /// Reads the values along a line of points, which are in coordinates of the picture as it was shot.
    void row(QPointF first, QPointF step, int count, quint16 *values) const;

    static int blocksAcross(const QRect &area) { return (area.width() + blockSize - 1) / blockSize; }
    static int blocksDown(const QRect &area) { return (area.height() + blockSize - 1) / blockSize; }

    const QRect area;
    const int level = 0;

private:
    const std::vector<Block> m_blocks;
};
