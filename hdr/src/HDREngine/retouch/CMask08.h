#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <vector>

namespace HDREngine {

/// Says for a rectangle of a picture which pixels a tool changes, and how much: from 0 to 255, or in codes of its own. The
/// rectangle may reach beyond the picture.
class CMask08
{
public:
    CMask08(int xSize, int ySize, unsigned char value, int xOffset, int yOffset);

    int getXSize() const { return m_xSize; }
    int getYSize() const { return m_ySize; }
    int xMaskToImage(int x) const { return x + m_xOffset; }
    int yMaskToImage(int y) const { return y + m_yOffset; }
    int xImageToMask(int x) const { return x - m_xOffset; }
    int yImageToMask(int y) const { return y - m_yOffset; }
    /// What lies outside gets the nearest value at the border.
    unsigned char &operator()(int x, int y) { return m_samples[index(x, y)]; }
    unsigned char operator()(int x, int y) const { return m_samples[index(x, y)]; }
    /// False for a place outside, which stays unwritten.
    bool setValueConditional(int x, int y, unsigned char value);
    /// What of the line lies inside, its ends included.
    void FillMaskRow(int y, int xFrom, int xTo, unsigned char value);

    /// Mixes each value with its neighbours; its own weighs `weight` times as much as one of them.
    void blur(int weight);
    /// Each value becomes the highest, or the lowest, of those around it.
    void dilate();
    /// Everything that hangs together with the place and has its value becomes `inside`, the rest `outside`. Answers how
    /// much was inside.
    int seed(int x, int y, unsigned char inside, unsigned char outside);
    /// Gives `value` to whatever is enclosed by it, or lies in a bay: anything that doesn't reach beyond its bounds.
    void removeHoles(unsigned char value);
    /// A disc, or its outline.
    void Circle(int x, int y, int radius, unsigned char value, bool filled = true);

private:
    template<class Better>
    void spread(Better better);
    std::size_t index(int x, int y) const;
    HDRRect<int> bounds() const { return {0, 0, m_xSize, m_ySize}; }

    int m_xSize;
    int m_ySize;
    int m_xOffset;
    int m_yOffset;
    std::vector<unsigned char> m_samples;

public:
    // --- Neither program uses what follows

    void FillMaskColumn(int x, int yFrom, int yTo, unsigned char value);

    /// The smallest rectangle that holds all but zeros, and the sum of all values.
    HDRRect<int> getExtent(int *sum = nullptr) const;
    void erode();
    /// All rows but the last one take what stands below them; all but the first one, what stands above.
    void ScrollUp();
    void ScrollDown();
};

}
