/*
 * Implements drawing, blurring, growing and area filling on a mask of bytes. Reading beyond the
 * border gives the nearest edge pixel, which spares the filters special cases, while the drawing
 * methods skip such places. Area filling goes through floodFill(), whose callback must mark each
 * pixel it accepts, or the fill would take it again.
 */
#include "core/image/retouch/CMask08.h"

#include "core/image/retouch/FloodFill.h"

#include <utility>

CMask08::CMask08(int xSize, int ySize, quint8 init, int xOffset, int yOffset)
    : m_nXOffset(xOffset), m_nYOffset(yOffset), m_nXSize(xSize), m_nYSize(ySize), m_data(size_t(xSize) * size_t(ySize), init)
{
}

bool CMask08::setValueConditional(int x, int y, quint8 value)
{
    const bool isInside = x >= 0 && x < m_nXSize && y >= 0 && y < m_nYSize;
    if (isInside)
        m_data[nearest(x, y)] = value;
    return isInside;
}

void CMask08::FillMaskColumn(int x, int y0, int y1, quint8 value)
{
    // Limiting the range first means that ends far outside cost no time. The other coordinate is
    // still checked for each pixel.
    for (int y = std::max(y0, 0); y <= std::min(y1, m_nYSize - 1); ++y)
        setValueConditional(x, y, value);
}

void CMask08::FillMaskRow(int y, int x0, int x1, quint8 value)
{
    for (int x = std::max(x0, 0); x <= std::min(x1, m_nXSize - 1); ++x)
        setValueConditional(x, y, value);
}

void CMask08::Circle(int cx, int cy, int r, quint8 value, bool filled)
{
    const auto drawRow = [&](int y, int halfWidth) {
        if (filled) {
            FillMaskRow(y, cx - halfWidth, cx + halfWidth, value);
        } else {
            setValueConditional(cx - halfWidth, y, value);
            setValueConditional(cx + halfWidth, y, value);
        }
    };
    // Steps through one eighth of the circle in integers and mirrors it. `slope` stays 4 * (y - x)
    // - 10, and y shrinks once `place` is negative. For r = 3, the half widths are 3 in rows 0 and
    // 1, 2 in row 2 and 1 in row 3. A negative radius draws nothing.
    int place = 2 * r - 3, slope = 4 * r - 10;
    for (int x = 0, y = r; x <= y; ++x) {
        for (const int side : {-1, 1}) {
            drawRow(cy + side * y, x);
            drawRow(cy + side * x, y);
        }
        if (place >= 0) {
            place -= 4 * x + 6;
            slope -= 4;
        } else {
            place += slope;
            slope -= 8;
            --y;
        }
    }
}

/// Blurs a row or a column.
static void blurLine(quint8 *line, int count, qsizetype step, int weight, int rounding)
{
    // A single pixel has no neighbour, and line[step] would lie outside the line.
    if (count < 2)
        return;
    const int divisor = weight + 2;
    int before = line[0];
    line[0] = quint8(((weight + 1) * before + line[step] + 1) / divisor);
    for (int i = 1; i < count - 1; ++i) {
        quint8 &here = line[i * step];
        const int own = here;
        here = quint8((before + line[(i + 1) * step] + weight * own + rounding) / divisor);
        before = own;
    }
    quint8 &last = line[(count - 1) * step];
    last = quint8(((weight + 1) * last + before + 1) / divisor);
}

void CMask08::blur(int k)
{
    // A higher `k` blurs less, and values below 1 count as 1.
    const int weight = std::max(k, 1);
    for (int y = 0; y < m_nYSize; ++y)
        blurLine(m_data.data() + qsizetype(y) * m_nXSize, m_nXSize, 1, weight, 2);
    for (int x = 0; x < m_nXSize; ++x)
        blurLine(m_data.data() + x, m_nYSize, m_nXSize, weight, 1);
}

/// Replaces each pixel with choice() of itself and its neighbours, first along the rows, then along the columns.
template<class Choice>
void CMask08::spread(const Choice &choice)
{
    for (const int dx : {1, 0}) {
        // Reading from a copy keeps new values from spreading further within the same pass. The
        // second pass starts from the result of the first, so a single pixel grows to a 3x3 square
        // when dilated.
        const CMask08 before = *this;
        const int dy = 1 - dx;
        for (int y = 0; y < m_nYSize; ++y) {
            for (int x = 0; x < m_nXSize; ++x)
                (*this)(x, y) = choice(before(x, y), choice(before(x - dx, y - dy), before(x + dx, y + dy)));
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

int CMask08::seed(int x, int y, quint8 fill, quint8 other)
{
    const quint8 value = (*this)(x, y);
    std::vector<quint8> filled(m_data.size(), other);
    int count = 0;
    floodFill(m_nXSize, m_nYSize, std::clamp(x, 0, m_nXSize - 1), std::clamp(y, 0, m_nYSize - 1), [&](int column, int row) {
        const size_t at = nearest(column, row);
        if (m_data[at] != value)
            return false;
        // The inverted value always differs from `value`, so floodFill() won't take this pixel
        // twice. These marks vanish when `filled` replaces the data.
        m_data[at] = quint8(~value);
        filled[at] = fill;
        ++count;
        return true;
    });
    m_data = std::move(filled);
    // If both codes are equal, the whole mask ends up uniform and its full size is returned.
    return fill == other ? int(m_data.size()) : count;
}

void CMask08::removeHoles(quint8 value)
{
    CMask08 seen = *this; // marks pixels with this value, and those that were visited
    std::ranges::transform(m_data, seen.m_data.begin(), [value](quint8 pixel) { return pixel == value; });
    int minX, minY, maxX, maxY;
    // If no pixel has the value, the maxima are -1 and the loops below don't run.
    seen.getExtent(minX, minY, maxX, maxY);
    std::vector<size_t> region;
    for (int y = minY; y <= maxY; ++y) {
        for (int x = minX; x <= maxX; ++x) {
            if (seen(x, y))
                continue;
            region.clear();
            bool isWithin = true;
            // The fill may leave the bounds, which shows that the area is open, and it goes on to
            // mark all of it as seen. The border of the mask itself closes an area: a gap there is
            // filled if the bounds reach that border.
            floodFill(m_nXSize, m_nYSize, x, y, [&](int column, int row) {
                const size_t at = nearest(column, row);
                if (std::exchange(seen.m_data[at], 1))
                    return false;
                region.push_back(at);
                isWithin = isWithin && column >= minX && column <= maxX && row >= minY && row <= maxY;
                return true;
            });
            // Only now is it certain that no pixel of the area lies outside the bounds.
            for (size_t i = 0; i < region.size() && isWithin; ++i)
                m_data[region[i]] = value;
        }
    }
}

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
