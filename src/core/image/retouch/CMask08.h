#pragma once

#include <QtGlobal>

#include <algorithm>
#include <vector>

/// A mask for a rectangle of an image. It says for each pixel how much a tool changes it, from 0 to 255, or contains
/// codes that the tool defines. The rectangle may extend beyond the image. Pixels outside the mask have the value of
/// its nearest edge pixel.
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
    /// Returns false and changes nothing if the pixel is outside the mask.
    bool setValueConditional(int x, int y, quint8 value);
    // Both ends are included. Pixels outside the mask are skipped.
    void FillMaskColumn(int x, int y0, int y1, quint8 value);
    void FillMaskRow(int y, int x0, int x1, quint8 value);

    /// `k`: the weight of the middle pixel, compared with its neighbours.
    void blur(int k);
    /// Sets each pixel to the highest value around it.
    void dilate();
    /// Sets the pixels that have the value of this one, and are connected to it by rows and columns, to `fill`, and all
    /// others to `other`. Returns the number of connected pixels.
    int seed(int x, int y, quint8 fill, quint8 other);
    /// Sets enclosed areas to this value, too. These are areas within the bounds of the pixels with this value that
    /// aren't connected to the outside.
    void removeHoles(quint8 value);
    /// Draws a disc, or only its outline.
    void Circle(int cx, int cy, int r, quint8 value, bool filled = true);
    /// Returns the sum of all pixels, and the bounds of those that aren't 0. If there are none, the maxima are -1.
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
    /// Sets each pixel to the lowest value around it.
    void erode();
    // Scroll by one row. The first or the last row is kept.
    void ScrollDown() { std::copy_backward(m_data.begin(), m_data.end() - m_nXSize, m_data.end()); }
    void ScrollUp() { std::copy(m_data.begin() + m_nXSize, m_data.end(), m_data.begin()); }
};
