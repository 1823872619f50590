/*
 * Works out where each photo's cell lies in a grid or strip, and finds the photos for a point or
 * an area. The constructor runs through the list once and fills the tables by way of place(); the
 * queries then only read them. m_entries leads from a position to an entry, with -1 for a cell
 * left empty, and m_positions leads back, with -1 for a photo hidden in a closed stack. Strips
 * also need m_ends, the running end of each cell, because their cells differ in length.
 */
#include "ui/browser/layout/ThumbLayout.h"

#include "Asset/query/ItemSizeTable.h"

#include <algorithm>

QSize ThumbLayout::fitted(QSize picture, int side, Mode mode)
{
    if (picture.isEmpty())
        return {side, side};
    // For a side of 200, a picture of 600 x 400 has the ratio 1.5 and becomes 300 x 200 in a
    // horizontal strip. In a grid 300 is too wide, so it becomes 200 x 133.
    const double ratio = double(picture.width()) / picture.height();
    QSize size(int(side * ratio), side);
    if (mode == VerticalStrip || (mode == Grid && size.width() > side))
        size = {side, int(side / ratio)};
    // Very long pictures would round down to nothing: 1000 x 1 at a side of 100 gives 100 x 0 in a
    // grid, and 100 x 1 after this.
    return size.expandedTo({1, 1});
}

QSize ThumbLayout::leastCell(int side)
{
    // Grows linearly with the side: 72 x 36 at 100, and 117 x 58 at 273, where the scale is 1.635.
    const double scale = 1 + (side - 100) * 0.635 / 173;
    return {int(72 * scale), int(36 * scale)};
}

ThumbLayout::ThumbLayout(const std::shared_ptr<const ThumbList> &list, Mode mode, int side, QSize view)
    : m_list(list), m_mode(mode), m_side(side), m_view(view)
{
    // At least one column, even in a view narrower than a cell, since rect() and extent() divide
    // by this number.
    if (mode == Grid)
        m_columns = std::max(1, view.width() / (side + 2 * margin));
    const std::vector<FilterEntry> &entries = list->entries;
    m_entries.reserve(entries.size());
    m_positions.resize(entries.size(), -1);
    for (size_t i = 0; i < entries.size(); ++i) {
        if (const DbID stack = stackOf(entries[i]); stack.isValid()) {
            const bool isFirst = !m_stackStarts.contains(stack);
            // A closed stack is represented by its first photo alone; the others keep the position
            // -1.
            if (!isFirst && !isOpen(stack))
                continue;
            // An open stack that doesn't fit into the rest of the row starts on a new one. With 5
            // columns, 4 photos and column 3, 3 + 4 exceeds 5, so two empty cells are inserted.
            // The count relies on the photos of a stack standing next to each other in the list.
            if (isFirst && isOpen(stack) && mode == Grid) {
                const auto end = std::find_if(entries.begin() + ptrdiff_t(i), entries.end(), [&](const FilterEntry &entry) { return entry.parentId != stack; });
                const int column = count() % m_columns, photos = int(end - entries.begin()) - int(i);
                if (column && column + photos > m_columns)
                    m_entries.insert(m_entries.end(), size_t(m_columns - column), -1);
            }
            // Noted after the empty cells are in, so that the start is the stack's first photo and
            // not a gap.
            if (isFirst)
                m_stackStarts.insert(stack, count());
        }
        place(int(i));
    }
}

void ThumbLayout::place(int entry)
{
    m_positions[size_t(entry)] = count();
    m_entries.push_back(entry);
    if (m_mode == Grid)
        return;
    // A photo of unknown size gets an empty QSize, which fitted() turns into a square. Without an
    // even rotation, width and height change places.
    const auto known = ItemSizeTable::instance().size(m_list->entries[size_t(entry)].hid);
    QSize picture = known ? QSize(known->width, known->height) : QSize();
    if (known && !known->evenRotation)
        picture.transpose();
    const QSize size = fitted(picture, m_side, m_mode).expandedTo(leastCell(m_side));
    // Each end includes the margins on both sides, so lengths of 100 and 150 end at 100 and 250
    // plus two and four margins. positionsIn() searches these ends and needs them ascending.
    m_ends.push_back((m_ends.empty() ? 0 : m_ends.back()) + 2 * margin + (m_mode == HorizontalStrip ? size.width() : size.height()));
}

