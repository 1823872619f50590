#pragma once

#include "HDREngine/CommandData/BaseData.h"

namespace HDREngine {

struct BrushShape
{
    enum Form { Round, Rectangular };

    int form = Round;
    int size = 32;       ///< the longer side, in pixels
    int thickness = 100; ///< the shorter side, in per cent of the longer one
    int hardness = 50;   ///< share with full coverage, in per cent
    int rotation = 0;    ///< in degrees

    bool operator==(const BrushShape &) const = default;
};

/// The coverage of a brush, from 0 to 255, without empty rows or columns around it.
class BrushTip
{
public:
    static constexpr int maximumSize = 1000;

    /// Clamps values that are out of range. Throws InvalidArgumentException if the form is unknown.
    explicit BrushTip(const BrushShape &shape);
    /// The same, but caches the latest tips, because a stroke needs the same one many times.
    static BrushTip of(const BrushShape &shape);

    const BaseData<const unsigned char> &mask() const { return m_mask; }
    /// Returns the area of the mask if the brush is applied at a point.
    HDRRect<int> rectAtPoint(const HDRPoint<int> &point) const;
    /// Returns the distance between the dabs of a stroke in pixels. `percent`: relative to the brush's shorter side.
    int GetScaledStepSize(int percent) const;

private:
    BaseData<const unsigned char> m_mask;
    double m_shortSide = 1;
};

}
