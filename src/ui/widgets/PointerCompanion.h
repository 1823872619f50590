#pragma once

#include <QRect>

#include <optional>

/// Where something stands that goes with the pointer, such as a magnifier: beside it, and never below it. Away from the edges of the
/// screen it keeps its place beside the pointer; near them it swings round to the side of the screen's middle. It never reaches over them.
class PointerCompanion
{
public:
    /// `extent`: how far it reaches in any direction, from side to side. `gap`: from the pointer to it.
    PointerCompanion(double extent, int gap) : m_extent(extent), m_gap(gap) {}
    void setExtent(double extent) { m_extent = extent; }

    /// The top left corner. With `swings` it goes round the pointer in small steps, as at each move of the mouse.
    QPoint place(QPoint pointer, QSize size, const QRect &screen, bool swings);
    /// From now on it stands anew.
    void reset() { m_offset.reset(); }

private:
    double m_extent;
    const int m_gap;
    std::optional<QPoint> m_offset; ///< from the pointer
    double m_angle = 0; ///< from the pointer to its middle, in degrees
};
