/*
 * Keeps a mask of one byte per sample, and draws, blurs, grows, shrinks, fills and measures areas
 * in it. The samples sit in one vector, row after row, so a step of m_xSize goes down a column.
 * Coordinates outside the mask are treated in two ways: index moves them to the nearest edge,
 * while setValueConditional drops them. Shapes are drawn through the latter and may therefore
 * stick out of the mask.
 */
#include "HDREngine/retouch/CMask08.h"

#include "HDREngine/retouch/FloodFill.h"

#include <algorithm>

namespace HDREngine {

namespace {

/// Widens the rectangle to hold the place.
void extend(HDRRect<int> &rect, int x, int y)
{
    // right and bottom lie one past the last place. Callers start with left and top at the mask's
    // size and the others at 0, so the first place sets all four sides.
    rect = {std::min(rect.left, x), std::min(rect.top, y), std::max(rect.right, x + 1), std::max(rect.bottom, y + 1)};
}

/// Along a row or a column.
void blurLine(unsigned char *line, int count, std::size_t step, int weight, int rounding)
{
    if (count < 2)
        return;
    const int sum = weight + 2;
    // The previous sample as it was before blurring, since the line is overwritten in place.
    int before = line[0];
    line[0] = (unsigned char)(((weight + 1) * before + line[step] + 1) / sum);
    for (int i = 1; i < count - 1; ++i) {
        unsigned char &here = line[i * step];
        const int own = here;
        here = (unsigned char)((before + line[(i + 1) * step] + weight * own + rounding) / sum);
        before = own;
    }
    unsigned char &last = line[(count - 1) * step];
    last = (unsigned char)(((weight + 1) * last + before + 1) / sum);
}

}

CMask08::CMask08(int xSize, int ySize, unsigned char value, int xOffset, int yOffset)
    : m_xSize(xSize), m_ySize(ySize), m_xOffset(xOffset), m_yOffset(yOffset), m_samples(std::size_t(xSize) * ySize, value)
{
}

std::size_t CMask08::index(int x, int y) const
{
    // In a mask 10 wide, x = -1 gives column 0 and x = 12 gives column 9. The mask needs at least
    // one row and column.
    return std::size_t(std::clamp(y, 0, m_ySize - 1)) * m_xSize + std::clamp(x, 0, m_xSize - 1);
}

void CMask08::blur(int weight)
{
    // The divisor is then at least 3, above both rounding terms, so an even area keeps its value.
    // With weight 0, samples inside a row of 255 would become 256 and wrap to 0.
    weight = std::max(weight, 1);
    for (int y = 0; y < m_ySize; ++y)
        blurLine(&m_samples[index(0, y)], m_xSize, 1, weight, 2);
    for (int x = 0; x < m_xSize; ++x)
        blurLine(&m_samples[index(x, 0)], m_ySize, m_xSize, weight, 1);
}

bool CMask08::setValueConditional(int x, int y, unsigned char value)
{
    // Checked here because index would move the place to the edge and draw there.
    const bool isInside = x >= 0 && x < m_xSize && y >= 0 && y < m_ySize;
    if (isInside)
        m_samples[index(x, y)] = value;
    return isInside;
}

void CMask08::FillMaskRow(int y, int xFrom, int xTo, unsigned char value)
{
    // Both ends are included. Clipping x keeps the loop short; y is checked at each write.
    for (int x = std::max(0, xFrom); x <= std::min(m_xSize - 1, xTo); ++x)
        setValueConditional(x, y, value);
}

void CMask08::FillMaskColumn(int x, int yFrom, int yTo, unsigned char value)
{
    for (int y = std::max(0, yFrom); y <= std::min(m_ySize - 1, yTo); ++y)
        setValueConditional(x, y, value);
}

HDRRect<int> CMask08::getExtent(int *sum) const
{
    // If no sample is set, this comes back as it is, with left and top beyond right and bottom.
    HDRRect<int> extent{m_xSize, m_ySize, 0, 0};
    int all = 0;
    for (int y = 0; y < m_ySize; ++y) {
        for (int x = 0; x < m_xSize; ++x) {
            if (const int value = m_samples[index(x, y)]) {
                extend(extent, x, y);
                all += value;
            }
        }
    }
    if (sum)
        *sum = all;
    return extent;
}

template<class Better>
void CMask08::spread(Better better)
{
    // Reading from the changing mask would carry a value on along the scan instead of by one
    // sample.
    const CMask08 before = *this;
    for (int y = 0; y < m_ySize; ++y) {
        for (int x = 0; x < m_xSize; ++x) {
            unsigned char &best = (*this)(x, y);
            for (int dy = -1; dy <= 1; ++dy) {
                for (int dx = -1; dx <= 1; ++dx)
                    best = better(best, before(x + dx, y + dy));
            }
        }
    }
}

void CMask08::dilate()
{
    spread([](unsigned char a, unsigned char b) { return std::max(a, b); });
}

void CMask08::erode()
{
    spread([](unsigned char a, unsigned char b) { return std::min(a, b); });
}

int CMask08::seed(int x, int y, unsigned char inside, unsigned char outside)
{
    const unsigned char value = (*this)(x, y);
    std::vector<unsigned char> filled(m_samples.size(), outside);
    int count = 0;
    floodFill(bounds(), {x, y}, [&](int column, int row) {
        const std::size_t place = index(column, row);
        if (m_samples[place] != value)
            return false;
        // The complement always differs from value, so a visited sample no longer matches and is
        // counted once. These marks vanish when filled replaces the mask.
        m_samples[place] = (unsigned char)~value;
        filled[place] = inside;
        ++count;
        return true;
    });
    m_samples = std::move(filled);
    return inside == outside ? int(m_samples.size()) : count;
}

void CMask08::removeHoles(unsigned char value)
{
    HDRRect<int> reach{m_xSize, m_ySize, 0, 0};
    std::vector<unsigned char> seen(m_samples.size());
    for (int y = 0; y < m_ySize; ++y) {
        for (int x = 0; x < m_xSize; ++x) {
            if (m_samples[index(x, y)] != value)
                continue;
            seen[index(x, y)] = 1;
            extend(reach, x, y);
        }
    }
    std::vector<std::size_t> region;
    for (int y = reach.top; y < reach.bottom; ++y) {
        for (int x = reach.left; x < reach.right; ++x) {
            region.clear();
            HDRRect<int> box = reach;
            floodFill(bounds(), {x, y}, [&](int column, int row) {
                const std::size_t place = index(column, row);
                // seen lasts for all fills. From a place already seen the fill ends at once, and
                // the empty region changes nothing.
                if (std::exchange(seen[place], 1))
                    return false;
                region.push_back(place);
                extend(box, column, row);
                return true;
            });
            // A region that gets out of the bounds of value has widened box and is open; one that
            // stays within is a hole.
            if (box == reach) {
                for (const std::size_t place : region)
                    m_samples[place] = value;
            }
        }
    }
}

void CMask08::Circle(int centreX, int centreY, int radius, unsigned char value, bool filled)
{
    const auto drawRow = [&](int y, int halfWidth) {
        if (filled) {
            FillMaskRow(y, centreX - halfWidth, centreX + halfWidth, value);
        } else {
            setValueConditional(centreX - halfWidth, y, value);
            setValueConditional(centreX + halfWidth, y, value);
        }
    };
    // Computes an eighth of the circle in integers and mirrors it. growth stays at 4 * (y - x) -
    // 10, so it falls by 8 when y moves too and by 4 when only x does. Radius 3 gives half widths
    // 3, 3, 2, 1 from the centre row outwards, and radius 0 a single sample.
    int error = 2 * radius - 3, growth = 4 * radius - 10;
    for (int x = 0, y = radius; y >= x; ++x) {
        for (const int sign : {-1, 1}) {
            drawRow(centreY + sign * y, x);
            drawRow(centreY + sign * x, y);
        }
        if (error < 0) {
            error += growth;
            growth -= 8;
            --y;
        } else {
            error -= 4 * x + 6;
            growth -= 4;
        }
    }
}

void CMask08::ScrollUp()
{
    // The bottom row keeps its old content.
    std::copy(m_samples.begin() + m_xSize, m_samples.end(), m_samples.begin());
}

void CMask08::ScrollDown()
{
    // Copied from the end, because the target overlaps the rows still to be read. The top row
    // keeps its content.
    std::copy_backward(m_samples.begin(), m_samples.end() - m_xSize, m_samples.end());
}

}
