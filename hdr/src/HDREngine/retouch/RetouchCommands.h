// Commands for retouching with one click: red eyes, blemishes and teeth. Each works on a copy of the image, and reports
// the area that it may have changed.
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

    /// Receives the area that may have changed.
    HDRRect<int> *changed = nullptr;

protected:
    HDRRect<int> withinPicture(const HDRPoint<int> &corner, int side) const
    {
        return {std::max(corner.x, 0), std::max(corner.y, 0), std::min(corner.x + side, this->result.width()),
                std::min(corner.y + side, this->result.height())};
    }
};

/// Makes the red pupil near a point grey.
template<class T>
struct RemovalRedeyeCommand : RetouchCommand<T>
{
    HDRPoint<int> centre;
    double size = 40; ///< how far around the point the pupil is searched

    bool doImpl();
};

/// Fills a disc with the skin on both sides of it, in the direction in which both sides are most similar.
template<class T>
struct BlemishFixerCommand : RetouchCommand<T>
{
    HDRPoint<int> centre;
    int innerRadius = 10; ///< of the disc
    int outerRadius = 20; ///< of the area that is analysed
    int strength = 100;   ///< in per cent

    bool doImpl();
};

/// Removes the colour from the connected area around a point that has a similar colour.
template<class T>
struct ToothbrushCommand : RetouchCommand<T>
{
    HDRPoint<int> point;
    int strength = 50; ///< in per cent

    /// Returns false if the point is outside the image.
    bool doImpl();
};

/// Converts a value from 0 to 1 to a sample.
template<class T>
T toSample(double value)
{
    constexpr double top = std::numeric_limits<T>::max();
    return T(std::clamp(value * (top + 0.9999), 0.0, top));
}

}
