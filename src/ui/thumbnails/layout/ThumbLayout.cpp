#include "ui/thumbnails/layout/ThumbLayout.h"

#include <algorithm>

QSize ThumbLayout::fitted(QSize picture, int side, Mode mode)
{
    if (picture.isEmpty())
        return {side, side};
    const double ratio = double(picture.width()) / picture.height();
    QSize size(int(side * ratio), side);
    if (mode == VerticalStrip || (mode == Grid && size.width() > side))
        size = {side, int(side / ratio)};
    return size.expandedTo({1, 1});
}

QSize ThumbLayout::leastCell(int side)
{
    const double scale = 1 + (side - 100) * 0.635 / 173;
    return {int(72 * scale), int(36 * scale)};
}

ThumbLayout::ThumbLayout(const std::shared_ptr<const ThumbList> &list, Mode mode, int side, QSize view)
    : m_list(list), m_mode(mode), m_side(side), m_view(view)
{
    if (mode == Grid) {
        constexpr int widestGap = 16; // between rows; beside a single column, it can be far wider
        m_columns = std::max(1, view.width() / (side + 2 * margin));
        m_row = std::min(columnStart(1), side + widestGap);
    }
    const std::vector<FilterEntry> &entries = list->entries;
    m_entries.reserve(entries.size());
    m_positions.resize(entries.size(), -1);
    std::vector<HID> measured;
    if (mode != Grid)
        for (const FilterEntry &entry : entries)
            measured.push_back(entry.hid);
    const std::vector<ItemSizeTable::ItemSize> sizes = ItemSizeTable::instance().sizes(measured);
    for (size_t i = 0; i < entries.size(); ++i) {
        if (const DbID stack = stackOf(entries[i]); stack.isValid()) {
            const bool isFirst = !m_stackStarts.contains(stack);
            if (!isFirst && !isOpen(stack))
                continue;
            if (isFirst && isOpen(stack) && mode == Grid) {
                const auto end = std::find_if(entries.begin() + ptrdiff_t(i), entries.end(), [&](const FilterEntry &entry) { return entry.parentId != stack; });
                const int column = count() % m_columns, photos = int(end - entries.begin()) - int(i);
                if (column && column + photos > m_columns)
                    m_entries.insert(m_entries.end(), size_t(m_columns - column), -1);
            }
            if (isFirst)
                m_stackStarts.insert(stack, count());
        }
        place(int(i), sizes);
    }
}

void ThumbLayout::place(int entry, const std::vector<ItemSizeTable::ItemSize> &sizes)
{
    m_positions[size_t(entry)] = count();
    m_entries.push_back(entry);
    if (m_mode == Grid)
        return;
    const ItemSizeTable::ItemSize &known = sizes[size_t(entry)];
    QSize picture(known.width, known.height);
    if (!known.evenRotation)
        picture.transpose();
    const QSize size = fitted(picture, m_side, m_mode).expandedTo(leastCell(m_side));
    m_ends.push_back((m_ends.empty() ? 0 : m_ends.back()) + 2 * margin + (m_mode == HorizontalStrip ? size.width() : size.height()));
}

int ThumbLayout::position(const HID &entry) const
{
    const auto place = m_list->places.constFind(entry);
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
    if (m_mode == Grid) {
        const int column = position % m_columns, room = columnStart(column + 1) - columnStart(column) - m_side;
        return {columnStart(column) + room / 2, position / m_columns * m_row + (m_row - m_side) / 2, m_side, m_side};
    }
    if (position < 0 || position >= count())
        return {};
    const int start = position ? m_ends[size_t(position) - 1] : 0, length = m_ends[size_t(position)] - start - 2 * margin;
    return m_mode == HorizontalStrip ? QRect(start + margin, margin, length, m_side) : QRect(margin, start + margin, m_side, length);
}

QSize ThumbLayout::extent() const
{
    const int cell = m_side + 2 * margin;
    QSize size(m_columns * cell, (count() + m_columns - 1) / m_columns * m_row);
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
        first = std::max(0, area.top()) / m_row * m_columns;
        last = area.bottom() < 0 ? -1 : (area.bottom() / m_row + 1) * m_columns - 1;
    } else {
        const bool isFlat = m_mode == HorizontalStrip;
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
    std::vector<int> positions = positionsIn(view);
    const int across = m_mode == HorizontalStrip ? view.width() / 2 : 0, down = m_mode == HorizontalStrip ? 0 : view.height() / 2;
    const auto isInView = [first = positions.empty() ? 0 : positions.front(), last = positions.empty() ? -1 : positions.back()](int i) { return i >= first && i <= last; };
    const std::vector<int> around = positionsIn(view.adjusted(-across, -down, across, down));
    std::ranges::remove_copy_if(around, std::back_inserter(positions), isInView);
    return positions;
}

int ThumbLayout::positionAt(QPoint point) const
{
    const int gap = m_mode == Grid ? 0 : margin;
    for (const int position : positionsIn(QRect(point, QSize(1, 1))))
        if (rect(position).adjusted(-gap, -gap, gap, gap).contains(point))
            return position;
    return -1;
}

// --- Stacks

DbID ThumbLayout::stackAt(int position) const
{
    const FilterEntry *const photo = entry(position);
    return photo ? stackOf(*photo) : DbID();
}

int ThumbLayout::lastOf(const DbID &stack) const
{
    int last = firstOf(stack);
    while (last >= 0 && stackAt(last + 1) == stack)
        ++last;
    return last;
}

