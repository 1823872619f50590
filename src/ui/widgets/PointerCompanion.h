#pragma once

#include <QRect>

#include <optional>

/// Calculates the position of a widget that moves with the pointer, such as a magnifier. The widget is always beside
/// the pointer, never under it. Away from the screen's edges, it keeps its offset from the pointer. Near an edge, it
/// swings round the pointer towards the centre of the screen. It never extends beyond the screen.
class PointerCompanion
{
public:
    /// `extent`: the diameter of the widget, or its diagonal. `gap`: the distance between pointer and widget.
    PointerCompanion(double extent, int gap) : m_extent(extent), m_gap(gap) {}
    void setExtent(double extent) { m_extent = extent; }

    /// Returns the top left corner of the widget. `swings`: moves round the pointer in small steps, as for mouse moves.
    QPoint place(QPoint pointer, QSize size, const QRect &screen, bool swings);
    /// Forgets the last position, from which place() continues.
    void reset() { m_offset.reset(); }

private:
    double m_extent;
    const int m_gap;
    std::optional<QPoint> m_offset; ///< from the pointer to the top left corner
    double m_angle = 0; ///< direction from the pointer to the widget's centre, in degrees
};
