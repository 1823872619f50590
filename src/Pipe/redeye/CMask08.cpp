/*
 * Draws on, smooths and analyses a mask with one byte per pixel, stored row by row. Drawing goes
 * through a check of the bounds, so shapes may reach beyond the edges. Smoothing, growing and
 * shrinking work from copies of the old values. The search for connected regions serves both to
 * isolate the region at a place and to fill holes.
 */
#include "Pipe/redeye/CMask08.h"

#include <QRect>

CMask08::CMask08(int xSize, int ySize, quint8 init, int xOffset, int yOffset)
    : m_nXOffset(xOffset), m_nYOffset(yOffset), m_nXSize(xSize), m_nYSize(ySize), m_data(size_t(xSize) * size_t(ySize), init)
{
}

bool CMask08::setValueConditional(int x, int y, quint8 value)
{
    const bool isInside = x >= 0 && x < m_nXSize && y >= 0 && y < m_nYSize;
    if (isInside)
        setValue(x, y, value);
    return isInside;
}

// Includes both ends; draws nothing if y1 is less than y0.
void CMask08::FillMaskColumn(int x, int y0, int y1, quint8 value)
{
    for (int y = y0; y <= y1; ++y)
        setValueConditional(x, y, value);
}

void CMask08::FillMaskRow(int y, int x0, int x1, quint8 value)
{
    for (int x = x0; x <= x1; ++x)
        setValueConditional(x, y, value);
}

// Walks an eighth of the circle with integers only, and mirrors each place to the other eighths.
// The sign of "place" decides whether y shrinks; "slope" stays 4 * (y - x) - 10. For r = 3 the
// places are (0, 3), (1, 3) and (2, 2). A radius of 0 gives one pixel, a negative one nothing.
void CMask08::Circle(int cx, int cy, int r, quint8 value, bool filled)
{
    int x = 0, y = r, place = 2 * r - 3, slope = 4 * r - 10;
    while (x <= y) {
        for (const auto &[dx, dy] : {std::pair(x, y), std::pair(y, x)}) {
            for (const int side : {-1, 1}) {
                if (filled) {
                    FillMaskColumn(cx + side * dx, cy - dy, cy + dy, value);
                } else {
                    setValueConditional(cx + side * dx, cy - dy, value);
                    setValueConditional(cx + side * dx, cy + dy, value);
                }
            }
        }
        if (place >= 0) {
            place -= 4 * x + 6;
            slope -= 4;
        } else {
            place += slope;
            slope -= 8;
            --y;
        }
        ++x;
    }
}

// Weighs each pixel with k and its two neighbours with 1, first along rows, then along columns.
// For k = 2, a row of 0, 0, 100, 0, 0 becomes 0, 25, 50, 25, 0. A k below 1 counts as 1.
void CMask08::blur(int k)
{
    const int weight = std::max(k, 1), divisor = weight + 2;
    // The line is overwritten in place, but each pixel still needs the old value of the one before
    // it.
    std::vector<quint8> before;
    const auto smooth = [&](quint8 *line, int count, int step, int rounding) {
        before.resize(size_t(count));
        for (int i = 0; i < count; ++i)
            before[size_t(i)] = line[i * step];
        const auto at = [&](int i) { return int(before[size_t(std::clamp(i, 0, count - 1))]); };
        for (int i = 1; i < count - 1; ++i)
            line[i * step] = quint8((at(i - 1) + at(i + 1) + weight * at(i) + rounding) / divisor);
        const int last = count - 1;
        // At the ends, the pixel itself stands in for the missing neighbour, so an even area keeps
        // its value up to the edge.
        line[0] = quint8(((weight + 1) * at(0) + at(1) + 1) / divisor);
        line[last * step] = quint8(((weight + 1) * at(last) + at(last - 1) + 1) / divisor);
    };
    for (int y = 0; y < m_nYSize; ++y)
        smooth(m_data.data() + qsizetype(y) * m_nXSize, m_nXSize, 1, 2);
    for (int x = 0; x < m_nXSize; ++x)
        smooth(m_data.data() + x, m_nYSize, m_nXSize, 1);
}

