#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

#include <array>
#include <optional>

namespace HDREngine {

/// Finds the colour that should be neutral: the mean of the least saturated pixels of medium lightness.
template<class T>
struct CalcWhitePointCommand
{
    BaseData<const T> source;
    const ProgressDelegate *delegate = nullptr; ///< can only cancel

    /// Empty if no pixel has medium lightness.
    std::optional<std::array<T, 3>> whitePoint;

    bool doImpl();
};

}
