#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

#include <array>
#include <optional>

namespace HDREngine {

/// What should be neutral: the mean of the least colourful pixels of medium lightness.
template<class T>
struct CalcWhitePointCommand
{
    BaseData<const T> source;
    const ProgressDelegate *delegate = nullptr; ///< only asked for cancel

    /// Stays empty when no pixel is of medium lightness.
    std::optional<std::array<T, 3>> whitePoint;

    bool doImpl();
};

}
