#pragma once

#include "Asset/query/ItemSizeTable.h"
#include "ui/desk/ThumbFilter.h"

#include <QLineF>
#include <QPainterPath>
#include <QRect>

#include <optional>

/// Where the browser's photos stand: in a grid, whose columns share all of the view's width, or one after the other in a strip, where
/// each is as wide or high as its picture. Open stacks that don't fit into the rest of a row of the grid begin a new one, which leaves
/// gaps. A plain value.
class ThumbLayout
{
public:
    enum Mode { Grid = 0, HorizontalStrip = 1, VerticalStrip = 2 };
    static constexpr int margin = 2; ///< half the gap between neighbours, at least

    /// How a picture of some size, as it is shown, fits a cell of that side.
    static QSize fitted(QSize picture, int side, Mode mode);
    /// At least that much of a cell is needed for the marks, also over a panorama.
    static QSize leastCell(int side);

    ThumbLayout() = default;
    /// The size of the view decides how many columns there are.
    ThumbLayout(const std::shared_ptr<const ThumbList> &list, Mode mode, int side, QSize view);

    /// Whether one that is made anew would be the same. In strips photos may have got other sizes.
    bool isGridOf(const std::shared_ptr<const ThumbList> &list, int side, QSize view) const
    {
        return m_mode == Grid && m_list == list && m_side == side && m_view == view;
    }

    Mode mode() const { return m_mode; }
    int columns() const { return m_columns; }
    /// Of positions, with the gaps.
    int count() const { return int(m_entries.size()); }
    /// All of it, at least as large as the view.
    QSize extent() const;

    /// Null for a gap, and beyond the ends.
    const FilterEntry *entry(int position) const;
    /// -1 if it has none, as in a closed stack.
    int position(const HID &entry) const;
    QRect rect(int position) const;
    /// -1 where there is no photo. In a strip the gap between two belongs to one of them.
    int positionAt(QPoint point) const;

    /// The entries that stand in the area, at least in part.
    std::vector<int> positionsIn(const QRect &area) const;
    /// The entries in the view, and then those half a screen around it: in that order their pictures are needed.
    std::vector<int> wantedFor(const QRect &view) const;

    /// The stack in which an entry stands, or an invalid id.
    DbID stackOf(const FilterEntry &entry) const;
    /// Of its first photo that is shown; -1 if there is none.
    int firstOf(const DbID &stack) const { return m_stackStarts.value(stack, -1); }
    bool isOpen(const DbID &stack) const { return m_list->stacks.value(stack).isOpen; }
    int photosIn(const DbID &stack) const { return m_list->stacks.value(stack).count; }

    /// The line around the photos of a stack that are shown.
    QPainterPath frame(const DbID &stack) const;
    /// On whose frame a point is, beside all photos; an invalid id if there is none.
    DbID frameAt(QPoint point) const;

    /// Between two photos of the grid, where others can be dropped.
    struct Gap
    {
        int position = 0; ///< of the photo that comes next
        DbID stack;       ///< into which they go; an invalid id stands for what is shown itself
        QLineF mark;
    };
    Gap gapAt(QPoint point) const;
    /// Where photos from `first` to `last` go when the user moves them one place on, or back with -1. They stay in their stack, and pass
    /// others as a whole. Nothing at the end.
    std::optional<Gap> gapBeside(int first, int last, int direction) const;
    /// All photos of the stack, or of what is shown; there a stack's first photo stands for it. `place` is where the gap is among them.
    QList<HID> photosAround(const Gap &gap, int *place) const;

private:
    /// Where a column of the grid begins, and the one before it ends.
    int columnStart(int column) const { return column * std::max(m_columns * (m_side + 2 * margin), m_view.width()) / m_columns; }
    int lastOf(const DbID &stack) const;
    DbID stackAt(int position) const;
    void place(int entry, const std::vector<ItemSizeTable::ItemSize> &sizes);

    std::shared_ptr<const ThumbList> m_list = std::make_shared<const ThumbList>();
    Mode m_mode = Grid;
    int m_side = 0;
    int m_columns = 1;
    int m_row = 1; ///< how high one of the grid is, with the gap
    QSize m_view;
    std::vector<int> m_entries; ///< for each position; -1 is a gap
    std::vector<int> m_ends;    ///< of a strip's cells, along it
    std::vector<int> m_positions; ///< for each entry; -1 if it has none
    QHash<DbID, int> m_stackStarts;
};
