#pragma once

#include "Asset/query/ItemSizeTable.h"
#include "ui/desk/ThumbFilter.h"

#include <QLineF>
#include <QPainterPath>
#include <QRect>

#include <optional>

/// The positions of the photos in the browser: in a grid, whose columns share the width of the view, or in a strip,
/// where each photo is as wide or high as its picture. In a grid, an open stack that doesn't fit into the rest of a row
/// begins a new row, which leaves gaps. A value class that doesn't depend on the view.
class ThumbLayout
{
public:
    enum Mode { Grid = 0, HorizontalStrip = 1, VerticalStrip = 2 };
    static constexpr int margin = 2; ///< half of the smallest gap between neighbours

    /// Returns the size of a picture in a cell with this side length. `picture`: its size after rotation.
    static QSize fitted(QSize picture, int side, Mode mode);
    /// Returns the smallest size of a cell that has space for all marks, even if the picture is a panorama.
    static QSize leastCell(int side);

    ThumbLayout() = default;
    /// `view`: its size determines the number of columns.
    ThumbLayout(const std::shared_ptr<const ThumbList> &list, Mode mode, int side, QSize view);

    /// True if a new grid with these values would be equal. Always false for strips, where sizes may have changed.
    bool isGridOf(const std::shared_ptr<const ThumbList> &list, int side, QSize view) const
    {
        return m_mode == Grid && m_list == list && m_side == side && m_view == view;
    }

    Mode mode() const { return m_mode; }
    int columns() const { return m_columns; }
    /// The number of positions, including gaps.
    int count() const { return int(m_entries.size()); }
    /// The size of the whole layout, which is at least as large as the view.
    QSize extent() const;

    /// Null if the position is a gap or out of range.
    const FilterEntry *entry(int position) const;
    /// -1 if the entry isn't shown, as in a closed stack.
    int position(const HID &entry) const;
    QRect rect(int position) const;
    /// -1 if there is no photo. In a strip, the gap between two photos belongs to one of them.
    int positionAt(QPoint point) const;

    /// Returns the positions of all entries that are at least partly in the area.
    std::vector<int> positionsIn(const QRect &area) const;
    /// Returns the positions in the view, then those half a screen around it: their pictures are needed in this order.
    std::vector<int> wantedFor(const QRect &view) const;

    /// Returns the stack that contains an entry, or an invalid id.
    DbID stackOf(const FilterEntry &entry) const;
    /// The position of the first visible photo of a stack, or -1.
    int firstOf(const DbID &stack) const { return m_stackStarts.value(stack, -1); }
    bool isOpen(const DbID &stack) const { return m_list->stacks.value(stack).isOpen; }
    int photosIn(const DbID &stack) const { return m_list->stacks.value(stack).count; }

    /// The outline around the visible photos of a stack.
    QPainterPath frame(const DbID &stack) const;
    /// Returns the stack whose frame contains a point that is on no photo, or an invalid id.
    DbID frameAt(QPoint point) const;

    /// A place between two photos of the grid, where photos can be dropped.
    struct Gap
    {
        int position = 0; ///< of the photo after the gap
        DbID stack;       ///< the stack that gets the dropped photos; invalid for the shown container
        QLineF mark;
    };
    Gap gapAt(QPoint point) const;
    /// Returns the gap to which the photos from `first` to `last` move if the user moves them by one place: forwards,
    /// or backwards if `direction` is -1. They stay in their stack, and pass other stacks as a whole. Empty at the end.
    std::optional<Gap> gapBeside(int first, int last, int direction) const;
    /// Returns all photos of the gap's stack. Without a stack, returns those of the shown container, with the first
    /// photo of each stack. `place`: gets the index of the gap among them.
    QList<HID> photosAround(const Gap &gap, int *place) const;

private:
    /// Returns where a column of the grid begins and the previous one ends.
    int columnStart(int column) const { return column * std::max(m_columns * (m_side + 2 * margin), m_view.width()) / m_columns; }
    int lastOf(const DbID &stack) const;
    DbID stackAt(int position) const;
    void place(int entry, const std::vector<ItemSizeTable::ItemSize> &sizes);

    std::shared_ptr<const ThumbList> m_list = std::make_shared<const ThumbList>();
    Mode m_mode = Grid;
    int m_side = 0;
    int m_columns = 1;
    int m_row = 1; ///< height of a row of the grid, including the gap
    QSize m_view;
    std::vector<int> m_entries; ///< the entry at each position; -1 for a gap
    std::vector<int> m_ends;    ///< the end of each cell of a strip, along the strip
    std::vector<int> m_positions; ///< the position of each entry; -1 if it isn't shown
    QHash<DbID, int> m_stackStarts;
};
