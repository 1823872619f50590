#pragma once

#include <QtGlobal>

#include <algorithm>
#include <vector>

/// Says for a rectangle of a picture which pixels a tool changes, and how much: from 0 to 255, or in codes of its own. The
/// rectangle may reach beyond the picture. Outside it, the mask goes on by its edge pixels.
class CMask08
{
public:
    CMask08(int xSize, int ySize, quint8 init, int xOffset, int yOffset);

    int getXSize() const { return m_nXSize; }
    int getYSize() const { return m_nYSize; }
    int xMaskToImage(int x) const { return x + m_nXOffset; }
    int yMaskToImage(int y) const { return y + m_nYOffset; }
    int xImageToMask(int x) const { return x - m_nXOffset; }
    int yImageToMask(int y) const { return y - m_nYOffset; }

    quint8 &operator()(int x, int y) { return m_data[nearest(x, y)]; }
    quint8 operator()(int x, int y) const { return m_data[nearest(x, y)]; }
    /// False outside, where nothing is written.
    bool setValueConditional(int x, int y, quint8 value);
    // What lies inside, both ends included.
    void FillMaskColumn(int x, int y0, int y1, quint8 value);
    void FillMaskRow(int y, int x0, int x1, quint8 value);

    /// The middle pixel weighs `k` times as much as its neighbours.
    void blur(int k);
    /// Each pixel takes the highest value around it.
    void dilate();
    /// `fill` for the pixels that are connected to one by rows and columns and have its value, `other` for the rest. Returns how many
    /// there are.
    int seed(int x, int y, quint8 fill, quint8 other);
    /// Also gives the value to all that lies within the bounds of the pixels that have it, and isn't connected to the outside.
    void removeHoles(quint8 value);
    /// A disc, or its outline.
    void Circle(int cx, int cy, int r, quint8 value, bool filled = true);
    /// Bounds and sum of what isn't 0. Without any, the maxima are -1.
    int getExtent(int &minX, int &minY, int &maxX, int &maxY) const;

private:
    size_t nearest(int x, int y) const
    {
        return size_t(std::clamp(y, 0, m_nYSize - 1)) * size_t(m_nXSize) + size_t(std::clamp(x, 0, m_nXSize - 1));
    }
    template<class Choice> void spread(const Choice &choice);

    int m_nXOffset, m_nYOffset;
    int m_nXSize, m_nYSize;
    std::vector<quint8> m_data;

public:
    // --- Neither program uses what follows

    void copy(const CMask08 &other) { *this = other; }
    quint8 getValue(int x, int y) const { return (*this)(x, y); }
    void setValue(int x, int y, quint8 value) { (*this)(x, y) = value; }
    /// Each pixel takes the lowest value around it.
    void erode();
    // By one row; the first, or the last, stays as it was.
    void ScrollDown() { std::copy_backward(m_data.begin(), m_data.end() - m_nXSize, m_data.end()); }
    void ScrollUp() { std::copy(m_data.begin() + m_nXSize, m_data.end(), m_data.begin()); }
};
