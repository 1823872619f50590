#pragma once

#include "HDREngine/CommandData/BaseData.h"

namespace HDREngine {

struct BrushShape
{
    enum Form { Round, Rectangular };

    int form = Round;
    int size = 32;       ///< the longer side, in pixels
    int thickness = 100; ///< the shorter side, in per cent of the longer one
    int hardness = 50;   ///< how much of it covers wholly, in per cent
    int rotation = 0;    ///< in degrees

    bool operator==(const BrushShape &) const = default;
};

/// What a brush covers, from 0 to 255, with no empty rows or columns around it.
class BrushTip
{
public:
    static constexpr int maximumSize = 1000;

    /// Values out of range count as the nearest that makes sense. Throws InvalidArgumentException for an unknown form.
    explicit BrushTip(const BrushShape &shape);
    /// The same, but tips are kept for a while: a stroke takes one many times.
    static BrushTip of(const BrushShape &shape);

    const BaseData<const unsigned char> &mask() const { return m_mask; }
    /// Where the mask lies when it is put down at a point.
    HDRRect<int> rectAtPoint(const HDRPoint<int> &point) const;
    /// How far apart the dabs of a stroke are, in pixels, for a spacing in per cent.
    int GetScaledStepSize(int percent) const;

private:
    BaseData<const unsigned char> m_mask;
    double m_shortSide = 1;
};

}
