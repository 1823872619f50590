#pragma once

#include <QtGlobal>

#include <array>
#include <vector>

/// What a pass that grows regions over a mosaic learns of one of them: colours of its cells, and its pixels in an image of labels.
class BRegion
{
public:
    /// Red, green and blue of a cell of four photosites; or first, middle and last of whatever else.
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
    int upper = 0; ///< the middle values that recalcRB() looks at lie between these
    int lower = 0;
    Sample least{0xffff, 0xffff, 0xffff};

    bool isMerged() const { return m_isMerged; }
    const std::vector<Sample> &samples() const { return m_samples; }
    const std::vector<quint16 *> &pixels() const { return m_pixels; }
    const std::vector<quint16 *> &markedPixels() const { return m_markedPixels; }

    void addData(int first, int middle, int last);
    /// Of the cell that begins there.
    void addData(const quint16 *cell, int rowLength);
    void addPtr(quint16 *pixel) { add(m_pixels, pixel); }
    /// Its label has the highest bit set.
    void addBPtr(quint16 *pixel) { add(m_markedPixels, pixel); }

    /// Off, it takes nothing more and forgets its pixels. A region that has grown too large switches it off itself.
    void AllowedToMerge(bool isAllowed);
    bool AllowedToMerge() const { return m_isMergeAllowed; }
    /// Takes all that the other one has, and labels its pixels anew.
    void merge(BRegion &other);
    /// The ratios of the samples that are near this one. False if there are none.
    bool recalcRB(float ratio);

private:
    void add(std::vector<quint16 *> &list, quint16 *pixel);

    bool m_isMerged = false;
    bool m_isMergeAllowed = true;
    std::vector<Sample> m_samples;
    std::vector<quint16 *> m_pixels;
    std::vector<quint16 *> m_markedPixels;
};
