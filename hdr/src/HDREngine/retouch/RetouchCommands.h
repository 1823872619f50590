// What one click changes: a red eye, a blemish, teeth. Each command works on a copy of the picture and says which part of it
// it may have changed.
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "core/image/retouch/CMask08.h"
#include "core/math/CExtent3D.h"
#include "core/math/CKMeans.h"

#include <algorithm>
#include <limits>

namespace HDREngine {

using ::CExtent3D;
using ::CKMeans;
using ::CMask08;

template<class T>
struct RetouchCommand : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::CopiedPixels;

    /// Where to say which part may have changed.
    HDRRect<int> *changed = nullptr;

protected:
    HDRRect<int> withinPicture(const HDRPoint<int> &corner, int side) const
    {
        return {std::max(corner.x, 0), std::max(corner.y, 0), std::min(corner.x + side, this->result.width()),
                std::min(corner.y + side, this->result.height())};
    }
};

/// Turns the red pupil near a point grey.
template<class T>
struct RemovalRedeyeCommand : RetouchCommand<T>
{
    HDRPoint<int> centre;
    double size = 40; ///< how far around the point it looks

    bool doImpl();
};

/// Fills a disc with the skin on both sides of it, along the line on which these sides are most alike.
template<class T>
struct BlemishFixerCommand : RetouchCommand<T>
{
    HDRPoint<int> centre;
    int innerRadius = 10; ///< of the disc
    int outerRadius = 20; ///< of what it looks at
    int strength = 100;   ///< in per cent

    bool doImpl();
};

/// Takes the colour out of everything that hangs together with a point and looks like it.
template<class T>
struct ToothbrushCommand : RetouchCommand<T>
{
    HDRPoint<int> point;
    int strength = 50; ///< in per cent

    /// False when the point lies outside.
    bool doImpl();
};

/// A value from 0 to 1 as a sample.
template<class T>
T toSample(double value)
{
    constexpr double top = std::numeric_limits<T>::max();
    return T(std::clamp(value * (top + 0.9999), 0.0, top));
}

}
