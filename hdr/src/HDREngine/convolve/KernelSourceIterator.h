#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <algorithm>
#include <vector>

namespace HDREngine {

/// The pixels outside an image, for filters that read beyond its edge.
enum EEdgeMode {
    EdgeWrap,      ///< repeats the whole image
    EdgeReplicate, ///< repeats its outermost pixels
    EdgeConstant   ///< uses the border colour
};

/// The position of a kernel relative to a pixel, which is under its anchor. The anchor's row may be outside the kernel.
struct KernelWindow
{
    int columns = 1;
    int rows = 1;
    int anchorColumn = 0;
    int anchorRow = 0;
};

/// The rows of an image that a kernel covers, converted to `Element`, with a separate plane for each channel. They
/// include the pixels beyond the edges, so that inner loops need no tests. Each step down converts only one row.
template<class T, class Element>
class KernelSourceIterator
{
public:
    /// Begins at `row`. The border colour has one byte for each channel, the first in the lowest byte.
    KernelSourceIterator(const BaseData<const T> &source, const KernelWindow &window, int row = 0,
                         EEdgeMode edges = EdgeReplicate, unsigned borderColour = 0)
        : m_source(source), m_window(window), m_edges(edges), m_borderColour(borderColour), m_row(row)
        , m_length(window.columns + source.width() - 1), m_columns(m_length)
        , m_elements(std::size_t(m_length) * source.colorCount() * window.rows)
    {
        check(window.columns > 0 && window.rows > 0, "m_iRowW > 0 && m_iRowH > 0");
        for (int i = 0; i < m_length; ++i)
            m_columns[i] = resolve(i - window.anchorColumn, source.width());
        for (int i = 0; i < window.rows; ++i)
            load(m_row + i - window.anchorRow);
    }

    int length() const { return m_length; }

    /// Returns the samples under row `y` of the kernel, for the current row of the image. The first element is under
    /// the kernel's first column when the kernel is at the first pixel of the image.
    const Element *operator()(int y, int channel) const
    {
        return plane(m_row + y - m_window.anchorRow, channel);
    }

    /// Moves down by one row. Returns false at the end of the image.
    bool next()
    {
        if (m_row + 1 >= m_source.height())
            return false;
        ++m_row;
        load(m_row + m_window.rows - 1 - m_window.anchorRow);
        return true;
    }

private:
    /// Returns the row or column that provides a sample, or -1 for the border colour.
    int resolve(int index, int count) const
    {
        if (m_edges == EdgeReplicate)
            return std::clamp(index, 0, count - 1);
        if (m_edges == EdgeWrap)
            return (index % count + count) % count;
        return index >= 0 && index < count ? index : -1;
    }

    std::size_t offset(int row, int channel) const
    {
        const int slot = (row % m_window.rows + m_window.rows) % m_window.rows;
        return std::size_t(slot * m_source.colorCount() + channel) * m_length;
    }
    const Element *plane(int row, int channel) const { return m_elements.data() + offset(row, channel); }

    void load(int row)
    {
        const int from = resolve(row, m_source.height());
        const T *const pixels = from < 0 ? nullptr : m_source.row(from);
        const int channels = m_source.colorCount();
        for (int c = 0; c < channels; ++c) {
            const T border = T((m_borderColour >> 8 * c & 255) * (sizeof(T) == 2 ? 257 : 1));
            Element *const to = m_elements.data() + offset(row, c);
            const int left = m_window.anchorColumn;
            const int right = left + m_source.width();
            const auto outside = [&](int i) { return pixels && m_columns[i] >= 0 ? pixels[std::size_t(m_columns[i]) * channels + c] : border; };
            for (int i = 0; i < left; ++i)
                to[i] = Element(outside(i));
            for (int i = left; i < right; ++i)
                to[i] = Element(pixels ? pixels[std::size_t(i - left) * channels + c] : border);
            for (int i = right; i < m_length; ++i)
                to[i] = Element(outside(i));
        }
    }

    const BaseData<const T> m_source;
    const KernelWindow m_window;
    const EEdgeMode m_edges;
    const unsigned m_borderColour;
    int m_row;
    const int m_length;
    std::vector<int> m_columns;
    std::vector<Element> m_elements; ///< a ring buffer of rows, in each of which the channels follow each other
};

}
