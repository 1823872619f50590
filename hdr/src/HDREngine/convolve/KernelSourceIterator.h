#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <algorithm>
#include <vector>

namespace HDREngine {

/// What lies around a picture for a filter that looks beyond its edge.
enum EEdgeMode {
    EdgeWrap,      ///< the picture again
    EdgeReplicate, ///< its outermost pixels
    EdgeConstant   ///< the border colour
};

/// Where a kernel lies over a pixel: its anchor is on it. The anchor's row may lie outside.
struct KernelWindow
{
    int columns = 1;
    int rows = 1;
    int anchorColumn = 0;
    int anchorRow = 0;
};

/// The rows of a picture that a kernel covers, converted for the sums, one plane a channel, and widened by what the kernel
/// sees beyond the edges: inner loops run over plain arrays without a test. Each step down converts one new row.
template<class T, class Element>
class KernelSourceIterator
{
public:
    /// Begins around `row`. The border colour has a byte for each channel, the first lowest.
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

    /// Row `y` of the kernel over the current row of the picture; its first element lies under the kernel's first column
    /// at the picture's first pixel.
    const Element *operator()(int y, int channel) const
    {
        return plane(m_row + y - m_window.anchorRow, channel);
    }

    /// Down one row; false at the picture's end.
    bool next()
    {
        if (m_row + 1 >= m_source.height())
            return false;
        ++m_row;
        load(m_row + m_window.rows - 1 - m_window.anchorRow);
        return true;
    }

private:
    /// Where the sample of a place comes from; -1 for the border colour.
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
    std::vector<Element> m_elements; ///< a ring of rows; each has its channels one after the other
};

}
