#pragma once

#include <QRect>

#include <array>
#include <vector>

/// A part of a picture whose masked pixels are made up from those around them.
struct HealedPatch
{
    explicit HealedPatch(const QRect &area);

    /// Fills the mask: first roughly from far away, and then smoothly. Pixels without mask stay as they are.
    void heal();

    size_t at(int x, int y) const { return size_t(y - area.top()) * size_t(area.width()) + size_t(x - area.left()); }

    const QRect area;
    std::array<std::vector<quint16>, 3> samples; ///< row by row
    std::vector<quint16> alpha;
};