/// Each pixel takes what the choice makes of itself and its neighbours.
template<class Choice> void CMask08::spread(const Choice &choice)
{
    // Without the copy, a change would travel on to pixels visited later, and one pass would
    // spread by more than a pixel.
    const CMask08 before = *this;
    for (int y = 0; y < m_nYSize; ++y) {
        for (int x = 0; x < m_nXSize; ++x) {
            quint8 &value = (*this)(x, y);
            // Counts through the 3 x 3 square: 4 is the pixel itself, 5 the one to its right.
            for (int near = 0; near < 9; ++near)
                value = choice(value, before(x + near % 3 - 1, y + near / 3 - 1));
        }
    }
}

void CMask08::dilate()
{
    spread([](quint8 a, quint8 b) { return std::max(a, b); });
}

void CMask08::erode()
{
    spread([](quint8 a, quint8 b) { return std::min(a, b); });
}

/// The places of a pixel and of all that are connected to it by rows and columns and have the same value. They get the mark.
static std::vector<size_t> takeRegion(std::vector<quint8> &pixels, size_t width, size_t start, quint8 mark)
{
    // The mark must differ from this value; otherwise pixels would be taken again and again,
    // without end.
    const quint8 value = pixels[start];
    std::vector<size_t> region;
    const auto take = [&](size_t at) {
        if (pixels[at] != value)
            return;
        pixels[at] = mark;
        region.push_back(at);
    };
    take(start);
    // The list is also the queue and grows during the loop, hence an index rather than iterators.
    for (size_t i = 0; i < region.size(); ++i) {
        const size_t at = region[i];
        // Places are consecutive, so without this test the first pixel of a row would connect to
        // the last of the row above.
        if (at % width > 0)
            take(at - 1);
        if ((at + 1) % width > 0)
            take(at + 1);
        if (at >= width)
            take(at - width);
        if (at + width < pixels.size())
            take(at + width);
    }
    return region;
}

// Keeps only the region around the start, as "fill", and sets all else to "other". Returns the
// region's size in pixels, or that of the whole mask if both values are equal.
int CMask08::seed(int x, int y, quint8 fill, quint8 other)
{
    if (fill == other) {
        std::ranges::fill(m_data, fill);
        return int(m_data.size());
    }
    const size_t start = nearest(x, y);
    const std::vector<size_t> region = takeRegion(m_data, size_t(m_nXSize), start, quint8(~m_data[start]));
    std::ranges::fill(m_data, other);
    for (const size_t at : region)
        m_data[at] = fill;
    return int(region.size());
}

// A hole is a region of other values that lies wholly within the bounding rectangle of the pixels
// with this value. A bay that is closed only by the mask's edge therefore counts, too. Regions
// don't connect diagonally.
void CMask08::removeHoles(quint8 value)
{
    enum : quint8 { Unknown, Filled, Seen };
    CMask08 marks = *this;
    std::ranges::transform(m_data, marks.m_data.begin(), [value](quint8 pixel) { return pixel == value ? Filled : Unknown; });
    int minX, minY, maxX, maxY;
    if (!marks.getExtent(minX, minY, maxX, maxY))
        return; // without such pixels nothing is enclosed
    const QRect bounds(QPoint(minX, minY), QPoint(maxX, maxY));
    const size_t width = size_t(m_nXSize);
    for (size_t start = 0; start < m_data.size(); ++start) {
        if (marks.m_data[start] != Unknown)
            continue;
        const std::vector<size_t> region = takeRegion(marks.m_data, width, start, Seen);
        const auto isWithin = [&](size_t at) { return bounds.contains(int(at % width), int(at / width)); };
        if (!std::ranges::all_of(region, isWithin))
            continue;
        for (const size_t at : region)
            m_data[at] = value;
    }
}

// Returns the sum of the values, not the number of pixels. It is 0 for an empty mask, whose minima
// then exceed its maxima.
int CMask08::getExtent(int &minX, int &minY, int &maxX, int &maxY) const
{
    minX = m_nXSize;
    minY = m_nYSize;
    maxX = maxY = -1;
    int sum = 0;
    for (int y = 0; y < m_nYSize; ++y) {
        for (int x = 0; x < m_nXSize; ++x) {
            const int value = (*this)(x, y);
            if (!value)
                continue;
            sum += value;
            minX = std::min(minX, x);
            minY = std::min(minY, y);
            maxX = std::max(maxX, x);
            maxY = std::max(maxY, y);
        }
    }
    return sum;
}