static QPainterPath withRoundCorners(const QPolygonF &corners)
{
    constexpr double radius = 6;
    QPainterPath path;
    for (qsizetype i = 0; i < corners.size(); ++i) {
        QLineF before(corners[i], corners[i ? i - 1 : corners.size() - 1]), after(corners[i], corners[(i + 1) % corners.size()]);
        before.setLength(radius);
        after.setLength(radius);
        if (i)
            path.lineTo(before.p2());
        else
            path.moveTo(before.p2());
        path.quadTo(corners[i], after.p2());
    }
    path.closeSubpath();
    return path;
}

QPainterPath ThumbLayout::frame(const DbID &stack) const
{
    const int begin = firstOf(stack), end = lastOf(stack);
    if (begin < 0)
        return {};
    const auto cell = [this](int position) { return QRectF(rect(position)).adjusted(-margin, -margin, margin, margin); };
    const QRectF first = cell(begin), last = cell(end);
    if (m_mode != Grid || begin / m_columns == end / m_columns) {
        const QRectF all = first.united(last);
        return withRoundCorners({{all.topLeft(), all.topRight(), all.bottomRight(), all.bottomLeft()}});
    }
    // A frame around several rows begins at the left edge. The last row may be shorter.
    const double right = cell(m_columns - 1).right();
    if (last.right() >= right)
        return withRoundCorners({{first.topLeft(), {right, first.top()}, last.bottomRight(), {first.left(), last.bottom()}}});
    return withRoundCorners({{first.topLeft(), {right, first.top()}, {right, last.top()}, last.topRight(), last.bottomRight(), {first.left(), last.bottom()}}});
}

DbID ThumbLayout::frameAt(QPoint point) const
{
    if (positionAt(point) >= 0)
        return {};
    for (const int position : positionsIn(QRect(point, QSize(1, 1)).adjusted(-margin, -margin, margin, margin)))
        if (const DbID stack = stackAt(position); stack.isValid() && frame(stack).contains(point))
            return stack;
    return {};
}

// --- Dropping

ThumbLayout::Gap ThumbLayout::gapAt(QPoint point) const
{
    // With a single column, the gaps are between the rows.
    const bool isColumn = m_columns == 1;
    const int along = std::max(0, isColumn ? point.y() : point.x()), line = std::max(0, point.y()) / m_row;
    const int wide = isColumn ? m_row : columnStart(1), nearest = (along + wide / 2) / wide;
    int row = isColumn ? nearest : line, column = isColumn ? 0 : std::min(nearest, m_columns);
    const int gapPlace = isColumn ? nearest * m_row : columnStart(column);
    enum { Neither, Before, After } side = std::abs(gapPlace - along) < margin ? Neither : along < gapPlace ? Before : After;
    if (row * m_columns + column > count()) {
        row = count() / m_columns;
        column = count() % m_columns;
        if (!isColumn && !column && row) { // prefers the end of the last row to a new row
            --row;
            column = m_columns;
        }
        side = After;
    }
    Gap gap{row * m_columns + column, {}, {}};
    for (; column > 0 && m_entries[size_t(gap.position) - 1] < 0; --gap.position, --column)
        side = After;

    // Beside a stack, photos are dropped into the stack if the pointer is over a photo of the stack.
    const DbID before = stackAt(gap.position - 1), after = stackAt(gap.position);
    if (before == after)
        gap.stack = after;
    else if (side != Neither)
        gap.stack = side == Before ? before : after;

    int lean = 0; // moves the mark towards the stack that gets the photos
    if (before != after && gap.stack.isValid())
        lean = side == Before ? -5 : 5;
    else if (!isColumn)
        lean = column == 0 ? 5 : column == m_columns ? -5 : 0; // otherwise, the edge would hide half of the mark
    constexpr int shorter = 5;
    const int top = row * m_row, above = (m_row - m_side) / 2 + shorter;
    gap.mark = isColumn ? QLineF(rect(0).left() + shorter, top + lean, rect(0).left() + m_side - shorter, top + lean)
                        : QLineF(columnStart(column) + lean, top + above, columnStart(column) + lean, top + m_row - above);
    return gap;
}

std::optional<ThumbLayout::Gap> ThumbLayout::gapBeside(int first, int last, int direction) const
{
    int next = direction < 0 ? first - 1 : last + 1;
    while (next >= 0 && next < count() && !entry(next))
        next += direction;
    if (next < 0 || next >= count())
        return {};
    const auto openStack = [this](int position) { return isOpen(stackAt(position)) ? stackAt(position) : DbID(); };
    const DbID own = openStack(first), passed = openStack(next);
    if (own.isValid() && passed != own)
        return {};
    if (passed.isValid() && !own.isValid())
        next = direction < 0 ? firstOf(passed) : lastOf(passed);
    return Gap{direction < 0 ? next : next + 1, own, {}};
}

QList<HID> ThumbLayout::photosAround(const Gap &gap, int *place) const
{
    QList<HID> photos;
    *place = 0;
    for (int i = 0; i < count(); ++i) {
        if (i == gap.position)
            *place = int(photos.size());
        const DbID stack = stackAt(i);
        if (entry(i) && (gap.stack.isValid() ? stack == gap.stack : !stack.isValid() || firstOf(stack) == i))
            photos += entry(i)->hid;
    }
    if (gap.position >= count())
        *place = int(photos.size());
    return photos;
}