int ThumbLayout::position(const HID &entry) const
{
    const auto place = m_list->places.constFind(entry);
    // -1 stands for both a photo that isn't in the list and one hidden in a closed stack.
    return place == m_list->places.cend() ? -1 : m_positions[size_t(*place)];
}

DbID ThumbLayout::stackOf(const FilterEntry &entry) const { return m_list->stacks.contains(entry.parentId) ? entry.parentId : DbID(); }

const FilterEntry *ThumbLayout::entry(int position) const
{
    const int entry = position >= 0 && position < count() ? m_entries[size_t(position)] : -1;
    return entry < 0 ? nullptr : &m_list->entries[size_t(entry)];
}

QRect ThumbLayout::rect(int position) const
{
    const int cell = m_side + 2 * margin;
    // With 5 columns, position 7 lies in column 2 of row 1. The grid computes a place for
    // positions past the end too, whereas a strip has an empty rectangle for them.
    if (m_mode == Grid)
        return {position % m_columns * cell + margin, position / m_columns * cell + margin, m_side, m_side};
    if (position < 0 || position >= count())
        return {};
    const int start = position ? m_ends[size_t(position) - 1] : 0, length = m_ends[size_t(position)] - start - 2 * margin;
    return m_mode == HorizontalStrip ? QRect(start + margin, margin, length, m_side) : QRect(margin, start + margin, m_side, length);
}

QSize ThumbLayout::extent() const
{
    const int cell = m_side + 2 * margin;
    // Rounds up to whole rows: 11 cells in 5 columns make (11 + 4) / 5 = 3.
    QSize size(m_columns * cell, (count() + m_columns - 1) / m_columns * cell);
    if (m_mode != Grid) {
        const int length = m_ends.empty() ? 0 : m_ends.back();
        size = m_mode == HorizontalStrip ? QSize(length, cell) : QSize(cell, length);
    }
    return size.expandedTo(m_view);
}

std::vector<int> ThumbLayout::positionsIn(const QRect &area) const
{
    int first = 0, last = -1;
    if (m_mode == Grid) {
        const int cell = m_side + 2 * margin;
        // Takes whole rows, whatever the area's width. With cells of 110 and 5 columns, an area
        // from 120 to 300 gives positions 5 to 14. An area that ends above 0 is handled apart, as
        // -1 / 110 is 0 and would yield the first row.
        first = std::max(0, area.top()) / cell * m_columns;
        last = area.bottom() < 0 ? -1 : (area.bottom() / cell + 1) * m_columns - 1;
    } else {
        const bool isFlat = m_mode == HorizontalStrip;
        // Finds the first cell that ends after the place. With ends at 110 and 270, 109 lies in
        // cell 0 and 110 in cell 1.
        const auto at = [&](int place) { return int(std::ranges::upper_bound(m_ends, place) - m_ends.begin()); };
        first = at(isFlat ? area.left() : area.top());
        last = at(isFlat ? area.right() : area.bottom());
    }
    std::vector<int> positions;
    for (int i = first; i <= std::min(last, count() - 1); ++i)
        if (m_entries[size_t(i)] >= 0)
            positions.push_back(i);
    return positions;
}

std::vector<int> ThumbLayout::wantedFor(const QRect &view) const
{
    // Visible photos come first, then those up to half a view away on either side. The order
    // matters to ThumbPictures::want(), which derives priorities from it.
    std::vector<int> positions = positionsIn(view);
    const int across = m_mode == HorizontalStrip ? view.width() / 2 : 0, down = m_mode == HorizontalStrip ? 0 : view.height() / 2;
    // With nothing in view, the range from 0 to -1 is empty and no position is filtered out.
    const auto isInView = [first = positions.empty() ? 0 : positions.front(), last = positions.empty() ? -1 : positions.back()](int i) { return i >= first && i <= last; };
    const std::vector<int> around = positionsIn(view.adjusted(-across, -down, across, down));
    std::ranges::remove_copy_if(around, std::back_inserter(positions), isInView);
    return positions;
}

int ThumbLayout::positionAt(QPoint point) const
{
    // positionsIn() may return a whole row, and cells include their margins; a point on a margin
    // or a gap therefore ends in -1.
    for (const int position : positionsIn(QRect(point, QSize(1, 1))))
        if (rect(position).contains(point))
            return position;
    return -1;
}
