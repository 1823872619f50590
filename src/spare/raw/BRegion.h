#pragma once

#include <QtGlobal>

#include <array>
#include <vector>

/// A region that grows while a mosaic is processed: the colours of its cells, and its pixels in an image of labels.
class BRegion
{
public:
    /// Red, green and blue of a cell of four photosites, or the first, middle and last of any other three values.
    using Sample = std::array<quint16, 3>;
    struct Ratios
    {
        float firstToLast = 0;
        float lastToMiddle = 0;
        float firstToMiddle = 0;
    };

    quint32 label = 0;
    Ratios own;
    Ratios result; ///< of recalcRB()
    int upper = 0; ///< recalcRB() uses the middle values between these
    int lower = 0;
    Sample least{0xffff, 0xffff, 0xffff};

    bool isMerged() const { return m_isMerged; }
    const std::vector<Sample> &samples() const { return m_samples; }
    const std::vector<quint16 *> &pixels() const { return m_pixels; }
    const std::vector<quint16 *> &markedPixels() const { return m_markedPixels; }

    void addData(int first, int middle, int last);
    /// Adds the cell that begins at this address.
    void addData(const quint16 *cell, int rowLength);
    void addPtr(quint16 *pixel) { add(m_pixels, pixel); }
    /// Adds a pixel whose label has the highest bit set.
    void addBPtr(quint16 *pixel) { add(m_markedPixels, pixel); }

    /// If false, the region takes no more data, and forgets its pixels. A region that gets too large does this itself.
    void AllowedToMerge(bool isAllowed);
    bool AllowedToMerge() const { return m_isMergeAllowed; }
    /// Adds all data of the other region, and changes the labels of its pixels.
    void merge(BRegion &other);
    /// Calculates the ratios of the samples that are near this one. Returns false if there are none.
    bool recalcRB(float ratio);

private:
    void add(std::vector<quint16 *> &list, quint16 *pixel);

    bool m_isMerged = false;
    bool m_isMergeAllowed = true;
    std::vector<Sample> m_samples;
    std::vector<quint16 *> m_pixels;
    std::vector<quint16 *> m_markedPixels;
};
